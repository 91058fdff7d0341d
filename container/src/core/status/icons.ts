import { lineDrawing } from '@tx-q7700/kit';

/** These icons are part of the code, because they are shown when nothing can be loaded. */
export const icons = [
  {
    name: 'offline',
    svg: lineDrawing('M4 4l16 16M8.8 7.6A5.4 5.4 0 0 1 17.2 11a3.6 3.6 0 0 1 2.5 5.9M6.6 10.4A3.9 3.9 0 0 0 7.4 18H17'),
  },
  { name: 'update-error', svg: lineDrawing('M20 12a8 8 0 1 1-2.4-5.7L20 8.5M20 4v4.5h-4.5M12 8.5v4M12 15.6v.01') },
];

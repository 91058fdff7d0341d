import { lineDrawing } from '@tx-q7700/kit';

export const purposeExtentCustomIcons = [
  // A page with a check mark.
  {
    name: 'autosave',
    svg: lineDrawing(
      'M18 11V6.5A2.5 2.5 0 0 0 15.5 4h-8A2.5 2.5 0 0 0 5 6.5v11A2.5 2.5 0 0 0 7.5 20H11M8.5 8.5h6M8.5 12.5h3M14 17.5l2.5 2.5L21 15.5',
    ),
  },
  // A speech bubble with a question mark.
  {
    name: 'introduction',
    svg: lineDrawing(
      'M12 4c4.7 0 8.5 3.2 8.5 7.2s-3.8 7.2-8.5 7.2c-1 0-2-.1-2.9-.4L4.5 20l1.2-3.7a6.7 6.7 0 0 1-2.2-5.1C3.5 7.2 7.3 4 12 4zM10 9.6a2.1 2.1 0 1 1 3 1.9c-.7.3-1 .7-1 1.4M12 15.4v.05',
    ),
  },
];

import { lineDrawing } from '@tx-q7700/kit';

/** Icons for `customName` of `kit-icon`. */
export const icons = [
  {
    name: 'update',
    svg: lineDrawing('M19.5 12a7.500 7.500 0 1 1-2.200-5.300L19.500 9M19.500 4.500V9H15'),
  },
  {
    name: 'salary',
    svg: lineDrawing(
      'M5 6.500h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM6.500 12h.010M17.500 12h.010',
      '<circle cx="12" cy="12" r="2.500"/>',
    ),
  },
  {
    name: 'climate-fonds',
    svg: lineDrawing(
      'M5.500 18.500C3.500 11 9 5 19.500 4.500 20 15 14 20.500 6.500 17.500M4 20.500c2.500-5 5.500-8 9.500-10',
    ),
  },
];

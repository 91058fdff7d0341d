import { lineDrawing } from '@tx-q7700/kit';

/** Icons of the tab bar: the menu, and a rising line for customers who start with their investments. */
export const icons = [
  { name: 'menu', svg: lineDrawing('M4 7.5h16M4 12h16M4 16.5h16') },
  { name: 'investment', svg: lineDrawing('M3.5 17l6-6 4 4 7-7.5M15.5 7h5.5v5.5') },
];

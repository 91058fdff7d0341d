/*
 * Supplies the login's own icon, a backspace key with a cross, as an outline.
 */
import { lineDrawing } from '@tx-q7700/kit';

export const icons = [
  {
    name: 'backspace',
    svg: lineDrawing(
      'M9.250 5.500h9.500A2.250 2.250 0 0 1 21 7.750v8.500a2.250 2.250 0 0 1-2.250 2.250h-9.500a2 2 0 0 1-1.600-.800L3.500 12l4.150-5.700a2 2 0 0 1 1.600-.800zM11.500 9.250l5.500 5.500M17 9.250l-5.500 5.500',
    ),
  },
];

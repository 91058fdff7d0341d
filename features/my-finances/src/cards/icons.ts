import { lineDrawing } from '@tx-q7700/kit';

export const icons: Readonly<Record<string, string>> = {
  // Two arrows that form a circle.
  recurring: lineDrawing(
    'M4.500 12a7.500 7.500 0 0 1 12.900-5.200L19.500 9M19.500 4.500V9H15M19.500 12a7.500 7.500 0 0 1-12.900 5.200L4.500 15M4.500 19.500V15H9',
  ),
  // An open padlock, and a closed one.
  'view-editable': lineDrawing('M6 10.750h12v9H6zM8.500 10.750V7.500a3.500 3.500 0 0 1 6.800-1.200'),
  'view-readonly': lineDrawing('M6 10.750h12v9H6zM8.500 10.750V7.500a3.500 3.500 0 0 1 7 0v3.250'),
};

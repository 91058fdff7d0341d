import { lineDrawing } from '@tx-q7700/kit';

export const icons: Readonly<Record<string, string>> = {
  'question-mark-circle': lineDrawing(
    'M12 20.250a8.250 8.250 0 1 0 0-16.500 8.250 8.250 0 0 0 0 16.500zM9.750 9.750a2.250 2.250 0 1 1 3.400 1.950c-.750.450-1.150.900-1.150 1.800M12 16.200v.050',
  ),
};

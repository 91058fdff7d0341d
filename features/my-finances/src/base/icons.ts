import { lineDrawing } from '@tx-q7700/kit';

/** The application's own icons. Their names are passed to `kit-icon` as `customName`. */
export const icons: Readonly<Record<string, string>> = {
  // Two people.
  common: lineDrawing(
    'M9 11.250a3.250 3.250 0 1 0 0-6.500 3.250 3.250 0 0 0 0 6.500zM3 19.250c0-3 2.700-5 6-5s6 2 6 5M15.250 5.100a3.250 3.250 0 0 1 0 5.800M17.250 14.750c2.200.700 3.750 2.300 3.750 4.500',
  ),
  // A minus sign in a circle.
  fees: lineDrawing('M12 20.250a8.250 8.250 0 1 0 0-16.500 8.250 8.250 0 0 0 0 16.500zM8.250 12h7.500'),
  // A box.
  'other-belongings': lineDrawing(
    'M12 3.500l7.750 4.250v8.500L12 20.500l-7.750-4.250v-8.500zM4.250 7.750 12 12l7.750-4.250M12 12v8.500',
  ),
  'user-blocked-warning': lineDrawing(
    'M10.500 11.250a3.750 3.750 0 1 1 0-7.500 3.750 3.750 0 0 1 0 7.500zM11.500 14.250h-1.250c-3.750 0-6.500 2.200-6.750 5.500h7.500M17.250 13.250l4 7h-8zM17.250 15.750v1.750M17.250 18.900v.050',
  ),
  vehicle: lineDrawing(
    'M4 16.750v-3.500l2-1.500 1.500-4a2 2 0 0 1 1.900-1.250h5.200a2 2 0 0 1 1.900 1.250l1.500 4 2 1.500v3.500zM6 11.750h12M6.250 16.750v1.500M17.750 16.750v1.500M7.250 14.250h1M15.750 14.250h1',
  ),
};

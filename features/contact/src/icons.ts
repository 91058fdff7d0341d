import { lineDrawing } from '@tx-q7700/kit';

/** Icons that the bank's list of documents can name, and icons for attached files. */
export const icons: Readonly<Record<string, string>> = {
  // A signature on a line.
  agreements: lineDrawing(
    'M4 19.500h16M5 15.500c3.500-1.200 6.700-5.700 6.700-8.700 0-1.400-.6-2.300-1.600-2.300-2.600 0-2.600 8.200.4 9.800 1.800 1 2.300-2.600 3.700-2.600 1.200 0 .6 2.300 2 2.300.8 0 1.500-.5 2.800-1.300',
  ),
  'badge-dot':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><circle cx="12" cy="12" r="4" fill="currentColor"/></svg>',
  // A folder.
  diverse: lineDrawing(
    'M5.500 5h4l2 2.500h7a2 2 0 0 1 2 2v7.500a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM3.500 11h17',
  ),
  document: lineDrawing(
    'M13.500 3.500H7.250A1.750 1.750 0 0 0 5.500 5.250v13.500c0 .970.780 1.750 1.750 1.750h9.500a1.750 1.750 0 0 0 1.750-1.750V8.500zM13.500 3.500v5h5M9 12.500h6M9 16h6',
  ),
  image: lineDrawing(
    'M5.500 4.500h13a2 2 0 0 1 2 2v11a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2v-11a2 2 0 0 1 2-2zM3.750 17l4.750-4.750 3.500 3.500 3-3 5.250 5.250M15.500 9h.010',
  ),
  investment: lineDrawing('M3.500 16.500l5.500-5.500 4 4 7.500-7.500M15 7.500h5.500V13'),
  mail: lineDrawing(
    'M5.500 5.500h13a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM4.250 7.500 12 13l7.750-5.500',
  ),
  // A banknote.
  payment: lineDrawing(
    'M5 6.500h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM12 9.500a2.500 2.500 0 0 1 0 5 2.500 2.500 0 0 1 0-5zM6.500 12h.010M17.500 12h.010',
  ),
  pdf: lineDrawing(
    'M19 10.250V8.500l-5-5H7.250A2.250 2.250 0 0 0 5 5.750v4.500M13.750 3.500v5H19M3.500 20v-6h1.250a1.750 1.750 0 0 1 0 3.500H3.500M10 20v-6h1a3 3 0 0 1 0 6zM17.250 20v-6h3.250M17.250 17h2.500',
  ),
  // An hourglass.
  pension: lineDrawing(
    'M6 3.500h12M6 20.500h12M7.500 3.500v3.250c0 2.250 4.500 3.750 4.500 5.250s-4.500 3-4.500 5.250v3.250M16.500 3.500v3.250c0 2.250-4.500 3.750-4.500 5.250s4.500 3 4.500 5.250v3.250',
  ),
  residential: lineDrawing(
    'M3.500 10 12 3.250 20.500 10v8.250a2.250 2.250 0 0 1-2.250 2.250H5.750a2.250 2.250 0 0 1-2.250-2.250zM9.250 20.500v-6h5.500v6',
  ),
};

const lines = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;

export const icons: Readonly<Record<string, string>> = {
  // A document that comes again.
  recurring: lines(
    'M4.500 12a7.500 7.500 0 0 1 12.900-5.200L19.500 9M19.500 4.500V9H15M19.500 12a7.500 7.500 0 0 1-12.900 5.200L4.500 15M4.500 19.500V15H9',
  ),
  // A person with an open lock, and with a closed one.
  'view-shared': lines(
    'M9.500 11.250a3.500 3.500 0 1 0 0-7 3.500 3.500 0 0 0 0 7zM3 19.750c0-3.200 2.900-5.500 6.500-5.500M13.500 15.750h7v4.750h-7zM15 15.750v-1.500a2 2 0 0 1 3.900-.600',
  ),
  'view-shared-readonly': lines(
    'M9.500 11.250a3.500 3.500 0 1 0 0-7 3.500 3.500 0 0 0 0 7zM3 19.750c0-3.200 2.900-5.500 6.500-5.500M13.500 15.750h7v4.750h-7zM15 15.750v-1.500a2 2 0 0 1 4 0v1.500',
  ),
};

const draw = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;

/** The tab bar's own: three lines, as on every phone, and a rising line for those who start with their investments. */
export const icons = [
  { name: 'menu', svg: draw('M4 7.5h16M4 12h16M4 16.5h16') },
  { name: 'investment', svg: draw('M3.5 17l6-6 4 4 7-7.5M15.5 7h5.5v5.5') },
];

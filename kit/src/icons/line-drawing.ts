/** A picture of our own for `kit-icon`: lines on a grid of 24, as thick as the theme says; `more` is what is no line. */
export const lineDrawing = (path: string, more = ''): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/>${more}</svg>`;

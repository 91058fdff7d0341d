/**
 * An SVG for `kit-icon`: a path on a grid of 24 × 24, drawn with the theme's line width. `more` is further SVG markup,
 * such as circles.
 */
export const lineDrawing = (path: string, more = ''): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/>${more}</svg>`;

/** The picture of a country's or a currency's flag; the container has them all. None while the code is not known yet. */
export const flagOf = (code: string): string => (code ? `assets/images/svg_flags/${code.toLowerCase()}.svg` : '');

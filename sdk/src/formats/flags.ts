/** The picture of a country's or a currency's flag, which the container has; empty while the code is not known yet. */
export const flagOf = (code: string): string => (code ? `assets/images/svg_flags/${code.toLowerCase()}.svg` : '');

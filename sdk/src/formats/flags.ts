/** The picture of a country's or a currency's flag; the container has them all. */
export const flagOf = (code: string): string => `assets/images/svg_flags/${code.toLowerCase()}.svg`;

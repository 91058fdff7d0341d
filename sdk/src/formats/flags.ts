/** The address of the flag of a country or a currency. Empty if the code isn't known yet. */
export const flagOf = (code: string): string => (code ? `assets/images/svg_flags/${code.toLowerCase()}.svg` : '');

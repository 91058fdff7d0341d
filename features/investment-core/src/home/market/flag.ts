/** The picture of a country's flag. */
export const flagOf = (countryCode: string): string => `assets/images/svg_flags/${countryCode.toLowerCase()}.svg`;

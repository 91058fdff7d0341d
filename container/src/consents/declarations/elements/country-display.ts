import type { Country } from '../contract';

const code = ({ countryCode }: Country) => countryCode.toLowerCase();

export const countryNameKey = (country: Country) => `enrollment.nationality-and-tax.countries.${code(country)}`;
export const countryFlag = (country: Country) => `assets/images/svg_flags/${code(country)}.svg`;

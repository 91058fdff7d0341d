import type { Country } from '../contract';

export const countryNameKey = ({ countryCode }: Country) =>
  `enrollment.nationality-and-tax.countries.${countryCode.toLowerCase()}`;

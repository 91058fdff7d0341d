import type { Currency } from './currency.store';

export const currencyFlag = ({ countryCode }: Currency) => `assets/images/svg_flags/${countryCode.toLowerCase()}.svg`;

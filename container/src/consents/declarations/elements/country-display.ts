import type { Country } from '../contract';

export const countryNameKey = ({ countryCode }: Country) =>
  `enrollment.nationality-and-tax.countries.${countryCode.toLowerCase()}`;

const shortNames = ['da', 'en'].map(
  (language) => new Intl.DisplayNames(language, { type: 'region', style: 'short', fallback: 'none' }),
);
/** In lower case, with and without accents. */
const spellingsOf = (name: string): string[] => {
  const spelling = name.toLowerCase();
  return [spelling, spelling.normalize('NFD').replace(/\p{M}/gu, '')];
};

/**
 * Whether the name contains the text, or a usual short name begins with it, such as "UK". The English texts only have
 * the official names.
 */
export function hasName({ countryCode }: Country, name: string, text: string): boolean {
  const code = /^[a-z]{2}$/i.test(countryCode) && countryCode.toUpperCase();
  const short = code ? shortNames.map((names) => names.of(code) ?? '') : [];
  return (
    spellingsOf(name).some((each) => each.includes(text)) ||
    short.flatMap(spellingsOf).some((each) => each.startsWith(text))
  );
}

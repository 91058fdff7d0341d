import additionalLoan from '../additional-loan/texts/da.json';
import homes from '../homes/texts/da.json';
import loanOptions from '../loan-options/texts/da.json';
import refinancing from '../refinancing/texts/da.json';
import site from '../site/texts/da.json';
import base from './texts/da.json';

const dictionary = { ...base, ...site, ...homes, ...loanOptions, ...refinancing, ...additionalLoan };

interface Dictionary {
  readonly [name: string]: Dictionary | string | null | undefined;
}

/** The same tree with the key of each text in its place; what has no text stays without one. */
export const toTranslationKeys = <T extends Dictionary>(texts: T, path = ''): T =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => {
      if (text === null || text === undefined) return [name, text];
      return [name, typeof text === 'object' ? toTranslationKeys(text, `${path}${name}.`) : path + name];
    }),
  ) as T;

let keys: typeof dictionary | undefined;

/** The keys of all texts about homes and loans, for code that wants the compiler to know them. */
export const livingTranslationKeys = (): typeof dictionary => (keys ??= toTranslationKeys(dictionary));

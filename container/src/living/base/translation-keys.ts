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

/** Returns the same tree with each text replaced by its key. Empty entries stay empty. */
export const toTranslationKeys = <T extends Dictionary>(texts: T, path = ''): T =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => {
      if (text === null || text === undefined) return [name, text];
      return [name, typeof text === 'object' ? toTranslationKeys(text, `${path}${name}.`) : path + name];
    }),
  ) as T;

let keys: typeof dictionary | undefined;

/** The keys of all texts about homes and loans, with types, so that the compiler finds wrong keys. */
export const livingTranslationKeys = (): typeof dictionary => (keys ??= toTranslationKeys(dictionary));

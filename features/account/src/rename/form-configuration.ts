import type { ValidationErrors } from '@angular/forms';

/** Which names are accepted. */
export interface FormConfiguration {
  readonly maxLength: number;
  /** The whole name has to match it. */
  readonly regexPattern: string;
  readonly reservedNames: readonly string[];
  readonly alreadyUsedNames: readonly string[];
}

const MAX_LENGTH = 32;
const LETTERS = 'æøåÆØÅÁÄÀÂÃªáäàâãëÇçÐÉËÈÊéèêÍÏÎÌíïîìÑñÓÔÒÕÖóôòõößÚÜÛÙúüûùÝýÿð';
const SIGNS = String.raw`°§.,?!$&\-()=+%#£¢©~¿\[\]{}\^;:÷×¶¥®¬¦@_*${'`'}\\|`;

export const accountNameConfiguration: FormConfiguration = {
  maxLength: MAX_LENGTH,
  regexPattern: String.raw`[0-9a-zA-Z${LETTERS}${SIGNS}\s]*`,
  reservedNames: [],
  alreadyUsedNames: [],
};

/** A sub-balance may keep its own name. */
export const shadowAccountNameConfiguration = (names: readonly string[], ownName?: string): FormConfiguration => ({
  maxLength: MAX_LENGTH,
  regexPattern: '[a-zA-ZæøåÆØÅ0-9 ]*',
  reservedNames: ['disponibel'],
  alreadyUsedNames: names.filter((name) => name !== ownName),
});

/** People take two names for the same that differ in capitals or outer blanks alone. */
const includesName = (names: readonly string[], name: string) => names.some((each) => plain(each) === plain(name));
const plain = (name: string) => name.trim().toLocaleLowerCase('da');

/** The first thing that is wrong with a name. */
export function validateName(name: string, rules: FormConfiguration): ValidationErrors | null {
  const checks = {
    required: !name,
    'whitespace-only': !name.trim(),
    maxlength: name.length > rules.maxLength,
    pattern: !new RegExp(`^(?:${rules.regexPattern})$`).test(name),
    'reserved-name': includesName(rules.reservedNames, name),
    'name-already-used': includesName(rules.alreadyUsedNames, name),
  };
  const error = Object.entries(checks).find(([, isWrong]) => isWrong)?.[0];
  return error ? { [error]: true } : null;
}

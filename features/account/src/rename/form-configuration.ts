import type { ValidationErrors } from '@angular/forms';

/** The rules for a name. */
export interface FormConfiguration {
  readonly maxLength: number;
  /** Must match the whole name. */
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

/** `ownName` is the current name of the shadow account, which it may keep. */
export const shadowAccountNameConfiguration = (names: readonly string[], ownName?: string): FormConfiguration => ({
  maxLength: MAX_LENGTH,
  regexPattern: '[a-zA-ZæøåÆØÅ0-9 ]*',
  reservedNames: ['disponibel'],
  alreadyUsedNames: names.filter((name) => name !== ownName),
});

/** Ignores case and spaces at both ends, because such names look the same to customers. */
const includesName = (names: readonly string[], name: string) => names.some((each) => plain(each) === plain(name));
const plain = (name: string) => name.trim().toLocaleLowerCase('da');

/** Returns the first rule that the name breaks, or null. */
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

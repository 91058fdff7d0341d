import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import type { MessageInputValue } from '../../shared/contract';

const valueOf = ({ value }: AbstractControl) => value as MessageInputValue | '' | null;

/** A message can be sent when it has a text and all its files have been read. */
export const messageValidators: ValidatorFn[] = [
  (control): ValidationErrors | null => {
    const value = valueOf(control);
    return value && value.message ? null : { required: { value: 'message' } };
  },
  (control): ValidationErrors | null => {
    const { files = [] } = valueOf(control) || {};
    return files.every(([, content]) => content) ? null : { loading: true };
  },
];

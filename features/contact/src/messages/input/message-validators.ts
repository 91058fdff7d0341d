import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import type { MessageInputValue } from '../../shared/contract';

const valueOf = ({ value }: AbstractControl) => value as MessageInputValue | '' | null;

/** A `contact-message` may be sent once something is written, and all files are read. */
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

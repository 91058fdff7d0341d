import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, type ValidatorFn, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { straightQuotes, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { map } from 'rxjs';

/** The characters that banks in all countries accept. */
const ALLOWED = /^[A-Za-z0-9 /\-?:().,'+\r\n]*$/;

/**
 * The text to send to the bank. iPhones type O’Brien with a curly quote, which few banks accept, so it becomes a
 * straight one.
 */
export const plainText = ({ value }: FormControl<string>): string => straightQuotes(value).trim();

export const specialChars: ValidatorFn = (control) =>
  ALLOWED.test(straightQuotes(control.value as string)) ? null : { specialChars: true };
const blank: ValidatorFn = ({ value }) => ((value as string).trim() ? null : { blank: true });

export const requiredText = (maxLength: number): ValidatorFn[] => [
  Validators.required,
  specialChars,
  blank,
  Validators.maxLength(maxLength),
];

/**
 * Returns a warning with the allowed characters while the field contains another one, and reports `event` to telemetry.
 */
export function specialCharsWarning(control: FormControl<string>, event: string): Signal<string> {
  const telemetry = inject(TelemetryService);
  const translate = inject(TranslateService);
  const warnings = control.statusChanges.pipe(
    map(() => {
      if (!control.hasError('specialChars')) return '';
      telemetry.trackUserAction({ type: event });
      return translate.instant(
        'create-payment.warnings.removal-of-special-characters-upon-fields.display-legal-characters',
      ) as string;
    }),
  );
  return toSignal(warnings, { initialValue: '' });
}

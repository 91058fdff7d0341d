import type { AbstractControl } from '@angular/forms';

/** The name of the first error, which selects the message. Empty if the field is valid. */
export const firstError = ({ errors }: AbstractControl): string => Object.keys(errors ?? {})[0] ?? '';

/** Counts the decimals in the number's text: 1.005 has three, although its binary value has more. */
export function decimalsOf(value: number | null | undefined): number {
  if (!value) return 0;
  const [digits = '', exponent = 0] = `${value}`.split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
}

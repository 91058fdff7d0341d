import type { AbstractControl } from '@angular/forms';

/** Names the text that tells the customer what to change; empty when all is well. */
export const firstError = ({ errors }: AbstractControl): string => Object.keys(errors ?? {})[0] ?? '';

/** Counted on the number's text: 1.005 has three, whatever lies behind it in binary. */
export function decimalsOf(value: number | null | undefined): number {
  if (!value) return 0;
  const [digits = '', exponent = 0] = `${value}`.split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
}

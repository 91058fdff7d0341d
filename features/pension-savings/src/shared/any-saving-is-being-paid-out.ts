/*
 * Tells whether at least one scheme is being paid out; an empty list gives false.
 */
import type { SavingsItem } from '../data';

export function anySavingIsBeingPaidOut(savings: readonly SavingsItem[]): boolean {
  return savings.some(({ beingPaidOut }) => beingPaidOut);
}

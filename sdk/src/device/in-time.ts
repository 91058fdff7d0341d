import { firstValueFrom, from, timeout } from 'rxjs';

const LIMIT_MS = 3000;

/**
 * Waits for a plugin no longer than the start or the login may: a phone that says nothing counts as one that can't tell. Not
 * for what the customer himself is asked.
 */
export function inTime<T>(answer: Promise<T>): Promise<T> {
  return firstValueFrom(from(answer).pipe(timeout(LIMIT_MS)));
}

import { firstValueFrom, from, timeout } from 'rxjs';

const LIMIT_MS = 3000;

/**
 * Rejects if a plugin doesn't answer within three seconds, so that it can't block the start or the login. Don't use it
 * for questions to the customer.
 */
export function inTime<T>(answer: Promise<T>): Promise<T> {
  return firstValueFrom(from(answer).pipe(timeout(LIMIT_MS)));
}

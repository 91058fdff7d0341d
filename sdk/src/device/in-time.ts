import { firstValueFrom, from, timeout } from 'rxjs';

const LIMIT_MS = 3000;

/** For what the start or the login asks a plugin: a phone that says nothing counts as one that can't tell. Not where the customer is asked. */
export function inTime<T>(answer: Promise<T>): Promise<T> {
  return firstValueFrom(from(answer).pipe(timeout(LIMIT_MS)));
}

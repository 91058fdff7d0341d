import { HttpErrorResponse } from '@angular/common/http';
import { Observable } from 'rxjs';

/** Neither browsers nor phones have a timeout for a server that doesn't answer. */
const LIMIT_MS = 120_000;

/**
 * How long a page waits for an answer before it goes on without it or offers to try again, in milliseconds. For the `timeout`
 * of rxjs; never for an order.
 */
export const OPTIONAL_ANSWER_MS = 10_000;

/**
 * Emits an error after the timeout, like a lost connection. Otherwise a dialog that waits for the answer could never be
 * closed. Unsubscribe when the answer has come, to free the timer.
 */
export function failWhenLate(extraMs = 0): Observable<never> {
  return new Observable((subscriber) => {
    // Not a timer of the zone: Angular would wait for it.
    const limit = AbortSignal.timeout(Math.round(LIMIT_MS + extraMs));
    const fail = () => subscriber.error(new HttpErrorResponse({ error: limit.reason }));
    limit.addEventListener('abort', fail);
    return () => limit.removeEventListener('abort', fail);
  });
}

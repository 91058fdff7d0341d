import { HttpErrorResponse } from '@angular/common/http';
import { Observable } from 'rxjs';

/** Neither browsers nor phones give up by themselves on a server that is silent. */
const LIMIT_MS = 120_000;

/** How long a page waits for an answer that it can do without, in milliseconds. For the `timeout` of rxjs. */
export const OPTIONAL_ANSWER_MS = 10_000;

/**
 * Fails as a lost connection does: a dialog that waits for the answer may not let the customer go before. Whoever has the
 * answer unsubscribes, else the limit would hold it for as long.
 */
export function failWhenLate(extraMs = 0): Observable<never> {
  return new Observable((subscriber) => {
    // Not a timer of the zone, which would count as work to wait for.
    const limit = AbortSignal.timeout(Math.round(LIMIT_MS + extraMs));
    const fail = () => subscriber.error(new HttpErrorResponse({ error: limit.reason }));
    limit.addEventListener('abort', fail);
    return () => limit.removeEventListener('abort', fail);
  });
}

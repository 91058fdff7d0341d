import { HttpErrorResponse } from '@angular/common/http';
import {
  connect,
  delay,
  map,
  merge,
  type MonoTypeOperatorFunction,
  Observable,
  takeUntil,
  throwIfEmpty,
  timer,
} from 'rxjs';

/** Not every browser and phone has a timeout for a server that doesn't answer. */
const LIMIT_MS = 120_000;

/** A timer that is later than this was stopped: the phone had frozen the app while the customer used another one. */
const FROZEN_MS = 5_000;

/**
 * How long a page waits for an answer before it goes on without it or offers to try again, in milliseconds. For the `timeout`
 * of rxjs; never for an order.
 */
export const OPTIONAL_ANSWER_MS = 10_000;

/**
 * Fails if an optional answer takes 10 seconds longer than `required$`, the answer that the page needs. On a slow line
 * both are late.
 */
export const failAfter =
  <T>(required$: Observable<unknown>): MonoTypeOperatorFunction<T> =>
  (answer$) =>
    answer$.pipe(takeUntil(required$.pipe(delay(OPTIONAL_ANSWER_MS))), throwIfEmpty());

/** Emits `value` if the answer takes longer than 10 seconds. The answer is still emitted when it comes. */
export const emitIfLate =
  <T>(value: T): MonoTypeOperatorFunction<T> =>
  (answer$) =>
    answer$.pipe(
      connect((shared$) =>
        merge(
          shared$,
          timer(OPTIONAL_ANSWER_MS).pipe(
            map(() => value),
            takeUntil(shared$),
          ),
        ),
      ),
    );

/**
 * Emits an error after the timeout, like a lost connection. Otherwise a dialog that waits for the answer could never be
 * closed. Only a "TimeoutError" says that the bank was silent for so long, and stops retries. Unsubscribe when the answer
 * has come, to free the timer.
 */
export function failWhenLate(extraMs = 0): Observable<never> {
  return new Observable((subscriber) => {
    // Not a timer of the zone: Angular would wait for it.
    const limitMs = Math.round(LIMIT_MS + extraMs);
    const limit = AbortSignal.timeout(limitMs);
    const frozenFrom = Date.now() + limitMs + FROZEN_MS;
    const fail = () =>
      subscriber.error(new HttpErrorResponse({ error: Date.now() > frozenFrom ? undefined : limit.reason }));
    limit.addEventListener('abort', fail);
    return () => limit.removeEventListener('abort', fail);
  });
}

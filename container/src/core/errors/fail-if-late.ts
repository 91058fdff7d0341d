import type { Action } from '@ngrx/store';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import {
  distinctUntilKeyChanged,
  filter,
  map,
  NEVER,
  type Observable,
  startWith,
  TimeoutError,
  withLatestFrom,
} from 'rxjs';

/**
 * Dispatches the failure after 10 seconds without an answer, so that the customer can retry or go on. The answer is still
 * used when it comes, but a second failure is ignored, and every failure after `newer$` has emitted: then a newer request
 * is running.
 */
export const failIfLate =
  (failed: (details: { error: unknown }) => Action, newer$: Observable<unknown> = NEVER) =>
  (answer$: Observable<Action>) => {
    const timedOut = failed({ error: new TimeoutError() });
    return answer$.pipe(
      emitIfLate(timedOut),
      distinctUntilKeyChanged('type'),
      withLatestFrom(
        newer$.pipe(
          startWith(undefined),
          map((_, index) => index > 0),
        ),
      ),
      filter(([{ type }, hasNewer]) => !hasNewer || type !== timedOut.type),
      map(([action]) => action),
    );
  };

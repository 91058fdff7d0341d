import type { Action } from '@ngrx/store';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import { distinctUntilKeyChanged, type Observable, TimeoutError } from 'rxjs';

/**
 * Dispatches the failure after 10 seconds without an answer, so that the customer can retry or go on. The answer is still
 * used when it comes, but a second failure is ignored: a retry may be running.
 */
export const failIfLate = (failed: (details: { error: unknown }) => Action) => (answer$: Observable<Action>) =>
  answer$.pipe(emitIfLate(failed({ error: new TimeoutError() })), distinctUntilKeyChanged('type'));

import { first, type MonoTypeOperatorFunction, type Observable, startWith, switchMap } from 'rxjs';

/**
 * Cancels a request and sends it again if `change$` emits before the answer, because that answer may lack the change.
 * Changes after the answer do nothing.
 */
export const restartAfter =
  <T>(change$: Observable<unknown>): MonoTypeOperatorFunction<T> =>
  (answer$) =>
    change$.pipe(
      startWith(undefined),
      switchMap(() => answer$),
      first(),
    );

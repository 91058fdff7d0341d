import type { HttpResponse } from '@angular/common/http';
import { map, type MonoTypeOperatorFunction, type Observable, of, retry, switchMap, takeUntil, throwError } from 'rxjs';

const REPEATS = 10;
const NOT_READY = 202;

/**
 * Repeats the request until the bank has finished its calculation. There is no pause between the attempts, because the
 * gateway delays each answer. After the last attempt the error, or the "not ready" response, is thrown. A timeout is
 * thrown at once, because it already took two minutes.
 */
export const pullUntilReady =
  <T>(cancel$?: () => Observable<unknown>): MonoTypeOperatorFunction<HttpResponse<T>> =>
  (request$) => {
    const pull$ = request$.pipe(
      map((response) => {
        if (response.status === NOT_READY) throw response;
        return response;
      }),
      retry({
        count: REPEATS,
        delay: (failure: { error?: { name?: unknown } | null }) =>
          failure.error?.name === 'TimeoutError' ? throwError(() => failure) : of(0),
      }),
    );
    return cancel$ ? pull$.pipe(takeUntil(cancel$())) : pull$;
  };

/** Starts a calculation in the bank, then fetches its result. */
export const pushPull = <Pushed, Pulled>(
  push$: () => Observable<Pushed>,
  pull$: () => Observable<Pulled>,
): Observable<[Pulled, Pushed]> =>
  push$().pipe(switchMap((pushed) => pull$().pipe(map((pulled): [Pulled, Pushed] => [pulled, pushed]))));

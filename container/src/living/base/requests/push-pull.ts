import type { HttpResponse } from '@angular/common/http';
import { map, type MonoTypeOperatorFunction, type Observable, retry, switchMap, takeUntil } from 'rxjs';

const REPEATS = 10;
const NOT_READY = 202;

/**
 * Asks again at once until the bank has calculated: the gateway holds each answer back for a while. The last failure, or
 * the last answer that was not ready, is the caller's.
 */
export const pullUntilReady =
  <T>(cancel$?: () => Observable<unknown>): MonoTypeOperatorFunction<HttpResponse<T>> =>
  (request$) => {
    const pull$ = request$.pipe(
      map((response) => {
        if (response.status === NOT_READY) throw response;
        return response;
      }),
      retry(REPEATS),
    );
    return cancel$ ? pull$.pipe(takeUntil(cancel$())) : pull$;
  };

/** Has the bank calculate, then fetches the result. */
export const pushPull = <Pushed, Pulled>(
  push$: () => Observable<Pushed>,
  pull$: () => Observable<Pulled>,
): Observable<[Pulled, Pushed]> =>
  push$().pipe(switchMap((pushed) => pull$().pipe(map((pulled): [Pulled, Pushed] => [pulled, pushed]))));

import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { type Action, type ActionCreator, Store } from '@ngrx/store';
import { defer, EMPTY, merge, type Observable, take } from 'rxjs';

/** Sends a request when it is subscribed to, and gives the first of its answers. */
export function injectAsk(): <C extends readonly ActionCreator[]>(
  request: Action,
  ...answers: C
) => Observable<ReturnType<C[number]>> {
  const actions$ = inject(Actions);
  const store = inject(Store);
  return (request, ...answers) => {
    const send$ = defer(() => {
      store.dispatch(request);
      return EMPTY;
    });
    return merge(actions$.pipe(ofType(...answers), take(1)), send$) as Observable<never>;
  };
}

import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { type Action, type ActionCreator, Store } from '@ngrx/store';
import { defer, EMPTY, map, merge, type Observable, take } from 'rxjs';

/** Returns a function that dispatches a request on subscription, and emits the first of the given answers. */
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

/** Like `injectAsk`, but throws the error if the request fails. */
export function injectCall(): <C extends ActionCreator>(
  request: Action,
  answered: C,
  failed: ActionCreator,
) => Observable<ReturnType<C>> {
  const ask = injectAsk();
  return <C extends ActionCreator>(request: Action, answered: C, failed: ActionCreator) =>
    ask(request, answered, failed).pipe(
      map((answer) => {
        const { type, error } = answer as Action & { readonly error?: unknown };
        if (type === failed.type) throw error;
        return answer as ReturnType<C>;
      }),
    );
}

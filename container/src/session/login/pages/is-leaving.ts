import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { fromEvent, map, merge } from 'rxjs';
import { OAuthActions } from '../../contract';

/** True while the browser is loading the issuer's page, which takes a moment. */
export function isLeaving(): Signal<boolean> {
  const actions$ = inject(Actions);
  return toSignal(
    merge(
      actions$.pipe(ofType(OAuthActions.beginWebAuthorization)),
      actions$.pipe(ofType(OAuthActions.authorizationErrorMessage)),
      fromEvent(inject(WINDOW_TOKEN), 'pageshow'), // the customer went back, and the browser shows its cached page
    ).pipe(map(({ type }) => type === OAuthActions.beginWebAuthorization.type)),
    { initialValue: false },
  );
}

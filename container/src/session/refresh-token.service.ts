import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, type Observable, ReplaySubject, take } from 'rxjs';
import { OAuthActions, type RefreshTokenService } from './contract';

/** Starts a refresh and waits for its answer. If a refresh is already running, waits for that one. */
@Injectable({ providedIn: 'root' })
export class StoreRefreshTokenService implements RefreshTokenService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  refreshTokenBeforeCall(): Observable<'OK'> {
    const answer = new ReplaySubject<'OK'>(1);
    this.actions$
      .pipe(
        ofType(OAuthActions.tokenRefreshed, OAuthActions.authorizationErrorResponse),
        filter((action) => !('requestType' in action) || action.requestType === 'TOKEN_REFRESH'),
        take(1),
        map((action): 'OK' => {
          if ('error' in action) throw action.error;
          return 'OK';
        }),
      )
      .subscribe(answer);
    // Dispatch only after subscribing, because the answer may come during the dispatch.
    this.store.dispatch(OAuthActions.beginTokenRefresh());
    return answer.asObservable();
  }
}

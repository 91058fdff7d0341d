/*
 * Turns navigation actions into router navigation or into a real load of the page. An action may
 * pass through two effects: `navigateToFrontpage$` only picks a way and emits a second action,
 * which one of the others carries out.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { map, tap } from 'rxjs';
import { Go } from '../../../core/contract';
import { LoginPageActions } from '../../contract';

/**
 * Opens the app's pages after a login. Some actions load the page again, which also works after an error that has
 * stopped the app.
 */
@Injectable()
export class FrontpageEffects {
  private readonly actions$ = inject(Actions);
  private readonly location = inject(Location);
  private readonly window = inject(WINDOW_TOKEN);

  /**
   * An action without a `url` leads to `/tmq`. The entry in the history is replaced, so going back
   * does not return to the login.
   */
  readonly navigate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginPageActions.navigateAfterLogin, LoginPageActions.navigateToFrontpageUrl),
      map(({ url = '/tmq' }) => Go.withUrl(url, { replaceUrl: true })),
    ),
  );

  readonly navigateToFrontpage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginPageActions.navigateToFrontpage),
      map(({ windowReload }) =>
        windowReload
          ? LoginPageActions.reloadPageFromPath({ pagePath: '/tmq' })
          : LoginPageActions.navigateToFrontpageUrl({ url: '/tmq' }),
      ),
    ),
  );

  /**
   * Without `dispatch: false` the effect would emit the same action again and trigger itself
   * endlessly.
   */
  readonly reloadPage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.reloadPage),
        tap(() => this.window.location.reload()),
      ),
    { dispatch: false },
  );

  /**
   * `prepareExternalUrl` adds the app's base path, which the browser needs but the router's paths
   * leave out.
   */
  readonly reloadPageFromPath$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.reloadPageFromPath),
        tap(({ pagePath }) => this.window.location.assign(this.location.prepareExternalUrl(pagePath))),
      ),
    { dispatch: false },
  );
}

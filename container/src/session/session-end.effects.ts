import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  concat,
  defer,
  exhaustMap,
  filter,
  firstValueFrom,
  fromEvent,
  map,
  merge,
  NEVER,
  type ObservableInput,
  switchMap,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { AppStateActions, ENVIRONMENT } from '../core/contract';
import { AuthSelectors, LoginReason, OAuthActions, type OAuthTokenRecord } from './contract';
import { LogoutService } from './logout.service';
import { OAUTH_CONFIG } from './oauth-config';
import { LOGOUT_TIME_KEY, TokenStorageService, WINDOW_SESSION_STORAGE } from './token-storage.service';

/** How long the network may keep the customer from being logged out. */
const LIMIT_MS = 5000;

/** However a session ends, the next customer gets a new page: nothing of the former one stays in memory. */
@Injectable()
export class SessionEndEffects {
  private readonly actions$ = inject(Actions);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly environment = inject(ENVIRONMENT);
  private readonly location = inject(Location);
  private readonly logoutService = inject(LogoutService);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);

  readonly endSession$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.logout, OAuthActions.explicitLogout, OAuthActions.timeoutLogout),
        withLatestFrom(this.store.select(AuthSelectors.getToken)),
        // The page ends one session and goes; what its last requests bring counts no more.
        exhaustMap(([{ type }, token]) => concat(this.endSession(type, token), NEVER)),
      ),
    { dispatch: false },
  );

  /** The page of a tab that the customer has left for a while hears nothing, so it looks when he returns. */
  readonly followOtherTabs$ = createEffect(() =>
    merge(
      fromEvent<StorageEvent>(this.window, 'storage').pipe(filter(({ key }) => key === LOGOUT_TIME_KEY)),
      fromEvent(this.window, 'pageshow'),
    ).pipe(
      withLatestFrom(this.store.select(AuthSelectors.getToken)),
      filter(([, token]) => !!token && this.tokens.isEnded(token)),
      map(() => OAuthActions.logout()),
    ),
  );

  readonly removeToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.removeTokenFromStorage),
        switchMap(() => this.tokens.remove(this.config.issuer, this.config.clientId)),
      ),
    { dispatch: false },
  );

  private async endSession(reason: string, token?: OAuthTokenRecord): Promise<void> {
    // It may take a while until the next page comes.
    this.window.document.querySelector('ion-router-outlet')?.toggleAttribute('hidden', true);
    void this.overlays.showLoadingOverlay();
    this.store.dispatch(OAuthActions.cancelScheduledTokenRefresh());
    this.store.dispatch(OAuthActions.removeTokenFromStorage());
    if (reason === OAuthActions.explicitLogout.type) this.tokens.endAll();
    this.store.dispatch(AppStateActions.closePdfViewer());
    await Promise.all([
      this.withinLimit(() => this.overlays.closeAll()),
      this.withinLimit(() => this.logoutService.logout()),
    ]);
    this.forgetPage(reason === OAuthActions.explicitLogout.type);
    if (this.platform.is('hybrid')) {
      this.load('/login');
    } else {
      // A customer who leaves must not be logged in again by the issuer's cookies. The web bank keeps its own session.
      const endsIssuerSession =
        token && !token.isWebPortal && !this.environment.stubbedData && reason !== OAuthActions.logout.type;
      const hasLeft = endsIssuerSession && (await this.withinLimit(() => this.logoutService.redirectToLogout(false)));
      if (!hasLeft) this.load('/login/logout');
    }
    this.store.dispatch(OAuthActions.terminateAuthorization());
  }

  /** Undefined when it fails or takes too long. */
  private withinLimit<T>(step: () => ObservableInput<T>): Promise<T | undefined> {
    return firstValueFrom(defer(step).pipe(timeout(LIMIT_MS))).catch((error: unknown) => {
      this.store.dispatch(OAuthActions.logoutFailed({ error }));
      return undefined;
    });
  }

  private load(path: string): void {
    this.window.location.assign(this.location.prepareExternalUrl(path));
  }

  private forgetPage(isExplicit: boolean): void {
    this.window.addEventListener('pagehide', () => {
      // Answers that came late may have written to the tab's storage again.
      this.logoutService.clearTab();
      this.tokens.remove(this.config.issuer, this.config.clientId);
      if (isExplicit && this.platform.is('hybrid')) this.storage.setItem(LoginReason.key, LoginReason.explicitLogout);
      // The browser's back button would bring the page back as it stood.
      this.window.document.body.replaceChildren();
    });
    this.window.addEventListener('pageshow', () => this.window.location.reload());
  }
}

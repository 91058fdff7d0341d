import { Location } from '@angular/common';
import { ApplicationRef, createComponent, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { leaveOrders, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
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
  race,
  switchMap,
  tap,
  timeout,
  timer,
  withLatestFrom,
} from 'rxjs';
import { AppStateActions, ENVIRONMENT } from '../core/contract';
import { AuthSelectors, LoginReason, OAuthActions, type OAuthTokenRecord } from './contract';
import { CustomerCheck } from './customer-check.service';
import { LogoutService } from './logout.service';
import { OAUTH_CONFIG } from './oauth-config';
import { PageCover } from './page-cover';
import { ENDED_KEY, LOGOUT_TIME_KEY, TokenStorageService, WINDOW_SESSION_STORAGE } from './token-storage.service';

/** The longest time that a step of the log-out may take. */
const LIMIT_MS = 5000;

/** Every session ends with a new page load, so that no data of the customer stays in memory. */
@Injectable()
export class SessionEndEffects {
  private readonly actions$ = inject(Actions);
  private readonly application = inject(ApplicationRef);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly cover = inject(PageCover);
  private readonly customerCheck = inject(CustomerCheck);
  private readonly environment = inject(ENVIRONMENT);
  private readonly injector = inject(EnvironmentInjector);
  private readonly location = inject(Location);
  private readonly logoutService = inject(LogoutService);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);

  readonly endSession$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.logout, OAuthActions.explicitLogout, OAuthActions.timeoutLogout),
        withLatestFrom(this.store.select(AuthSelectors.getToken)),
        // A page ends only one session. Later log-outs, caused by its last requests, are ignored.
        exhaustMap(([{ type }, token]) => concat(this.endSession(type, token), NEVER)),
      ),
    { dispatch: false },
  );

  /**
   * Ends the session if it has ended in another tab. A page in the browser's cache gets no storage events, so it checks
   * when it is shown again.
   */
  readonly followOtherTabs$ = createEffect(() =>
    merge(
      fromEvent<StorageEvent>(this.window, 'storage').pipe(
        filter(({ key }) => key === LOGOUT_TIME_KEY || key === ENDED_KEY),
      ),
      fromEvent(this.window, 'pageshow'),
    ).pipe(
      withLatestFrom(this.store.select(AuthSelectors.getToken)),
      filter(([, token]) => !!token && this.tokens.isEnded(token)),
      map(() => OAuthActions.logout()),
    ),
  );

  /**
   * Checks the web bank's customer when the customer returns to this tab, or when another tab has ended a session:
   * another customer may have logged in.
   */
  readonly checkCustomer$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(ofType(OAuthActions.tokenInitialized)),
        fromEvent(this.window, 'focus'),
        fromEvent(this.window.document, 'visibilitychange').pipe(filter(() => !this.window.document.hidden)),
        fromEvent<StorageEvent>(this.window, 'storage').pipe(filter(({ key }) => key === ENDED_KEY)),
      ).pipe(tap(() => void this.customerCheck.checkCustomer())),
    { dispatch: false },
  );

  readonly removeToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.removeTokenFromStorage),
        switchMap(() => this.tokens.remove(this.config.issuer, this.config.clientId)),
      ),
    { dispatch: false },
  );

  /** Loads the log-out page in advance, because there may be no connection when it is needed. */
  readonly loadLogoutPage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authenticatedRouteInit),
        switchMap(() => loadLogoutPage().catch(() => undefined)),
      ),
    { dispatch: false },
  );

  private async endSession(reason: string, token?: OAuthTokenRecord): Promise<void> {
    const isExplicit = reason === OAuthActions.explicitLogout.type;
    this.store.dispatch(OAuthActions.cancelScheduledTokenRefresh());
    leaveOrders();
    if (reason !== OAuthActions.logout.type) this.tokens.endAll();
    // Also ends older pages of this tab: the browser may restore them with the storage as it was then.
    else if (token) this.tokens.end(token);
    const atIssuer = this.logoutService.logout();
    this.forgetPage(isExplicit);
    this.store.dispatch(AppStateActions.closePdfViewer());
    const closed = this.withinLimit(() => this.overlays.closeAll());
    await this.withinLimit(() => this.showLogoutPage());
    await closed;
    // Remove all routes, so that only a new page load can open the app again.
    this.router.resetConfig([{ path: '**', canActivate: [() => false], children: [] }]);
    this.store.dispatch(OAuthActions.terminateAuthorization());
    this.cover.hide();

    await this.findConnection();
    await this.withinLimit(() => atIssuer);
    if (this.platform.is('hybrid')) return this.load('/login');
    // If the customer logs out, end the issuer's session as well: its cookies would log him in again. The web bank
    // keeps its own session.
    const endsIssuerSession =
      token && !token.isWebPortal && !this.environment.stubbedData && reason !== OAuthActions.logout.type;
    const hasLeft = endsIssuerSession && (await this.withinLimit(() => this.logoutService.redirectToLogout(false)));
    if (!hasLeft) this.load('/login/logout');
  }

  /** Replaces the whole page by the log-out page, because the next page may take long to load. */
  private async showLogoutPage(): Promise<void> {
    const { body } = this.window.document;
    body.replaceChildren();
    const page = createComponent(await loadLogoutPage(), { environmentInjector: this.injector });
    page.setInput('isLeaving', true);
    this.application.attachView(page.hostView);
    body.replaceChildren(page.location.nativeElement);
  }

  /**
   * Waits for a connection. Without one a browser would show its own error page, and a phone could not inform the
   * issuer.
   */
  private async findConnection(): Promise<void> {
    const isOnline = () =>
      this.window
        .fetch(this.config.silentRefreshRedirectUri, { cache: 'no-store', signal: AbortSignal.timeout(LIMIT_MS) })
        .then(
          () => this.window.navigator.onLine,
          () => false,
        );
    while (!(await isOnline())) await firstValueFrom(race(fromEvent(this.window, 'online'), timer(LIMIT_MS)));
  }

  /** Runs a step of the log-out. Returns undefined if it fails or takes too long. */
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
      // Late answers may have written to the tab's storage again.
      this.logoutService.clearTab();
      if (isExplicit && this.platform.is('hybrid')) this.storage.setItem(LoginReason.key, LoginReason.explicitLogout);
      // Otherwise the browser's back button would show the old page again.
      this.window.document.body.replaceChildren();
    });
    // `pageshow` also fires when the page loads for the first time. Reload only if the browser has restored the page.
    this.window.addEventListener('pageshow', ({ persisted }) => persisted && this.window.location.reload());
  }
}

const loadLogoutPage = () => import('./login/pages/logout.component').then((m) => m.LogoutComponent);

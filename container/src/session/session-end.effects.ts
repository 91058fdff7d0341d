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

/** How long the network may keep the customer from being logged out. */
const LIMIT_MS = 5000;

/** However a session ends, the next customer gets a new page: nothing of the former one stays in memory. */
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
        // The page ends one session and goes; what its last requests bring counts no more.
        exhaustMap(([{ type }, token]) => concat(this.endSession(type, token), NEVER)),
      ),
    { dispatch: false },
  );

  /** The page of a tab that the customer has left for a while hears nothing, so it looks when he returns. */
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

  /** While he looked elsewhere, another customer may have logged in to the web bank, or another tab have found that out. */
  readonly checkCustomer$ = createEffect(
    () =>
      merge(
        this.actions$.pipe(ofType(OAuthActions.tokenInitialized)),
        fromEvent(this.window, 'focus'),
        fromEvent(this.window.document, 'visibilitychange').pipe(filter(() => !this.window.document.hidden)),
        fromEvent<StorageEvent>(this.window, 'storage').pipe(filter(({ key }) => key === ENDED_KEY)),
      ).pipe(tap(() => void this.customerCheck.look())),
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

  /** Loaded while there is a connection; without one it would be too late. */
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
    // The browser may bring back an earlier page of this tab as it stood, with the storage as it was then.
    else if (token) this.tokens.end(token);
    const atIssuer = this.logoutService.logout();
    this.forgetPage(isExplicit);
    this.store.dispatch(AppStateActions.closePdfViewer());
    const closed = this.withinLimit(() => this.overlays.closeAll());
    await this.withinLimit(() => this.showLogoutPage());
    await closed;
    // Takes all routes away: only the next page leads back in.
    this.router.resetConfig([{ path: '**', canActivate: [() => false], children: [] }]);
    this.store.dispatch(OAuthActions.terminateAuthorization());
    this.cover.hide();

    await this.findConnection();
    await this.withinLimit(() => atIssuer);
    if (this.platform.is('hybrid')) return this.load('/login');
    // A customer who leaves must not be logged in again by the issuer's cookies. The web bank keeps its own session.
    const endsIssuerSession =
      token && !token.isWebPortal && !this.environment.stubbedData && reason !== OAuthActions.logout.type;
    const hasLeft = endsIssuerSession && (await this.withinLimit(() => this.logoutService.redirectToLogout(false)));
    if (!hasLeft) this.load('/login/logout');
  }

  /** Shows a page in place of all that the customer has seen, since the next one may be long in coming. */
  private async showLogoutPage(): Promise<void> {
    const { body } = this.window.document;
    body.replaceChildren();
    const page = createComponent(await loadLogoutPage(), { environmentInjector: this.injector });
    page.setInput('isLeaving', true);
    this.application.attachView(page.hostView);
    body.replaceChildren(page.location.nativeElement);
  }

  /**
   * Waits for a connection: without one a browser would put a page of its own in this one's place, and a phone could not
   * tell the issuer.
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

  /** Takes a step; undefined when it fails or takes too long. */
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
      if (isExplicit && this.platform.is('hybrid')) this.storage.setItem(LoginReason.key, LoginReason.explicitLogout);
      // The browser's back button would bring the page back as it stood.
      this.window.document.body.replaceChildren();
    });
    // A session may end before the page has loaded, which the browser tells by the same event.
    this.window.addEventListener('pageshow', ({ persisted }) => persisted && this.window.location.reload());
  }
}

const loadLogoutPage = () => import('./login/pages/logout.component').then((m) => m.LogoutComponent);

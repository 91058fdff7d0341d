import { inject, Injectable, Injector, NgZone } from '@angular/core';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Actions, createEffect, ofType, type OnInitEffects } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { PdfViewerService } from '@tx-q7700/corvelle-sdk';
import {
  combineLatest,
  concatMap,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  from,
  map,
  merge,
  Observable,
  of,
  share,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  takeWhile,
  tap,
  timer,
  withLatestFrom,
} from 'rxjs';
import { AuthSelectors, OAuthActions } from '../../session/contract';
import { selectFrontpage } from '../settings/contract';
import { OpenWindows, SHARED_PLUGINS } from '../shared/plugins';
import { AppStateTabService } from './app-state-tab.service';
import { AppStateActions, AppStateSelectors, ENVIRONMENT } from './contract';
import { InactivityService } from './inactivity.service';
import { START_PLUGINS } from './native-plugins';

/** Texts of the warning before an inactive customer is logged out. */
const WARNING = {
  title: 'app-state.timeout-warning.title',
  message: 'app-state.timeout-warning.message',
  okBtn: 'app-state.timeout-warning.continue',
  cancelBtn: 'app-state.timeout-warning.log-out',
} as const;

/**
 * Priorities for the phone's back key. `BEFORE_ALL` gets each press before the kit does, `AFTER_ALL` only presses that
 * nothing else has handled.
 */
const BEFORE_ALL = 200;
const AFTER_ALL = 1;

@Injectable()
export class AppStateEffects implements OnInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly environment = inject(ENVIRONMENT);
  private readonly inactivity = inject(InactivityService);
  private readonly launchScreen = inject(SHARED_PLUGINS).LaunchScreen;
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly plugins = inject(START_PLUGINS);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly tabs = inject(AppStateTabService);
  private readonly translate = inject(TranslateService);
  private readonly windows = inject(OpenWindows);
  private readonly zone = inject(NgZone);

  private readonly isPhone = this.platform.is('hybrid');
  private readonly navigated$ = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
  private readonly isLoggedIn$ = this.store.select(AuthSelectors.getToken).pipe(map(Boolean), distinctUntilChanged());
  private readonly isWarned$ = this.store.select(AppStateSelectors.isTimeoutWarningShown);

  ngrxOnInitEffects(): Action {
    return AppStateActions.initialize();
  }

  /** Reports once that the first page is shown. */
  readonly hasInitialized$ = createEffect(() =>
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
      take(1),
      map(() => AppStateActions.hasInitialized()),
    ),
  );

  readonly hasNavigatedToLogin$ = createEffect(() =>
    this.navigated$.pipe(
      filter(({ urlAfterRedirects }) => /^\/login([/?#]|$)/.test(urlAfterRedirects)),
      map(() => AppStateActions.hasNavigatedToLogin()),
    ),
  );

  // --- Inactivity: warning, countdown, log-out ------------------------------------------------------------------------

  readonly warnOfTimeout$ = createEffect(() =>
    combineLatest([this.isLoggedIn$, this.isWarned$]).pipe(
      switchMap(([loggedIn, warned]) =>
        loggedIn && !warned ? this.inactivity.afterInactivity(this.environment.inactiveTimeoutMs) : EMPTY,
      ),
      map((idleMs) =>
        // After a long sleep the customer is logged out without a warning, because he wouldn't see it.
        idleMs < this.environment.inactiveTimeoutMs + this.environment.logoutCooldownTimeMs
          ? AppStateActions.showTimeoutCountdown()
          : AppStateActions.inactivityTimeout(),
      ),
    ),
  );

  readonly countDown$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.showTimeoutCountdown),
      switchMap(() =>
        merge(
          this.askToStay(),
          this.inactivity.afterTime(this.environment.logoutCooldownTimeMs),
          this.inactivity.activeElsewhere$.pipe(map(() => true)),
        ).pipe(
          take(1),
          // If the session ends in another way, the warning closes without an answer.
          takeUntil(this.isLoggedIn$.pipe(filter((loggedIn) => !loggedIn))),
        ),
      ),
      concatMap((answer) => {
        if (typeof answer === 'number') return [AppStateActions.inactivityTimeout()];
        if (answer) this.inactivity.reportActivity();
        const next = answer ? AppStateActions.continueLoginSession() : OAuthActions.explicitLogout();
        return [AppStateActions.timeoutCountdownHidden(), next];
      }),
    ),
  );

  readonly logOut$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.inactivityTimeout),
      map(() => OAuthActions.timeoutLogout()),
    ),
  );

  private askToStay(): Observable<boolean> {
    return this.showTimeoutWarningDialog(this.translate.instant(Object.values(WARNING)) as Record<string, string>);
  }

  /** Emits the customer's answer: true to stay logged in. The warning closes when the stream is unsubscribed. */
  showTimeoutWarningDialog(translations: Readonly<Record<string, string>>): Observable<boolean> {
    const start = Date.now();
    const message = timer(0, 1000).pipe(
      // Uses the clock, because timers stop while the device sleeps.
      map(() => this.environment.logoutCooldownTimeMs - 1000 * Math.round((Date.now() - start) / 1000)),
      takeWhile((remainingMs) => remainingMs >= 0),
      takeUntil(this.isWarned$.pipe(filter((warned) => !warned))),
      switchMap((remainingMs) => this.translate.get(WARNING.message, { remainingTime: Math.ceil(remainingMs / 1000) })),
    );
    const closeOn = new Subject<void>();
    const answer = this.overlays.showAlert({
      title: translations[WARNING.title],
      message,
      icon: { name: 'clock', themeColor: 'warning' },
      okBtn: translations[WARNING.okBtn],
      cancelBtn: translations[WARNING.cancelBtn],
      closeOn,
    });
    return from(answer).pipe(finalize(() => closeOn.next()));
  }

  // --- Documents and other windows: on a phone they cover the app and would hide the warning -------------------------

  readonly closeWindows$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.showTimeoutCountdown, AppStateActions.inactivityTimeout),
      filter(({ type }) => this.isPhone || type === AppStateActions.inactivityTimeout.type),
      map(() => AppStateActions.closePdfViewer()),
    ),
  );

  readonly closePdfViewer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppStateActions.closePdfViewer),
        tap(() => this.windows.closeAll()),
      ),
    { dispatch: false },
  );

  readonly followDocuments$ = createEffect(
    () =>
      defer(() => {
        const viewer = this.injector.get(PdfViewerService);
        let hasClosed = () => undefined as void;
        return viewer.isPdfShown().pipe(
          tap((isShown) => {
            hasClosed();
            if (isShown) hasClosed = this.windows.add({ close: () => viewer.closePdf() });
          }),
        );
      }),
    { dispatch: false },
  );

  // --- Foreground and background --------------------------------------------------------------------------------------

  private readonly isActive$ = new Observable<boolean>((subscriber) => {
    void this.plugins.App.addListener('appStateChange', ({ isActive }) =>
      this.zone.run(() => subscriber.next(isActive)),
    );
  }).pipe(share());

  readonly followForeground$ = createEffect(() =>
    this.isActive$.pipe(
      withLatestFrom(this.store.select(AppStateSelectors.isAppStateChangeSupressed)),
      filter(([, suppressed]) => !suppressed),
      map(([isActive]) => (isActive ? AppStateActions.resume() : AppStateActions.suspend())),
    ),
  );

  /**
   * The phone's list of open apps shows a picture of the app, so the launch screen covers the customer's balances. When
   * the app starts it is hidden at once: the entry page shows the same logo, and possibly a notice below it.
   */
  readonly coverSleep$ = createEffect(
    () =>
      (this.isPhone ? this.isActive$.pipe(startWith(true)) : EMPTY).pipe(
        tap((isActive) => void this.launchScreen[isActive ? 'hide' : 'show']().catch(() => undefined)),
      ),
    { dispatch: false },
  );

  /** The bank may have closed or opened while the login page was in the background. */
  readonly checkAppStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.resume),
      withLatestFrom(this.isLoggedIn$),
      filter(([, loggedIn]) => !loggedIn),
      map(() => AppStateActions.checkAppStatus()),
    ),
  );

  // --- Tabs and the phone's back key ----------------------------------------------------------------------------------

  readonly finishTabNavigation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.tabNavigation),
      switchMap(({ tab }) =>
        this.navigated$.pipe(
          take(1),
          map(() => AppStateActions.finishTabNavigation({ tab })),
        ),
      ),
    ),
  );

  readonly beginHardwareBackNavigation$ = createEffect(
    () =>
      new Observable<Action>((subscriber) =>
        this.platform.backButton.subscribeWithPriority(BEFORE_ALL, (passOn) => {
          subscriber.next(AppStateActions.beginHardwareBackNavigation());
          passOn();
        }),
      ),
  );

  /** Waits one second at most, because a press that closes an overlay doesn't navigate. */
  readonly finishHardwareBackNavigation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppStateActions.beginHardwareBackNavigation),
      switchMap(() =>
        merge(this.navigated$, timer(1000)).pipe(
          take(1),
          map(() => AppStateActions.finishHardwareBackNavigation()),
          takeUntil(this.actions$.pipe(ofType(AppStateActions.finishHardwareBackNavigation))),
        ),
      ),
    ),
  );

  /** If no page can go back, the back key leads to the previous tab, then to the first tab, and then out of the app. */
  readonly leavePage$ = createEffect(() =>
    new Observable<void>((subscriber) =>
      this.platform.backButton.subscribeWithPriority(AFTER_ALL, () => subscriber.next()),
    ).pipe(
      withLatestFrom(this.store.select(selectFrontpage)),
      switchMap(([, frontpage]) => {
        const firstTab = frontpage?.tabId ?? 'for-you';
        const tab = this.tabs.getSelectedTab();
        const next = this.tabs.getOrigin() ?? firstTab;
        if (tab === undefined || tab === next) return of(AppStateActions.exitApp());
        this.tabs.selectTab(next);
        return EMPTY;
      }),
    ),
  );

  readonly exitApp$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppStateActions.exitApp),
        filter(() => this.isPhone),
        tap(() => void this.plugins.App.exitApp()),
      ),
    { dispatch: false },
  );
}

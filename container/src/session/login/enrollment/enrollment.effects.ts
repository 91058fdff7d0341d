/*
 * Takes a phone through enrolment as a chain of NgRx actions: a request opens the issuer's login
 * page, the link that brings the customer back becomes an action, and once its answer is accepted
 * the page for choosing a PIN opens. Between these steps the registration service holds the
 * pending state and the issuer's authorization. A last action, which carries the token, resets
 * what the phone kept for its previous user and starts the session. Both calls to the registration
 * service catch their errors inside the switchMap, so a failed attempt doesn't end the effect and
 * the customer can try again.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { deviceStorage, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  filter,
  map,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { stringifyError } from '../../../core';
import { CustomerProfileActions, DEFAULT_TIMEOUT, Go } from '../../../core/contract';
import { AuthService } from '../../auth.service';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { ENROLLED_DEVICE_KEY } from '../../guards/enrolled-device.guard';
import { OAUTH_CONFIG } from '../../oauth-config';
import { LoginRefusedError } from '../../web-login/web-login.service';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { AuthTelemetryEvent, selectIsEnrolling } from '../contract';
import { LOGIN_PLUGINS } from '../native-plugins';
import { UsageCounterService } from '../pin-login/usage-counter.service';
import { ClientRegistrationService } from './client-registration.service';

@Injectable()
export class EnrollmentEffects {
  private readonly actions$ = inject(Actions);
  private readonly app = inject(LOGIN_PLUGINS).App;
  private readonly biometrics = inject(BiometricsSecuredStorage);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly overlays = inject(Overlays);
  private readonly registration = inject(ClientRegistrationService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);
  private readonly usageCounter = inject(UsageCounterService);
  private readonly zone = inject(NgZone);

  constructor() {
    // The registration service calls clearCookies, getDiscoveryDocument and mapResponseToToken on
    // this field, so it must be set before an enrolment starts.
    this.registration.authService = inject(AuthService);
  }

  /**
   * Reducers run before effects, so the flag read here already includes the effect of this action.
   * If the reducer set isEnrolling on enrollDevice itself, the filter would drop every request.
   */
  readonly enrollDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.enrollDevice),
      withLatestFrom(this.store.select(selectIsEnrolling)),
      filter(([, isEnrolling]) => !isEnrolling),
      tap(() => this.telemetry.trackMessage('cx1_auth_enroll_device_effect')),
      map(([{ stubLogin }]) => EnrollmentActions.beginAuthorization({ stubLogin })),
    ),
  );

  /**
   * The timeout covers clearing the cookies, preparing the request and opening the browser, not
   * the time the customer spends on the login page. When the answer arrives first, takeUntil ends
   * the wait silently, so a late timeout can't send the customer back to the login page with an
   * error.
   */
  readonly beginAuthorization$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.beginAuthorization),
      tap(() => this.telemetry.trackUserAction({ type: AuthTelemetryEvent.OAUTH_BEGIN_ENROLL })),
      switchMap(({ stubLogin }) =>
        this.registration.userAuthentication(stubLogin).pipe(
          timeout(this.timeoutMs),
          // The customer may return before the browser reports that it has opened.
          takeUntil(this.actions$.pipe(ofType(EnrollmentActions.authorizationResponse))),
          map(() => EnrollmentActions.beginAuthorizationSuccess()),
          catchError((messageId: unknown) =>
            of(
              EnrollmentActions.enrollmentError({
                error: { messageId, detail: 'Error in start enrollment', status: 500 },
              }),
            ),
          ),
        ),
      ),
    ),
  );

  /**
   * The prefix is tested first, so isAwaited parses only addresses that begin with the redirect
   * address. Handling the answer removes the stored state, so the same link opened a second time
   * is ignored.
   */
  readonly returnFromIssuer$ = createEffect(() =>
    this.openedAddresses().pipe(
      filter((url) => url.startsWith(this.config.redirectUri) && this.registration.isAwaited(url)),
      map((callbackUrl) => EnrollmentActions.authorizationResponse({ callbackUrl })),
    ),
  );

  readonly authorizationResponse$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.authorizationResponse),
      tap(() => this.telemetry.trackMessage('cx1_auth_enroll_auth_response')),
      switchMap(({ callbackUrl }) =>
        this.registration.handleAuthorizationResponse(callbackUrl).pipe(
          timeout(this.timeoutMs),
          map(() => EnrollmentActions.authorizationSuccess()),
          catchError((error: unknown) => {
            if (error instanceof LoginRefusedError && error.error === 'access_denied')
              this.telemetry.trackUserAction({ type: AuthTelemetryEvent.USER_CANCEL });
            // A refusal or failure here doesn't become an enrollmentError, so the toast and the
            // navigation of enrollmentError$ don't follow from it. A cancelled login is also
            // passed on, after it has been counted.
            return of(OAuthActions.authorizationErrorResponse({ requestType: 'ENROLLMENT', error }));
          }),
        ),
      ),
    ),
  );

  /**
   * Replaces the current history entry, so that going back from the PIN page doesn't return to the
   * page before the issuer's answer.
   */
  readonly choosePincode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.authorizationSuccess),
      map(() => Go.withCommands(['login', 'create-pincode'], { replaceUrl: true })),
    ),
  );

  readonly enrollmentError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.enrollmentError),
      tap(({ error }) => {
        this.telemetry.trackError(new Error(`Error enrolling:${stringifyError(error)}`));
        this.overlays.showToast({
          message: this.translate.instant('enrollment.enrollment-error'),
          messageType: 'warning',
          // The PIN page may be open. At the bottom the message would cover its keys.
          position: 'top',
        });
      }),
      map(() => Go.withCommands(['login'], { replaceUrl: true })),
    ),
  );

  /**
   * The tap runs before the two actions go out, so the device is marked as enrolled and the usage
   * counter is reset before the session is announced. The cached profile is cleared first, so that
   * code reacting to the authorized action doesn't find the previous customer's profile.
   */
  readonly enrollmentDone$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EnrollmentActions.enrollmentDone),
      tap(() => {
        this.telemetry.trackMessage('cx1_auth_enroll_done');
        deviceStorage.setItem(ENROLLED_DEVICE_KEY, 'true');
        this.usageCounter.resetUsageCounter();
        // The phone may have a new owner. Turn biometrics off, so that another person's face can't open this customer's
        // bank.
        this.biometrics.setEnabled(false).catch((error: unknown) => this.telemetry.trackError(error));
      }),
      concatMap(({ token }): Action[] => [
        CustomerProfileActions.clearCachedProfile(),
        OAuthActions.authorized({ token, requestType: 'ENROLLMENT' }),
      ]),
    ),
  );

  /** The addresses with which other apps open this one. */
  private openedAddresses(): Observable<string> {
    return new Observable((subscriber) => {
      // In a browser the stream stays silent and never completes, so returnFromIssuer$ simply has
      // nothing to do there.
      if (!this.isPhone) return;
      // The plugin may call back outside Angular's zone. Without zone.run, the actions and
      // navigation that follow might not refresh the view.
      void this.app.addListener('appUrlOpen', ({ url }) => this.zone.run(() => subscriber.next(url)));
    });
  }
}

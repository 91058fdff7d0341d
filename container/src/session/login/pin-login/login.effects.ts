/*
 * Runs a login by PIN from the action to its outcome. Success stores the PIN for biometrics and
 * announces the token, which in turn leaves the login page. Failure becomes an action that the
 * reducer counts first, and `offerReenrollment$` then decides with this count whether to ask the
 * customer about a new enrolment. The effects are linked only through actions and the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, concatMap, exhaustMap, filter, map, of, tap, timeout, withLatestFrom } from 'rxjs';
import { DEFAULT_TIMEOUT, ENVIRONMENT } from '../../../core/contract';
import { AuthSelectors, EnrollmentActions, LoginPageActions, OAuthActions } from '../../contract';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { AuthTelemetryEvent, isPincodeLocked, isWrongPincode, NativeLoginSelectors } from '../contract';
import { NO_SECRETS, PincodeLoginError, PinCodeLoginService } from './pincode-login.service';

/** After this many wrong PINs in a row, the customer is offered a new enrolment. */
const MAX_WRONG_PINCODES = 5;

const LOCKED = {
  title: 'login-pincode.locked.title',
  message: 'login-pincode.locked.message',
};
/**
 * Texts for a phone whose enrolment can no longer be used, as opposed to a PIN that was tried too
 * often.
 */
const FORGOTTEN = {
  title: 'login-pincode.forgotten.title',
  message: 'login-pincode.forgotten.message',
};

@Injectable()
export class LoginEffects {
  private readonly actions$ = inject(Actions);
  private readonly biometrics = inject(BiometricsSecuredStorage);
  private readonly environment = inject(ENVIRONMENT);
  private readonly overlays = inject(Overlays);
  private readonly pincodeLogin = inject(PinCodeLoginService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);

  /**
   * While one login runs, `exhaustMap` drops further ones, so a code is not sent twice. The
   * timeout cancels the login and counts as a failure. `catchError` sits inside the inner stream;
   * outside it, the first failure would end the effect and no later login would work. The PIN
   * travels in its own action, apart from the token.
   */
  readonly nativeLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginPageActions.nativeLogin),
      exhaustMap(({ pinCode }) =>
        this.pincodeLogin.login(pinCode).pipe(
          timeout(this.timeoutMs),
          concatMap((token): Action[] => [
            LoginPageActions.storePincode({ pinCode }),
            OAuthActions.authorized({ token, requestType: 'PIN_LOGIN' }),
          ]),
          catchError((error: Error) => of(OAuthActions.authorizationFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * `concatMap` stores one PIN after the other, so the latest one wins. A failure is only
   * reported, because the login itself has succeeded and the effect must go on.
   */
  readonly storePincode$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.storePincode),
        concatMap(({ pinCode }) =>
          this.biometrics.storePincode(pinCode).catch((error: unknown) => this.telemetry.trackError(error)),
        ),
      ),
    { dispatch: false },
  );

  // --- A PIN that is locked or forgotten -----------------------------------------------------------------------------

  readonly offerReenrollment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.authorizationFailed),
      withLatestFrom(this.store.select(NativeLoginSelectors.wrongPincodeCount)),
      filter(([{ error }, count]) => {
        // Reducers run before effects, so the count already includes this failure: the fifth wrong
        // PIN sees 5 and qualifies. An offline error at a count of 5 does not, because the error
        // itself must be a wrong PIN.
        const isLocked = isPincodeLocked(error) || (isWrongPincode(error) && count >= MAX_WRONG_PINCODES);
        // With this id the issuer rejects the phone's client and not the PIN, so another attempt
        // would not help.
        const isForgotten = error instanceof PincodeLoginError && error.tokenError?.id === 'invalid_client';
        return isLocked || isForgotten || error.message === NO_SECRETS;
      }),
      map(() => LoginPageActions.showReenrollAlert()),
    ),
  );

  /**
   * The last error selects the texts. `exhaustMap` ignores further requests while an alert is
   * open, so alerts don't pile up. If the customer declines, `filter` ends the matter, and the
   * next qualifying failure asks again.
   */
  readonly showReenrollAlert$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginPageActions.showReenrollAlert),
      withLatestFrom(this.store.select(AuthSelectors.hasError)),
      map(([, error]) => (isWrongPincode(error) ? LOCKED : FORGOTTEN)),
      exhaustMap(({ title, message }) =>
        this.overlays.showAlert({
          title: this.translate.instant(title),
          message: this.translate.instant(message),
          okBtn: this.translate.instant('login-pincode.locked.reenroll'),
          cancelBtn: this.translate.instant('login-pincode.help.cancel'),
        }),
      ),
      filter(Boolean),
      tap(() => this.telemetry.trackUserAction({ type: AuthTelemetryEvent.LOGIN_WRONG_PINCODE_REENROLL })),
      map(() => EnrollmentActions.enrollDevice({ stubLogin: !this.environment.production })),
    ),
  );

  /**
   * Other request types are ignored here, so they don't cause this navigation.
   */
  readonly leaveLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.authorized),
      filter(({ requestType }) => requestType === 'PIN_LOGIN' || requestType === 'ENROLLMENT'),
      map(() => LoginPageActions.navigateAfterLogin({})),
    ),
  );
}

import { ErrorHandler, inject, Injectable, NgZone, type Type } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { emitIfLate, failUnsignedOrder, PressService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { isSignOutcomeUnknown, SIGN_FAILED, VALIDATE_FAILED } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  defaultIfEmpty,
  defer,
  delay,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  from,
  map,
  merge,
  mergeAll,
  mergeMap,
  Observable,
  of,
  repeat,
  startWith,
  Subject,
  switchMap,
  take,
  takeLast,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  timeout,
  timer,
  withLatestFrom,
} from 'rxjs';
import { InAppBrowserService } from '../../core';
import { AppStateActions, BrowserScope, DEFAULT_TIMEOUT, ENVIRONMENT } from '../../core/contract';
import { OAuthActions } from '../contract';
import { LOGIN_PLUGINS } from '../login/native-plugins';
import { UsageCounterService } from '../login/pin-login/usage-counter.service';
import { OAUTH_CONFIG } from '../oauth-config';
import { WINDOW_SESSION_STORAGE } from '../token-storage.service';
import {
  SignActions,
  type SignErrorAnswer,
  SignOtpType,
  type SignRequest,
  SignSelectors,
  type SignValidateInput,
} from './contract';
import { LOGOUT_REASON_KEY } from './logout-reason.effects';
import { CodeAppCancelService } from './requests/code-app-cancel.service';
import { CodeAppPollService } from './requests/code-app-poll.service';
import { SignCookieService } from './requests/sign-cookie.service';
import { SignCredentialService } from './requests/sign-credential.service';
import { SignInitService } from './requests/sign-init.service';
import { type SignValidateAnswer, SignValidateService } from './requests/sign-validate.service';
import { type SignVerifyAnswer, SignVerifyService } from './requests/sign-verify.service';
import { sessionRefusals, signFailed, signingRefusals, signOtpLocked, toFailure } from './sign-failures';
import { SignTelemetryEvent } from './telemetry-events';

/** How often the gateway is asked for an outcome that the app doesn't know. */
const LAST_LOOKS = 4;
const LOOK_AGAIN_MS = 1500;
/** The final statuses of a signature. */
const DECIDED = ['signed', 'cancelled', 'error'];
/** An answer of the gateway, with its status in lower case. Undefined if the answer is lost or late. */
type SignOutcome = { readonly answer: SignVerifyAnswer; readonly status: string } | undefined;

/**
 * Controls a signing from the feature's request to its result. The effect that sends the result closes the page with
 * the sign id. If the page closes without one, the customer has left it.
 */
@Injectable()
export class SignEffects {
  private readonly actions$ = inject(Actions);
  private readonly app = inject(LOGIN_PLUGINS).App;
  private readonly browser = inject(InAppBrowserService);
  private readonly codeAppCancel = inject(CodeAppCancelService);
  private readonly codeAppPoll = inject(CodeAppPollService);
  private readonly cookies = inject(SignCookieService);
  private readonly credentials = inject(SignCredentialService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly isMock = inject(ENVIRONMENT).stubbedData;
  private readonly isAndroid = inject(Platform).is('android');
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly returnAddress = inject(OAUTH_CONFIG).signRedirectUri;
  private readonly signInit = inject(SignInitService);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);
  private readonly usageCounter = inject(UsageCounterService);
  private readonly validation = inject(SignValidateService);
  private readonly verification = inject(SignVerifyService);
  private readonly zone = inject(NgZone);

  /**
   * The signings that have no result yet. They wait for each other, because the store holds only one signing at a time.
   */
  private readonly unanswered = new Set<string>();
  private page?: ModalRef;
  /**
   * True if the signing service has received a signature and not refused it. Then the app can't say that nothing was
   * signed.
   */
  private mayCount = false;
  /** The customer has left the page, so running requests are cancelled. */
  private readonly left$ = new Subject<void>();

  // --- The page -------------------------------------------------------------------------------------------------------

  readonly create$ = createEffect(() =>
    this.actions$.pipe(
      // The end of a session closes the signing page, and drops the signings that are waiting.
      ofType(OAuthActions.logout, OAuthActions.explicitLogout, OAuthActions.timeoutLogout),
      startWith(undefined),
      switchMap(() => this.signInTurn()),
    ),
  );

  private signInTurn(): Observable<Action> {
    this.unanswered.clear();
    return this.actions$.pipe(
      ofType(SignActions.create),
      map(({ payload }) => payload),
      // A double press on the same order starts only one signing.
      filter(({ signId }) => !this.unanswered.has(signId)),
      tap(({ signId }) => this.unanswered.add(signId)),
      concatMap((request) => this.sign(request)),
      // The outcome of a signature that was left is loaded while the next page already opens.
      mergeAll(),
    );
  }

  private sign(request: SignRequest): Observable<Observable<Action>> {
    const { signId, flavor } = request;
    return defer(() => this.presses.unlessCustomerLeft(this.loadPage())).pipe(
      switchMap((component) => {
        this.mayCount = false;
        if (!component) return of(undefined);
        this.page = this.overlays.showModal({ component, componentProps: request, flavor });
        return from(this.page.willClose).pipe(tap({ unsubscribe: () => this.endWithSession(signId) }));
      }),
      map((result) => (result === signId ? EMPTY : this.leave(request))),
      // The signing page could not be loaded.
      catchError((error: unknown) => {
        const payload = { signId, errorMessage: String(error), errorCode: 0 };
        return [from(this.fail(payload, String(error), 'sign-native.load-failed'))];
      }),
      map((answer$) => answer$.pipe(finalize(() => this.unanswered.delete(signId)))),
    );
  }

  /**
   * When the session ends, reports the order as failed if the signature can't become valid any more. In a browser it
   * can at any time, so nothing is reported there.
   */
  private endWithSession(signId: string): void {
    if (!this.isPhone || this.mayCount) return;
    this.page = undefined;
    failUnsignedOrder(signId);
  }

  private async loadPage(): Promise<Type<unknown>> {
    if (this.isMock) return (await import('./mock/sign-mock.component')).SignMockComponent;
    if (this.isPhone) return (await import('./native/native-sign-page.component')).NativeSignPageComponent;
    return (await import('./web/web-sign.component')).WebSignComponent;
  }

  private leave({ signId, onLeft }: SignRequest): Observable<Action> {
    this.telemetry.trackUserAction({ type: SignTelemetryEvent.USER_CANCEL });
    this.left$.next();
    const canceled = this.approvalCancelled(signId);
    // The signature was already sent, so leaving the page doesn't cancel it. Ask the gateway for the outcome.
    if (this.mayCount) return this.findOut(signId, this.outcomeUnknown(signId), this.signingFailed(signId));
    onLeft?.();
    // In a browser the customer signs in another window, so he may have signed before the app knows it.
    return this.isPhone || this.isMock ? of(canceled) : this.findOut(signId, canceled, canceled);
  }

  /** Emits `undecided` if the gateway has no final status yet, and an unknown outcome if it doesn't answer. */
  private findOut(signId: string, undecided: Action, failed: Action): Observable<Action> {
    return this.askForOutcome(signId).pipe(
      map((outcome) => {
        if (!outcome) return this.outcomeUnknown(signId);
        const { answer, status } = outcome;
        if (status === 'signed') return this.completed(signId, answer);
        if (status === 'cancelled') return this.approvalCancelled(signId);
        return status === 'error' ? failed : undecided;
      }),
    );
  }

  /** Asks the gateway several times until it has decided. Returns its last answer. */
  private askForOutcome(signId: string): Observable<SignOutcome> {
    return defer(() => this.verification.verifySignBundle(signId)).pipe(
      map((answer) => ({ answer, status: answer.status.toLowerCase() })),
      catchError(() => of(undefined)),
      emitIfLate<SignOutcome>(undefined),
      repeat({ count: LAST_LOOKS, delay: LOOK_AGAIN_MS }),
      takeWhile((outcome) => !outcome || !DECIDED.includes(outcome.status), true),
      // One timeout for all requests, because the customer may be waiting.
      takeUntil(timer(this.timeoutMs)),
      takeLast(1),
      defaultIfEmpty(undefined),
    );
  }

  private closePage(signId: string): void {
    void this.page?.close(signId);
  }

  // --- Text and second factor -----------------------------------------------------------------------------------------

  readonly init$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.init),
      switchMap(({ signId }) =>
        this.signInit.fetchSigningText(signId).pipe(
          timeout(this.timeoutMs),
          map((payload) => SignActions.initResult({ payload })),
          catchError(() => this.interrupt('sign-native.load-failed')),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  readonly switchOTPCard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.switchOTPCard),
      tap(() => this.telemetry.trackUserAction({ type: SignTelemetryEvent.USER_NEMID_SWITCH_TO_CARD })),
      switchMap(({ payload: { signId } }) =>
        this.credentials.switchCredentialType(SignOtpType.OTPCARD, { signId }).pipe(
          timeout(this.timeoutMs),
          map((payload) => SignActions.otpCardResult({ payload })),
          catchError(() => this.interrupt('sign-native.method-failed')),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  readonly switchGemalto$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.switchGemalto),
      tap(() => this.telemetry.trackUserAction({ type: SignTelemetryEvent.USER_NEMID_SWITCH_TO_DISPLAY_DEVICE })),
      switchMap(({ payload: { signId } }) =>
        this.credentials.switchCredentialType(SignOtpType.GEMALTO, { signId }).pipe(
          timeout(this.timeoutMs),
          map((payload) => SignActions.gemaltoResult({ payload })),
          catchError(() => this.interrupt('sign-native.method-failed')),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  readonly awaitOTPApp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.awaitOTPApp),
      tap(() => this.telemetry.trackUserAction({ type: SignTelemetryEvent.USER_NEMID_SWITCH_TO_APP })),
      switchMap(({ payload: { signId } }) =>
        this.awaitApproval(signId).pipe(
          catchError(() => this.interrupt('sign-native.method-failed')),
          takeUntil(merge(this.left$, this.actions$.pipe(ofType(SignActions.cancelCodeAppOTP)))),
        ),
      ),
    ),
  );

  private awaitApproval(signId: string): Observable<Action> {
    return this.credentials.switchCredentialType(SignOtpType.CODEAPP, { signId }).pipe(
      timeout(this.timeoutMs),
      // The missing cookie was already reported. The ticket alone may be enough.
      concatMap((method) =>
        from(
          this.cookies.shareAuthCookieWithWebViewIfNative().then(
            () => method,
            () => method,
          ),
        ),
      ),
      switchMap(({ pollUrl, ticket, signOtpChallenge, signOtpSerialNumbers: [codeAppSerialNumber] }) =>
        this.codeAppPoll
          .pollAppResponse(pollUrl, ticket)
          .pipe(
            map((result) =>
              result.type === 'response'
                ? SignActions.otpAppResult({ payload: result.response, signOtpChallenge, codeAppSerialNumber })
                : undefined,
            ),
          ),
      ),
      defaultIfEmpty(undefined),
      map((result) => result ?? SignActions.errorInternal({ messageId: 'sign-native.approval-expired' })),
    );
  }

  readonly cancelCodeApp$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SignActions.cancelCodeAppOTP),
        tap(() => this.telemetry.trackUserAction({ type: SignTelemetryEvent.USER_NEMID_APP_POLL_APPROVAL_CANCEL })),
        // A failure is ignored, because the customer continues with another method anyway.
        mergeMap(() => this.codeAppCancel.cancelCodeAppOTP().pipe(catchError(() => EMPTY))),
      ),
    { dispatch: false },
  );

  readonly authenticateInBrowser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.switchAuthenticationBrowser),
      withLatestFrom(this.store.select(SignSelectors.signInitState)),
      switchMap(([{ payload }, signing]) => {
        this.browser.open(payload.signAutenticationUrl, BrowserScope.sign);
        const returned$ = this.returnsToApp().pipe(
          tap(() => this.browser.close()),
          map(() => SignActions.authBrowserResult({ signId: signing?.signId ?? '' })),
        );
        const closed$ = this.browser.browserClosedByUser$.pipe(filter((scope) => scope === BrowserScope.sign));
        const cancelled$ = merge(closed$, this.resumesOnAndroid()).pipe(
          // On Android the link back to the app closes the browser, too, and arrives a moment later.
          delay(500),
          map(() => SignActions.authenticationBrowserCancelled()),
        );
        return merge(returned$, cancelled$).pipe(take(1), takeUntil(this.left$));
      }),
    ),
  );

  private returnsToApp(): Observable<string> {
    return new Observable<string>((subscriber) => {
      const listener = this.app.addListener('appUrlOpen', ({ url }) => this.zone.run(() => subscriber.next(url)));
      return () => void listener.then((handle) => handle.remove());
    }).pipe(filter((url) => url.split(/[?#]/)[0] === this.returnAddress));
  }

  /**
   * When a link or the app's icon opens the app, Android closes the browser above it without an event. On an iPhone the
   * browser stays open, and the customer may still finish there.
   */
  private resumesOnAndroid(): Observable<Action> {
    if (!this.isAndroid) return EMPTY;
    return this.actions$.pipe(
      ofType(AppStateActions.suspend),
      switchMap(() => this.actions$.pipe(ofType(AppStateActions.resume))),
      tap(() => this.browser.close()),
    );
  }

  private interrupt(messageId: string): Observable<Action> {
    return of(SignActions.errorInternal({ messageId }));
  }

  // --- Check of the PIN and the second factor ------------------------------------------------------------------------

  readonly validate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.validateNative),
      tap(() => this.telemetry.trackMessage('cx1_sign_validate_request')),
      exhaustMap((input) =>
        this.validation.buildSignValidateNativeRequest(input).pipe(
          switchMap((body) => {
            // The session has ended meanwhile, and the order was reported as failed. So don't send the signature.
            if (!this.page) return EMPTY;
            this.usageCounter.incrementUsageCounter();
            this.mayCount = true;
            return this.validation.validate(body).pipe(
              timeout({ each: this.timeoutMs, with: () => throwError(() => `${VALIDATE_FAILED}:0:timeout`) }),
              tap(() => this.telemetry.trackUserAction({ type: 'cx1_sign_validate_response' })),
              // An accepted signature may have an answer without content.
              mergeMap((answer) => this.judge(input, answer ?? { error: false })),
              catchError((error: unknown) => {
                const detail = JSON.stringify(error);
                const payload = { signId: input.signId, errorMessage: detail, errorCode: 0 };
                const giveUp = () => this.fail(payload, detail);
                return isSignOutcomeUnknown(payload) ? this.recover(input.signId, giveUp) : giveUp();
              }),
            );
          }),
          // The request could not be created, so nothing was sent.
          catchError((error: unknown) => {
            this.errorHandler.handleError(error);
            return this.interrupt('sign-native.method-failed');
          }),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  private judge({ signId }: SignValidateInput, { error, errorCode }: SignValidateAnswer): Action[] {
    if (!error) return [SignActions.verify({ payload: { signId } })];
    this.mayCount = false;
    const sessionRefusal = errorCode && sessionRefusals[errorCode];
    if (sessionRefusal) {
      const { messageId, detail } = sessionRefusal;
      this.storage.setItem(LOGOUT_REASON_KEY, messageId);
      return [OAuthActions.logout(), signFailed(toFailure(messageId, detail))];
    }
    const refusal = errorCode && signingRefusals[errorCode];
    if (!refusal) return [SignActions.errorRetry({ onError: { error: true, errorCode: errorCode! } })];

    const { messageId, detail, ...answer } = refusal;
    const isLocked = errorCode === 'OTP_INVALID_USER_LOCKED';
    this.closePage(signId);
    if (isLocked) this.alert(messageId);
    else this.warn(messageId);
    return [
      SignActions.error({ payload: { signId, ...answer } }),
      (isLocked ? signOtpLocked : signFailed)(toFailure(messageId, detail)),
    ];
  }

  // --- The outcome of the signature ----------------------------------------------------------------------------------

  readonly verify$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SignActions.verify),
      tap(() => (this.mayCount = true)),
      exhaustMap(({ payload: { signId } }) =>
        this.verification.verifySignBundle(signId).pipe(
          timeout(this.timeoutMs),
          mergeMap((answer) => this.conclude(signId, answer)),
          catchError((error: unknown) =>
            this.recover(signId, () => {
              this.closePage(signId);
              this.warn('sign-native.temporary-fault');
              const errorMessage = `${SIGN_FAILED}:${JSON.stringify(error)}`;
              return [SignActions.error({ payload: { signId, errorMessage, errorCode: 0 } }), SignActions.reset()];
            }),
          ),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  /**
   * After a lost answer the signature may be valid. Asks the gateway again, and calls `giveUp` only if there is no
   * final status.
   */
  private recover(signId: string, giveUp: () => Action[]): Observable<Action> {
    return this.askForOutcome(signId).pipe(
      mergeMap((outcome) =>
        outcome && DECIDED.includes(outcome.status) ? this.conclude(signId, outcome.answer) : giveUp(),
      ),
    );
  }

  private conclude(signId: string, answer: SignVerifyAnswer): Action[] {
    switch (answer.status.toLowerCase()) {
      case 'signed':
        this.closePage(signId);
        return [SignActions.verified({ payload: { signId } }), this.completed(signId, answer), SignActions.reset()];
      case 'cancelled':
        this.telemetry.trackMessage('cx1_sign_verify_sign_bundle_cancel');
        this.closePage(signId);
        return [this.approvalCancelled(signId)];
      case 'error': {
        const payload = { signId, errorMessage: SIGN_FAILED, errorCode: 0 };
        return [...this.fail(payload, JSON.stringify(payload)), SignActions.reset()];
      }
      case 'pending':
        this.closePage(signId);
        return [this.outcomeUnknown(signId), SignActions.reset()];
      default:
        return [];
    }
  }

  // --- Results -------------------------------------------------------------------------------------------------------

  approvalCancelled(signId: string): Action {
    return SignActions.canceled({ payload: { signId } });
  }

  private completed(signId: string, answer: SignVerifyAnswer): Action {
    return SignActions.completed({ payload: { signId, signData: answer.signText, signMetaData: answer } });
  }

  private signingFailed(signId: string): Action {
    return SignActions.error({ payload: { signId, errorMessage: SIGN_FAILED, errorCode: 0 } });
  }

  private outcomeUnknown(signId: string): Action {
    return SignActions.error({ payload: { signId, errorMessage: 'Signing still pending!', errorCode: 1 } });
  }

  private fail(payload: SignErrorAnswer, detail: string, messageId = 'sign-native.temporary-fault'): Action[] {
    this.closePage(payload.signId);
    this.warn(messageId);
    return [SignActions.error({ payload }), signFailed(toFailure(messageId, detail))];
  }

  private warn(messageId: string): void {
    this.overlays.showToast({ message: this.translate.instant(messageId), messageType: 'warning' });
  }

  private alert(messageId: string): void {
    void this.overlays.showAlert({
      title: this.translate.instant('sign-native.not-approved'),
      message: this.translate.instant(messageId),
      okBtn: this.translate.instant('error.general.ok-button'),
    });
  }
}

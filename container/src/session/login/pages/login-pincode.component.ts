/*
 * Connects the PIN keyboard, the dots and the store for a login by PIN. A complete code goes out
 * as an action, and the result comes back as a change of the native login state, from which
 * `validationErrorText$` derives the text to show. When the dots report that they are ready, the
 * keys are cleared for the next attempt. `onEnter` and `onLeave` frame each visit, and together
 * with the busy state they decide when the app is kept open.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitLoadingOverlay, KitPage, Overlays } from '@tx-q7700/kit';
import { combineLatest, filter, map, pairwise, share, Subject, take, tap, withLatestFrom } from 'rxjs';
import { CustomerProfileActions, ENVIRONMENT, getCachedProfile } from '../../../core/contract';
import { AuthService } from '../../auth.service';
import { AuthSelectors, EnrollmentActions, LoginPageActions, LoginReason } from '../../contract';
import { WINDOW_SESSION_STORAGE } from '../../token-storage.service';
import { AuthTelemetryEvent, isWrongPincode, NativeLoginSelectors, selectIsEnrolling } from '../contract';
import { PincodeLoginError } from '../pin-login/pincode-login.service';
import { PincodeDotsComponent } from '../pincode/pincode-dots.component';
import type { PincodeKey } from '../pincode/pincode-key';
import { PincodeKeyboardComponent } from '../pincode/pincode-keyboard.component';
import { HelpSheetService } from './help-sheet.service';
import { keepAppOpen } from './keep-app-open';
import { LoginPanelComponent } from './login-panel.component';

/**
 * Time for which typing leaves a new error visible, counted from the moment the dots are ready
 * again.
 */
const RESET_DELAY_MS = 1000;

const HELP = {
  header: 'login-pincode.help.header',
  subheader: 'login-pincode.help.subheader',
  contactSupportBtnText: 'login-pincode.help.contactSupportBtnText',
  cancel: 'login-pincode.help.cancel',
};

/** The page on which the customer of an enrolled phone logs in by PIN. */
@Component({
  selector: 'tmq-login-pincode',
  imports: [
    AsyncPipe,
    KitButton,
    KitIcon,
    KitLoadingOverlay,
    KitPage,
    LoginPanelComponent,
    PincodeDotsComponent,
    PincodeKeyboardComponent,
    TranslatePipe,
  ],
  templateUrl: './login-pincode.component.html',
  styleUrl: './pincode-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPincodeComponent {
  private readonly environment = inject(ENVIRONMENT);
  private readonly helpSheet = inject(HelpSheetService);
  private readonly overlays = inject(Overlays);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  /**
   * A required view query throws if it is read before the view exists, so it is read in event
   * handlers and not in the constructor.
   */
  private readonly keyboard = viewChild.required(PincodeKeyboardComponent);

  /**
   * Stays empty until `onEnter` finds a cached profile, and is emptied again when a new enrolment
   * begins.
   */
  protected readonly title = signal('');
  protected readonly errorText = signal('');
  /** True for a moment after a failed attempt: the error stays visible then, even if the customer types on. */
  private readonly isErrorNew = signal(false);

  protected readonly authorized$ = this.store.select(AuthSelectors.getIsAuthenticated);
  /** True while the customer has to wait. This includes the requests that the app sends before its first page. */
  protected readonly isBusy$ = combineLatest([
    this.store.select(NativeLoginSelectors.loading),
    this.store.select(selectIsEnrolling),
    this.authorized$,
  ]).pipe(map((states) => states.some(Boolean)));

  /** Emits a text for each failed attempt, even if it is the same text as before. */
  protected readonly validationErrorText$ = this.store.select(AuthSelectors.getNativeLoginState).pipe(
    pairwise(),
    filter(([before, now]) => before.loading && !now.loading && !!now.error),
    withLatestFrom(this.store.select(AuthSelectors.hasError)),
    map(([, cause]) => {
      // `cause` is the error behind the failure, while the state's own `error` is just a string. A
      // wrong PIN and any other failure get different texts.
      const text = this.translate.instant(
        isWrongPincode(cause) ? 'login-pincode.wrong-pin' : 'login-pincode.technical-error',
      );
      // Only the issuer knows how many attempts are left.
      const details = cause instanceof PincodeLoginError ? cause.tokenError : undefined;
      // The issuer's explanation is appended only if it is marked for display. A wrong PIN with "2
      // tries left." gives the wrong-PIN text, a space and "2 tries left."; without the mark the
      // explanation is dropped.
      return details?.displayed ? `${text} ${details.localizedDescription}` : text;
    }),
    tap((text) => {
      // These signals are set as a side effect of the stream, so they change only while something
      // subscribes to it. `share` makes several subscribers cause one run per failure.
      this.errorText.set(text);
      this.isErrorNew.set(true);
    }),
    share(),
  );

  /**
   * Has no initial value, so the combination in the constructor emits nothing before the first
   * `onEnter`.
   */
  private readonly isInView$ = new Subject<boolean>();

  constructor() {
    this.telemetry.trackMessage('cx0_app_init_login_pincode');
    inject(AuthService).prefetchDiscoveryDocument();
    // The app is kept open only if the page is in view and the customer has to wait. Either one
    // alone is not enough.
    keepAppOpen(combineLatest([this.isInView$, this.isBusy$]).pipe(map((states) => states.every(Boolean))));
  }

  protected onEnter(): void {
    this.isInView$.next(true);
    // The reason outlives a reload in the session storage. It is removed as soon as it is read, or
    // the message would appear again on the next visit.
    if (this.storage.getItem(LoginReason.key) === LoginReason.explicitLogout) {
      this.storage.removeItem(LoginReason.key);
      this.overlays.showToast({
        message: this.translate.instant('login-pincode.explicit-logout-success'),
        messageType: 'success',
        // At the bottom it would cover the keys.
        position: 'top',
      });
    }
    // `take(1)` stands before the filter, so just the first value after this dispatch counts. If
    // it is empty, the title stays as it was and the subscription ends. A profile with an empty
    // name gets the general header.
    this.store.dispatch(CustomerProfileActions.getCachedProfile({ useCacheOnly: true }));
    this.store
      .select(getCachedProfile)
      .pipe(take(1), filter(Boolean))
      .subscribe(({ name }) => this.title.set(name || this.translate.instant('login-pincode.header')));
  }

  /**
   * Resets the keys for the next visit. Doing this in `onEnter` would delete digits that a quick customer has already
   * typed.
   */
  protected onLeave(): void {
    // Ends the hold on the app even if a request is still running.
    this.isInView$.next(false);
    this.keyboard().resetState();
  }

  /**
   * A digit removes the old error, but not in the moment after a failure. The `clear` key never
   * removes it, because the keys are also cleared without the customer starting a new attempt.
   */
  protected onKeyEntered(key: PincodeKey): void {
    if (key !== 'clear' && !this.isErrorNew()) this.errorText.set('');
  }

  /**
   * Removes the old error even if it is still new, since a new attempt makes it obsolete.
   */
  protected login(pinCode: string): void {
    this.errorText.set('');
    this.store.dispatch(LoginPageActions.nativeLogin({ pinCode }));
  }

  /**
   * Clears the digits at once but releases the error a second later. A digit typed after 300 ms
   * therefore leaves the text, and one typed after 1200 ms removes it.
   */
  protected onDotsReady(): void {
    this.keyboard().resetPincode();
    setTimeout(() => this.isErrorNew.set(false), RESET_DELAY_MS);
  }

  /**
   * Any choice other than a new enrolment, including closing the sheet, ends here without a change
   * to the page. For an enrolment the reason is stored first, so it is already in place when the
   * action is handled.
   */
  protected async showHelp(): Promise<void> {
    const choice = await this.helpSheet.show(HELP, [
      { id: 'begin-enrollment', text: this.translate.instant('login-pincode.help.text') },
    ]);
    if (choice !== 'begin-enrollment') return;
    this.telemetry.trackUserAction({ type: AuthTelemetryEvent.LOGIN_REENROLL });
    this.storage.setItem(LoginReason.key, LoginReason.reenrollment);
    this.store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: !this.environment.production }));
    this.title.set('');
  }
}

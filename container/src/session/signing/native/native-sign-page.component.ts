/*
 * Takes one signature from the loading of its text to the final validation. Store selectors feed
 * handlers that set signals for the template, and the customer's input goes back to the store as
 * actions. After the approval, the PIN leads either straight to `validate` or first to a second
 * factor, whose result ends there too. A refusal lets the customer enter a code again or, like an
 * interruption after loading, returns him to the text through `beginAgain`. The store must be
 * reset before the page starts to listen.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { type MemoizedSelector, Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFooter,
  KitLoadingOverlay,
  KitSlideButton,
  KitSpinner,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { filter, firstValueFrom, Subject, takeUntil } from 'rxjs';
import { ErrorDisplayComponent } from '../../../core';
import { BiometricsSecuredStorage, PincodeDotsComponent, PincodeKeyboardComponent } from '../../login';
import {
  SignActions,
  type SignInitRecord,
  type SignOTPAppRecord,
  SignOtpType,
  SignPurpose,
  type SignRequest,
  SignSelectors,
  SignType,
  SignValidationErrorCode,
} from '../contract';
import { OtpTypeCardComponent } from './otp-type-card.component';
import { SignTextComponent } from './sign-text.component';

/** How long the error stays visible after the dots have been emptied. */
const RESET_ERROR_TEXT_DELAY_MS = 1000;

/**
 * Exactly six characters are valid: `validatePin` stops at '13579' and sends nothing. Being
 * non-nullable, the control goes back to an empty string on `reset`, not to null.
 */
const code = () =>
  new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(6), Validators.maxLength(6)],
  });

/**
 * The texts of the action sheet. `onChangeNemIdKeyType` relies on an entry for each method it
 * offers; MitID has none, and `otherMethods` leaves it out. The type is `Partial`, so the compiler
 * doesn't report a missing entry.
 */
const METHODS: Readonly<Partial<Record<SignOtpType, string>>> = {
  OTPCARD: 'sign-native.change-otp-type.OTPCARD',
  GEMALTO: 'sign-native.change-otp-type.GEMALTO',
  CODEAPP: 'sign-native.change-otp-type.CODEAPP',
};
const TITLES: Readonly<Partial<Record<SignOtpType, string>>> = {
  OTPCARD: 'sign-native.otp-title.OTPCARD',
  GEMALTO: 'sign-native.otp-title.GEMALTO',
  CODEAPP: 'sign-native.otp-title.CODEAPP',
};

/**
 * The signing page on a phone: the customer reads and approves the text, enters his PIN and uses his second factor.
 * `SignEffects` sends all requests. This page reads their results from the store.
 */
@Component({
  selector: 'tmq-native-sign-page',
  imports: [
    ErrorDisplayComponent,
    KitButton,
    KitFooter,
    KitLoadingOverlay,
    KitSlideButton,
    KitSpinner,
    KitTitle,
    NgTemplateOutlet,
    OtpTypeCardComponent,
    PincodeDotsComponent,
    PincodeKeyboardComponent,
    SignTextComponent,
    TranslatePipe,
  ],
  templateUrl: './native-sign-page.component.html',
  styleUrl: './native-sign-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NativeSignPageComponent {
  private readonly biometrics = inject(BiometricsSecuredStorage);
  private readonly destroyed = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /**
   * Without a modal the constructor opens nothing: no request is sent and `isLoading` stays true.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  protected readonly request = this.modal?.componentProps as SignRequest | undefined;

  /**
   * True until the text or an interruption arrives. With a PIN alone, it is true again while the
   * signature is validated.
   */
  protected readonly isLoading = signal(true);
  /** True until the customer has approved the text. */
  protected readonly hideSigningForm = signal(true);
  /** True while the second factor is in progress. */
  protected readonly isPinCodeEntered = signal(false);
  /**
   * Set by `validate` and cleared when the customer has to enter something again. While it is
   * true, a choice in the action sheet has no effect.
   */
  protected readonly isSubmitting = signal(false);
  /**
   * True from the request for a card or token code until `askForCode` has the answer. The code app
   * doesn't use it.
   */
  protected readonly isChangingMethod = signal(false);
  protected readonly showErrorUnderDots = signal(false);
  protected readonly hasFailed = signal(false);

  /**
   * Undefined while a text is loading. `onInterruption` uses this to tell a failed load from an
   * interrupted signature.
   */
  private readonly record = signal<SignInitRecord | undefined>(undefined);
  protected readonly signType = computed(() => this.record()?.signType);
  /**
   * Decoded for display; `validate` sends the text back in the encoded form in which it came.
   */
  protected readonly signText = computed(() => base64DecodeUtf8(this.record()?.native.signText ?? ''));
  protected readonly signOtpType = signal<SignOtpType | undefined>(undefined);
  protected readonly signIdTechnologyTitle = computed(() =>
    this.signOtpType() === SignOtpType.MITID ? 'MitID' : 'NemID',
  );
  /** The titles of the methods that the customer can change to. MitID is not one of them. */
  protected readonly titles = TITLES;
  /**
   * With OTPCARD, CODEAPP and MITID on offer and CODEAPP in use, only OTPCARD remains.
   */
  protected readonly otherMethods = computed(() =>
    (this.record()?.native.signOtpTypes ?? []).filter(
      (method) => method !== this.signOtpType() && method !== SignOtpType.MITID,
    ),
  );
  /**
   * The challenge that the typed card code answers. It is undefined for a code token.
   */
  protected readonly otpKey = signal<string | undefined>(undefined);
  protected readonly signOtpSerialNumber = signal<string | undefined>(undefined);

  private readonly isBiometricsEnabled = signal(false);
  protected readonly biometricsTypeWithAutoLogin = signal(false);
  protected readonly biometricsTypeName = signal('');

  protected readonly pinAlone = SignType.PIN;
  private readonly signingForm = new FormGroup({ pinCode: code(), otpValue: code() });
  /**
   * Undefined while the keyboard is not in the view, so each use has to allow for that.
   */
  private readonly keyboard = viewChild(PincodeKeyboardComponent);
  private readonly entryLabel = viewChild<ElementRef<HTMLElement>>('entryLabel');
  /**
   * Ends the store subscriptions when the modal begins to close, which is earlier than the
   * destruction of the page.
   */
  private readonly left$ = new Subject<void>();
  private errorTimer?: ReturnType<typeof setTimeout>;
  /**
   * Stays true for the life of the page, even after `beginAgain`, so a refused PIN is not fetched
   * automatically again.
   */
  private hasRefusedPin = false;

  constructor() {
    if (this.modal) void this.openOncePresented(this.modal);
    this.destroyed.onDestroy(() => clearTimeout(this.errorTimer));
    // The pressed button has disappeared, so the focus moves to the label of the next input.
    effect(() => this.entryLabel()?.nativeElement.focus());
  }

  private async openOncePresented(modal: ModalRef): Promise<void> {
    // The modal is created after its content, so wait a moment before reading `presented`.
    await Promise.resolve();
    await modal.presented;
    // The page may have been destroyed during the wait. Opening it then would start a signing
    // without a page.
    if (!this.destroyed.destroyed) this.open(modal);
  }

  private open(modal: ModalRef): void {
    // Stop listening when the page begins to close: the store may already have the results of the next signing.
    void modal.willClose.then(() => this.left$.next());
    // Has to come before the subscriptions: `select` emits the current state at once, so a result
    // left from an earlier signing would be handled as if it belonged to this one.
    this.store.dispatch(SignActions.reset());
    this.listen(SignSelectors.signInitState, (record) => this.onSignInit(record));
    this.listen(SignSelectors.signOTPAppResult, (result) => this.onAppApproval(result));
    this.listen(SignSelectors.signOTPCardResult, ({ signOtpChallenge, signOtpSerialNumbers }) =>
      this.askForCode(signOtpSerialNumbers, String(signOtpChallenge)),
    );
    this.listen(SignSelectors.signGemaltoResult, ({ signOtpSerialNumbers }) => this.askForCode(signOtpSerialNumbers));
    // The browser's result carries no code, so just the ID and the method are passed on. This ID
    // replaces the one from the record in `validate`.
    this.listen(SignSelectors.signAuthBrowserResult, ({ signId }) => {
      this.telemetry.trackUserAction({ type: 'cx1_sign_browser_plugin_open', signId });
      this.validate({ signId, signOtpType: this.signOtpType() });
    });
    this.listen(SignSelectors.signErrorRetry, ({ errorCode }) => this.onRefusal(errorCode));
    this.listen(SignSelectors.signInterruption, ({ messageId }) => this.onInterruption(messageId));
    this.load();
    void this.readBiometrics();
  }

  /**
   * Undefined means that there is no result yet. `select` emits only when the selected value
   * changes, so an unrelated change in the store doesn't run `react` again. The `DestroyRef` is
   * passed explicitly because this runs after an `await`, outside the injection context.
   */
  private listen<T>(selector: MemoizedSelector<object, T | undefined>, react: (value: T) => void): void {
    this.store
      .select(selector)
      .pipe(
        filter((value) => value !== undefined),
        takeUntil(this.left$),
        takeUntilDestroyed(this.destroyed),
      )
      .subscribe(react);
  }

  /**
   * Also fit for a retry. Emptying the record matters there: if the new request fails too,
   * `onInterruption` finds no sign ID and shows the failure instead of returning to the old text.
   */
  protected load(): void {
    this.hasFailed.set(false);
    this.isLoading.set(true);
    this.record.set(undefined);
    this.telemetry.trackUserAction({ type: 'cx1_sign_sign_init_request' });
    this.store.dispatch(SignActions.init({ signId: this.request?.signId ?? '' }));
  }

  /**
   * Until the settings arrive, the signals keep their defaults and the page works as if biometrics
   * were off.
   */
  private async readBiometrics(): Promise<void> {
    const { isEnabledOnLogin, biometricsTypeIcon, biometricsTypeTranslation } = await firstValueFrom(
      this.biometrics.getLoginSettings(),
    );
    this.isBiometricsEnabled.set(isEnabledOnLogin);
    // Enabled with 'face-id' gives true, enabled with 'touch-id' gives false. When it is true,
    // `onApprove` starts biometrics without a further tap.
    this.biometricsTypeWithAutoLogin.set(isEnabledOnLogin && biometricsTypeIcon !== 'touch-id');
    this.biometricsTypeName.set(biometricsTypeTranslation);
  }

  private onSignInit(record: SignInitRecord): void {
    const { signId, signType, error, native } = record;
    this.isLoading.set(false);
    // A result without a sign ID counts as a failure even if it reports no error, since the later
    // requests need the ID.
    this.hasFailed.set(!!error || !signId);
    this.record.set(record);
    // Must be set before `showNemIdAppSwitchInfo`, which reads it.
    this.signOtpType.set(native.signOtpType);
    const methods = native.signOtpTypes?.join(',');
    this.telemetry.trackUserAction({
      type: `cx1_sign_init_state: OtpType:${native.signOtpType} OtpTypes:${methods} SignType:${signType}`,
    });
    this.showNemIdAppSwitchInfo();
  }

  /**
   * Runs after loading and after each change of method, so a customer who pays a bill and changes
   * from the code card to the code app sees the notice then. `signType` of the request is the
   * purpose, whereas `signType` of the record tells whether a second factor is needed.
   */
  private showNemIdAppSwitchInfo(): void {
    const purpose = this.request?.signType;
    const isPayment = purpose === SignPurpose.TRANSFER || purpose === SignPurpose.PAYBILL;
    if (!isPayment || this.signOtpType() !== SignOtpType.CODEAPP) return;
    void this.overlays.showAlert({
      title: this.text('sign-native.validation.title'),
      message: this.text('sign-native.validation.app-switch-info'),
      okBtn: this.text('sign-native.validation.continue'),
    });
  }

  /**
   * Gives undefined while nothing is loaded and for a sign type other than these two.
   */
  protected getApproveSubTextKey(): string | undefined {
    const hasBiometrics = this.isBiometricsEnabled();
    if (this.signType() === SignType.PIN_AND_OTP)
      return hasBiometrics ? 'sign-native.approve-with-biometrics-and-otp' : 'sign-native.approve-with-code-and-otp';
    if (this.signType() !== SignType.PIN) return undefined;
    return hasBiometrics ? 'sign-native.approve-with-biometrics' : 'sign-native.approve-with-code';
  }

  protected onApprove(): void {
    this.hideSigningForm.set(false);
    // If the bank has refused the stored PIN, the customer has to type the right one.
    if (!this.biometricsTypeWithAutoLogin() || this.hasRefusedPin) return;
    // The keyboard comes into the view with the form, so it can't be reached before the next
    // render. The injector is passed because a click handler has no injection context.
    afterNextRender(() => void this.keyboard()?.onBiometricsClicked(), { injector: this.injector });
  }

  // --- PIN ------------------------------------------------------------------------------------------------------------

  protected onPincodeEntered(pinCode: string): void {
    this.signingForm.controls.pinCode.setValue(pinCode);
    this.validatePin();
  }

  /**
   * Decides what follows the PIN: validation at once for a PIN alone, the browser for MitID, and
   * `startMethod` for the other methods. An incomplete PIN ends here.
   */
  private validatePin(): void {
    this.isPinCodeEntered.set(false);
    if (this.signingForm.controls.pinCode.invalid) return;
    this.showErrorUnderDots.set(false);
    if (this.signType() === SignType.PIN) {
      this.isLoading.set(true);
      // Nothing to add: the ID, the text and the PIN are the whole request.
      this.validate({});
      return;
    }
    this.telemetry.trackUserAction({ type: `cx1_sign_pincode_validate: SignOtpType:${this.signOtpType()}` });
    if (this.signOtpType() === SignOtpType.MITID) {
      this.isPinCodeEntered.set(true);
      const signAutenticationUrl = this.record()?.native.signAdditionalAuthenticationUrl ?? '';
      // The answer comes back through `signAuthBrowserResult`, whose listener then calls
      // `validate`.
      this.store.dispatch(SignActions.switchAuthenticationBrowser({ payload: { signAutenticationUrl } }));
    } else {
      this.startMethod();
    }
  }

  /** Asks the signing service to prepare the second factor. */
  private startMethod(): void {
    this.showErrorUnderDots.set(false);
    const payload = { signId: this.record()?.signId ?? '' };
    // The app needs no typed code, so the page moves on at once. A card or token first needs its
    // serial number, so there `askForCode` moves the page on.
    if (this.signOtpType() === SignOtpType.CODEAPP) {
      this.isPinCodeEntered.set(true);
      this.store.dispatch(SignActions.awaitOTPApp({ payload }));
      return;
    }
    this.isChangingMethod.set(true);
    const isCard = this.signOtpType() === SignOtpType.OTPCARD;
    this.store.dispatch(isCard ? SignActions.switchOTPCard({ payload }) : SignActions.switchGemalto({ payload }));
  }

  // --- Second factor --------------------------------------------------------------------------------------------------

  private askForCode([serialNumber]: readonly string[], challenge?: string): void {
    // A token has no challenge, so this also clears the one from a code card used before;
    // otherwise it would be sent along with the token's code. Of the serial numbers, the first is
    // shown, and an empty list gives undefined.
    this.otpKey.set(challenge);
    this.signOtpSerialNumber.set(serialNumber);
    this.isChangingMethod.set(false);
    this.isPinCodeEntered.set(true);
  }

  protected onOtpEntered(otp: string): void {
    this.signingForm.controls.otpValue.setValue(otp);
    this.onSign();
  }

  private onSign(): void {
    this.showErrorUnderDots.set(false);
    this.validate({
      signOtpType: this.signOtpType(),
      otp: this.signingForm.controls.otpValue.value,
      otpKey: this.otpKey(),
    });
  }

  /**
   * The app's response takes the place of a typed code. The PIN is still in the form from the step
   * before.
   */
  private onAppApproval({ payload, signOtpChallenge, codeAppSerialNumber }: SignOTPAppRecord): void {
    this.validate({
      signOtpType: this.signOtpType(),
      otp: payload.response,
      otpKey: signOtpChallenge,
      signOtpSerialNumber: codeAppSerialNumber,
      signedResponse: payload.signedResponse,
    });
  }

  /**
   * Common end of all methods. The PIN comes from the form, and `secondFactor` is spread last so
   * that its values win over those of the record.
   */
  private validate(secondFactor: Partial<Parameters<typeof SignActions.validateNative>[0]>): void {
    this.isSubmitting.set(true);
    const { signId = '', native } = this.record() ?? {};
    const input = {
      signId,
      signText: native?.signText ?? '',
      pinCode: this.signingForm.controls.pinCode.value,
      ...secondFactor,
    };
    // Leaves out what the method doesn't have. For a code token `otpKey` is undefined, so the
    // action carries `signId`, `signText`, `pinCode`, `signOtpType` and `otp`. Empty strings are
    // kept.
    const given = Object.entries(input).filter(([, value]) => value !== undefined);
    this.store.dispatch(SignActions.validateNative(Object.fromEntries(given) as typeof input));
  }

  protected async onChangeNemIdKeyType(): Promise<void> {
    const choice = await this.overlays.showActionSheet({
      header: this.text('sign-native.change-otp-type.title'),
      items: this.otherMethods().map((id) => ({ id, text: this.text(METHODS[id]!) })),
      cancelBtn: this.text('sign-native.change-otp-type.cancel'),
    });
    // The customer may have approved in the app meanwhile.
    if (choice && !this.isSubmitting() && !this.destroyed.destroyed) this.onNemIDKeyTypeSelect(choice.id);
  }

  private onNemIDKeyTypeSelect(method: SignOtpType): void {
    // Has to run before `signOtpType` changes, because it asks about the method being left: the
    // wait for the code app must end before another method starts.
    if (this.signOtpType() === SignOtpType.CODEAPP)
      this.store.dispatch(SignActions.cancelCodeAppOTP({ signId: this.record()?.signId ?? '' }));
    // Digits typed so far were meant for the old method. The PIN stays in the form, so it isn't
    // asked for again.
    this.keyboard()?.resetPincode();
    // `startMethod` and the notice both read the new method, so it is set first.
    this.signOtpType.set(method);
    this.startMethod();
    this.showNemIdAppSwitchInfo();
  }

  // --- Errors --------------------------------------------------------------------------------------------------------

  private onRefusal(errorCode: SignValidationErrorCode): void {
    // A wrong PIN without a second factor, or a wrong code while the keyboard is shown, can be
    // corrected on the spot. Everything else starts again from the text, for example a wrong PIN
    // that came to light only after the second factor.
    const isPinWrong = errorCode === SignValidationErrorCode.USER_PASSWORD_INVALID;
    // `||=` keeps an earlier true when a later refusal is about the code.
    this.hasRefusedPin ||= isPinWrong;
    if (isPinWrong && this.signType() === SignType.PIN) {
      this.isLoading.set(false);
      this.isPinCodeEntered.set(false);
      this.isSubmitting.set(false);
      this.showError();
    } else if (errorCode === SignValidationErrorCode.OTP_INVALID && this.keyboard()) {
      // Empties just the code. The PIN stays for the next `validate`.
      this.signingForm.controls.otpValue.reset();
      this.isSubmitting.set(false);
      this.showError();
    } else {
      this.beginAgain(isPinWrong ? 'sign-native.wrong-pin-code' : 'sign-native.method-failed');
    }
  }

  /**
   * With a text loaded, the customer returns to it; without one, there is nothing to return to and
   * the page shows a failure.
   */
  private onInterruption(messageId?: string): void {
    if (this.record()?.signId) {
      this.beginAgain(messageId);
    } else {
      this.isLoading.set(false);
      this.hasFailed.set(true);
    }
  }

  /** Returns to the text, which has to be approved again. */
  private beginAgain(messageId?: string): void {
    // Empties the PIN as well as the code. The record and the chosen method stay, so the text is
    // not loaded again.
    this.signingForm.reset();
    this.hideSigningForm.set(true);
    const states = [this.isLoading, this.isPinCodeEntered, this.isSubmitting, this.isChangingMethod];
    for (const state of [...states, this.showErrorUnderDots]) state.set(false);
    if (!messageId) return;
    this.overlays.showToast({
      message: this.text(messageId),
      messageType: 'warning',
      durationInMs: 5000,
      position: 'top', // at the bottom it would cover the keys
    });
  }

  private showError(): void {
    // Without this, the timer of the previous error would hide the new one too early: started at 0
    // ms, it would remove an error shown at 600 ms after only 400 ms.
    clearTimeout(this.errorTimer);
    this.showErrorUnderDots.set(true);
  }

  /** The error text stays visible a moment longer than the digits. */
  protected onDotsReady(): void {
    this.keyboard()?.resetPincode();
    this.errorTimer = setTimeout(() => this.showErrorUnderDots.set(false), RESET_ERROR_TEXT_DELAY_MS);
  }

  private text(key: string): string {
    return this.translate.instant(key);
  }
}

/**
 * `atob` gives one character per byte, so letters outside ASCII need the second step: 'w7g='
 * becomes the bytes 195 and 184, which together are 'ø'. An empty text stays empty, and invalid
 * base64 throws.
 */
function base64DecodeUtf8(text: string): string {
  return new TextDecoder().decode(Uint8Array.from(atob(text), (character) => character.charCodeAt(0)));
}

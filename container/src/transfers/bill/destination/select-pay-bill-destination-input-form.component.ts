/*
 * Holds the payment id and the creditor number of a slip in a reactive form, shows their errors
 * and emits the finished bill on saving. Numbers arrive through inputs, typing, a pasted code line
 * or the camera; the last two both go through takeSlip. A change of the slip type is only emitted:
 * the matching rules come in as inputs, and ngOnChanges hands them to updateRules. While the
 * camera is on, both fields are disabled until destroyScanner enables them again.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  type OnChanges,
  type OnInit,
  output,
  signal,
  type SimpleChanges,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AsyncValidatorFn,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidationErrors,
  type ValidatorFn,
} from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFormField, KitInput, KitSegments, Overlays, type SegmentItem } from '@tx-q7700/kit';
import { catchError, filter, first, fromEvent, map, merge, type Observable, of, type Subscription } from 'rxjs';
import { RegexInputDirective } from '../../../core';
import { CameraPermissionState, type PayBillDestination, type PaymentSlip, type ScannerConfig } from '../contract';
import { GiroService, SlipTypeTable } from '../giro.service';
import { PaybillDesinationInputFormFooterComponent } from './paybill-desination-input-form-footer.component';
import { SelectPayBillPreviewComponent } from './select-pay-bill-preview.component';

export const cardTypes: readonly string[] = SlipTypeTable.map(({ type }) => type);

// The camera's picture, in pixels. It is a little wider than the form, and high enough for the code line of a slip.
const PICTURE_MARGIN = 16;
const PICTURE_HEIGHT = 316;

/** The possible errors of a number. The first one that applies is shown. */
const MISTAKES = [
  ['required', 'pay-bill.form.error.required'],
  ['minlength', 'pay-bill.form.error.minlength'],
  ['maxlength', 'pay-bill.form.error.maxlength'],
  ['modulus', 'pay-bill.form.error.modulus'],
  ['404', 'pay-bill.form.error.creditor404'],
] as const;

/** The numbers of a payment slip: typed, taken from a saved recipient, or read off the slip by the phone's camera. */
@Component({
  selector: 'tmq-select-pay-bill-destination-input-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitCard,
    KitFormField,
    KitInput,
    KitSegments,
    PaybillDesinationInputFormFooterComponent,
    ReactiveFormsModule,
    RegexInputDirective,
    SelectPayBillPreviewComponent,
    TranslatePipe,
  ],
  templateUrl: './select-pay-bill-destination-input-form.component.html',
  styles: `
    :host {
      position: relative;
      display: block;
    }
    form {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
})
export class SelectPayBillDestinationInputFormComponent implements OnChanges, OnInit {
  /**
   * Needed by the takeUntilDestroyed calls in the event handlers, which run outside the injection
   * context.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly giro = inject(GiroService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Undefined while the payment id field isn't rendered, so callers have to allow for that.
   */
  private readonly paymentIdInput = viewChild<ElementRef<HTMLElement>>('paymentIdInput');

  readonly cardType = input.required<string>();
  readonly creditorId = input('');
  readonly paymentId = input('');
  readonly creditorName = input('');
  /** Empty for slips without a payment id. */
  readonly paymentIdValidation = input<readonly ValidatorFn[]>([]);
  readonly paymentIdMinLength = input(0);
  readonly paymentIdMaxLength = input(0);
  readonly creditorIdValidation = input<readonly ValidatorFn[]>([]);
  readonly creditorIdMinLength = input(0);
  readonly creditorIdMaxLength = input(0);
  readonly creditorNameAsyncValidator = input<AsyncValidatorFn | null>(null);
  /** Emits the permission for the camera. Asks the customer if he hasn't answered yet. */
  readonly cameraPermissions$ = input.required<Observable<CameraPermissionState>>();

  readonly cardTypeChanged = output<string>();
  readonly creditorChanged = output<string>();
  readonly saveButtonClicked = output<PayBillDestination>();

  protected readonly cardTypesSegmentItems = cardTypes.map((id): SegmentItem => ({ id, text: `+${id}` }));
  /**
   * Follows the input, but can also be set here, so a choice shows at once without waiting for the
   * parent. The next change of the input replaces the local value.
   */
  protected readonly selectedCardType = linkedSignal(this.cardType);
  protected readonly selectedSegmentControlIndex = computed(() => cardTypes.indexOf(this.selectedCardType()));
  protected readonly showPaymentIdField = computed(() => this.paymentIdValidation().length > 0);

  protected readonly payBillForm = new FormGroup({
    paymentId: new FormControl('', { nonNullable: true }),
    creditorId: new FormControl('', { nonNullable: true }),
  });
  /**
   * The error texts and flags are copies, because marking a field as touched or untouched emits no
   * status change. After such a mark, updateErrorMessages must run, or the old error stays on the
   * screen.
   */
  protected readonly paymentIdErrMsg = signal('');
  protected readonly paymentIdHasErrors = signal(false);
  protected readonly creditorIdErrMsg = signal('');
  protected readonly creditorIdHasErrors = signal(false);
  /**
   * Undefined until the form first reports a status, so the save button looks disabled at the
   * start.
   */
  private readonly status = toSignal(this.payBillForm.statusChanges);
  /** The button stays enabled while the creditor is being checked: a press waits for the result. */
  protected readonly disableSaveButton = computed(() => this.status() !== 'VALID' && this.status() !== 'PENDING');
  /**
   * Angular calls ngOnChanges before ngOnInit. This flag makes it skip the first values, which
   * would otherwise count as a change of creditor and could move the focus to the payment id.
   */
  private isSetUp = false;
  private waitingSave?: Subscription;

  constructor() {
    const { creditorId } = this.payBillForm.controls;
    creditorId.valueChanges.pipe(takeUntilDestroyed()).subscribe((value) => {
      // Angular also emits here when the value is set from the input or only validated again. The
      // comparison keeps the parent from getting back the number it has just passed in.
      if (value !== this.creditorId()) this.creditorChanged.emit(value);
    });
    // The creditor lookup finishes later, without any event from the field, so its result has to
    // refresh the errors from here.
    creditorId.statusChanges.pipe(takeUntilDestroyed()).subscribe(() => this.updateErrorMessages());
    // The camera's picture is placed by fixed pixel values, so it must be measured again after a
    // rotation. The timeout puts this off to a later task, giving the page the chance to take its
    // new layout first.
    inject(ScreenOrientationService)
      .orientation$.pipe(
        filter(() => this.scannerEnabled()),
        takeUntilDestroyed(),
      )
      .subscribe(() => setTimeout(() => this.updateScannerConfig()));
    // Keeps the focused field visible when the keyboard opens.
    afterRenderEffect(() => {
      // Reading the signal makes this run again whenever the keyboard's height changes. At 0
      // nothing is scrolled.
      if (this.keyboardHeight()) this.host.querySelector(':focus')?.scrollIntoView(nearest);
    });
  }

  ngOnInit(): void {
    this.isSetUp = true;
    // The values are set before the rules are installed; updateRules then validates them.
    this.payBillForm.setValue({ paymentId: this.paymentId(), creditorId: this.creditorId() });
    this.updateRules();
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (!this.isSetUp) return;
    const { paymentId, creditorId } = this.payBillForm.controls;
    if (changes['paymentId']) paymentId.setValue(this.paymentId());
    // The comparison tells a new creditor from the customer's own typing. If he types 12345678 and
    // the parent passes the same number back, the values are equal and the payment id is kept.
    if (changes['creditorId'] && creditorId.value !== this.creditorId()) {
      // A payment id belongs to one creditor, so clear it when the creditor changes. Otherwise the new creditor
      // couldn't match the payment to a bill.
      if (creditorId.value) {
        paymentId.markAsUntouched();
        paymentId.setValue('');
      }
      // This hook runs before the template is updated, so a payment id field that appears with the
      // same change doesn't exist yet. The timeout lets it render first.
      if (this.showPaymentIdField()) setTimeout(() => this.paymentIdInput()?.nativeElement.focus());
      // Must come before setValue, which updates the error messages synchronously and would show
      // an error for a field still marked as touched.
      creditorId.markAsUntouched();
      creditorId.setValue(this.creditorId());
    }
    // Must come before updateRules, which decides from the touched marks which errors to show.
    if (changes['cardType']) this.calibrateErrorsOnCardTypeChange();
    if (changes['paymentIdValidation'] || changes['creditorIdValidation'] || changes['creditorNameAsyncValidator'])
      this.updateRules();
  }

  protected onSegmentSelect({ id }: SegmentItem): void {
    this.selectedCardType.set(id);
    this.cardTypeChanged.emit(id);
  }

  // --- Rules and errors ----------------------------------------------------------------------------------------------

  private updateRules(): void {
    // Replacing validators doesn't check the current value, so each field is validated again
    // afterwards. A null async validator removes the previous one. Angular runs the async
    // validator only when the other rules pass, so no lookup starts for an incomplete number.
    const { paymentId, creditorId } = this.payBillForm.controls;
    paymentId.setValidators([...this.paymentIdValidation()]);
    creditorId.setValidators([...this.creditorIdValidation()]);
    creditorId.setAsyncValidators(this.creditorNameAsyncValidator());
    paymentId.updateValueAndValidity();
    creditorId.updateValueAndValidity();
    this.updateErrorMessages();
  }

  /** After a change of the slip type, empty fields show no error until the customer has left them. */
  private calibrateErrorsOnCardTypeChange(): void {
    for (const control of Object.values(this.payBillForm.controls)) if (!control.value) control.markAsUntouched();
  }

  /** Shows an error after the customer has left the field, and hides it while he types. */
  private updateErrorMessages(): void {
    const { paymentId, creditorId } = this.payBillForm.controls;
    // An unknown creditor is reported even while the customer is still in the field. Disabled
    // fields and fields with a pending check don't count as invalid, so they show no error.
    const isWrong = (control: FormControl<string>) => control.invalid && (control.touched || control.hasError('404'));
    this.paymentIdHasErrors.set(isWrong(paymentId));
    this.paymentIdErrMsg.set(
      isWrong(paymentId)
        ? this.getErrorText(paymentId.errors, {
            minLength: this.paymentIdMinLength(),
            maxLength: this.paymentIdMaxLength(),
          })
        : '',
    );
    this.creditorIdHasErrors.set(isWrong(creditorId));
    this.creditorIdErrMsg.set(
      isWrong(creditorId)
        ? this.getErrorText(creditorId.errors, {
            minLength: this.creditorIdMinLength(),
            maxLength: this.creditorIdMaxLength(),
          })
        : '',
    );
  }

  private getErrorText(errors: ValidationErrors | null, bounds: { minLength: number; maxLength: number }): string {
    // The order of MISTAKES decides: a number that is too short and also has a wrong check digit
    // gets the minlength text. The bounds fill the placeholders of the text. Without a known error
    // the result is empty.
    const [, key] = MISTAKES.find(([error]) => errors?.[error]) ?? [];
    return key ? (this.translate.instant(key, bounds) as string) : '';
  }

  protected onFieldOut(control: FormControl<string>): void {
    control.markAsTouched();
    this.updateErrorMessages();
  }

  protected onFieldInput(control: FormControl<string>): void {
    control.markAsUntouched();
    this.updateErrorMessages();
  }

  /** If the customer pastes a whole code line, such as "+71<000000000000018+12345678<", fills in all fields. */
  protected onPaste(event: ClipboardEvent): void {
    // Text that isn't recognised as a slip is pasted as usual. For a slip, the default is
    // prevented, or the whole code line would also land in the field.
    const slip = this.giro.recGiro({ result: event.clipboardData?.getData('text') });
    if (!slip) return;
    event.preventDefault();
    this.takeSlip(slip);
  }

  protected onSaveButtonClicked(): void {
    // Drops a press that is still waiting, so pressing twice during the creditor check emits the
    // bill only once.
    this.waitingSave?.unsubscribe();
    // The current status comes first, so a form that is already checked answers at once. While it
    // is pending, the first later status decides: a valid form is emitted, and any other result
    // ends the wait without saving.
    this.waitingSave = merge(of(this.payBillForm.status), this.payBillForm.statusChanges)
      .pipe(
        first((status) => status !== 'PENDING'),
        filter((status) => status === 'VALID'),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        const { paymentId, creditorId } = this.payBillForm.getRawValue();
        const cardType = this.selectedCardType();
        // The hidden payment id control can still hold a number from another slip type, so it is
        // left out when the type has no such field.
        this.saveButtonClicked.emit({ cardType, creditorId, ...(this.showPaymentIdField() && { paymentId }) });
      });
  }

  // --- The camera ----------------------------------------------------------------------------------------------------

  protected readonly scannerEnabled = signal(false);
  protected readonly giroScannerConfig = signal<ScannerConfig | undefined>(undefined);

  protected scannerButtonClick(): void {
    if (this.scannerEnabled()) return;
    // An error from the permission request counts as a refusal, so the customer sees the alert and
    // the camera stays off.
    this.cameraPermissions$()
      .pipe(
        catchError(() => of(CameraPermissionState.rejected)),
        first(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((permission) => {
        const isRefused = permission === CameraPermissionState.denied || permission === CameraPermissionState.rejected;
        if (isRefused) this.tellThatCameraIsRefused();
        else this.enableScanner();
      });
  }

  /**
   * Disabling the fields takes them out of validation, which also clears their errors. The
   * picture's position is set before the scanner is switched on, so it is known from the start.
   */
  private enableScanner(): void {
    for (const control of Object.values(this.payBillForm.controls)) {
      control.markAsUntouched();
      control.disable();
    }
    this.updateErrorMessages();
    this.updateScannerConfig();
    this.scannerEnabled.set(true);
  }

  private updateScannerConfig(): void {
    // With the form at left 16 and 328 wide, x becomes "0" and the width "360": the margin of 16
    // is added on both sides.
    const { top, left, width } = this.host.getBoundingClientRect();
    this.giroScannerConfig.set({
      x: `${Math.round(left - PICTURE_MARGIN)}`,
      y: `${Math.round(top)}`,
      width: `${Math.round(width + 2 * PICTURE_MARGIN)}`,
      height: `${PICTURE_HEIGHT}`,
      infoLabelText: this.translate.instant('pay-bill.scanner-overlay.info-label-text') as string,
      buttonText: this.translate.instant('pay-bill.scanner-overlay.button-stop-scan-text') as string,
    });
  }

  protected giroScanningDone(slip: PaymentSlip): void {
    // Enables the fields first, so that the scanned numbers are validated as soon as they are set.
    this.destroyScanner();
    this.takeSlip(slip);
  }

  private takeSlip({ type, accountId, paymentId }: PaymentSlip): void {
    this.selectedCardType.set(type);
    this.cardTypeChanged.emit(type);
    // If the type has changed, its rules arrive only with the next change detection. Until then
    // the old rules check these numbers; updateRules then validates them again and cancels a
    // lookup started for the old type.
    this.payBillForm.setValue({ paymentId, creditorId: accountId });
  }

  protected destroyScanner(): void {
    this.scannerEnabled.set(false);
    for (const control of Object.values(this.payBillForm.controls)) control.enable();
  }

  private tellThatCameraIsRefused(): void {
    const text = (key: string) => this.translate.instant(key) as string;
    void this.overlays.showAlert({
      title: text('pay-bill.scanner-overlay.refused.title'),
      message: text('pay-bill.scanner-overlay.refused.message'),
      okBtn: text('pay-bill.scanner-overlay.refused.button'),
    });
  }

  // --- The keyboard --------------------------------------------------------------------------------------------------

  /** In pixels; 0 while it is hidden. */
  protected readonly keyboardHeight = toSignal(
    merge(
      fromEvent<Event & { keyboardHeight: number }>(window, 'keyboardDidShow').pipe(
        map((event) => event.keyboardHeight),
      ),
      fromEvent(window, 'keyboardDidHide').pipe(map(() => 0)),
    ),
    { initialValue: 0 },
  );
}

/**
 * Can stand below the class because it is read only when the render effect runs, after the module
 * has loaded.
 */
const nearest: ScrollIntoViewOptions = { block: 'nearest' };

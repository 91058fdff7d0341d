/*
 * Takes an agreement from the form to the signed and saved order. Submitting maps the form to a
 * request, which `create` runs through `orders.place`. Outcomes come back in two ways: `create`
 * judges how far the order got, while selectors watched through `when` show errors, clear the form
 * for another agreement or drop an unusable account. Alongside this, typing the creditor's numbers
 * looks up a name, and picking an account loads its owners and then checks the membership. The
 * constructor clears old state before it starts watching.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type AbstractControl, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Platform } from '@ionic/angular';
import { type Selector, Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFooter,
  KitFormField,
  KitInput,
  KitLoadingOverlay,
  KitNext,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { combineLatest, debounceTime, filter, firstValueFrom, map, merge } from 'rxjs';
import { ContactService, GeneralErrorHandlerService, RegexInputDirective } from '../../../core';
import { askBeforeClosing } from '../../transfer/ask-before-closing';
import { injectCall } from '../../transfer/ask-store';
import { getOwners, getOwnersHasError, ownersLoadRecurringPayments } from '../../recurring/contract';
import {
  AccountPickerFieldComponent,
  type AccountSelection,
  type ChosenAccount,
} from '../account-picker/account-picker-field.component';
import * as directDebit from '../contract';
import { DESCRIPTION_MAX_LENGTH, DESCRIPTION_REGEX } from '../description-rule';
import { type BsCreateFormData, BsCreateMappersService, SignMapperService } from './bs-create-mappers.service';
import { BsCreditornameComponent } from './bs-creditorname.component';
import { DirectDebitAgreementModalComponent } from './direct-debit-agreement-modal.component';
import { ErrorEmptyStateComponent } from './error-empty-state.component';
import { RecurringPaymentsBsReceiptComponent } from './recurring-payments-bs-receipt.component';

const PBS_NUMBER_LENGTH = 8;
/**
 * Also matches an empty or shorter number, so it limits the input but doesn't prove that all eight
 * digits are there.
 */
const PBS_NUMBER_REGEX = '^[0-9]{0,8}$';
const DEBTORGROUP_REGEX = '^[0-9]{0,5}$';
const CUSTOMER_NUMBER_REGEX = '^[a-zA-Z0-9ÆØÅæøå]{0,15}$';
/** Matches if at least one digit isn't 0. */
const NOT_ZERO_REGEX = /.*[1-9].*/;
const INPUT_DEBOUNCE_TIME = 400;

// The bank's error codes for an agreement.
const PBS_NUMBER_HOB = 'HOB7518';
const DEBTOR_GROUP_HOB = 'HOB7502';
const BS_AGREEMENT_EXISTS_HOB = 'HOB7515';

/** Sets up a direct debit agreement: the form, the signature and the receipt. */
@Component({
  selector: 'tmq-recurring-payments-bs-create',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPickerFieldComponent,
    BsCreditornameComponent,
    KitButton,
    KitFooter,
    KitFormField,
    KitInput,
    KitLoadingOverlay,
    KitNext,
    KitTitle,
    ReactiveFormsModule,
    RecurringPaymentsBsReceiptComponent,
    RegexInputDirective,
    TranslatePipe,
  ],
  templateUrl: './recurring-payments-bs-create.component.html',
  styles: `
    form {
      display: grid;
      gap: 8px;
    }
    tmq-bs-creditorname {
      margin-block: -8px;
    }
    .creditor {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 9rem), 1fr));
      gap: 0 var(--kit-space-s);
    }
  `,
})
export class RecurringPaymentsBsCreateComponent {
  private readonly call = injectCall();
  private readonly destroyRef = inject(DestroyRef);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly mapper = inject(BsCreateMappersService);
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly signMapper = inject(SignMapperService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  protected readonly PBS_NUMBER_REGEX = PBS_NUMBER_REGEX;
  protected readonly DEBTORGROUP_REGEX = DEBTORGROUP_REGEX;
  protected readonly CUSTOMER_NUMBER_REGEX = CUSTOMER_NUMBER_REGEX;
  protected readonly DESCRIPTION_REGEX = DESCRIPTION_REGEX;
  protected readonly DESCRIPTION_MAX_LENGTH = DESCRIPTION_MAX_LENGTH;
  protected readonly PBS_NUMBER_LENGTH = PBS_NUMBER_LENGTH;
  protected readonly bankPhoneNumber = inject(PhoneNumberService).formatPhoneNumber(inject(ContactService).phoneNumber);

  protected readonly createPSForm = new FormGroup({
    pbsNumber: new FormControl('', { nonNullable: true, validators: Validators.required }),
    debtorGroup: new FormControl('', { nonNullable: true, validators: Validators.required }),
    customerNumber: new FormControl('', { nonNullable: true, validators: Validators.required }),
    description: new FormControl('', { nonNullable: true }),
    fromAccount: new FormControl<ChosenAccount | null>(null, Validators.required),
  });

  protected readonly creditorname$ = this.store.select(directDebit.getCreditorname);
  protected readonly accounts = this.store.selectSignal(directDebit.getBsAccounts);
  protected readonly accountsLoadError = this.store.selectSignal(directDebit.getBsAccountsHasError);
  protected readonly agreementSaved = this.store.selectSignal(directDebit.getAgreementSaved);
  protected readonly signStatus = this.store.selectSignal(directDebit.getSignStatus);

  private readonly isCheckingMembership = this.store.selectSignal(directDebit.getBsDirectDebitAgreementLoading);
  private readonly isCreating = signal(false);
  /**
   * Includes the membership check because its answer can still clear the account. Submitting is
   * blocked until then.
   */
  protected readonly isBusy = computed(() => this.isCreating() || this.isCheckingMembership());

  private readonly pbsNumberInput = viewChild<ElementRef<HTMLInputElement>>('pbsNumberInput');
  private readonly debtorGroupInput = viewChild<ElementRef<HTMLInputElement>>('debtorGroupInput');

  constructor() {
    // Asks only if `agreementSaved` is exactly false and some field has a value. An untouched form
    // closes without a question.
    askBeforeClosing(
      () => this.agreementSaved() === false && Object.values(this.createPSForm.getRawValue()).some(Boolean),
      'recurring-payments.bs-create.leave.title',
      'recurring-payments.bs-create.leave.ok',
    );
    this.resetPreviousCreation();
    this.followCreation();
    this.followCreditor();
    this.followMembership();
    // The input exists only after the first render, and the focus then waits until the modal has
    // been presented.
    afterNextRender(() => this.modal.presented.then(() => this.pbsNumberInput()?.nativeElement.focus()));
  }

  // --- From the form to the agreement --------------------------------------------------------------------------------

  protected onSubmit(): void {
    if (this.createPSForm.invalid || this.isBusy()) return;
    // The cast relies on the check above: `fromAccount` is required, so a valid form has no null
    // there.
    const agreement = this.mapper.mapFormDataToAgreementsRequest(this.createPSForm.getRawValue() as BsCreateFormData);
    // `select` skips a value equal to the last one. Without a reset between two attempts, an error
    // flag that stays true would not be noticed the second time.
    this.store.dispatch(directDebit.bsAgreementInitialize());
    this.store.dispatch(directDebit.bsCreateSignBundleInitialize());
    void this.create(agreement);
  }

  /**
   * Each step needs the answer of the one before: the check gives `agreement`, the bundle made
   * from it gives `signId`, and that id is signed and then saved. `isChecked` and `isSigned`
   * record how far the order got, since `outcome` and `wasBinding` alone don't tell which step
   * failed.
   */
  private async create(wanted: directDebit.BsAgreement): Promise<void> {
    const name = this.translate.instant('recurring-payments.bs-create.order') as string;
    const title = this.translate.instant('recurring-payments.bs-create.create-bs-agreement-title') as string;
    let [isChecked, isSigned] = [false, false];
    this.isCreating.set(true);
    const { outcome, wasBinding } = await this.orders.place(
      { name, about: 'new agreement', change: wanted },
      async ({ prepare, sign, send }) => {
        const { agreement } = await prepare(
          this.call(
            directDebit.bsAgreementLoadRecurringPayments({ payload: wanted }),
            directDebit.bsAgreementLoadResponse,
            directDebit.bsAgreementLoadFailed,
          ),
        );
        // From here on a failure is no longer about the form's values, which
        // `answerAgreementError` handles.
        isChecked = true;
        const { signId } = await prepare(
          this.call(
            directDebit.bsCreateSignBundle({ payload: this.signMapper.mapToBsCreateSignBundleRequest(agreement) }),
            directDebit.bsCreateSignBundleResponse,
            directDebit.bsCreateSignBundleFailed,
          ),
        );
        await sign({ title, signId: `${signId}`, flavor: 'drawer' });
        isSigned = true;
        await send(
          this.call(
            directDebit.bsConfirmationSaveAgreement({ payload: { signId } }),
            directDebit.bsConfirmationSaveAgreementResponse,
            directDebit.bsConfirmationSaveAgreementFailed,
          ),
        );
      },
    );
    this.isCreating.set(false);
    // If the check has passed but nothing was binding, the customer is told that no agreement was
    // created, and the form stays open. A binding order without a completed signature is reported
    // to the store instead. A failed check matches neither case, because its watcher already shows
    // a message. After a full success `isSigned` and `wasBinding` are both true, and nothing
    // happens here.
    if (outcome === 'cancelled') this.store.dispatch(directDebit.bsCreateSignBundleInitialize());
    else if (wasBinding && !isSigned) this.store.dispatch(directDebit.bsSigningFailed());
    else if (isChecked && !wasBinding) void this.showErrorModal({ isUnknown: false });
  }

  /**
   * Has to run before `followCreation` and `followMembership`. A store selector emits its current
   * value on subscription, so an error left from an earlier visit would be answered at once.
   */
  private resetPreviousCreation(): void {
    this.store.dispatch(directDebit.bsAgreementInitialize());
    this.store.dispatch(directDebit.bsDirectDebitAgreementInitialize());
    this.store.dispatch(directDebit.bsCreateSignBundleInitialize());
    this.store.dispatch(directDebit.bsCreditornameInitialize());
  }

  private followCreation(): void {
    this.when(directDebit.getBsAgreementError, (error) => this.answerAgreementError(error));
    // The creation modal closes only after the customer has closed the error. After a failed save,
    // below, it stays open.
    this.when(directDebit.getSignHasErrors, async () => {
      await this.showErrorModal();
      await this.modal.close();
    });
    this.when(directDebit.getAgreementHasErrors, () => this.showErrorModal());

    // `reset` returns the texts to '' and the account to null. It also fires `valueChanges`, so
    // `followCreditor` sees empty numbers after its delay and clears the name once more.
    this.when(directDebit.getIsCreatingAnother, () => {
      this.store.dispatch(directDebit.bsCreditornameInitialize());
      this.createPSForm.reset();
    });
  }

  private answerAgreementError({ statusCode, fieldName, messageCode }: directDebit.RecurringPaymentsError): void {
    if (statusCode === 500) return void this.showErrorModal({ isUnknown: false });
    // Applies only if no field is named. The same code with a field name falls through to the
    // checks below.
    if (statusCode === 400 && !fieldName && messageCode === BS_AGREEMENT_EXISTS_HOB) {
      const message = this.translate.instant('recurring-payments.bs-create.bs-agreement-feedback') as string;
      return this.overlays.showToast({ message, messageType: 'warning', durationInMs: 5000 });
    }
    const { pbsNumber, debtorGroup, customerNumber } = this.createPSForm.controls;
    // The message code is tested before the field name, so HOB7518 marks `pbsNumber` even if
    // `fieldName` says 'customerNumber'.
    if (messageCode === PBS_NUMBER_HOB) setFieldError(pbsNumber, 'invalidFieldError');
    else if (messageCode === DEBTOR_GROUP_HOB) setFieldError(debtorGroup, 'invalidFieldError');
    else if (fieldName === 'customerNumber') setFieldError(customerNumber, 'invalidFieldError');
    // Other errors get a general message. Otherwise the button would seem to do nothing.
    else this.generalErrors.showGeneralToast();
  }

  /**
   * Resolves when the modal has closed, not when it has opened. Without props `isUnknown` keeps
   * its default of true, so the message leaves open whether the agreement exists.
   */
  private showErrorModal(componentProps?: { isUnknown: boolean }): Promise<unknown> {
    return this.overlays.showModal({ flavor: 'modal', component: ErrorEmptyStateComponent, componentProps }).closed;
  }

  /**
   * Calls `act` for truthy values only, so a reset to null or false triggers nothing. A promise
   * returned by `act` is not awaited. The subscription ends with the component.
   */
  private when<T>(selector: Selector<object, T>, act: (value: NonNullable<T>) => unknown): void {
    this.store
      .select(selector)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((value) => value && act(value));
  }

  // --- The creditor --------------------------------------------------------------------------------------------------

  private followCreditor(): void {
    const { pbsNumber, debtorGroup, customerNumber } = this.createPSForm.controls;
    // `combineLatest` emits nothing until both fields have changed at least once, so filling in
    // just one starts no lookup. After that, each pause of 400 ms in typing sends the latest pair.
    combineLatest({ pbsNumber: pbsNumber.valueChanges, debtorGroup: debtorGroup.valueChanges })
      .pipe(debounceTime(INPUT_DEBOUNCE_TIME), takeUntilDestroyed())
      .subscribe((payload) => {
        // '00012' parses to 12 and allows the lookup. '000' gives 0 and '' gives NaN, neither of
        // which is above 0, so the name is cleared instead.
        const isKnown = payload.pbsNumber && Number.parseInt(payload.debtorGroup, 10) > 0;
        this.store.dispatch(
          isKnown ? directDebit.bsCreditornameLoad({ payload }) : directDebit.bsCreditornameInitialize(),
        );
      });
    // The bank checks these numbers together, so a change of one may make the others valid: remove their errors.
    const numbers = [pbsNumber, debtorGroup, customerNumber];
    merge(...numbers.map((number) => number.valueChanges))
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Only 'invalidFieldError' is removed. 'zeroFieldError' depends on the field's own value,
        // so a change elsewhere can't settle it. `setErrors` doesn't fire `valueChanges`, so this
        // can't trigger itself.
        for (const number of numbers) if (number.getError('fieldError') === 'invalidFieldError') setFieldError(number);
      });
  }

  /** On a phone, moves the focus to the next field when this one is full. */
  protected onPbsFieldChanges({ value }: HTMLInputElement): void {
    if (this.platform.is('mobile') && value.length === PBS_NUMBER_LENGTH)
      this.debtorGroupInput()?.nativeElement.focus();
  }

  protected validateForGreaterThanZero(control: AbstractControl<string>): void {
    // An empty field keeps just its `required` error, so that it isn't also reported as zero.
    if (control.hasError('required')) return;
    setFieldError(control, NOT_ZERO_REGEX.test(control.value) ? undefined : 'zeroFieldError');
  }

  /**
   * An untouched field counts as fine, although an empty required one is invalid from the start.
   */
  protected hasMistake(control: AbstractControl): boolean {
    return control.dirty && control.invalid;
  }

  protected messageOf(control: AbstractControl): string {
    if (!this.hasMistake(control)) return '';
    // A `fieldError` takes precedence. An invalid control without one gets the message for a
    // required field.
    const error = control.getError('fieldError') as FieldError | null;
    return this.translate.instant(error ? MISTAKES[error] : 'recurring-payments.bs-create.required') as string;
  }

  // --- The account ---------------------------------------------------------------------------------------------------

  protected loadAccounts(): void {
    this.store.dispatch(directDebit.bsAccountsLoad());
  }

  /**
   * Runs in a fixed order: load the owners, let the customer see them if there are several, close
   * the picker, then check the membership. A refusal at either of the middle steps ends the run
   * before the form's account is touched here.
   */
  protected async onSelectAccount(selection: AccountSelection): Promise<void> {
    const { fromAccount } = this.createPSForm.controls;
    this.store.dispatch(ownersLoadRecurringPayments({ payload: { publicId: selection.selected.publicId ?? '' } }));
    // Waits for whichever comes first: a list with at least one owner, or an error, which becomes
    // undefined. An empty list is skipped, because it would end the wait without an answer.
    const owners = await firstValueFrom(
      merge(
        this.store.select(getOwners).pipe(filter(({ length }) => length > 0)),
        this.store.select(getOwnersHasError).pipe(
          filter(Boolean),
          map(() => undefined),
        ),
      ),
    );
    if (owners && owners.length > 1 && !(await selection.showOwners(owners))) return;
    if (!(await selection.closeAccountPicker())) return;
    // Without owners the membership can't be checked, so the account is cleared and the form
    // becomes invalid until another is picked.
    if (!owners) return fromAccount.setValue(null);
    // Read only after the waits above, so that the check uses the account the form holds by then.
    const account = fromAccount.value;
    if (!account) return;
    // A single owner is identified by his own `refNo`. With two or more, the account's `ownerRef`
    // is used. If the value is missing, an empty string is sent.
    this.store.dispatch(
      directDebit.bsDirectDebitAgreementLoad({
        payload: {
          fromRegNumber: account.regNo,
          fromAccountNumber: account.accountNo,
          accountOwnerRefNumber: (owners.length === 1 ? owners[0]!.refNo : account.ownerRef) ?? '',
        },
      }),
    );
  }

  private followMembership(): void {
    const { fromAccount } = this.createPSForm.controls;
    // Clearing the required account blocks submitting, so an account whose membership couldn't be
    // checked isn't used.
    this.when(directDebit.getBsDirectDebitAgreementHasError, () => fromAccount.setValue(null));
    this.when(directDebit.getBsDirectDebitAgreement, (membership) => {
      // A membership that is present needs no answer, and the chosen account stays.
      if (!membership.directDebitAgreementIsNotPresent) return;
      fromAccount.setValue(null);
      this.overlays.showModal({
        flavor: 'modal',
        component: DirectDebitAgreementModalComponent,
        componentProps: { names: membership.ownersWithoutDebitAgreement },
      });
    });
  }
}

/**
 * Translation keys for the values of `fieldError`. The type below is derived from these keys, so a
 * new kind of mistake can't be set without a message for it.
 */
const MISTAKES = {
  invalidFieldError: 'recurring-payments.bs-create.invalidFieldError',
  zeroFieldError: 'recurring-payments.bs-create.zeroFieldError',
} as const;
type FieldError = keyof typeof MISTAKES;

/** Sets or removes `fieldError`, and keeps all other errors of the control. */
function setFieldError(control: AbstractControl, fieldError?: FieldError): void {
  // `setErrors` replaces the whole object, so the other errors are carried over: { required: true,
  // fieldError: 'zeroFieldError' } without a new error leaves { required: true }. Angular treats
  // even an empty object as invalid, which is why null is set when nothing is left. An error set
  // this way lasts only until the control is validated again, for example when its value changes.
  const { fieldError: _, ...others } = control.errors ?? {};
  const errors = fieldError ? { ...others, fieldError } : others;
  control.setErrors(Object.keys(errors).length ? errors : null);
}

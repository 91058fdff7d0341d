import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { straightQuotes } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitFooter, KitFormField, KitInput, KitNext, Overlays } from '@tx-q7700/kit';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  first,
  from,
  map,
  mergeMap,
  type Observable,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { RegexInputDirective, splitAccountNumber } from '../../../core';
import {
  getSavedRecipients,
  getSavedRecipientsCall,
  getSaveRecipient,
  getValidateAccount,
  isSameNumber,
  loadSavedRecipientsRequest,
  type SavedRecipient,
  saveRecipientFailed,
  saveRecipientRequest,
  saveRecipientResponse,
  type SelectedDestination,
  validateAccountClear,
  validateAccountFailed,
  validateAccountRequest,
  validateAccountResponse,
} from '../contract';
import { BankLookupService } from '../transfer-gateway';
import { injectAsk } from '../ask-store';
import { SavedRecipientsComponent } from './saved-recipients.component';

/** An account of another person, or the customer's own account at another bank. */
export interface ExternalAccountChoice {
  readonly regNo: string;
  readonly accountNo: string;
  readonly savedRecipientId?: string;
  readonly name: string;
}

const MIN_REG_NUMBER_LENGTH = 3;
const MAX_REG_NUMBER_LENGTH = 4;
const MIN_ACCOUNT_NUMBER_LENGTH = 2;
const MAX_ACCOUNT_NUMBER_LENGTH = 10;
/** In milliseconds: the drawer is open by then, so the phone's keyboard doesn't interrupt its animation. */
const UNHIDE_FOCUS_TIMEOUT = 400;
/** In milliseconds: waits until the customer has typed the whole registration number. */
const BANK_LOOKUP_DELAY = 300;

/** The characters that the bank accepts in a recipient's name. */
const legalCharactersRegEx =
  /^[a-zA-Z0-9æøåÆØÅ/:;()&@.,?![\]{}#%^*+=_\\|~$£¥`¿¡"´÷×ÁÄÀÂÃªáäàâãÇçÐđÉËÈÊéëèêÍÏÎÌíïîìÓÔÒÕÖóôòõößÚÜÛÙúüûùÝýð°§\s-]*$/;
const noNameError = { error: false, messageKey: '' };

/** Lets the customer enter an account number, with a name if he wants to save it, or pick a saved recipient. */
@Component({
  selector: 'tmq-select-destination-external-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitFormField,
    KitInput,
    KitNext,
    ReactiveFormsModule,
    RegexInputDirective,
    SavedRecipientsComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack', '[style.display]': "hidden() ? 'none' : null" },
  templateUrl: './select-destination-external-account.component.html',
  styles: `
    .numbers {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
    .numbers > :first-child {
      flex: 1 1 6rem;
    }
    .numbers > :last-child {
      flex: 2 1 11rem;
    }
  `,
})
export class SelectDestinationExternalAccountComponent implements OnInit {
  private readonly askStore = injectAsk();
  private readonly banks = inject(BankLookupService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly regNumberInput = viewChild.required<ElementRef<HTMLInputElement>>('regNumberInput');
  private readonly accountNumberInput = viewChild.required<ElementRef<HTMLInputElement>>('accountNumberInput');
  private readonly recipients = viewChild(SavedRecipientsComponent);

  readonly hidden = input(false);
  /** The external account that is already chosen. */
  readonly model = input<SelectedDestination>();
  readonly saveButtonClicked = output<ExternalAccountChoice>();

  protected readonly maxRegNumberLength = MAX_REG_NUMBER_LENGTH;
  protected readonly maxAccountNumberLength = MAX_ACCOUNT_NUMBER_LENGTH;
  protected readonly form = new FormGroup({
    regNumber: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(MIN_REG_NUMBER_LENGTH)],
    }),
    accountNumber: new FormControl('', {
      nonNullable: true,
      validators: [
        Validators.required,
        Validators.minLength(MIN_ACCOUNT_NUMBER_LENGTH),
        // The input accepts more digits on purpose: if it cut a long number off, the rest could be another person's
        // account.
        Validators.maxLength(MAX_ACCOUNT_NUMBER_LENGTH),
      ],
    }),
  });

  // --- Messages of the form ------------------------------------------------------------------------------------------

  protected readonly displayRegNoValidation = signal(true);
  protected readonly displayAccountNoValidation = signal(true);
  protected readonly regNoToBankName = signal<ReadonlyMap<string, string>>(new Map());

  private readonly validateAccount = this.store.selectSignal(getValidateAccount);
  private readonly saveRecipientCall = this.store.selectSignal(getSaveRecipient);
  protected readonly accountInvalid = computed(() => {
    const { isValidating, response } = this.validateAccount();
    return !isValidating && response?.isValid === false;
  });
  protected readonly validatingAccountOrSavingRecipient = computed(
    () => this.validateAccount().isValidating || this.saveRecipientCall().isLoading,
  );

  // --- Saved recipients ----------------------------------------------------------------------------------------------

  protected readonly savedRecipients = this.store.selectSignal(getSavedRecipients);
  protected readonly savedRecipientsCall = this.store.selectSignal(getSavedRecipientsCall);
  protected readonly hideSaveRecipientCheckbox = signal(true);
  protected readonly resetSaveRecipientCheckbox = signal(false);
  protected readonly saveRecipientNameError = signal(noNameError);
  private saveRecipientName = '';
  private isSaveRecipientChecked = false;
  private isAsking = false;

  constructor() {
    effect((onCleanup) => {
      if (this.hidden()) return;
      untracked(() => {
        this.displayRegNoValidation.set(false);
        this.displayAccountNoValidation.set(false);
      });
      const focus = this.whenNoneIsSaved().subscribe(() => this.regNumberInput().nativeElement.focus());
      onCleanup(() => focus.unsubscribe());
    });
    this.form.controls.regNumber.valueChanges
      .pipe(
        debounceTime(BANK_LOOKUP_DELAY),
        filter((regNo) => regNo.length >= MIN_REG_NUMBER_LENGTH && !this.regNoToBankName().has(regNo)),
        mergeMap((regNo) =>
          this.banks.bankLookup(regNo).pipe(
            map(({ bankName }) => [regNo, bankName] as const),
            catchError(() => EMPTY), // the bank's name is optional
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((bank) => this.regNoToBankName.update((known) => new Map([...known, bank])));
    this.form.statusChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      // Once the customer has chosen to save the recipient, the name field stays visible.
      this.hideSaveRecipientCheckbox.set(this.form.invalid && !this.isSaveRecipientChecked);
    });
  }

  /** Fills in the numbers that were entered last, so that the customer can correct them. */
  ngOnInit(): void {
    const { regNo = '', accountNo = '', savedRecipientId } = this.model() ?? {};
    if (regNo && !savedRecipientId) this.form.setValue({ regNumber: regNo, accountNumber: accountNo });
  }

  /**
   * Emits only if there are no saved recipients, because the keyboard would cover their list. Emits nothing if the customer
   * is already typing: the focus would leave his field.
   */
  private whenNoneIsSaved(): Observable<unknown> {
    return timer(UNHIDE_FOCUS_TIMEOUT).pipe(
      switchMap(() => this.store.select(getSavedRecipientsCall)),
      first(({ response, error }) => !!response || !!error),
      filter(() => !this.savedRecipients()?.length),
      takeUntil(this.form.valueChanges),
    );
  }

  // --- The numbers ---------------------------------------------------------------------------------------------------

  protected regNumberChanged(value: string): void {
    this.displayRegNoValidation.set(false);
    if (value.length === MAX_REG_NUMBER_LENGTH)
      setTimeout(() => {
        const { nativeElement } = this.accountNumberInput();
        nativeElement.select();
        nativeElement.focus();
      });
    if (this.form.controls.regNumber.value) this.store.dispatch(validateAccountClear());
  }

  protected onPaste(event: ClipboardEvent, mostInField: number): void {
    const { value: regNo } = this.form.controls.regNumber;
    const account = splitAccountNumber(event.clipboardData?.getData('text') ?? '', mostInField, regNo);
    if (!account) return;
    event.preventDefault();
    this.form.setValue({ regNumber: account.regNo, accountNumber: account.accountNo });
    this.accountNumberInput().nativeElement.focus();
    this.accountNumberChanged();
  }

  protected accountNumberChanged(): void {
    this.displayAccountNoValidation.set(false);
    if (this.accountInvalid()) this.store.dispatch(validateAccountClear());
  }

  protected onSaveButtonClicked(): void {
    if (this.validatingAccountOrSavingRecipient() || this.isAsking) return;
    const { regNumber, accountNumber } = this.form.getRawValue();
    if (!this.isSaveRecipientChecked) return this.close(regNumber, accountNumber);
    this.saveRecipientAndClose(regNumber, accountNumber, this.saveRecipientName.trim());
  }

  private close(regNo: string, accountNo: string): void {
    this.modulusValidation$(regNo, accountNo)
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.saveButtonClicked.emit({ regNo, accountNo, name: nameOf(regNo, accountNo) }));
  }

  // --- Saving a recipient --------------------------------------------------------------------------------------------

  protected loadSavedRecipients(): void {
    this.store.dispatch(loadSavedRecipientsRequest());
  }

  protected onSelectedSavedRecipient({ id, name, regNo, accountNo }: SavedRecipient): void {
    this.saveButtonClicked.emit({ regNo, accountNo, savedRecipientId: id, name });
  }

  protected onNameInput(name: string | null): void {
    this.saveRecipientName = straightQuotes(name ?? '');
    this.saveRecipientNameError.set(noNameError);
  }

  protected onCheckedSaveRecipientCheckbox(isChecked: boolean): void {
    this.isSaveRecipientChecked = isChecked;
    this.resetSaveRecipientCheckbox.set(false);
    if (!isChecked) this.saveRecipientNameError.set(noNameError);
  }

  protected onNameFocusOut(event: string): void {
    const name = this.saveRecipientName.trim();
    if (event && this.isSaveRecipientChecked && name) this.checkName(name);
  }

  saveRecipientAndClose(regNo: string, accountNo: string, name: string): void {
    if (!this.checkName(name)) return this.recipients()?.focusRecipientNameAndScrollIntoView();
    const hasAccount = !!this.savedRecipients()?.some(
      (each) => isSameNumber(each.regNo, regNo) && isSameNumber(each.accountNo, accountNo),
    );
    const mayBeSaved$ = hasAccount
      ? this.askUserIfSaveAnotherRecipientOnSameAccount$()
      : this.modulusValidation$(regNo, accountNo);
    mayBeSaved$
      .pipe(
        filter((mayBeSaved) => {
          if (!mayBeSaved && hasAccount) this.resetSaveRecipientCheckbox.set(true);
          return mayBeSaved;
        }),
        switchMap(() => this.saveRecipient$(regNo, accountNo, name)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((saved) =>
        this.saveButtonClicked.emit({ regNo, accountNo, savedRecipientId: saved?.id, name: nameOf(regNo, accountNo) }),
      );
  }

  /** Emits true if the customer wants to save the account again under another name. */
  askUserIfSaveAnotherRecipientOnSameAccount$(): Observable<boolean> {
    const text = (key: string) => this.translate.instant(key) as string;
    this.isAsking = true;
    const isCancelled = this.overlays.showAlert({
      title: text('transfer-and-pay-bill.saved-recipients.save.save-with-another-name.title'),
      message: text('transfer-and-pay-bill.saved-recipients.save.save-with-another-name.information'),
      okBtn: text('transfer-and-pay-bill.saved-recipients.save.save-with-another-name.cancel-btn'),
      cancelBtn: text('transfer-and-pay-bill.saved-recipients.save.save-with-another-name.continue-btn'),
    });
    return from(isCancelled.finally(() => (this.isAsking = false))).pipe(map((isCancelled) => !isCancelled));
  }

  /** Checks the name and shows what is wrong with it. */
  private checkName(name: string): boolean {
    const isTaken = this.savedRecipients()?.some((each) => each.name.toLowerCase() === name.toLowerCase());
    const messageKey = !name
      ? 'transfer.saved-recipients.name-missing'
      : isTaken
        ? 'transfer.saved-recipients.save-recipient-name-input-field-validation'
        : legalCharactersRegEx.test(name)
          ? ''
          : 'transfer.saved-recipients.name-illegal';
    this.saveRecipientNameError.set({ error: !!messageKey, messageKey });
    return !messageKey;
  }

  /**
   * Whether the account number is valid. If the check itself fails, returns true: the bank checks the payment again
   * later.
   */
  private modulusValidation$(regNo: string, accountNo: string): Observable<boolean> {
    const request = validateAccountRequest({ regNo, accountNo });
    return this.askStore(request, validateAccountResponse, validateAccountFailed, validateAccountClear).pipe(
      map((answer) => ('response' in answer ? answer.response.isValid : answer.type === validateAccountFailed.type)),
    );
  }

  /**
   * If the recipient can't be saved, emits undefined and the account is still used as the destination. The component
   * that opened the drawer shows the error.
   */
  private saveRecipient$(regNo: string, accountNo: string, name: string): Observable<SavedRecipient | undefined> {
    const request = saveRecipientRequest({ recipient: { regNo, accountNo, name } });
    return this.askStore(request, saveRecipientResponse, saveRecipientFailed).pipe(
      map((answer) => ('savedRecipient' in answer ? answer.savedRecipient : undefined)),
    );
  }
}

const nameOf = (regNo: string, accountNo: string): string => `${regNo} ${Number(accountNo)}`;

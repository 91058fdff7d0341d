/*
 * Lets the customer type or paste the two numbers of an account and returns them through the
 * modal. Each form control feeds a signal, and the messages and the state of the OK button are
 * computed from these signals. Typing and pasting pass through `ExternalAccountInputService`,
 * which leaves only digits in the controls. When the first number is complete, the focus moves on
 * to the second.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitFooter, KitFormField, KitInput, KitTitle, ModalRef, refusalTexts, refuse } from '@tx-q7700/kit';
import { distinctUntilChanged, filter } from 'rxjs';
import { BlurOnEnterDirective, splitAccountNumber } from '../../../core';
import type { ExternalAccount } from '../contract';
import { ExternalAccountInputService } from './external-account-input.service';

/**
 * Equal limits mean exactly four digits. Reaching the maximum also triggers the move to the next
 * field, so a longer maximum would delay that move.
 */
export const MIN_REG_NUMBER_LENGTH = 4;
export const MAX_REG_NUMBER_LENGTH = 4;
export const MIN_ACCOUNT_NUMBER_LENGTH = 2;
export const MAX_ACCOUNT_NUMBER_LENGTH = 10;

/** A space keeps the line of the message, so that the fields don't move. */
const noError = { message: '\u00a0', hasError: false };

/** Drawer to enter an account in another bank. Closes with an `ExternalAccount`. */
@Component({
  selector: 'qzl-loan-option-external-account-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BlurOnEnterDirective,
    KitButton,
    KitFooter,
    KitFormField,
    KitInput,
    KitTitle,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [ExternalAccountInputService],
  host: { class: 'kit-stack' },
  styles: `
    form {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(8rem, 100%), 1fr));
      column-gap: 16px;
    }
  `,
  template: `
    <kit-title>{{ 'loanListOptions_externalAccount_header' | translate }}</kit-title>
    @if (expectedAmount(); as expectedAmount) {
      <p>{{ 'loanListOptions_externalAccount_text' | translate: { expectedAmount } }}</p>
    }
    <form (submit)="$event.preventDefault()">
      <kit-form-field
        data-testid="regNumberFormField"
        [label]="'loanListOptions_regNumber' | translate"
        [message]="regNoState().message"
        [hasError]="regNoState().hasError"
      >
        <input
          kitInput
          tmqBlurOnEnter
          data-testid="regNumberInput"
          inputmode="numeric"
          [maxlength]="maxRegNo"
          [formControl]="regNo"
          (input)="typing.handleInput($event, regNo)"
          (paste)="onPaste($event, regNo, maxRegNo)"
          (focusout)="hasLeftRegNo.set(true)"
        />
      </kit-form-field>
      <kit-form-field
        data-testid="accountNumberField"
        [label]="'loanListOptions_accountNumber' | translate"
        [message]="accountNoState().message"
        [hasError]="accountNoState().hasError"
      >
        <input
          #accountNoField
          kitInput
          tmqBlurOnEnter
          data-testid="accountNumberInput"
          inputmode="numeric"
          [maxlength]="maxAccountNo"
          [formControl]="accountNo"
          (input)="typing.handleInput($event, accountNo)"
          (paste)="onPaste($event, accountNo, maxAccountNo)"
          (focusout)="hasLeftAccountNo.set(true)"
        />
      </kit-form-field>
    </form>
    <kit-footer>
      <button kitButton data-testid="okButton" [disabled]="!isComplete()" (click)="close()">OK</button>
    </kit-footer>
  `,
})
export class ExternalAccountInputComponent {
  /**
   * Can be read only once the view exists; `goToAccountNo` meets this, as it runs after input.
   */
  private readonly accountNoField = viewChild.required<ElementRef<HTMLInputElement>>('accountNoField');
  private readonly modal = inject<ModalRef<ExternalAccount>>(ModalRef);
  private readonly translate = inject(TranslateService);
  protected readonly typing = inject(ExternalAccountInputService);
  private readonly refusals = refusalTexts();

  /** The amount that will be paid out, formatted. */
  readonly expectedAmount = input('');

  protected readonly maxRegNo = MAX_REG_NUMBER_LENGTH;
  protected readonly maxAccountNo = MAX_ACCOUNT_NUMBER_LENGTH;
  protected readonly regNo = new FormControl('', { nonNullable: true });
  protected readonly accountNo = new FormControl('', { nonNullable: true });
  /**
   * A computed signal doesn't notice changes of `FormControl.value`, so the values are mirrored as
   * signals. The initial value matches the empty control.
   */
  private readonly typedRegNo = toSignal(this.regNo.valueChanges, { initialValue: '' });
  private readonly typedAccountNo = toSignal(this.accountNo.valueChanges, { initialValue: '' });
  /** A field shows its error after the customer has left it, and hides it when he types again. */
  protected readonly hasLeftRegNo = signal(false);
  protected readonly hasLeftAccountNo = signal(false);

  protected readonly regNoState = computed(() =>
    this.hasLeftRegNo()
      ? this.check(this.typedRegNo(), MIN_REG_NUMBER_LENGTH, 'loanListOptions_invalidRegNumber')
      : noError,
  );
  protected readonly accountNoState = computed(() =>
    this.hasLeftAccountNo()
      ? this.check(this.typedAccountNo(), MIN_ACCOUNT_NUMBER_LENGTH, 'loanListOptions_invalidAccountNumber')
      : noError,
  );
  /**
   * Doesn't depend on whether a field has been left, so the button reacts to each digit: `7170`
   * with `1` is incomplete, `7170` with `12` is complete.
   */
  protected readonly isComplete = computed(
    () =>
      this.typedRegNo().length >= MIN_REG_NUMBER_LENGTH && this.typedAccountNo().length >= MIN_ACCOUNT_NUMBER_LENGTH,
  );

  constructor() {
    this.accountNo.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.hasLeftAccountNo.set(false));
    this.regNo.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.hasLeftRegNo.set(false));
    // Setting the same number again doesn't move the focus a second time. The timer lets the
    // current event finish first; after a paste that fills both fields, the second number is
    // therefore already set when its field is selected.
    this.regNo.valueChanges
      .pipe(
        distinctUntilChanged(),
        filter(({ length }) => length === MAX_REG_NUMBER_LENGTH),
        takeUntilDestroyed(),
      )
      .subscribe(() => setTimeout(() => this.goToAccountNo()));
  }

  /**
   * If the text can be split into both numbers, both fields are filled, no matter which one
   * received it. The browser's own paste is stopped, or it would insert the raw text as well.
   * Otherwise the digits go into the current field alone.
   */
  protected onPaste(event: ClipboardEvent, control: FormControl<string>, mostInField: number): void {
    const text = event.clipboardData?.getData('text/plain') ?? '';
    const account = splitAccountNumber(text, mostInField, this.regNo.value);
    if (account) {
      event.preventDefault();
      this.regNo.setValue(account.regNo);
      this.accountNo.setValue(account.accountNo);
      return;
    }
    this.typing.handlePaste(event, control, mostInField);
    // `handlePaste` has left the control unchanged in this case, so the customer is told how much
    // fits. Only digits count: `1234-5678` is eight.
    if (this.typing.digitsOnly(text).length > mostInField)
      refuse(event.target as HTMLElement, this.refusals.room(mostInField));
  }

  /**
   * Doesn't check the lengths itself; the button stays disabled until `isComplete`. The numbers
   * remain texts, which preserves leading zeros.
   */
  protected close(): void {
    void this.modal.close({ regNo: this.regNo.value, accountNo: this.accountNo.value });
  }

  /**
   * Selecting the content lets the next digit replace a number that is already there.
   */
  private goToAccountNo(): void {
    const { nativeElement } = this.accountNoField();
    nativeElement.focus();
    nativeElement.select();
  }

  /**
   * Both fields share the key for an empty text. With a minimum of 2, `1` gives `tooShortKey` and
   * `12` gives `noError`.
   */
  private check(text: string, minLength: number, tooShortKey: string): typeof noError {
    if (text.length >= minLength) return noError;
    const key = text ? tooShortKey : 'loanListOptions_regNumberMustNotBeEmpty';
    return { message: this.translate.instant(key) as string, hasError: true };
  }
}

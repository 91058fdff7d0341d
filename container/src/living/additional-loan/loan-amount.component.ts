import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';
import { LivingSettingsFacade } from '../base/stores/settings';
import { AutofocusDirective } from './autofocus.directive';
import { HandleOnlyValidInputDirective } from './handle-only-valid-input.directive';

/** A larger amount is a typing error. */
const MAX_AMOUNT = 999_999_999;

/** Form for the amount that the customer wants to borrow on a home. */
@Component({
  selector: 'qzl-loan-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AutofocusDirective,
    HandleOnlyValidInputDirective,
    KitButton,
    KitCard,
    KitFormField,
    KitInput,
    KitNumber,
    NumberDecimalSeparatorPipe,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-card hasPadding>
      <p class="kit-bold">{{ address() }}</p>
      <form (submit)="$event.preventDefault(); submit()">
        <kit-form-field
          [label]="'newLoanListOptions_amount' | translate"
          [message]="
            hasMinimum()
              ? ('newLoanListOptions_minimumAmount' | translate: { amount: minimum() | numberDecimalSeparator })
              : isMissing()
                ? ('newLoanListOptions_amountMissing' | translate)
                : ''
          "
          [hasError]="isMissing()"
        >
          <input
            kitInput
            kitNumber
            qzlAutofocus
            qzlHandleOnlyValidInput
            data-testid="loan-amount"
            [max]="maximum"
            [formControl]="amount"
            (input)="edit()"
          />
          <span slot="suffix">kr.</span>
        </kit-form-field>
        <button kitButton type="submit" data-testid="submit-amount">
          {{ 'newLoanListOptions_submitAmount' | translate }}
        </button>
      </form>
    </kit-card>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--kit-space-s);
      max-width: 24rem;
      margin-top: var(--kit-space-s);
    }
  `,
})
export class LoanAmountComponent {
  readonly address = input('');
  /** The amount of the calculated loans; 0 if none are calculated. */
  readonly calculatedAmount = input(0);
  readonly submitAmount = output<number>();
  /** The customer has edited the amount, so the calculated loans no longer match it. */
  readonly amountEdited = output();

  protected readonly maximum = MAX_AMOUNT;
  protected readonly minimum = toSignal(inject(LivingSettingsFacade).additionalLoanMinimumAmount$, { initialValue: 0 });
  protected readonly hasMinimum = computed(() => this.minimum() > 0);
  protected readonly amount = new FormControl<number | null>(null);
  protected readonly isMissing = signal(false);

  constructor() {
    // Runs only when the home changes. `calculatedAmount` is untracked: it is cleared when the customer leaves the
    // page, but the field keeps its amount.
    effect(() => {
      this.address();
      this.amount.setValue(untracked(this.calculatedAmount) || null);
    });
  }

  protected edit(): void {
    this.isMissing.set(false);
    this.amountEdited.emit();
  }

  protected submit(): void {
    const amount = this.amount.value;
    this.isMissing.set(!amount || amount < this.minimum());
    if (amount && !this.isMissing()) this.submitAmount.emit(amount);
  }
}

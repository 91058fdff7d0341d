/*
 * Lets the customer edit the amount of a month and turns the answer into a list for all months.
 * Everything it needs comes in as inputs. `cvx-month-amount` emits an amount and a frequency;
 * `confirm` passes them with the entries to `repeatAmount` and closes the topmost overlay with the
 * result, which whoever opened the modal awaits.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { formatMonth } from '@tx-q7700/corvelle-sdk';
import { type MonthAmount, MonthAmountComponent } from '@tx-q7700/corvelle-sdk/month-amount';
import { AmountInputComponent, KitPage, Overlays } from '@tx-q7700/kit';
import type { Amount } from '../contract';
import { AmountSign, type ManualAmountEntry, repeatAmount, RepeatFrequency } from './manual-amount';

/**
 * A modal in which the customer enters the amount of a month and can repeat it. It closes with the amounts of all
 * months.
 */
@Component({
  selector: 'app-manuel-amount',
  imports: [AmountInputComponent, KitPage, MonthAmountComponent, ReactiveFormsModule],
  template: `
    <kit-page [title]="title()">
      <cvx-month-amount
        #edited
        [budgetValue]="budgetValue()"
        [spendValue]="spendValue()"
        [sign]="categoryTypeSign()"
        [texts]="texts"
        (confirmed)="confirm($event)"
      >
        <app-select-amount
          [formControl]="edited.amount"
          [maxValueLength]="11"
          [scaleStart]="7"
          [scaleStep]="8.5"
          [isNegativeAmount]="isNegative()"
          [amountCurrency]="edited.currency()"
        />
      </cvx-month-amount>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManuelAmountComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly overlays = inject(Overlays);

  readonly categoryTypeSign = input.required<AmountSign>();
  /** The index of the edited month in `entryData`. */
  readonly selectedIndex = input.required<number>();
  readonly budgetValue = input.required<Amount>();
  /**
   * Must be in the order of the months, because the repetition counts positions in this array:
   * quarterly from index 3 changes 3, 6 and 9.
   */
  readonly entryData = input.required<readonly ManualAmountEntry[]>();
  readonly year = input.required<number>();
  /** 1 to 12. */
  readonly month = input.required<number>();
  /** The actual amount of the same month last year. */
  readonly spendValue = input.required<Amount>();

  protected readonly texts = {
    lastYear: 'micro.budget.rule-details.last-year',
    repeat: 'micro.budget.rule-details.manual-amount.repeat',
    MONTHLY: 'micro.budget.rule-details.manual-amount.monthly',
    BIMONTHLY: 'micro.budget.rule-details.manual-amount.bimonthly',
    QUARTERLY: 'micro.budget.rule-details.manual-amount.quarterly',
    BIANNUALLY: 'micro.budget.rule-details.manual-amount.biannually',
  };
  /**
   * `Date` counts months from 0, so month 7 is passed as 6, which is July.
   */
  protected readonly title = computed(() => formatMonth(new Date(this.year(), this.month() - 1), this.locale));
  protected readonly isNegative = computed(() => this.categoryTypeSign() === AmountSign.negative);

  protected confirm({ amount, frequency }: MonthAmount): void {
    // The frequency arrives as a key of the enum. Each key equals its value, so the lookup only
    // gives it the enum's type.
    const edited = { index: this.selectedIndex(), amount, frequency: RepeatFrequency[frequency] };
    // The sign of the category replaces that of the entered amount: 50 becomes -50 for an expense.
    void this.overlays.closeTopmost(repeatAmount(this.entryData(), this.categoryTypeSign(), edited));
  }
}

/*
 * Draws a bar divided between income and expenses, with the two amounts below it. The inputs are
 * turned into shares of their common sum, and the template uses these as the flex-grow of the
 * coloured parts.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import type { BudgetAmount } from '../contract';

/** A bar that compares income with expenses. */
@Component({
  selector: 'tmq-sub-header-total',
  imports: [AmountPipe, TranslatePipe],
  template: `
    <div class="ends">
      <span>{{ 'micro.transactions.budget.main-categories.income' | translate }}</span>
      <span>{{ 'micro.transactions.budget.main-categories.expenses' | translate }}</span>
    </div>
    <div class="bar">
      <i class="income" [style.flex-grow]="weights().income"></i>
      <i class="expenses" [style.flex-grow]="weights().expenses"></i>
    </div>
    <div class="ends kit-bold">
      <span class="kit-amount">{{ income() | amount }}</span>
      <span class="kit-amount">{{ expenses() | amount }}</span>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    .ends {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--kit-space-s);
    }
    .bar {
      display: flex;
      position: relative;
      height: 16px;
      background: var(--kit-light);
    }
    /* Marks the middle of the bar. */
    .bar::after {
      position: absolute;
      inset: -4px auto 0 calc(50% - 1px);
      width: 2px;
      background: var(--kit-text-color-black);
      content: '';
    }
    i {
      flex: 0 0 0;
    }
    .income {
      background: var(--kit-success);
    }
    .expenses {
      background: var(--kit-danger);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubHeaderTotalComponent {
  /**
   * May be undefined, in which case it counts as 0 in the bar.
   */
  readonly income = input<BudgetAmount>();
  readonly expenses = input<BudgetAmount>();

  /** The shares of the bar. The bar is empty if both amounts are 0. */
  protected readonly weights = computed(() => {
    // Only the sizes are compared, because expenses can be negative: 300 and -100 become 300 and
    // 100, which gives shares of 0.75 and 0.25.
    const [income, expenses] = [this.income(), this.expenses()].map((each) => Math.abs(each?.amount ?? 0));
    // The addition comes before the ||, so a sum of 0 is replaced by 1. Otherwise 0 / 0 would make
    // both shares NaN.
    const sum = income + expenses || 1;
    return { income: income / sum, expenses: expenses / sum };
  });
}

/*
 * Turns the monthly income from the store into a yearly one and gives it to the graph, next to the
 * payout from the parent. It follows the store, so an income that the customer types or updates
 * shows up without a reload.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitCard } from '@tx-q7700/kit';
import { selectIncome } from '../../contract';
import { YearlyIncomeGraphComponent } from '../../graphs';

const MONTHS_IN_A_YEAR = 12;

/** Compares the customer's yearly income with the payout when he dies. */
@Component({
  selector: 'yearly-income',
  imports: [KitCard, YearlyIncomeGraphComponent],
  styles: `
    kit-card {
      margin-bottom: var(--kit-space-s);
    }
  `,
  template: `
    <kit-card hasPadding>
      <yearly-income-graph [yearlyIncome]="yearlyIncome()" [deathPayout]="deathPayout()" />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeComponent {
  private readonly income = inject(Store).selectSignal(selectIncome);

  /** Before tax. */
  readonly deathPayout = input<number>();

  /**
   * 40,000 a month gives 480,000 a year. A missing income and an income of zero both give
   * undefined, so the graph gets no figure instead of a zero.
   */
  protected readonly yearlyIncome = computed(() => {
    const monthlyIncome = this.income()?.monthlyIncome;
    return monthlyIncome ? monthlyIncome * MONTHS_IN_A_YEAR : undefined;
  });
}

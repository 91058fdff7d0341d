/*
 * Shows one text and a button that asks the parent to switch charts. The input isOnMonthlyChart
 * decides whether the text is the average or the yearly difference. A click only emits an event,
 * so the view stays as it is until the parent changes that input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton } from '@tx-q7700/kit';

/**
 * The text below a chart: the average of a month, or the difference between a year and the year before. Its button
 * switches to the other chart.
 */
@Component({
  selector: 'tmq-chart-info',
  imports: [FormatNumberPipe, KitButton, TranslatePipe],
  template: `
    <p>
      @if (isOnMonthlyChart()) {
        @if (monthlyAverage() !== undefined) {
          {{ 'micro.transactions.spending-overview.monthly-average' | translate }}
          <span class="kit-amount">{{ monthlyAverage() | formatNumber }}</span>
        }
      } @else if (difference(); as difference) {
        {{ difference.text | translate: difference }}
      }
    </p>
    <!-- This button is created again with the other chart. Its id makes it keep the focus. -->
    <button id="change-chart" kitButton attentionLevel="3" size="sm" (click)="toggleOverviewChanged.emit()">
      {{
        (isOnMonthlyChart()
          ? yearlyToggleTextKey()
          : 'micro.transactions.spending-overview.show-monthly-overview-button'
        ) | translate
      }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartInfoComponent {
  private readonly numbers = inject(FormatNumberService);

  readonly isOnMonthlyChart = input(false);
  /**
   * Undefined hides the text, whereas an average of 0 is shown.
   */
  readonly monthlyAverage = input<number>();
  /**
   * This year's total minus that of the year before. Spending is negative, so a negative difference means that more was
   * spent.
   */
  readonly differenceLastYear = input<number>();
  /**
   * Undefined counts as spending.
   */
  readonly isIncome = input<boolean>();
  readonly yearlyToggleTextKey = input('micro.transactions.spending-overview.show-yearly-chart-button');
  readonly toggleOverviewChanged = output<void>();

  /**
   * The result is an object, so the template's truth test also passes for a difference of 0. The
   * same object supplies the parameters of the translation, which can insert amount.
   */
  protected readonly difference = computed(() => {
    const difference = this.differenceLastYear();
    if (difference === undefined) return undefined;
    // The sign has opposite meanings for spending and income. Spending of -500 after -300 gives
    // -200: "greater than 0" is false and so is isIncome, they match, and the text is "more".
    // Income of 500 after 300 gives 200: both are true, so it is "more" again.
    const text =
      difference === 0
        ? 'micro.transactions.spending-overview.as-last-year'
        : difference > 0 === !!this.isIncome()
          ? 'micro.transactions.spending-overview.more-than-last-year'
          : 'micro.transactions.spending-overview.less-than-last-year';
    // The text already tells the direction, so the amount is given without its sign.
    return { text, amount: this.numbers.formatNumber(Math.abs(difference)) };
  });
}

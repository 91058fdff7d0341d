import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import type { MonthValue } from '../../data/contract';
import { barsTextKey, type MonthlyChartView } from '../contract';
import { secondBarColor } from './bar-colors';
import { type SpendingBars, SpendingBarsComponent } from './spending-bars.component';

/** Shows each month's spending or income beside the same month a year before. */
@Component({
  selector: 'tmq-monthly-overview-chart',
  imports: [SpendingBarsComponent, TranslatePipe],
  template: `
    @if (bars(); as bars) {
      <tmq-spending-bars
        [name]="'micro.transactions.spending-overview.monthly-chart' | translate"
        [bars]="bars"
        (indexSelected)="monthSelected.emit(months()[$event])"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthlyOverviewChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);

  /** An empty object if there is no data. */
  readonly data = input<Partial<MonthlyChartView>>();
  /** A chart of more than twelve months has some months twice. A number alone means the last one with this index. */
  readonly selectedMonth = input<number | MonthValue>();
  readonly monthSelected = output<MonthValue>();

  protected readonly months = computed((): readonly MonthValue[] => {
    const { months = [], monthYearMap } = this.data() ?? {};
    return months.map((monthIndex, place) => {
      const isRepeated = months.includes(monthIndex, place + 1);
      return { monthIndex, year: monthYearMap!.get(monthIndex)! - Number(isRepeated) };
    });
  });
  private readonly chosen = computed(() => {
    const chosen = this.selectedMonth();
    return this.months().findLastIndex(({ monthIndex, year }) =>
      typeof chosen === 'object' ? chosen.monthIndex === monthIndex && chosen.year === year : chosen === monthIndex,
    );
  });
  protected readonly bars = computed((): SpendingBars | undefined => {
    const { data, categories = [], isAllDataBelowZero, lowerLimit, average, isIncome } = this.data() ?? {};
    if (!data) return undefined;
    const text = (name: string): string => this.translate.instant(name);
    return {
      labels: categories,
      // In the order of the legend, so that the bars can be distinguished without their colours.
      series: [
        { color: themeValue(this.document, 'secondary'), heights: data.map(({ value }) => value) },
        { color: secondBarColor(this.document), heights: data.map(({ lastYear }) => lastYear) },
      ],
      isStacked: false,
      sums: [
        {
          label: text(barsTextKey({ isIncome })),
          values: data.map(({ total }) => total),
        },
        {
          label: text('micro.transactions.spending-overview.chart-legend-previous-year'),
          values: data.map(({ lastYearTotal }) => lastYearTotal),
        },
      ],
      onlyHeight: isAllDataBelowZero ? lowerLimit : undefined,
      average,
      chosen: this.chosen(),
    };
  });
}

import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import { barsTextKey, type YearlyChartView } from '../contract';
import { secondBarColor } from './bar-colors';
import { type SpendingBars, SpendingBarsComponent } from './spending-bars.component';
import { SpendingChartLegendComponent } from './spending-chart-legend.component';

/** Shows each year's spending or income, split into the part until today's date and the rest. */
@Component({
  selector: 'tmq-yearly-overview-chart',
  imports: [SpendingBarsComponent, SpendingChartLegendComponent, TranslatePipe],
  template: `
    @if (bars(); as bars) {
      <tmq-spending-bars
        [name]="'micro.transactions.spending-overview.yearly-chart' | translate"
        [bars]="bars"
        (indexSelected)="yearSelected.emit(+bars.labels[$event])"
      />
      @if (data()?.isSplit) {
        <div class="legends">
          <tmq-spending-chart-legend [legendName]="'micro.transactions.spending-overview.until-today' | translate" />
          <tmq-spending-chart-legend
            [legendColor]="restColor"
            [legendName]="'micro.transactions.spending-overview.rest-of-year' | translate"
          />
        </div>
      }
    }
  `,
  styles: `
    .legends {
      display: flex;
      flex-wrap: wrap;
      justify-content: end;
      gap: var(--kit-space-xxs) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyOverviewChartComponent {
  private readonly translate = inject(TranslateService);
  private readonly color = themeValue(inject(DOCUMENT), 'secondary');
  protected readonly restColor = secondBarColor(inject(DOCUMENT));

  readonly data = input<YearlyChartView>();
  readonly selectedYear = input<number>();
  readonly yearSelected = output<number>();

  protected readonly bars = computed((): SpendingBars | undefined => {
    const view = this.data();
    if (!view) return undefined;
    const { categories, data, isAllDataBelowZero, lowerLimit, yearsSpendData: rest } = view;
    const untilToday = view.spendLastYearUntilCurrentDateData;
    return {
      labels: categories,
      series: [
        // A bar of the least height has no lower part.
        { color: this.color, heights: untilToday },
        { color: this.restColor, heights: rest },
      ],
      isStacked: true,
      sums: [
        {
          label: this.translate.instant(barsTextKey(view)),
          values: categories.map((_, index) => data[index]?.total ?? 0),
        },
      ],
      onlyHeight: isAllDataBelowZero ? lowerLimit : undefined,
      chosen: categories.indexOf(`${this.selectedYear()}`),
    };
  });
}

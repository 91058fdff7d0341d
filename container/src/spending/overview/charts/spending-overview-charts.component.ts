import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import { barsTextKey, type MonthlyChartView, type YearlyChartView } from '../contract';
import type { Period } from '../period';
import { secondBarColor } from './bar-colors';
import { ChartInfoComponent } from './chart-info.component';
import { MonthlyOverviewChartComponent } from './monthly-overview-chart.component';
import { SpendingChartLegendComponent } from './spending-chart-legend.component';
import { YearlyOverviewChartComponent } from './yearly-overview-chart.component';

/** Shows the chart of the months or of the years, in which the customer selects a period. */
@Component({
  selector: 'tmq-spending-overview-charts',
  imports: [
    ChartInfoComponent,
    KitCard,
    MonthlyOverviewChartComponent,
    SpendingChartLegendComponent,
    TranslatePipe,
    YearlyOverviewChartComponent,
  ],
  template: `
    <kit-card hasPadding>
      <div class="kit-stack">
        @if (period().isOnMonthlyOverview()) {
          <div>
            <tmq-monthly-overview-chart
              [data]="monthlyChart()"
              [selectedMonth]="period().selectedMonth()"
              (monthSelected)="period().chooseMonth($event)"
            />
            <div class="legends">
              <tmq-spending-chart-legend [legendName]="barsTextKey(monthlyChart() ?? {}) | translate" />
              <tmq-spending-chart-legend
                [legendColor]="previousYearColor"
                [legendName]="'micro.transactions.spending-overview.chart-legend-previous-year' | translate"
              />
            </div>
          </div>
        } @else {
          <tmq-yearly-overview-chart
            [data]="yearlyChart()"
            [selectedYear]="period().selectedYear()"
            (yearSelected)="period().chooseYear($event)"
          />
        }
        <tmq-chart-info
          [isOnMonthlyChart]="period().isOnMonthlyOverview()"
          [monthlyAverage]="monthlyChart()?.averageRaw"
          [differenceLastYear]="period().differenceLastYear()"
          [isIncome]="yearlyChart()?.isIncome"
          (toggleOverviewChanged)="period().toggleOverview()"
        />
      </div>
    </kit-card>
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
export class SpendingOverviewChartsComponent {
  protected readonly barsTextKey = barsTextKey;
  protected readonly previousYearColor = secondBarColor(inject(DOCUMENT));

  readonly period = input.required<Period>();
  readonly monthlyChart = input<Partial<MonthlyChartView>>();
  readonly yearlyChart = input<YearlyChartView>();
}

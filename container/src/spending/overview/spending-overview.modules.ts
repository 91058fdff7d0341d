import { NgModule } from '@angular/core';
import { provideSpendingData } from '../data';
import { ChartInfoComponent } from './charts/chart-info.component';
import { MonthlyOverviewChartComponent } from './charts/monthly-overview-chart.component';
import { SpendingChartLegendComponent } from './charts/spending-chart-legend.component';
import { SpendingOverviewChartsComponent } from './charts/spending-overview-charts.component';
import { YearlyOverviewChartComponent } from './charts/yearly-overview-chart.component';
import { SpendingBarComponent } from './spending-bar.component';
import { SpendingListItemComponent } from './spending-list-item.component';

const charts = [
  ChartInfoComponent,
  MonthlyOverviewChartComponent,
  SpendingBarComponent,
  SpendingOverviewChartsComponent,
  YearlyOverviewChartComponent,
];

/** What spending draws its figures with. */
@NgModule({ imports: charts, exports: charts })
export class SpendingSharedUiModule {}

/** What the pages of spending show alike. */
@NgModule({
  imports: [SpendingChartLegendComponent, SpendingListItemComponent, SpendingSharedUiModule],
  exports: [SpendingChartLegendComponent, SpendingListItemComponent, SpendingSharedUiModule],
})
export class SpendingOverviewCommonModule {}

/** The store behind the overview, for the route above its pages. */
@NgModule({ providers: [provideSpendingData()] })
export class SpendingEffectsModule {}

import { NgModule } from '@angular/core';
import { provideSpendingOverviewData } from './store/provide-spending-overview-data';
import { ChartInfoComponent } from './charts/chart-info.component';
import { MonthlyOverviewChartComponent } from './charts/monthly-overview-chart.component';
import { SpendingChartLegendComponent } from './charts/spending-chart-legend.component';
import { SpendingOverviewChartsComponent } from './charts/spending-overview-charts.component';
import { YearlyOverviewChartComponent } from './charts/yearly-overview-chart.component';
import { SpendingBarComponent } from './spending-bar.component';
import { SpendingCategoryItemComponent } from './spending-category-item.component';
import { SpendingListItemComponent } from './spending-list-item.component';

/** The components for the charts of spending. */
@NgModule({
  imports: [
    ChartInfoComponent,
    MonthlyOverviewChartComponent,
    SpendingBarComponent,
    SpendingOverviewChartsComponent,
    YearlyOverviewChartComponent,
  ],
  exports: [
    ChartInfoComponent,
    MonthlyOverviewChartComponent,
    SpendingBarComponent,
    SpendingOverviewChartsComponent,
    YearlyOverviewChartComponent,
  ],
})
class SpendingSharedUiModule {}

/** The components that the pages of spending share. */
@NgModule({
  imports: [
    SpendingCategoryItemComponent,
    SpendingChartLegendComponent,
    SpendingListItemComponent,
    SpendingSharedUiModule,
  ],
  exports: [
    SpendingCategoryItemComponent,
    SpendingChartLegendComponent,
    SpendingListItemComponent,
    SpendingSharedUiModule,
  ],
})
export class SpendingOverviewCommonModule {}

/** Adds the store of the overview. Use it in the route above the overview's pages. */
@NgModule({ providers: [provideSpendingOverviewData()] })
export class SpendingEffectsModule {}

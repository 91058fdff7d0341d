import { NgModule } from '@angular/core';
import { BudgetChartLegendComponent, BudgetChartLegendsComponent } from './budget-chart-legend.component';
import {
  BudgetChartCategoriesComponent,
  BudgetChartParentCategoriesComponent,
  BudgetChartTransactionsComponent,
} from './budget-charts.component';
import { BudgetListItemComponent } from './budget-list-item.component';

/** What the pages of a budget show alike. */
@NgModule({
  imports: [
    BudgetChartCategoriesComponent,
    BudgetChartLegendComponent,
    BudgetChartLegendsComponent,
    BudgetChartParentCategoriesComponent,
    BudgetChartTransactionsComponent,
    BudgetListItemComponent,
  ],
  exports: [
    BudgetChartCategoriesComponent,
    BudgetChartLegendComponent,
    BudgetChartLegendsComponent,
    BudgetChartParentCategoriesComponent,
    BudgetChartTransactionsComponent,
    BudgetListItemComponent,
  ],
})
export class BudgetSharedComponentsModule {}

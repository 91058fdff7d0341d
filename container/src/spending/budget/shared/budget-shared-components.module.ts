import { NgModule } from '@angular/core';
import { BudgetChartLegendComponent, BudgetChartLegendsComponent } from './budget-chart-legend.component';
import {
  BudgetChartCategoriesComponent,
  BudgetChartParentCategoriesComponent,
  BudgetChartTransactionsComponent,
} from './budget-charts.component';
import { BudgetListItemComponent } from './budget-list-item.component';

const components = [
  BudgetChartCategoriesComponent,
  BudgetChartLegendComponent,
  BudgetChartLegendsComponent,
  BudgetChartParentCategoriesComponent,
  BudgetChartTransactionsComponent,
  BudgetListItemComponent,
];

/** What the pages of a budget show alike. */
@NgModule({ imports: components, exports: components })
export class BudgetSharedComponentsModule {}

import { NgModule } from '@angular/core';
import { BudgetChartLegendComponent, BudgetChartLegendsComponent } from './budget-chart-legend.component';
import { BudgetChartComponent } from './budget-chart.component';
import { BudgetListItemComponent } from './budget-list-item.component';

/** What the pages of a budget show alike. */
@NgModule({
  imports: [BudgetChartComponent, BudgetChartLegendComponent, BudgetChartLegendsComponent, BudgetListItemComponent],
  exports: [BudgetChartComponent, BudgetChartLegendComponent, BudgetChartLegendsComponent, BudgetListItemComponent],
})
export class BudgetSharedComponentsModule {}

import { NgModule } from '@angular/core';
import { BudgetChartLegendComponent, BudgetChartLegendsComponent } from './budget-chart-legend.component';
import { BudgetChartComponent } from './budget-chart.component';
import { BudgetListItemComponent } from './budget-list-item.component';
import { BudgetOutdatedComponent } from './budget-outdated.component';

/** The components that the pages of a budget share. */
@NgModule({
  imports: [
    BudgetChartComponent,
    BudgetChartLegendComponent,
    BudgetChartLegendsComponent,
    BudgetListItemComponent,
    BudgetOutdatedComponent,
  ],
  exports: [
    BudgetChartComponent,
    BudgetChartLegendComponent,
    BudgetChartLegendsComponent,
    BudgetListItemComponent,
    BudgetOutdatedComponent,
  ],
})
export class BudgetSharedComponentsModule {}

import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BudgetOverviewComponent } from './budget-overview.component';
import { provideBudgetOverview } from './provide-budget-overview';

/** The start page of budgets. */
@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: BudgetOverviewComponent }])],
  providers: [provideBudgetOverview()],
})
export class BudgetOverviewModule {}

/*
 * Opens the budget's main page at the empty child path and adds the providers of the budget
 * overview, whose actions and selectors the page uses.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideBudgetOverview } from '../overview/provide-budget-overview';
import { BudgetMainCategoriesPageComponent } from './budget-main-categories-page.component';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: BudgetMainCategoriesPageComponent }])],
  providers: [provideBudgetOverview()],
})
export class BudgetMainCategoriesModule {}

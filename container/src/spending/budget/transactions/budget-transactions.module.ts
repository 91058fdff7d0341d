/*
 * Routes the empty child path to the page with a budget category's transactions; it adds no
 * providers.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BudgetCategoryTransactionsPageComponent } from './budget-category-transactions-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: BudgetCategoryTransactionsPageComponent }])] })
export class BudgetTransactionsModule {}

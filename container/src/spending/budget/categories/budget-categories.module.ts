/*
 * Maps the empty child path to the categories page, so the parent route decides its address.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BudgetCategoriesPageComponent } from './budget-categories-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: BudgetCategoriesPageComponent }])] })
export class BudgetCategoriesModule {}

import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { BudgetMainCategoriesPageComponent } from './budget-main-categories-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: BudgetMainCategoriesPageComponent }])] })
export class BudgetMainCategoriesModule {}

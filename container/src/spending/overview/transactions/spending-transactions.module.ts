import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SpendingCategoryTransactionsPageComponent } from './spending-category-transactions-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SpendingCategoryTransactionsPageComponent }])] })
export class SpendingTransactionsModule {}

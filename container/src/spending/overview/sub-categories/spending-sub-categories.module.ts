import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SpendingSubCategoriesPageComponent } from './spending-sub-categories-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SpendingSubCategoriesPageComponent }])] })
export class SpendingSubCategoriesModule {}

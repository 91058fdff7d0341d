import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SpendingMainCategoriesPageComponent } from './spending-main-categories-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SpendingMainCategoriesPageComponent }])] })
export class SpendingMainCategoriesModule {}

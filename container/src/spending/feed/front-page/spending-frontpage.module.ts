/*
 * Maps the empty path to the front page, which is standalone and needs no declaration.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SpendingFrontpageComponent } from './spending-frontpage.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SpendingFrontpageComponent }])] })
export class SpendingFrontpageModule {}

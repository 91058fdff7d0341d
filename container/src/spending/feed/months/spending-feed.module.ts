import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SpendingFeedComponent } from './spending-feed.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SpendingFeedComponent }])] })
export class SpendingFeedModule {}

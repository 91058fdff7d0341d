import { NgModule } from '@angular/core';
import { ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN } from '../../contract';
import { CategoryOptInModalComponent } from './category-opt-in-modal.component';

/** Import this in routes whose effects ask for the consent to categorize transactions. */
@NgModule({
  providers: [{ provide: ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN, useValue: CategoryOptInModalComponent }],
})
export class TransactionDrawersModule {}

import { NgModule } from '@angular/core';
import { ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN } from '../../contract';
import { CategoryOptInModalComponent } from './category-opt-in-modal.component';

/** For routes whose effects ask for the customer's consent to categories. */
@NgModule({
  providers: [{ provide: ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN, useValue: CategoryOptInModalComponent }],
})
export class TransactionDrawersModule {}

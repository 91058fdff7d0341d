import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { AccountsPickerComponent } from '../../../accounts';
import { BudgetOverviewEffects } from '../../budget-data';
import { BudgetAccountPickerConfig } from '../../budget-data/contract';
import { BudgetOverviewComponent } from './budget-overview.component';

/** The entry to budgets. */
@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: BudgetOverviewComponent }])],
  providers: [
    { provide: BudgetAccountPickerConfig, useValue: { component: AccountsPickerComponent } },
    provideEffects(BudgetOverviewEffects),
  ],
})
export class BudgetOverviewModule {}

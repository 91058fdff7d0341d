import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { BudgetPlanEffects } from './budget-plan.effects';
import { BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN, BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN } from '../contract';
import { BudgetPlanCalculationBasisComponent } from './budget-plan-calculation-basis.component';
import { BudgetPlanManualAmountComponent } from './budget-plan-manual-amount.component';
import { BudgetPlanPageComponent } from './budget-plan-page.component';

/** The page with the plan of a category, and the modals that change it. */
@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: BudgetPlanPageComponent }])],
  providers: [
    { provide: BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN, useValue: { component: BudgetPlanManualAmountComponent } },
    {
      provide: BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN,
      useValue: { component: BudgetPlanCalculationBasisComponent },
    },
    provideEffects(BudgetPlanEffects),
  ],
})
export class BudgetPlanModule {}

/*
 * Sends the customer's changes to a category's plan to the bank. Each method builds its address
 * from the `endpoints` field and returns the gateway's Observable untouched, so errors and answers
 * reach the caller. The subclass replaces that one field, and the inherited methods then work on
 * the addresses of legacy budgets.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import { BudgetEndpoints } from './budget-endpoints';
import type { BudgetCalculationBasis, BudgetRule } from './contract';

@Injectable({ providedIn: 'root' })
export class BudgetPlanService {
  /**
   * Typed as the union of the endpoint sets, not as this one set, so that a subclass may put
   * another set here.
   */
  protected readonly endpoints: (typeof BudgetEndpoints)[keyof typeof BudgetEndpoints] = BudgetEndpoints.budgets;
  private readonly gateway = inject(TransactionsGateway);

  updateCategoryIncluded(budgetId: number, categoryId: number, isIncluded: boolean): Observable<unknown> {
    return this.gateway.post(this.endpoints.plan.includeCategory.getEndpoint(budgetId, categoryId, isIncluded), {});
  }

  updateCalculationBasis(
    budgetId: number,
    categoryId: number,
    calculationBasis: BudgetCalculationBasis,
  ): Observable<unknown> {
    return this.gateway.post(this.endpoints.plan.updateCategory.getEndpoint(budgetId, categoryId), {
      calculationBasis,
    });
  }

  addBudgetRules(budgetId: number, categoryId: number, rules: readonly BudgetRule[]): Observable<unknown> {
    // Shares its address with `updateCalculationBasis`. The body tells the two apart: a bare array
    // of rules here, an object with `calculationBasis` there.
    return this.gateway.post(this.endpoints.plan.updateCategory.getEndpoint(budgetId, categoryId), rules);
  }
}

@Injectable({ providedIn: 'root' })
export class LegacyBudgetPlanService extends BudgetPlanService {
  protected override readonly endpoints = BudgetEndpoints.legacyBudgets;
}

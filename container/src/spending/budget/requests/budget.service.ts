/*
 * Reads, creates and deletes budgets through the gateway. What the bank answers to a read goes
 * through `understand` with a description of the expected shape, while answers to creating and
 * deleting are passed on as they come. Addresses come from the `endpoints` field, which the
 * subclass replaces to reach legacy budgets with the same methods.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import { budget, budgetAccounts, budgetOverview } from './answers';
import { BudgetEndpoints } from './budget-endpoints';
import type { Budget, BudgetAccount, BudgetOverviewEntry, NewBudget } from './contract';

@Injectable({ providedIn: 'root' })
export class BudgetService {
  protected readonly endpoints: (typeof BudgetEndpoints)[keyof typeof BudgetEndpoints] = BudgetEndpoints.budgets;
  private readonly gateway = inject(TransactionsGateway);

  getBudgetCategories(budgetId: number): Observable<Budget> {
    return this.gateway.get(this.endpoints.budget.get.getEndpoint(budgetId)).pipe(understand(budget));
  }

  getBudgetOverview(): Observable<readonly BudgetOverviewEntry[]> {
    return this.gateway.get(this.endpoints.overview.getEndpoint()).pipe(understand(budgetOverview));
  }

  getBudgetAccounts(): Observable<readonly BudgetAccount[]> {
    return this.gateway.get(this.endpoints.accounts.getEndpoint()).pipe(understand(budgetAccounts));
  }

  /**
   * The parameter hides the imported `budget` description inside this method. The answer isn't
   * checked against it, so callers must be ready for null or missing fields.
   */
  createBudget(budget: NewBudget): Observable<Partial<Budget> | null> {
    return this.gateway.post(this.endpoints.budget.create.getEndpoint(), budget);
  }

  deleteBudget(budgetId: number): Observable<unknown> {
    return this.gateway.delete(this.endpoints.budget.delete.getEndpoint(budgetId));
  }
}

@Injectable({ providedIn: 'root' })
export class LegacyBudgetService extends BudgetService {
  protected override readonly endpoints = BudgetEndpoints.legacyBudgets;
}

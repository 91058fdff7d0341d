/*
 * Reads the list of budgets and deletes single ones. The list passes through `understand` with the
 * reader from `answers`, so callers get checked values.
 */
import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { BudgetOverview } from '../../contract';
import { budgetOverviews } from './answers';
import { BudgetEndpoints } from './endpoints';

@Injectable({ providedIn: 'root' })
export class BudgetListService {
  private readonly gateway = inject(ParameterizedBffClient);

  getBudgets(): Observable<BudgetOverview[]> {
    const { path, options } = BudgetEndpoints.budgets.overview.getEndpoint();
    return this.gateway.get(path, options).pipe(understand(budgetOverviews));
  }

  deleteBudget(budgetId: number): Observable<unknown> {
    // The path still contains `{budgetId}`, and the id travels beside it in the options, as a
    // string because `pathParams` takes only strings.
    const { path, options } = BudgetEndpoints.budgets.budget.delete.getEndpoint({
      pathParams: { budgetId: String(budgetId) },
    });
    return this.gateway.delete(path, options);
  }
}

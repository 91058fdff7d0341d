/*
 * Loads the accounts for a new budget and keeps them, together with a loading flag and the last
 * error, in one store for the whole app. A trigger clears the earlier result, sends the request
 * and writes the outcome back, and the selectors pass each change on.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, exhaustMap, finalize, type Observable, tap } from 'rxjs';
import { budgetAccounts, BudgetEndpoints } from '../base';
import type { BudgetAccount } from '../contract';

interface CreateBudgetAccounts {
  /**
   * Undefined only before the first fetch, because each fetch starts by setting an empty list.
   */
  accounts?: BudgetAccount[];
  isLoading: boolean;
  /** The error of the last request. */
  error: unknown;
}

/** The accounts from which the bank can calculate a budget. */
@Injectable({ providedIn: 'root' })
export class CreateBudgetService extends ComponentStore<CreateBudgetAccounts> {
  private readonly gateway = inject(ParameterizedBffClient);

  readonly accounts$ = this.select(({ accounts }) => accounts);
  readonly isLoading$ = this.select(({ isLoading }) => isLoading);
  readonly error$ = this.select(({ error }) => error);

  /**
   * A trigger that comes while a request is running is ignored by exhaustMap, so two requests
   * never overlap here.
   */
  readonly fetchRefreshAccounts = this.effect<void>((fetches) =>
    fetches.pipe(
      exhaustMap(() => {
        this.patchState({ isLoading: true, accounts: [], error: null });
        return this.getAccounts().pipe(
          tap((accounts) => this.patchState({ accounts })),
          catchError((error: unknown) => {
            this.patchState({ error });
            // Ending the inner stream instead of failing keeps the effect alive, so a later
            // trigger can fetch again.
            return EMPTY;
          }),
          finalize(() => this.patchState({ isLoading: false })),
        );
      }),
    ),
  );

  constructor() {
    super({ isLoading: false, error: null });
  }

  getAccounts(): Observable<BudgetAccount[]> {
    const { path, options } = BudgetEndpoints.budgets.accounts.getEndpoint();
    return this.gateway.get(path, options).pipe(understand(budgetAccounts));
  }
}

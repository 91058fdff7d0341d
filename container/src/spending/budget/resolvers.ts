/*
 * Turns the parameters in a budget's address into store actions when the router resolves a route.
 * The resolvers return nothing, so the router has no result to wait for, and pages must read what
 * was loaded from the store.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { CATEGORY_ID_PARAMETER } from '../../accounts/contract';
import { BudgetActions } from './main-categories/contract';
import { BudgetCategoriesActions } from './categories/contract';
import { BUDGET_ID_PARAMETER } from './store/contract';
import { BudgetTransactionsActions } from './transactions/contract';

// Each has a page's data loaded while the page is already being opened.

/** For the route above all pages of one budget. */
@Injectable({ providedIn: 'root' })
export class BudgetResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    // Route parameters are strings, but the store identifies budgets by number: "12" becomes 12. A
    // text that isn't a number would become NaN.
    this.store.dispatch(BudgetActions.initialize({ budgetId: Number(params[BUDGET_ID_PARAMETER]) }));
  }
}

/** Chooses the category that the address names. */
@Injectable({ providedIn: 'root' })
export class BudgetCategoryResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    const subCategoryId = Number(params[CATEGORY_ID_PARAMETER]);
    this.store.dispatch(BudgetCategoriesActions.selectCategory({ subCategoryId }));
  }
}

/**
 * Announces the visit to a category's transactions.
 */
@Injectable({ providedIn: 'root' })
export class BudgetTransactionsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve({ params }: ActivatedRouteSnapshot): void {
    // Stays a string, unlike the id in `BudgetCategoryResolver`, because this action takes the id
    // as text.
    const categoryId: string = params[CATEGORY_ID_PARAMETER];
    this.store.dispatch(BudgetTransactionsActions.navigatedToBudgetTransactions({ categoryId }));
  }
}

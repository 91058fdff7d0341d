/*
 * Dispatches three actions to the store when the router resolves the route, and returns nothing,
 * so the navigation doesn't wait for what they load.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Store } from '@ngrx/store';
import { TransactionCategoryActions, TransactionListViewSettingsActions, TransactionsListActions } from '../contract';

/** Has what an account's page needs beside its transactions loaded while it is being opened. */
@Injectable({ providedIn: 'root' })
export class AccountTransactionsResolver implements Resolve<void> {
  private readonly store = inject(Store);

  resolve(route: ActivatedRouteSnapshot): void {
    this.store.dispatch(TransactionListViewSettingsActions.transactionListViewSettingsRequest());
    this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    const backUrl: string | undefined = route.queryParams['backUrl'];
    // The action is sent also when the address has no `backUrl`; it then carries undefined.
    this.store.dispatch(TransactionsListActions.setTransactionListBackUrl({ backUrl }));
  }
}

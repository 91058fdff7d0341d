import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type Resolve, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import {
  type Account,
  getSelectedPublicId,
  TransactionCategoryActions,
  TransactionListViewSettingsActions,
  TransactionsListActions,
} from '../contract';
import { isHandedOverAccount, toAccount } from './handed-over-account';

/** Has the account's transactions loaded while its page is being opened. */
@Injectable({ providedIn: 'root' })
export class AccountTransactionsResolver implements Resolve<void> {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  resolve(route: ActivatedRouteSnapshot): void {
    const publicId: string = route.params['publicId'];
    this.store
      .select(getSelectedPublicId)
      .pipe(take(1))
      .subscribe((shownPublicId) => {
        if (shownPublicId === publicId) return;
        this.store.dispatch(TransactionsListActions.transactionsInitialize({ account: this.getAccount(publicId) }));
      });
    this.store.dispatch(TransactionListViewSettingsActions.transactionListViewSettingsRequest());
    this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    const backUrl: string | undefined = route.queryParams['backUrl'];
    this.store.dispatch(TransactionsListActions.setTransactionListBackUrl({ backUrl }));
  }

  private getAccount(publicId: string): Account | undefined {
    const state = this.router.getCurrentNavigation()?.extras.state;
    return isHandedOverAccount(state) ? toAccount(state, publicId) : undefined;
  }
}

import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type Resolve, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import {
  type Account,
  getSelectedAccount,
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
    const account = this.getAccount(publicId);
    this.store
      .select(getSelectedAccount)
      .pipe(take(1))
      .subscribe((shown) => {
        if (shown?.publicId === publicId && !this.isOutdated(shown, account)) return;
        this.store.dispatch(TransactionsListActions.transactionsInitialize({ account }));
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

  /** Another balance than the one just pressed: money has moved since. The way back brings the old one along. */
  private isOutdated(shown: Account, account: Account | undefined): boolean {
    const isWayBack = this.router.getCurrentNavigation()?.trigger === 'popstate';
    return !!account && !isWayBack && account.balance.amount !== shown.balance.amount;
  }
}

import { inject, Injectable, type OnDestroy } from '@angular/core';
import { Store } from '@ngrx/store';
import { AccountsChangedService } from '../../core';
import { TransactionsListActions } from '../contract';

/** Reloads the shown transactions when accounts change elsewhere in the app. Created with the first opened account. */
@Injectable({ providedIn: 'root' })
export class TransactionListService implements OnDestroy {
  private readonly store = inject(Store);
  private readonly subscription = inject(AccountsChangedService)
    .getAccountsChangedEvent()
    .subscribe(({ type }) => {
      if (type === 'TRANSFER' || type === 'ACCOUNT_INFO')
        this.store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: [] }));
    });

  ngOnDestroy(): void {
    this.subscription.unsubscribe();
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { ModalRef } from '@tx-q7700/kit';
import { AccountsPickerComponent } from '../../../accounts';
import { SpendingAccountsActions as Actions, SpendingAccountsSelectors as Selectors } from '../../data/contract';

/** Lets a new customer choose the accounts that are included in spending, and saves them. */
@Component({
  selector: 'tmq-spending-accounts-modal',
  imports: [AccountsPickerComponent],
  template: `<tmq-accounts-picker [accounts]="accounts$" [loading]="isLoading$" [error]="error$" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingAccountsModalComponent {
  private readonly store = inject(Store);

  protected readonly accounts$ = this.store.select(Selectors.getOfferedAccounts);
  protected readonly isLoading$ = this.store.select(Selectors.getSpendingAccountLoading);
  protected readonly error$ = this.store.select(Selectors.getSpendingAccountError);

  constructor() {
    this.store.dispatch(Actions.loadSpendingAccountsRequest());
    const modal = inject<ModalRef<readonly string[]>>(ModalRef);
    // Starts saving before the first page of spending opens, because that page waits until it is done.
    void modal.willClose.then((selectedAccountIds) => {
      if (selectedAccountIds) this.store.dispatch(Actions.saveSelectedAccountsRequest({ selectedAccountIds }));
    });
  }
}

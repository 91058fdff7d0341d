import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { ModalRef } from '@tx-q7700/kit';
import { AccountsPickerComponent } from '../../../accounts';
import { SpendingAccountsActions as Actions, SpendingAccountsSelectors as Selectors } from '../../data/contract';

/** A new customer chooses the accounts whose spending counts; they are being saved when it closes. */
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
    // Before whoever opened it goes on to the front page, which waits for the answer.
    void modal.willClose.then((selectedAccountIds) => {
      if (selectedAccountIds) this.store.dispatch(Actions.saveSelectedAccountsRequest({ selectedAccountIds }));
    });
  }
}

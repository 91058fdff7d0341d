/*
 * Shows the accounts it is given, or a text with the bank's phone number if there are none. A pick
 * is written to the store, and the drawer then closes without a result, so callers read the choice
 * from the store. The currency that was selected on opening is remembered, so that a pick in
 * another currency can trigger a toast.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount, type PickerAccount } from '../../../accounts';
import { ContactService } from '../../../core';
import { toSourceAccountKey } from '../account-picker-mappers';
import { setSourceAccount, showToast } from '../contract';

/** Lets the customer pick the account that pays. */
@Component({
  selector: 'tmq-select-source-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitTitle, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-title>{{ 'transfer.select-source-account.title' | translate }}</kit-title>
    <div id="transfer-source-account">
      @if (sourceAccounts().length) {
        <tmq-account-picker [accounts]="sourceAccounts()" (select)="selected($event)" />
      } @else {
        <p>
          {{
            'transfer.select-source-account.no-source-accounts'
              | translate: { phoneNumber: contacts.phoneNumber || '' | phoneNumber }
          }}
        </p>
      }
    </div>
  `,
})
export class SelectSourceAccountComponent implements OnInit {
  protected readonly contacts = inject(ContactService);
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  /**
   * Stays undefined if no account was selected on opening, which also turns off the currency
   * toast.
   */
  private initialCurrency?: string;

  readonly sourceAccounts = input<readonly PickerAccount[]>([]);

  /**
   * Inputs have no bound value yet in the constructor, so this is read here. It runs once: later
   * changes to the list don't move the currency that picks are compared with.
   */
  ngOnInit(): void {
    this.initialCurrency = this.findSelectedSourceAccountCurrency(this.sourceAccounts());
  }

  protected selected(picked: PickedAccount | undefined): void {
    // Without a picked account nothing is stored and the drawer stays open.
    if (!picked) return;
    // If no account was chosen before, the currency has not changed and no warning is needed.
    if (this.initialCurrency && picked.selectedAccount.currency !== this.initialCurrency)
      this.store.dispatch(showToast({ messageKey: 'transfer.toast.currency-is-changed' }));
    this.store.dispatch(setSourceAccount({ sourceAccountKey: toSourceAccountKey(picked) }));
    void this.modal.close();
  }

  /**
   * A listed account also matches when one of its shadow accounts is the selected one. The
   * currency returned is that of the listed account, and undefined if nothing is selected.
   */
  private findSelectedSourceAccountCurrency(accounts: readonly PickerAccount[]): string | undefined {
    return accounts.find((account) => [account, ...(account.shadowAccounts ?? [])].some(({ selected }) => selected))
      ?.currency;
  }
}

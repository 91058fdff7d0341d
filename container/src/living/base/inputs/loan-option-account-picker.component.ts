/*
 * Lets the customer pick one of the settlement accounts, stores the pick in the facade and closes
 * the drawer. `close` gets no result, so whoever opened the drawer finds the pick in the facade.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount } from '../../../accounts';
import { SettlementAccountsFacade } from '../stores/settlement-accounts';

/** Drawer to choose the account that a new loan is paid out to. */
@Component({
  selector: 'qzl-loan-option-account-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'loanListOptions_account_picker_title' | translate }}</kit-title>
    @if (accounts(); as accounts) {
      <tmq-account-picker [accounts]="accounts" (select)="choose($event)" />
    }
  `,
})
export class LoanOptionAccountPickerComponent {
  private readonly facade = inject(SettlementAccountsFacade);
  /**
   * Not optional, so creating the component outside a modal fails.
   */
  private readonly modal = inject(ModalRef);

  /**
   * Undefined until the accounts arrive; the template shows the title alone until then.
   */
  protected readonly accounts = toSignal(this.facade.settlementAccounts$);

  protected choose({ selectedAccount, selectedShadowAccount }: PickedAccount): void {
    // A chosen shadow account takes precedence over the account.
    this.facade.setSelectedAccount(selectedShadowAccount ?? selectedAccount);
    void this.modal.close();
  }
}

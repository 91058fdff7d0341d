/*
 * Shows the account list in a modal and hands the choice to the opener through a `Subject` that
 * the opener created. The list only reports the click; this component emits the account, completes
 * the subject and closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Subject } from 'rxjs';
import type { DebtorAccount } from '../../contract';
import { DebtorAccountListComponent } from './debtor-account-list.component';

/** Emits the chosen account to `accountSelected`, and closes. */
@Component({
  selector: 'app-account-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DebtorAccountListComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'create-payment.views.debtor-account.debtor-account-modal.title' | translate }}</kit-title>
    <app-debtor-account-list
      [debtorAccountList]="accounts()"
      [selectedDebtorAccount]="initiallySelectedAccount()"
      (accountSelected)="selectAccount($event)"
    />
  `,
})
export class AccountModalComponent {
  private readonly modal = inject(ModalRef);

  readonly accounts = input.required<readonly DebtorAccount[]>();
  /**
   * Only marks a row in the list. The choice isn't written back here.
   */
  readonly initiallySelectedAccount = input<DebtorAccount | null>(null);
  readonly accountSelected = input.required<Subject<DebtorAccount>>();

  protected selectAccount(account: DebtorAccount): void {
    this.accountSelected().next(account);
    // Ends the opener's subscription, and must follow `next`, since a completed subject emits
    // nothing more.
    this.accountSelected().complete();
    void this.modal.close();
  }
}

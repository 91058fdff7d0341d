/*
 * Lists the given accounts in a picker inside a modal and closes that modal with the one picked.
 * The choice travels as the modal's result and not through an output, so whoever opens it reads it
 * there.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount, type PickerAccount } from '../../accounts';

/** The account that a bill is paid from. */
@Component({
  selector: 'tmq-select-pay-bill-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'pay-bill.select-account.modal.title' | translate }}</kit-title>
    <tmq-account-picker data-testid="accountpicker" [accounts]="accounts()" (select)="modal.close($event)" />
  `,
})
export class SelectPayBillAccountComponent {
  /**
   * Protected and not private, because the template calls close on it.
   */
  protected readonly modal = inject<ModalRef<PickedAccount>>(ModalRef);
  readonly accounts = input.required<readonly PickerAccount[]>();
}

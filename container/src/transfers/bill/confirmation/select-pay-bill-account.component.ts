import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitTitle, ModalRef } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount, type PickerAccount } from '../../../accounts';
import { ContactService } from '../../../core';

/** Lets the customer pick the account that pays a bill. */
@Component({
  selector: 'tmq-select-pay-bill-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitEmptyState, KitTitle, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-title>{{ 'pay-bill.select-account.modal.title' | translate }}</kit-title>
    @if (accounts().length) {
      <tmq-account-picker data-testid="accountpicker" [accounts]="accounts()" (select)="modal.close($event)" />
    } @else {
      <kit-empty-state
        [subtitle]="
          'transfer.select-source-account.no-source-accounts'
            | translate: { phoneNumber: contact.phoneNumber | phoneNumber }
        "
      />
    }
  `,
})
export class SelectPayBillAccountComponent {
  protected readonly contact = inject(ContactService);
  protected readonly modal = inject<ModalRef<PickedAccount>>(ModalRef);
  readonly accounts = input.required<readonly PickerAccount[]>();
}

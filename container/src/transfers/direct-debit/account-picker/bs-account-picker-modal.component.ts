import { ChangeDetectionStrategy, Component, input, signal, type Signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitLoadingOverlay, KitTitle } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount, type PickerAccount } from '../../../accounts';

/** Lets the customer choose the account that a direct-debit agreement is paid from. */
@Component({
  selector: 'tmq-bs-account-picker-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitEmptyState, KitLoadingOverlay, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @if (accounts().length) {
      <kit-loading-overlay [isLoading]="isWaiting()()">
        <tmq-account-picker [accounts]="accounts()" [willSelect]="willSelect()" (select)="select()($event)" />
      </kit-loading-overlay>
    } @else {
      <kit-empty-state
        iconName="accounts-outline"
        [title]="'recurring-payments.bs-account-picker.no-accounts' | translate"
      />
    }
  `,
})
export class BsAccountPickerModalComponent {
  readonly title = input('');
  readonly accounts = input<readonly PickerAccount[]>([]);
  /** Can refuse the picked account. */
  readonly willSelect = input<(picked: PickedAccount) => boolean | Promise<boolean>>();
  readonly select = input.required<(picked: PickedAccount) => void>();
  /** True while the picked account is being checked. No other one can be picked then. */
  readonly isWaiting = input<Signal<boolean>>(signal(false));
}

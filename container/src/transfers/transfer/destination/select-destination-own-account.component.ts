import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitFailed, KitPlaceholder } from '@tx-q7700/kit';
import { AccountPickerComponent, type PickedAccount } from '../../../accounts';
import { DestinationAccountPickerMapper, withoutPayer } from '../account-picker-mappers';
import {
  getDestinationAccountsCall,
  getSourceAccountKey,
  loadDestinationAccountsRequest,
  type SelectedDestination,
  type TransferDateType,
} from '../contract';

/** The customer's own accounts that money can go to. */
@Component({
  selector: 'tmq-select-destination-own-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPickerComponent, KitEmptyState, KitFailed, KitPlaceholder, TranslatePipe],
  host: { class: 'kit-stack', '[style.display]': "hidden() ? 'none' : null" },
  template: `
    @let call = destinationAccounts();
    @if (call.error) {
      <kit-failed
        [title]="'transfer.error.error-title' | translate"
        [retryText]="'transfer.error.retry-button' | translate"
        (retry)="retryLoadDestinationAccounts()"
      />
    } @else if (!call.response) {
      <kit-placeholder shape="rows" [count]="4" />
    } @else if (accounts().length) {
      <tmq-account-picker data-testid="own-accounts" [accounts]="accounts()" (select)="selected($event)" />
    } @else {
      <kit-empty-state [subtitle]="'transfer.select-destination-account.no-destination-account' | translate" />
    }
  `,
})
export class SelectDestinationOwnAccountComponent {
  private readonly mapper = inject(DestinationAccountPickerMapper);
  private readonly store = inject(Store);

  readonly hidden = input(false);
  /** The own account that is already chosen. */
  readonly model = input<SelectedDestination>();
  readonly transferDateType = input<TransferDateType>('date');
  readonly accountClicked = output<PickedAccount>();

  protected readonly destinationAccounts = this.store.selectSignal(getDestinationAccountsCall);
  private readonly payer = this.store.selectSignal(getSourceAccountKey);
  protected readonly accounts = computed(() =>
    this.mapper.mapDestinationAccountsToAccountPickerAccounts(
      withoutPayer(this.destinationAccounts().response ?? [], this.payer()),
      this.model(),
    ),
  );

  protected retryLoadDestinationAccounts(): void {
    this.store.dispatch(loadDestinationAccountsRequest({ transferDateType: this.transferDateType() }));
  }

  protected selected(picked: PickedAccount): void {
    this.accountClicked.emit(picked);
  }
}

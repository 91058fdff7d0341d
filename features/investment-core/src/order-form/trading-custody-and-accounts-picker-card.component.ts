import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TradedSecurity, TradingAccount, TradingCustodyAccount } from '../contract';

/** The two accounts of an order, with the way to others. */
@Component({
  selector: 'cx3-trading-custody-and-accounts-picker-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCustodyAndAccountsPickerCardComponent {
  readonly selectedCustodyAccount = input<TradingCustodyAccount | null>();
  readonly selectedTradingAccount = input<TradingAccount | null>();
  readonly selectedSecurity = input<TradedSecurity | null>();
  readonly overrideTitle = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });

  readonly selectCustodyAccount = output();
  readonly selectTradingAccount = output();
}

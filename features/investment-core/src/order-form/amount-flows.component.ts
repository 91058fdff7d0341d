import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type {
  LimitTradeEntry,
  SecurityType,
  StockExchangeType,
  TradeFlowType,
  TradeType,
  TradingAccount,
} from '../contract';

/** What the customer has entered; a field that is empty or invalid is missing. */
export interface AmountFlowsData {
  desiredPrice?: number | null;
  quantity?: number | null;
  amount?: number | null;
  minQuantity?: number;
}

/** The fields for price and quantity that the kind of order needs. */
@Component({ selector: 'cx3-amount-flows', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AmountFlowsComponent {
  readonly flowType = input<TradeFlowType | null>();
  readonly securityPrice = input<Amount | null>();
  readonly minQuantity = input<number>();
  readonly nominalFold = input<number>();
  readonly securityType = input<SecurityType>();
  readonly holdingQuantity = input<number>();
  readonly limitTrade = input<LimitTradeEntry>();
  readonly stockExchangeTrade = input<LimitTradeEntry>();
  readonly selectedTradeDate = input<Date | null>();
  readonly selectedQuantity = input<number>();
  readonly selectedTradeType = input<TradeType | null>();
  readonly selectedTradingAccount = input<TradingAccount | null>();
  readonly tradeType = input<TradeType | null>();
  readonly selectedStockExchangeType = input<StockExchangeType>();

  readonly valueChanges = output<AmountFlowsData>();
  readonly fieldInFocus = output();
  readonly fieldChange = output();
  readonly quantityFieldVisibilityChange = output<boolean>();
  readonly selectTradingDate = output();

  private readonly data: AmountFlowsData = {};

  /** Also reveals the quantity once the price is right, and then says no until that is filled in. */
  validate(): boolean {
    return false;
  }

  getCurrentData(): AmountFlowsData {
    return this.data;
  }

  resetFields(): void {
    this.valueChanges.emit(this.data);
  }
}

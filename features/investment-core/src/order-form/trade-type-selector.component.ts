import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StockExchangeType, TradeType, TradeTypes } from '../contract';

/** How the order is to be placed. */
@Component({ selector: 'cx3-trade-type-selector', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradeTypeSelectorComponent {
  readonly tradeTypes = input<TradeTypes | null>();
  readonly selectedTradeType = input<TradeType | null>();
  readonly selectedStockExchangeType = input<StockExchangeType>();
  readonly bankOffersStockExchange = input(false);

  readonly selectedTradeTypeChange = output<TradeType>();
  readonly selectedStockExchangeTypeChange = output<StockExchangeType>();
  readonly requestStockTradeAgreementApproval = output();
}

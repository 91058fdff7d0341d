import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type {
  GatewayDate,
  LimitTradeEntry,
  PriceType,
  StockExchangeType,
  TradeFlowType,
  TradeTypeEntry,
} from '../contract';

@Component({ selector: 'cx3-immediate-trade', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ImmediateTradeComponent {
  readonly immediateTrade = input.required<TradeTypeEntry>();
}

@Component({ selector: 'cx3-market-trade', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MarketTradeComponent {
  readonly marketTrade = input.required<TradeTypeEntry>();
  readonly marketOpen = input(false);
  readonly priceType = input<PriceType | null>();
  readonly flowType = input<TradeFlowType | null>();
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);
}

@Component({ selector: 'cx3-limit-trade', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class LimitTradeComponent {
  readonly limitTrade = input.required<LimitTradeEntry>();
  readonly marketOpen = input(false);
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);
}

@Component({ selector: 'cx3-stock-exchange-trade', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class StockExchangeTradeComponent {
  readonly stockExchangeTrade = input.required<LimitTradeEntry>();
  readonly selectedStockExchangeType = input<StockExchangeType>();
  readonly marketOpen = input(false);
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);
}

@Component({ selector: 'cx3-market-closed', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MarketClosedComponent {
  readonly marketOpeningTime = input<GatewayDate>();
  readonly marketOpeningToday = input(false);
}

@Component({ selector: 'cx3-trade-not-possible', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradeNotPossibleComponent {}

@Component({ selector: 'cx3-market-info', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MarketInfoComponent {
  readonly name = input.required<string>();
  readonly isOpen = input(false);
  readonly countryCode = input<string>();
}

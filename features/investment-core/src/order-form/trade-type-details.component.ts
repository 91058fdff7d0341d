/*
 * Shows the exchange and below it the description that fits the selected order type. The template
 * switches on `tradeType` and takes the matching entry from `tradeTypes`, so the selection and the
 * data are independent inputs and an entry may be missing. A missing immediate entry shows that
 * the trade is not possible, and a missing market entry shows the closed exchange. A missing limit
 * or exchange entry leaves only the line about the exchange.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { StockExchangeType, TradeFlowType, TradeType, TradeTypes } from '../contract';
import {
  ImmediateTradeComponent,
  LimitTradeComponent,
  MarketClosedComponent,
  MarketInfoComponent,
  MarketTradeComponent,
  StockExchangeTradeComponent,
  TradeNotPossibleComponent,
} from './trade-type-descriptions';

/** The exchange, and details of the selected order type. */
@Component({
  selector: 'cx3-trade-type-details',
  imports: [
    ImmediateTradeComponent,
    LimitTradeComponent,
    MarketClosedComponent,
    MarketInfoComponent,
    MarketTradeComponent,
    StockExchangeTradeComponent,
    TradeNotPossibleComponent,
  ],
  host: { class: 'kit-stack' },
  template: `
    @let types = tradeTypes();
    @let opensToday = types.marketOpeningToday ?? false;
    <cx3-market-info [name]="types.exchangeName" [isOpen]="types.marketOpen" [countryCode]="types.exchangeCountry" />
    @switch (tradeType()) {
      @case ('IMMEDIATE') {
        @if (types.immediate; as immediate) {
          <cx3-immediate-trade [immediateTrade]="immediate" />
        } @else {
          <cx3-trade-not-possible />
        }
      }
      @case ('MARKET') {
        @if (types.market; as market) {
          <cx3-market-trade
            [marketTrade]="market"
            [marketOpen]="types.marketOpen"
            [priceType]="priceType()"
            [flowType]="flowType()"
            [marketOpeningTime]="types.marketOpeningTime"
            [marketOpeningToday]="opensToday"
          />
        } @else {
          <cx3-market-closed [marketOpeningTime]="types.marketOpeningTime" [marketOpeningToday]="opensToday" />
        }
      }
      @case ('LIMIT') {
        @if (types.limit; as limit) {
          <cx3-limit-trade
            [limitTrade]="limit"
            [marketOpen]="types.marketOpen"
            [marketOpeningTime]="types.marketOpeningTime"
            [marketOpeningToday]="opensToday"
          />
        }
      }
      @case ('STOCK_EXCHANGE') {
        @if (types.stockExchange; as stockExchange) {
          <cx3-stock-exchange-trade
            [stockExchangeTrade]="stockExchange"
            [selectedStockExchangeType]="stockExchangeType()"
            [marketOpen]="types.marketOpen"
            [marketOpeningTime]="types.marketOpeningTime"
            [marketOpeningToday]="opensToday"
          />
        }
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeTypeDetailsComponent {
  /**
   * An absent `marketOpeningToday` is turned into false before it is passed on. With a known
   * opening time, the descriptions then use the text for a closed exchange that does not open
   * today.
   */
  readonly tradeTypes = input.required<TradeTypes>();
  /**
   * While this is null or undefined no case matches, and only the exchange is shown.
   */
  readonly tradeType = input<TradeType | null>();
  /**
   * Read only for `STOCK_EXCHANGE`. While it is undefined, the price and the market state still
   * appear, without a description of the execution type.
   */
  readonly stockExchangeType = input<StockExchangeType>();
  readonly flowType = input<TradeFlowType | null>();
  /**
   * Like `flowType`, this reaches only the market description, where the two together decide the
   * price label. The limit and exchange descriptions take the price type from their own entry.
   */
  readonly priceType = input<string | null>();
}

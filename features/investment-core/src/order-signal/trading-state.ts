import { signal, type WritableSignal } from '@angular/core';
import type { Subscription } from 'rxjs';
import {
  StockExchangeType,
  type TradeCosts,
  type TradeFlowType,
  type TradeType,
  type TradingAccount,
  type TradingCustodyAccount,
  type TradingSetup,
} from '../contract';
import { initialSign, type TradingSignState } from '../order-flow';

/** The costs of an order, and the state of their request. */
export interface CostsState {
  data$: WritableSignal<TradeCosts | null>;
  loading$: WritableSignal<boolean>;
  error$: WritableSignal<boolean>;
  /** The latest request. Earlier ones are cancelled. */
  request?: Subscription;
}

/** The values of an order, kept as long as its screen is open. */
export interface TradingState {
  progress$: WritableSignal<TradingSignState>;
  tradingSetup$: WritableSignal<TradingSetup | undefined>;
  flowType$: WritableSignal<TradeFlowType>;
  selectedCustodyAccount$: WritableSignal<TradingCustodyAccount | undefined>;
  selectedTradingAccount$: WritableSignal<TradingAccount | undefined>;
  selectedTradeType$: WritableSignal<TradeType | undefined>;
  /** The customer's own price, or 0 if he has entered none. */
  selectedTradePrice$: WritableSignal<number>;
  selectedQuantity$: WritableSignal<number>;
  selectedMinQuantity$: WritableSignal<number>;
  selectedStockExchangeType$: WritableSignal<StockExchangeType>;
  /** The last day of the order, as midnight in UTC. */
  selectedTradeDate$: WritableSignal<Date | undefined>;
  costs: CostsState;
}

export const createCostsState = (): CostsState => ({
  data$: signal<TradeCosts | null>(null),
  loading$: signal(false),
  error$: signal(false),
});

export const createTradingState = (): TradingState => ({
  progress$: signal(initialSign),
  tradingSetup$: signal<TradingSetup | undefined>(undefined),
  flowType$: signal<TradeFlowType>('BUY'),
  selectedCustodyAccount$: signal<TradingCustodyAccount | undefined>(undefined),
  selectedTradingAccount$: signal<TradingAccount | undefined>(undefined),
  selectedTradeType$: signal<TradeType | undefined>(undefined),
  selectedTradePrice$: signal(0),
  selectedQuantity$: signal(0),
  selectedMinQuantity$: signal(0),
  selectedStockExchangeType$: signal<StockExchangeType>(StockExchangeType.Standard),
  selectedTradeDate$: signal<Date | undefined>(undefined),
  costs: createCostsState(),
});

/** Removes the costs after the order has changed, and cancels a running request. */
export function resetCosts(costs: CostsState): void {
  costs.request?.unsubscribe();
  costs.data$.set(null);
  costs.loading$.set(false);
  costs.error$.set(false);
}

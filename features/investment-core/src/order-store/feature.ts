/*
 * Bundles the reducers and effects of the store-based order screen into one app part. The spec
 * builds its store from this same object.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { tradingSignReducer } from '../order-flow/order-progress';
import {
  tradingAccountsReducer,
  tradingCostsReducer,
  tradingCustodyAccountsReducer,
  tradingSetupReducer,
} from './order.store';
import { TradeValidationEffects } from './trade-validation.effects';
import { TradingCostsEffects } from './trading-costs.effects';
import { TradingModalEffects } from './trading-modal.effects';
import { TradingSetupEffects } from './trading-setup.effects';

/**
 * `tradingSign` uses the reducer that `TradingService` runs on a signal, so changing it affects
 * both order screens.
 */
export const orderStore: AppPart = {
  slices: {
    tradingSetup: tradingSetupReducer,
    tradingSign: tradingSignReducer,
    tradingCustodyAccounts: tradingCustodyAccountsReducer,
    tradingAccounts: tradingAccountsReducer,
    tradingCosts: tradingCostsReducer,
  },
  effects: [TradeValidationEffects, TradingCostsEffects, TradingModalEffects, TradingSetupEffects],
};

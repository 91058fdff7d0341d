import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import {
  tradingAccountsReducer,
  tradingCostsReducer,
  tradingCustodyAccountsReducer,
  tradingSetupReducer,
  tradingSignReducer,
} from './order.store';
import { TradeExecutionEffects } from './trade-execution.effects';
import { TradeValidationEffects } from './trade-validation.effects';
import { TradingCostsEffects } from './trading-costs.effects';
import { TradingModalEffects } from './trading-modal.effects';
import { TradingSetupEffects } from './trading-setup.effects';

export const orderStore: AppPart = {
  slices: {
    tradingSetup: tradingSetupReducer,
    tradingSign: tradingSignReducer,
    tradingCustodyAccounts: tradingCustodyAccountsReducer,
    tradingAccounts: tradingAccountsReducer,
    tradingCosts: tradingCostsReducer,
  },
  effects: [
    TradeExecutionEffects,
    TradeValidationEffects,
    TradingCostsEffects,
    TradingModalEffects,
    TradingSetupEffects,
  ],
};

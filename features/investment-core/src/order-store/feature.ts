import type { InvestmentFeature } from '../contract';
import {
  tradingAccountsReducer,
  tradingCostsReducer,
  tradingCustodyAccountsReducer,
  tradingSetupReducer,
  tradingSignReducer,
} from './order.store';

export const orderStore: InvestmentFeature = {
  slices: {
    tradingSetup: tradingSetupReducer,
    tradingSign: tradingSignReducer,
    tradingCustodyAccounts: tradingCustodyAccountsReducer,
    tradingAccounts: tradingAccountsReducer,
    tradingCosts: tradingCostsReducer,
  },
};

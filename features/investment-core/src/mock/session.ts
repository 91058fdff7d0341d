import type { MockApi, StaticProps } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { InvestmentPreferences, TradeFlowType } from '../contract';
import type { OngoingTrade } from '../gateway/model';
import type { MockPortfolio } from './portfolio';
import type { Translate } from './translate';

/** An order, and what else the bank knows of it. */
export type MockOrder = OngoingTrade & { custodyAccount: string; buySell: TradeFlowType };

interface MockFavoriteList {
  id: string;
  name: string;
  ids: string[];
}

/** What the answers of one session share: what the customer changes shows in all of them. */
export interface MockSession {
  /** Stands for the customer whose answers these are. */
  visit: object;
  rest: MockApi['rest'];
  deployUrl: StaticProps['deployUrl'];
  t: Translate;
  /** Gives the address of a path in `InvestmentRestUrls`. */
  address(path: string): string;
  /** Prices stand still from here on, so that all screens agree. */
  now: number;
  portfolio(): MockPortfolio;
  orders: MockOrder[];
  preferences: InvestmentPreferences;
  /** When the customer has accepted each, and cancelled it. */
  agreements: Map<string, { signedAt?: number; endedAt?: number }>;
  favorites: MockFavoriteList[];
  selectedFavoriteList(): unknown;
}

import type { MockApi, StaticProps } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { InvestmentPreferences, TradeFlowType } from '../contract';
import type { OngoingTrade } from '../gateway/model';
import type { MockPortfolio } from './portfolio';
import type { Translate } from './translate';

/** An order, with details that the gateway doesn't send. */
export type MockOrder = OngoingTrade & { custodyAccount: string; buySell: TradeFlowType };

interface MockFavoriteList {
  id: string;
  name: string;
  ids: string[];
}

/** The data that all answers of one session share, so that each answer includes the customer's changes. */
export interface MockSession {
  /** Identifies the session of the customer. */
  visit: object;
  rest: MockApi['rest'];
  deployUrl: StaticProps['deployUrl'];
  t: Translate;
  /** The address of a path in `InvestmentRestUrls`. */
  address(path: string): string;
  /** The time at the start of the session. Prices don't change afterwards, so that all pages show the same ones. */
  now: number;
  portfolio(): MockPortfolio;
  orders: MockOrder[];
  preferences: InvestmentPreferences;
  /** By type of agreement, the times at which the customer accepted and cancelled it. */
  agreements: Map<string, { signedAt?: number; endedAt?: number }>;
  favorites: MockFavoriteList[];
  selectedFavoriteList(): unknown;
}

/*
 * Builds securities as test data: one with fixed values that a caller can override, and one with
 * random figures for filling lists.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { type TradedSecurity, SecurityType } from '../contract/trading';
import { randomAmount, randomId, randomInteger } from './random';

interface MockTradedSecurity extends TradedSecurity {
  nominalFold: number;
  indexFactor: number;
}

/**
 * Overrides replace whole fields here, without the merging of nested records that accounts have.
 */
export const mockSecurity = (overrides: Partial<MockTradedSecurity> = {}): MockTradedSecurity => ({
  id: '123',
  isin: '321AB',
  name: 'name',
  type: SecurityType.Share,
  nominalFold: 0,
  indexFactor: 1,
  ...overrides,
});

interface RandomSecurity {
  id: string;
  sortOrder: number;
  name: string;
  shortName: string;
  type: SecurityType;
  quote: Amount;
  /**
   * In percent, from -5 to 5 in steps of 0.01: a draw of 730 gives (730 - 500) / 100 = 2.3. At
   * least about 30% of the securities get 0.
   */
  deltaQuotePercent: number;
  marketIndex: boolean;
  quoteTimestamp: number;
}

/** Most securities are shares, and some have not changed today. */
export const createMockSecurity = (no: number, sortOrder: number): RandomSecurity => ({
  id: randomId(),
  sortOrder,
  name: `Security ${no}`,
  shortName: `SECUR${no}`,
  type: Math.random() > 0.3 ? SecurityType.Share : SecurityType.Bond,
  quote: randomAmount(),
  deltaQuotePercent: Math.random() > 0.7 ? 0 : (randomInteger(0, 1000) - 500) / 100,
  marketIndex: false,
  quoteTimestamp: Date.now(),
});

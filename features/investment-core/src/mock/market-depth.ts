import type { MarketDepth } from '../contract';
import { kroner, type MockSecurity, quoteOf, round } from './market';
import type { MockSession } from './session';

export function marketDepthOf({ agreements, now }: MockSession, security: MockSecurity): MarketDepth {
  const { amount, currencyCode } = quoteOf(security, now).quote;
  const priceOf = (factor: number) => ({ amount: round(amount * factor), currencyCode });
  return {
    bids: [0.999, 0.997, 0.994, 0.99, 0.985].map((factor, no) => ({ quantity: 120 + no * 85, price: priceOf(factor) })),
    asks: [1.001, 1.003, 1.007, 1.01, 1.016].map((factor, no) => ({ quantity: 90 + no * 110, price: priceOf(factor) })),
    fee: kroner(2.5),
    agreementRequired: !agreements.get('MARKET_DEPTH')?.signedAt,
  };
}

/*
 * Maps an agreement type to the set of text keys used for it. A type that `findKnownValue`
 * recognises gets its own entry from a fixed table, and other types get a general set, so the
 * caller receives complete texts in both cases.
 */
import { AGREEMENT_TYPES, type AgreementType, findKnownValue } from '../contract';

/**
 * The values are translation keys, not finished texts, so they still have to be translated before
 * they are shown.
 */
type Texts = Readonly<Record<'title' | 'description' | 'pricesLink' | 'pricesLinkWithFee', string>>;

/**
 * The `Record` over `AgreementType` makes the compiler demand an entry here as soon as a type is
 * added to the union.
 */
const TEXTS: Readonly<Record<AgreementType, Texts>> = {
  TRADING: {
    title: 'investment.agreement.trading.title',
    description: 'investment.agreement.trading.description',
    pricesLink: 'investment.agreement.trading.prices-link',
    pricesLinkWithFee: 'investment.agreement.trading.prices-link-with-fee',
  },
  REAL_TIME: {
    title: 'investment.agreement.real_time.title',
    description: 'investment.agreement.real_time.description',
    pricesLink: 'investment.agreement.real_time.prices-link',
    pricesLinkWithFee: 'investment.agreement.real_time.prices-link-with-fee',
  },
  MARKET_DEPTH: {
    title: 'investment.agreement.market_depth.title',
    description: 'investment.agreement.market_depth.description',
    pricesLink: 'investment.agreement.market_depth.prices-link',
    pricesLinkWithFee: 'investment.agreement.market_depth.prices-link-with-fee',
  },
  STOCK_EXCHANGE: {
    title: 'investment.agreement.stock_exchange.title',
    description: 'investment.agreement.stock_exchange.description',
    pricesLink: 'investment.agreement.stock_exchange.prices-link',
    pricesLinkWithFee: 'investment.agreement.stock_exchange.prices-link-with-fee',
  },
};
/** For types that the app doesn't know. The agreement's own text says what it is about. */
const OTHER: Texts = {
  title: 'investment.agreement.other.title',
  description: 'investment.agreement.other.description',
  pricesLink: 'investment.agreement.other.prices-link',
  pricesLinkWithFee: 'investment.agreement.other.prices-link-with-fee',
};

/**
 * Accepts a plain string, because the type may be one that the app doesn't know. `TRADING` leads
 * to the keys under `investment.agreement.trading`.
 */
export function agreementTextsOf(agreementType: string): Texts {
  const known = findKnownValue(AGREEMENT_TYPES, agreementType);
  return known ? TEXTS[known] : OTHER;
}

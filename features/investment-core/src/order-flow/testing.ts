/*
 * Provides sample data for tests of the order flow. The keys join an HTTP method and a path, and
 * orderAnswers() maps them to the answers of an order that succeeds. It builds a new table for
 * each call, so a test can replace entries, and the body of a Response, which can be read only
 * once, isn't shared between tables.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import type { TradeCosts, TradeRejection, TradingSetup } from '../contract';

/**
 * Contains the security's id from the setup below and the flow type, so selling or another
 * security needs its own key.
 */
export const SETUP = 'GET cvx/investment/trade-setup/havgus/BUY';
export const ACCESS = 'GET cvx/investment/trading-access/access';
export const COSTS = 'GET cvx/investment/trade-costs';
export const VALIDATE = 'POST cvx/investment/tradeflow/validate_and_prepare';
export const PREPARE = 'POST cvx/investment/tradeflow/prepare';
export const EXECUTE = 'POST cvx/investment/tradeflow/execute/contract';

const account = (publicId: string, defaultSelected = false) => ({
  accountIdentifier: { publicId },
  accountName: publicId,
  accountBalance: kroner(1000),
  defaultSelected,
});
const custodyAccount = (publicId: string, accounts: ReturnType<typeof account>[], defaultSelected = false) => ({
  ...account(publicId, defaultSelected),
  portfolioInCustomerChosenCurrency: kroner(5000),
  disposableQuantity: 7,
  accounts,
});
/**
 * There is no market entry, so IMMEDIATE is offered and MARKET isn't. The default cash account is
 * the second one, which tells a choice by default from a choice of the first.
 */
export const setup: TradingSetup = {
  securityDetails: { id: 'havgus', name: 'Havgus Rederi', isin: 'DK0010', type: 'share' },
  tradeTypes: {
    immediate: { price: kroner(100) },
    limit: { price: kroner(100) },
    stockExchange: { price: kroner(100) },
    exchangeName: 'København',
    exchangeCountry: 'DK',
    marketOpen: true,
  },
  custodyAccounts: [
    custodyAccount('savings', [account('cash'), account('salary', true)], true),
    custodyAccount('pension', [account('pension-cash'), account('pension-gains')]),
  ],
};
/**
 * The cast hides that only netValue is set. Other fields are undefined.
 */
export const costs = (netValue: number) => ({ orderDetails: { netValue: kroner(netValue) } }) as TradeCosts;
export const conflict = (severity: TradeRejection['severity'], ...messages: TradeRejection['messages']) =>
  Response.json({ severity, messages }, { status: 409 });
export const newPrice = { text: 'New price', priceChanged: true, oldPrice: kroner(100), price: kroner(101.5) };
export const signed: SignResult = { type: 'completed', signId: 'sign', signData: '', signMetaData: {} };

/** The bank's answers for an order without problems. */
export const orderAnswers = () => ({
  [SETUP]: { data: setup },
  [ACCESS]: { data: { tradeAccess: true } },
  [COSTS]: costs(429),
  [VALIDATE]: { contractId: 'contract', signId: 'sign' },
  [PREPARE]: { contractId: 'contract', signId: 'sign-again' },
  [EXECUTE]: new Response('OK'), // the app ignores this answer
});

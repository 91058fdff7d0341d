/*
 * Maps request patterns for securities trading to the paths of optional fields in their answers:
 * setting up an order, its costs, the trades and the customer's access to trading. Small lists of
 * names are combined into larger ones, which `at` places at each level where the same object
 * occurs. A change to a small list therefore reaches several answers.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

const account = ['accountOwnerName', 'accountOwnerRef', 'accountAvailableBalance', 'exchangeRate'];
const priced = ['priceAt', 'priceType', 'top', 'bottom', 'lastValidDate', 'disabledDates'];
/**
 * A custody account has the same optional fields as a cash account, and the quantity too. A name
 * added to `account` thus appears at both levels of `setup`.
 */
const held = ['disposableQuantity', ...account];
/**
 * Buying and selling share this one array. `flatMap` keeps it flat: four kinds of order with six
 * names from `priced` give 24 paths, such as "data.tradeTypes.limit.priceAt".
 */
const setup = [
  'message',
  'showAcceptTradingAgreement',
  ...at('data', ['bankOffersStockExchange', 'marketDepth', 'minQuantity', 'priceType', 'securityPrice']),
  ...at('data.custodyAccounts[]', [...held, 'settlementAccountIdentifier']),
  ...at('data.custodyAccounts[].accounts[]', account),
  ...at('data.tradeTypes', ['marketOpen', 'marketOpeningTime', 'marketOpeningToday']),
  ...['immediate', 'market', 'limit', 'stockExchange'].flatMap((kind) => at(`data.tradeTypes.${kind}`, priced)),
];
/**
 * Used alone for the costs of an order and, with `orderDetails` added, for a finished inquiry.
 */
const costs = [
  'commissionCosts',
  'costCategories',
  'overTimeCosts',
  'productCosts',
  'serviceCosts',
  ...at('costCategories[]', ['description', 'footnotes']),
  'costCategories[].subCategories[].hasFootnotes',
];

/**
 * The method is part of the key: POST and GET of "inquiries" have different lists.
 */
export const optional: Optional = {
  'GET …/trade-setup/…/BUY': setup,
  'GET …/trade-setup/…/SELL': setup,
  'GET …/trade-setup/edit/…': [
    'accountOwnerName',
    'disposableQuantity',
    'marketDepth',
    'marketOpen',
    'nominalFold',
    'settlementAccountAvailableBalance',
    'settlementAccountOwnerName',
    ...at('stockExchange', priced),
  ],
  'GET …/trade-setup/market-depth': ['agreementRequired', 'fee'],
  'GET …/trade-setup/agreement-detail': [
    'acceptedDate',
    'deletable',
    'fee',
    'pricesLink',
    'showFee',
    'unsubscribedDate',
  ],
  'GET …/investment/trade-costs': costs,
  'POST …/trade-costs/inquiries': ['hasAdditionalResults'],
  'GET …/trade-costs/inquiries/…': [
    ...costs,
    ...at('orderDetails', ['account', 'assetName', 'custodyAccount', 'inquiryTime', 'isin', 'price']),
  ],

  'GET …/investment/ongoing-trades': ['[].custodyAccount', '[].priceText'],
  'GET …/history/accounts/…/transactions': ['hasNextPage', 'transactions[].description', 'transactions[].quote'],

  'GET …/trading-access/access': ['data.attemptsLeft', 'message'],
  'GET …/trading-access/overview': ['data[].description', 'data[].limitedAccess', 'message'],
  'GET …/trading-access/classes/…/attempts': ['data.attemptsLeft', 'message'],
  'GET …/trading-access/classes/…/questionnaire': ['data.help', 'message'],
  'POST …/trading-access/classes/…/questionnaire': [
    'questionnaireWithResults.help',
    ...at('saveResult', ['attemptsLeft', 'tradingClasses', 'totalNumberOfGeneralQuestions']),
  ],
  'GET …/trading-access/hotline': ['data.countryCode', 'data.openingHours', 'message'],
  'GET …/trading-access/advisor/questionnaires/…': ['customerPhysicalMedia'],
};

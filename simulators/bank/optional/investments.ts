/*
 * Names the fields that may be missing from answers about investments: accounts, holdings,
 * securities, markets, news and agreements. Lists for one account, holding or security are the
 * building blocks, and `at` nests them as deep as each answer has them. Some answers have their
 * content at the top and others below `data`, which is why the blocks have no prefix of their own.
 * A change to a block thus affects several requests at once.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

const custodyAccount = ['cashValue', 'ownerName', 'returnSinceBought', 'returnThisYear', 'showAsOwn'];
const poolAccount = ['depositsYearToDate', 'ownerName', 'showAsOwn', 'unsettledReturn', 'unsettledValueDate'];
/**
 * `path` leads to one group, so `accountGroups('data.holdings[]')` gives paths such as
 * `data.holdings[].custodyAccounts[].cashValue`. The lists of accounts stay, and only fields
 * within their rows go.
 */
const accountGroups = (path: string) => [
  ...at(`${path}.custodyAccounts[]`, custodyAccount),
  ...at(`${path}.poolAccounts[]`, poolAccount),
];
const holding = [
  'deltaQuotePercent',
  'deltaQuotePoint',
  'hasTrades',
  'id',
  'marketValue',
  'quote',
  'quoteTimestamp',
  'returnSinceBought',
  'returnThisYear',
  'returnThisYearPercentage',
  'totalAveragePurchasePrice',
];
/**
 * Fields of a security as a row in indices, favorites, countries, themes and security lists; it
 * has fewer of them there than as a `holding`.
 */
const listed = ['deltaQuotePercent', 'quote', 'quoteTimestamp'];
const order = ['custodyAccount', 'detailValues', 'id', 'priceText'];
/**
 * An index has these at the top of its answer, a security below `data`. `trades` stays as a list,
 * whereas `prices` and `returnsByPeriod` may go as a whole.
 */
const security = [
  'exchange',
  'isFavorite',
  'isin',
  'marketDepth',
  'name',
  'priipsLink',
  'prices',
  'quoteTimestamp',
  'returnsByPeriod',
  ...at('informationList[]', ['detailText', 'subCost', 'url']),
  ...at('trades[]', order),
];
/**
 * Adds what concerns the customer's own share. `securityHoldings` isn't listed itself, so it stays
 * as an object with fewer fields.
 */
const heldSecurity = [
  ...security,
  ...at('securityHoldings', ['marketValue', 'returnSinceBought', 'returnThisYear', 'returnsByYear']),
  ...at('securityHoldings.byCustodyAccount[]', ['averagePurchasePrice', 'marketValue', 'quantity']),
];
/**
 * The whole list goes first, so the paths into its `favorites` matter only if
 * `selectedFavoriteList` is a kept name.
 */
const favorites = ['selectedFavoriteList', ...at('selectedFavoriteList.favorites[]', listed)];
/**
 * These are keys of objects, not rows of a list, so each needs its own paths. With 11 fields of a
 * holding and 5 each of the two kinds of account, the four keys give 4 × 21 = 84 paths. `total`
 * here is a group; the `total` directly below `data` is another field.
 */
const classifications = ['total', 'pension', 'misc', 'powerOfAttorney'];

/**
 * Custody accounts are described twice, at the top and below `data`. Where an answer has no
 * `data`, the paths through it end without effect. Fields at the top are set without a look at
 * whether they were there: as `undefined` they vanish from the JSON, but as `null` they appear
 * even in an answer that lacked them.
 */
export const optional: Optional = {
  'GET …/investment/accounts/overview': [
    'message',
    ...at('data', [
      'generatedTime',
      'graphDataKey',
      'investmentProductUrl',
      'onboarding',
      'ongoingTrades',
      'powerOfAttorneySelected',
      'returnSinceBought',
      'total',
      'totals',
      ...accountGroups('holdings.accountsGroups[]'),
      ...at('holdings.securitiesGroups[].securities[]', holding),
      ...classifications.flatMap((each) => [
        ...at(`holdings.securities.${each}[]`, holding),
        ...at(`holdings.custodyAccounts.${each}[]`, custodyAccount),
        ...at(`holdings.poolAccounts.${each}[]`, poolAccount),
      ]),
    ]),
  ],
  'GET …/investment/accounts/summary': [
    'cashValue',
    'lastLogin',
    'marketValue',
    'returnSinceLastLogin',
    'returnSinceLastLoginPercentage',
  ],
  'GET …/investment/custody-accounts/…': [
    'message',
    ...custodyAccount,
    'performanceReportInformation',
    'returnsByYear',
    ...at('securities[]', holding),
    ...at('data', [
      ...custodyAccount,
      'graphDataKey',
      'performanceReportInformation',
      ...at('securitiesGroups[].securities[]', holding),
    ]),
  ],
  'GET …/investment/pool-accounts/…': [
    ...poolAccount,
    'poolDistributions',
    'poolProductButtonText',
    'poolProductUrl',
    'riskProfile',
  ],
  'GET …/investment/powers-of-attorney': ['message', 'data.total.cashValue', ...accountGroups('data.holdings[]')],
  'GET …/investment/return-graph': ['returns', ...at('returns[]', ['amount', 'percentage'])],

  'GET …/investment/security-in-account': ['message', ...at('data', heldSecurity)],
  'GET …/investment/securities/…/return-info': [
    'marketValue',
    'returnSinceBought',
    'returnSinceBoughtPercentage',
    'returnsByYear',
  ],
  'GET …/investment/securities/…/custody-accounts': at('[]', ['ownerName', 'securityAmount']),
  'GET …/investment/securities/…': ['message', ...at('data', heldSecurity)],
  'GET …/investment/indices/…': [...security, ...at('indexSecurities[]', listed)],
  'GET …/investment/graph': ['aacRates', 'periodEnd', 'periodStart', 'ratesPeriod', 'trades'],
  'GET …/investment/graph/sma-setup': ['chosenPeriod', 'chosenPeriod2'],

  'GET …/investment/info/market': [
    'exchange',
    'financialNewsUrl',
    'selectedMarketIndexId',
    'topNews',
    ...at('marketIndexDetailList[]', ['indexSecuritiesLosers', 'indexSecuritiesWinners', 'quoteTimestamp']),
  ],
  'GET …/investment/info/inspiration': [
    'countries',
    'popularSecurities',
    'productCards',
    'securityListCards',
    'themes',
    ...favorites,
  ],
  'GET …/investment/favorites': favorites,
  'GET …/investment/security-lists/…': at('listOfSecurityDetails[]', listed),
  'GET …/investment/countries': ['securityIndexId', ...at('countrySecurities[]', listed)],
  'GET …/investment/themes/…': [
    'assets[].text',
    'disclaimer',
    'id',
    'informationLink',
    'pdfName',
    'pdfUrl',
    'subTitle',
    'videoEmbed',
    ...at('assets[].securities[]', [...listed, 'analysisLink', 'bidPrice', 'offerPrice']),
  ],
  'GET …/investment/search/start': ['latestSearches', 'mostSearched', 'paperTypes'],
  'GET …/investment/news/articles': [
    'hasNextPage',
    'articleGroups[].publishDate',
    'articleGroups[].articles[].publishTime',
  ],
  'GET …/investment/news/articles/…': ['custom', 'securities'],

  'GET …/wqz/investment/agreements': [
    'kelvoraInvesteringspartnerAgreements',
    ...at('kelvoraLyngplanAgreements[]', ['profileName', 'profilingStatus']),
    ...at('kelvoraInvesteringAgreements[]', ['ownerName', 'returnTotal', 'returnYtd', 'secondaryName']),
  ],
};

/** Addresses of the pages, from the application's root. Pages about one account or security add its id at the end. */
export const InvestmentRoutePaths = {
  overview: '/',
  custodyAccounts: 'investment-accounts/custody-accounts',
  custodyAccountsV1: 'investment-accounts/custody-accounts/v1',
  poolAccounts: 'investment-accounts/pool-accounts',
  indexes: 'securities/index',
  securities: 'securities/security',
  securitiesV1: 'securities/security/v1',
  tradePage: 'trade/paper-search/detail',
  favorites: 'favorites',
  favorite: 'favorite-list',
  favoritesV1: 'favorites/v1',
  search: 'search',
  tradeOverview: 'trade-overview',
  themes: 'themes',
  tradingAccess: 'trading-access',
  countryList: 'country',
  powersOfAttorney: 'powers-of-attorney',
  portfolio: 'portfolio',
  securityList: 'security-lists',
  newsArticles: 'news/articles',
} as const;

/**
 * Start of the request addresses below; the page addresses above do not use it. It has no slash at
 * either end, because each template adds its own after it: the themes address becomes
 * `cvx/investment/themes/{id}`. A slash added here at the end would appear twice in every request.
 */
const base = 'cvx/investment';
/**
 * These prefixes are filled in once, when the module loads, so they have to stand before the
 * object that uses them. Placeholders such as `{publicId}` lack the dollar sign and therefore stay
 * in the text as written, to be replaced for each request. The setup address, for example, becomes
 * `cvx/investment/history/setup`.
 */
const history = `${base}/history`;
/**
 * Shared by the requests under `tradingAccess`, so the attempts address becomes
 * `cvx/investment/trading-access/classes/{tradingClassId}/attempts`. The page address
 * `trading-access` is a separate string: changing one does not change the other. A new placeholder
 * name here must match the parameter name that the caller supplies.
 */
const access = `${base}/trading-access`;

/** Addresses of the gateway's requests. Names in braces are path parameters. */
export const InvestmentRestUrls = {
  overview: { all: `${base}/accounts/overview`, summary: `${base}/accounts/summary` },
  info: { market: `${base}/info/market`, inspiration: `${base}/info/inspiration`, indices: `${base}/info/indices` },
  preferences: { all: `${base}/user/preferences/list` },

  custodyAccount: { details: `${base}/custody-accounts/{publicId}`, report: `${base}/performance-reports` },
  poolAccount: { details: `${base}/pool-accounts/{publicId}` },
  powersOfAttorney: { all: `${base}/powers-of-attorney` },
  returnGraph: { url: `${base}/return-graph` },

  securityInAccountUrl: `${base}/security-in-account`,
  security: {
    details: `${base}/securities/{securityId}`,
    returnInfo: `${base}/securities/{securityId}/return-info`,
    custodyAccounts: `${base}/securities/{securityId}/custody-accounts`,
  },
  index: { details: `${base}/indices/{indexId}` },
  chartSmaSetup: `${base}/graph/sma-setup`,

  deleteOngoingTradeUrl: { url: `${base}/tradeflow/trade/{orderId}` },
  ongoingTrades: { all: `${base}/ongoing-trades` },
  custodyAccountsHistory: {
    setup: `${history}/setup`,
    position: `${history}/accounts/{publicId}/positions`,
    transactions: `${history}/accounts/{publicId}/transactions`,
    transactionsFile: `${history}/accounts/{publicId}/file`,
    receipt: `${history}/receipts/{id}`,
  },

  search: { start: `${base}/search/start`, results: `${base}/search` },
  securityLists: { details: `${base}/security-lists/{id}` },
  countryDetails: `${base}/countries`,
  themes: { details: `${base}/themes/{id}` },
  favorites: {
    all: `${base}/favorites`,
    list: `${base}/favorites/{listId}`,
    item: `${base}/favorites/{listId}/{id}`,
    security: `${base}/favorites/securities/{id}`,
  },
  news: { articles: `${base}/news/articles`, article: `${base}/news/articles/{newsId}` },

  tradingAccess: {
    access: `${access}/access`,
    overview: `${access}/overview`,
    attempts: `${access}/classes/{tradingClassId}/attempts`,
    questionnaire: `${access}/classes/{tradingClassId}/questionnaire`,
    comment: `${access}/classes/{tradingClassId}/comment`,
    hotline: `${access}/hotline`,
    advisorSetup: `${access}/advisor/questionnaires/{id}`,
  },
  dictionary: { all: `${base}/info/dictionary` },
} as const;

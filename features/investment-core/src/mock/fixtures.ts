// What the home of the investments shows in mock mode.

const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * Read once when the module loads, so the index quote and the last login, one day earlier, stay
 * put until the next load.
 */
const quoteTimestamp = Date.now();

/**
 * The figures fit together: 1,284,310.50 less the return of 184,310.50 leaves 1,100,000 paid, and
 * the return is 16.76 percent of that. Change them together.
 */
const total = {
  marketValue: kroner(1_284_310.5),
  returnSinceBought: { amount: kroner(184_310.5), percentage: 16.76 },
  returnThisYear: { amount: kroner(62_480.25), percentage: 5.11 },
};
/**
 * Both forms of the overview share this one object, so a change to it shows in both.
 */
const preferences = {
  'overview.sortOrder.v2': ['HOLDING', 'YOUR_ORDERS'],
  'holding.sortOrder': ['PORTAL_INVESTMENT', 'CUSTODY_ACCOUNTS', 'POOL_ACCOUNTS', 'SECURITIES'],
  'holding.portalInvestment': true,
  'holding.securities': true,
  'overview.yourOrders': true,
};

/** The older form of the overview. */
export const overview = {
  data: {
    classifications: ['total'],
    totals: { total },
    holdings: { securities: { total: [] }, custodyAccounts: { total: [] }, poolAccounts: { total: [] } },
    preferences,
    ongoingTrades: 0,
  },
};

/**
 * Here returnSinceBought is the bare amount without a percentage. The cash value is defined only
 * here, and summary reads it from this object.
 */
export const overviewV8 = {
  data: {
    total: { marketValue: total.marketValue, cashValue: kroner(42_150.75) },
    returnSinceBought: total.returnSinceBought.amount,
    onboarding: null,
    holdings: { accountsGroups: [], securitiesGroups: [] },
    powerOfAttorney: 0,
    powerOfAttorneySelected: 0,
    ongoingTrades: 0,
    preferences,
  },
};

/** Both forms in one: by classification, and for the start page's card. */
export const summary = {
  classifications: ['total'],
  totals: { total },
  marketValue: total.marketValue,
  cashValue: overviewV8.data.total.cashValue,
  lastLogin: quoteTimestamp - 86_400_000,
  returnSinceLastLogin: kroner(3_214.4),
  returnSinceLastLoginPercentage: 0.25,
};

/**
 * selectedMarketIndexId must match the id of an entry in the list.
 */
export const market = {
  selectedMarketIndexId: 'nordic-25',
  marketIndexDetailList: [
    {
      id: 'nordic-25',
      name: 'Nordic 25',
      shortName: 'N25',
      exchangeCountry: 'DK',
      quote: 2_410.35,
      quoteTimestamp,
      deltaQuotePercent: 0.42,
      indexSecuritiesWinners: [],
      indexSecuritiesLosers: [],
    },
  ],
  exchange: [],
};

export const inspiration = {};

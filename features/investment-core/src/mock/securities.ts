/*
 * Answers the requests about a single security or index: its details, the customer's holdings and
 * returns, and the data for its chart. Each handler looks up the security by id, and `answer`
 * either builds the body or responds with 404. Holdings come from the accounts in the portfolio,
 * reduced to the lots of that security, and prices are calculated for the fixed time `now` of the
 * session. Orders, favorites, agreements and chart settings are read from the shared session, so
 * changes made through other handlers appear in the next answer.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { InvestmentRestUrls } from '../contract/addresses';
import { InvestmentPreferenceKey as Key } from '../contract/preferences';
import type {
  ChartSmaSetup,
  IndexDetails,
  RatePoint,
  SecurityCustodyAccount,
  SecurityDetails,
  SecurityHoldingReturn,
  StockChartData,
} from '../gateway/model';
import { StockChartPeriod } from '../gateway/model/charts';
import {
  baseOf,
  countryOf,
  DAY,
  exchangeRateOf,
  findSecurity,
  kroner,
  lastTradeAt,
  type MockSecurity,
  quoteOf,
  ratesOf,
  round,
  securities,
  startOfPeriod,
  summaryOf,
  getChartTimes,
  typeOf,
} from './market';
import { marketDepthOf } from './market-depth';
import {
  accountsOf,
  averagePriceOf,
  type Lot,
  marketValueOf,
  type MockCustodyAccount,
  returnsByYear,
  returnsOf,
  toCustodyAccount,
} from './portfolio';
import type { MockSession } from './session';

const { chartSmaSetup, index, securityInAccountUrl, security: urls } = InvestmentRestUrls;
/**
 * Lengths in days. The defaults apply when the customer has not chosen a length, while the limits
 * are only passed on to the client and not enforced here.
 */
const sma = { defaultPeriod: 50, defaultPeriod2: 200, minimum: 2, maximum: 400 };

/** Answers about securities and their charts. */
export function securityHandlers(session: MockSession): ReturnType<MockHandlers> {
  // Taken from the session once, so `orders` and `preferences` must be changed in place: a new
  // array or object in the session would not be seen here. The portfolio is a function and is
  // asked again for each request.
  const { address, rest, now, orders, portfolio, preferences, t } = session;
  /** The accounts that contain the security. Their `lots` include only this security. */
  const holders = (security: MockSecurity) =>
    accountsOf(portfolio())
      .map((account) => ({ ...account, lots: account.lots.filter((lot) => lot.security === security) }))
      .filter(({ lots }) => lots.length > 0);

  // Three traits decide which parts are filled. An index can't be traded and has no prices or
  // exchange, a new security has no prices or returns yet, and some parts exist only for Danish
  // securities.
  const detailsOf = (security: MockSecurity): SecurityDetails => {
    const { id, name, isin, countryCode, currencyCode, isIndex = false, isNew } = security;
    const type = typeOf(security);
    const quoted = quoteOf(security, now);
    // The prices lie in fixed steps around this rate. For 200, before rounding, they are 200.2 to
    // buy immediately, 200.4 offered, 199.8 to sell immediately and 199.6 bid.
    const rate = quoted.quote.amount;
    const isDanish = countryCode === 'DK';
    // Matters only for foreign securities, as Danish ones have real-time quotes without an
    // agreement.
    const hasRealTime = !!session.agreements.get('REAL_TIME')?.signedAt;
    const accounts = holders(security);
    // All lots together give the total holding, while `byCustodyAccount` repeats the same figures
    // for each account. Both use `figuresOf`, so that the total and its parts are calculated
    // alike.
    const lots = accounts.flatMap((account) => account.lots);
    // Orders are listed only while the customer has at least one custody account, even if the
    // session still contains orders for this security.
    return {
      id,
      name,
      isin,
      type,
      isFavorite: session.favorites.some(({ ids }) => ids.includes(id)),
      openForSelfService: !isIndex && !isNew,
      ...quoted,
      realTimeQuote: isDanish || hasRealTime,
      returnsByPeriod: isNew ? null : returnsByPeriod(security, now),
      prices:
        isIndex || isNew
          ? null
          : {
              immediateBuyPrice: isDanish ? { price: round(rate * 1.001) } : null,
              offerPrice: { price: round(rate * 1.002) },
              immediateSellPrice: isDanish ? { price: round(rate * 0.999) } : null,
              bidPrice: { price: round(rate * 0.998) },
            },
      exchange: isIndex
        ? null
        : {
            countryCode,
            country: countryOf(countryCode, t),
            currency: { amount: exchangeRateOf(currencyCode), currencyCode },
            rateEffectiveAt: now,
          },
      securityHoldings: {
        ...figuresOf(lots, now),
        byCustodyAccount: accounts.map(({ accountNumber, name: accountName, lots: held }) => ({
          accountNumber,
          name: accountName,
          quantity: quantityOf(held),
          averagePurchasePrice: averagePriceOf(held),
          ...figuresOf(held, now),
        })),
      },
      trades: portfolio().custodyAccounts.length > 0 ? orders.filter(({ securityId }) => securityId === id) : [],
      marketDepth: isDanish && !isIndex && !isNew && type === 'share' ? marketDepthOf(session, security) : null,
      marketIndex: isIndex,
      informationList:
        isIndex || isNew
          ? []
          : [
              {
                header: t('Samlede omkostninger om året', 'Total costs a year'),
                rate: 0.42,
                subCost: { sign: '+', rate: 0.1, text: t('i omkostninger ved handel', 'in costs of trading') },
                detailText: t(
                  'Omkostningerne trækkes fra værdien og er med i kursen.',
                  'The costs are taken from the value, and are part of the price.',
                ),
                disclaimer: t('Beregnet for det seneste kalenderår.', 'Calculated for the latest calendar year.'),
                url: 'https://example.com/omkostninger',
              },
            ],
      priipsLink: type === 'share' && isDanish && !isIndex ? 'https://example.com/investorinformation' : null,
    };
  };

  // The list includes all accounts that hold the security, but the totals cover only the selected
  // ones. Without chosen ids, the customer's own accounts are selected, which are those without an
  // `ownerName`.
  const returnInfo = (security: MockSecurity, chosen: readonly string[]): SecurityHoldingReturn => {
    const accounts = holders(security).map((account) => ({
      ...account,
      selected: chosen.length === 0 ? !account.ownerName : chosen.includes(account.accountNumber.publicId),
    }));
    const lots = accounts.filter(({ selected }) => selected).flatMap((account) => account.lots);
    // If no account is selected, `lots` is empty and the yearly returns are null, so that the
    // client can tell this from a year without gains.
    const figures = returnsOf(lots, now);
    return {
      marketValue: kroner(marketValueOf(lots, now)),
      returnSinceBought: figures.returnSinceBought,
      returnSinceBoughtPercentage: figures.returnSinceBoughtPercentage,
      returnsByYear: lots.length > 0 ? returnsByYear(lots, now) : null,
      custodyAccounts: accounts.map(({ accountNumber, name, ownerName, lots: held, selected }) => ({
        accountNumber,
        name,
        owner: !ownerName,
        ownerName,
        selected,
        quantity: quantityOf(held),
        averagePurchasePrice: averagePriceOf(held),
        marketValue: kroner(marketValueOf(held, now)),
        returnSinceBought: returnsOf(held, now).returnSinceBought,
        returnSinceBoughtPercentage: returnsOf(held, now).returnSinceBoughtPercentage,
      })),
    };
  };

  // Read from the settings on each call, so a saved change takes effect in the next chart. Only
  // the boolean true switches an average on, not the text "true". A missing length becomes 0,
  // which `chartOf` replaces with the default.
  const smaSetup = (): ChartSmaSetup => ({
    ...sma,
    enabled: preferences[Key.graphSmaEnabled] === true,
    chosenPeriod: Number(preferences[Key.graphSmaPeriod] ?? 0),
    enabled2: preferences[Key.graphSmaEnabled2] === true,
    chosenPeriod2: Number(preferences[Key.graphSmaPeriod2] ?? 0),
  });

  // All series share the same `times`, so their points line up in the chart. Only the security
  // itself is required; comparisons, averages, purchases and the average purchase price depend on
  // the settings and the query.
  const chartOf = (security: MockSecurity, query: URLSearchParams): StockChartData => {
    // Uses `||` and not `??`, so that an empty parameter also gives one month.
    const period = query.get('duration') || 'one_month';
    const times = getChartTimes(period, now);
    const toSeries = (each: MockSecurity) => ({
      id: each.id,
      name: each.name,
      rates: ratesOf(each, times, baseOf(period, now)),
    });
    /** Scales the compared series so that it starts at the price of the security. An index would be far above it. */
    const toComparison = (each: MockSecurity) => {
      const { rates, ...series } = toSeries(each);
      // If the security starts at 200 and an index at 1000, the factor is 0.2, and a later index
      // value of 1100 is drawn at 220. Only `rate` is scaled, so any percentages remain those of
      // the compared security. Needs at least one point in `times`.
      const factor = ratesOf(security, times)[0]!.rate / rates[0]!.rate;
      return { ...series, rates: rates.map((point) => ({ ...point, rate: point.rate * factor })) };
    };
    const setup = smaSetup();
    // The lengths to draw, in order. With both switched on, no first length and 100 as the second,
    // this gives [50, 100].
    const averages = [
      ...(setup.enabled ? [setup.chosenPeriod || setup.defaultPeriod] : []),
      ...(setup.enabled2 ? [setup.chosenPeriod2 || setup.defaultPeriod2] : []),
    ];
    // Ids that match no security are dropped below, so one unknown id doesn't make the whole chart
    // fail.
    const compared = query.get('securityIdsForComparison')?.split(',') ?? [];
    // Undefined if the parameter is missing or the account doesn't hold the security. The part of
    // the chart that depends on it is then left out of the JSON. An account that is found has at
    // least one lot, because `holders` removes the others.
    const heldIn = (name: string): MockCustodyAccount | undefined =>
      holders(security).find(({ accountNumber }) => accountNumber.publicId === query.get(name));
    // Purchases before this time are left out, as they would lie outside the chart.
    const start = startOfPeriod(period, now);
    // Two separate parameters, so the client can show the purchases of one account and the average
    // purchase price of another.
    const [traded, paid] = [heldIn('custodyAccountTrades'), heldIn('custodyAccountAac')];
    // The average purchase price is a flat line: every point has the average of all lots, starting
    // at the time of the first lot in the list. Each lot counts as one purchase, marked at the
    // price of the security at that time.
    return {
      securityRates: toSeries(security),
      compareRates: compared.flatMap((id) => findSecurity(id) ?? []).map(toComparison),
      smaRates: averages.map((length) => ({
        name: t(`Gennemsnit (${length})`, `Average (${length})`),
        rates: averageOf(security, times, length),
      })),
      aacRates: paid && {
        name: t('Gennemsnitlig købskurs', 'Average purchase price'),
        rates: times
          .filter((time) => time >= paid.lots[0]!.boughtAt)
          .map((epochMilli) => ({ epochMilli, rate: averagePriceOf(paid.lots).amount })),
      },
      trades: traded?.lots
        .filter(({ boughtAt }) => boughtAt >= start)
        .map(({ boughtAt, quantity }) => ({
          buySell: 'BUY',
          epochMilli: boughtAt,
          rate: ratesOf(security, [boughtAt])[0]!.rate,
          amount: quantity,
        })),
      ratesPeriod: period,
      periodStart: times[0],
      periodEnd: times.at(-1),
    };
  };

  // Shared by all handlers that need a security. `toBody` runs only after one has been found, so
  // the functions above don't have to deal with unknown ids.
  const answer = (id: string | null | undefined, toBody: (security: MockSecurity) => unknown) => {
    const security = findSecurity(id ?? '');
    return security ? Response.json(toBody(security)) : new Response(null, { status: 404 });
  };
  const queryOf = (request: Request) => new URL(request.url).searchParams;

  // The two routes for security details wrap the body in `data`, while the others return it
  // directly. An index has the same details plus `indexSecurities`, which are all securities of
  // its country that are not indexes themselves.
  return [
    rest.get(address(securityInAccountUrl), ({ request }) =>
      answer(queryOf(request).get('securityId'), (security) => ({ data: detailsOf(security) })),
    ),
    rest.get(address(urls.details), ({ params }) =>
      answer(params['securityId'], (security) => ({ data: detailsOf(security) })),
    ),
    rest.get(address(urls.returnInfo), ({ request, params }) =>
      answer(params['securityId'], (security) =>
        returnInfo(security, queryOf(request).get('publicIds')?.split(',') ?? []),
      ),
    ),
    rest.get(address(urls.custodyAccounts), ({ params }) =>
      answer(params['securityId'], (security) =>
        holders(security).map((account): SecurityCustodyAccount => ({
          ...toCustodyAccount(account, now, []),
          securityAmount: quantityOf(account.lots),
        })),
      ),
    ),
    rest.get(address(index.details), ({ params }) =>
      answer(params['indexId'], (security): IndexDetails => ({
        ...detailsOf(security),
        indexSecurities: securities
          .filter(({ isIndex, countryCode }) => !isIndex && countryCode === security.countryCode)
          .map((each) => summaryOf(each, now)),
      })),
    ),
    rest.get(address('cvx/investment/graph'), ({ request }) =>
      answer(queryOf(request).get('securityId'), (security) => chartOf(security, queryOf(request))),
    ),
    rest.get(address(chartSmaSetup), () => Response.json(smaSetup())),
  ];
}

function returnsByPeriod(security: MockSecurity, now: number): SecurityDetails['returnsByPeriod'] {
  // Compares the latest trade with the base of the period. One time goes in, so the single point
  // at position 0 has the percentage for the whole period.
  const returnIn = (period: string) => ratesOf(security, [lastTradeAt(now)], baseOf(period, now))[0]!.percentage;
  return Object.fromEntries(Object.values(StockChartPeriod).map((period) => [period, returnIn(period)]));
}

/**
 * Gives 0 for an empty list.
 */
const quantityOf = (lots: readonly Lot[]) => lots.reduce((sum, { quantity }) => sum + quantity, 0);

/**
 * The yearly returns are null here because only `returnInfo` calculates them.
 */
function figuresOf(lots: readonly Lot[], now: number) {
  const { returnThisYear, returnSinceBought } = returnsOf(lots, now);
  return { marketValue: kroner(marketValueOf(lots, now)), returnThisYear, returnSinceBought, returnsByYear: null };
}

/** The average price of the last `length` days before each point. */
function averageOf(security: MockSecurity, times: readonly number[], length: number): RatePoint[] {
  // Ten evenly spaced samples stand for the whole length, so a long average costs no more than a
  // short one. For 50 days they lie 0, 5, 10 and so on up to 45 days before the point, and for 200
  // days the step is 20.
  const samples = Array.from({ length: 10 }, (_, no) => (no * length * DAY) / 10);
  return times.map((epochMilli) => {
    const rates = ratesOf(
      security,
      samples.map((before) => epochMilli - before),
    );
    // Dividing by 1 when there are no rates gives 0 and not NaN.
    return { epochMilli, rate: round(rates.reduce((sum, { rate }) => sum + rate, 0) / (rates.length || 1)) };
  });
}

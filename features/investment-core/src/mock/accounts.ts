/*
 * Answers the requests for the overview, the summary, account details, powers of attorney and
 * return graphs with figures computed from the mock portfolio. The helpers first decide which
 * accounts belong together, then add up their figures, and the routes at the end wrap the results
 * in the format that the request asks for. Portfolio, orders and preferences are read anew for
 * each of these answers, so a change made during the session shows up in the next one. Raw
 * accounts are used for sums, and converted ones for what is sent.
 */
import { isPension, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { InvestmentClassification } from '../contract';
import { InvestmentRestUrls } from '../contract/addresses';
import { InvestmentPreferenceKey as Key } from '../contract/preferences';
import { onboardingOf } from './onboarding';
import { ReportPeriod } from '../kit/report-period';
import {
  AccountType,
  type CustodyAccountDetails,
  type CustodyAccountDetailsV1,
  type Overview,
  type OverviewV2,
  type PerformanceReportInformation,
  type PowersOfAttorneyData,
} from '../gateway/model';
import { toSortedAccounts, toSortedSecurities } from './sorting';
import { DAY, kroner, startOfYear } from './market';
import {
  accountsOf,
  holdingsOf,
  lotsOf,
  marketValueOf,
  type MockCustodyAccount,
  poolAccountsOf,
  returnGraphOf,
  returnsByYear,
  returnsOf,
  returnTodayOf,
  securityGroupsOf,
  toCustodyAccount,
  toGroup,
} from './portfolio';
import type { MockSession } from './session';

const { overview, custodyAccount, poolAccount, powersOfAttorney, returnGraph } = InvestmentRestUrls;
const VERSION_8 = 'application/vnd.corvelle-v8+json';
/**
 * The second overview sends this key as `graphDataKey`, and the route of the return graph
 * recognises it. It must not equal the public id of an account, because that account's graph could
 * then not be reached.
 */
const ALL_ACCOUNTS = 'all';

/** Answers for both versions of the overview, and for the pages of accounts. */
export function accountHandlers(session: MockSession): ReturnType<MockHandlers> {
  // These references are taken once per session. Orders and preferences must therefore be changed
  // in place, because a new object on the session would not be noticed here.
  const { address, deployUrl, rest, now, orders, portfolio, preferences, t } = session;
  // The result has the same length and order as the input, which `ownAccounts` and the details
  // rely on.
  const toAccounts = (accounts: readonly MockCustodyAccount[]) =>
    accounts.map((each) => toCustodyAccount(each, now, preferences[Key.powerOfAttorneyCustodyAccountsShowAsOwn]));
  const pools = () => poolAccountsOf(session, preferences[Key.powerOfAttorneyPoolAccountsShowAsOwn]);
  /** Includes accounts of other people that the customer wants to see among his own. */
  const ownAccounts = () => {
    const { custodyAccounts, attorneyAccounts } = portfolio();
    const others = toAccounts(attorneyAccounts);
    // `showAsOwn` is read from the converted account at the same position, but the raw account is
    // returned, because the totals need its lots and cash.
    return [...custodyAccounts, ...attorneyAccounts.filter((_, no) => others[no]!.showAsOwn)];
  };
  const ownPools = () => [...pools().own, ...pools().attorney.filter(({ showAsOwn }) => showAsOwn)];
  const orderedIds = () => orders.map(({ securityId }) => securityId);

  /** The custody accounts and pool accounts of each classification. */
  const classified = () => {
    const { attorneyAccounts } = portfolio();
    const [own, ownInPools] = [ownAccounts(), ownPools()];
    // Pension and misc split the total between them. An account of another person that is shown as
    // own is in the total and also under `powerOfAttorney`, so the classifications must not be
    // added together.
    const parts: Record<InvestmentClassification, [readonly MockCustodyAccount[], ReturnType<typeof pools>['own']]> = {
      total: [own, ownInPools],
      pension: [own.filter(isPension), ownInPools.filter(isPension)],
      misc: [own.filter((each) => !isPension(each)), ownInPools.filter((each) => !isPension(each))],
      powerOfAttorney: [attorneyAccounts, pools().attorney],
    };
    // The order of the keys above becomes the order of the classifications in the answer. A
    // classification without accounts is left out.
    return (Object.keys(parts) as InvestmentClassification[])
      .map((classification) => ({ classification, custody: parts[classification][0], pool: parts[classification][1] }))
      .filter(({ custody, pool }) => custody.length + pool.length > 0);
  };
  // Pool accounts have no lots here, so their values are added separately. Custody accounts worth
  // 1,000 and pools of 200 and 300 give a market value of 1,500.
  const totalOf = (custody: readonly MockCustodyAccount[], pool: ReturnType<typeof pools>['own']) => {
    const figures = returnsOf(lotsOf(custody), now, pool);
    const inPools = pool.reduce((sum, { value }) => sum + value.amount, 0);
    return {
      marketValue: kroner(marketValueOf(lotsOf(custody), now) + inPools),
      returnSinceBought: { amount: figures.returnSinceBought, percentage: figures.returnSinceBoughtPercentage },
      returnThisYear: { amount: figures.returnThisYear, percentage: figures.returnThisYearPercentage },
    };
  };
  const summary = () => ({
    classifications: classified().map(({ classification }) => classification),
    totals: Object.fromEntries(
      classified().map(({ classification, custody, pool }) => [classification, totalOf(custody, pool)]),
    ),
  });
  const cashOf = (accounts: readonly MockCustodyAccount[]) => kroner(accounts.reduce((sum, { cash }) => sum + cash, 0));

  const firstOverview = (): Overview => {
    // A classification without accounts gets no key at all, rather than an empty list.
    const byClassification = <T>(list: (part: ReturnType<typeof classified>[number]) => T) =>
      Object.fromEntries(classified().map((part) => [part.classification, list(part)]));
    return {
      ...summary(),
      holdings: {
        securities: byClassification(({ custody }) =>
          toSortedSecurities(holdingsOf(custody, now, orderedIds()), preferences),
        ),
        custodyAccounts: byClassification(({ custody }) => toSortedAccounts(toAccounts(custody), preferences)),
        poolAccounts: byClassification(({ pool }) => toSortedSecurities(pool, preferences)),
      },
      preferences,
      ongoingTrades: orders.length,
      investmentProductUrl: 'https://example.com/investering',
    };
  };
  const secondOverview = (): OverviewV2 => {
    const others = toAccounts(portfolio().attorneyAccounts);
    const otherPools = pools().attorney;
    // The selected number counts just the accounts with this mark, while `powerOfAttorney` counts
    // those of other people whether they are shown or not.
    const isOwn = ({ showAsOwn }: { showAsOwn?: boolean }) => showAsOwn;
    const shown = ownAccounts();
    const shownPools = toSortedSecurities(ownPools(), preferences);
    const accounts = toSortedAccounts(toAccounts(shown), preferences);
    const total = totalOf(shown, shownPools);
    // The graph key depends on custody accounts alone, so a customer with nothing but pool
    // accounts gets null. Pension accounts and other accounts form separate groups, from lists
    // that are already sorted.
    return {
      total: { marketValue: total.marketValue, cashValue: cashOf(shown) },
      returnSinceBought: total.returnSinceBought.amount,
      graphDataKey: shown.length > 0 ? ALL_ACCOUNTS : null,
      generatedTime: null,
      onboarding: onboardingOf(deployUrl, t),
      holdings: {
        accountsGroups: [
          ...toGroup(
            t('Frie midler', 'Available funds'),
            AccountType.availableFunds,
            accounts.filter((each) => !isPension(each)),
            shownPools.filter((each) => !isPension(each)),
          ),
          ...toGroup('Pension', AccountType.pension, accounts.filter(isPension), shownPools.filter(isPension)),
        ],
        securitiesGroups: securityGroupsOf(toSortedSecurities(holdingsOf(shown, now, orderedIds()), preferences), t),
      },
      powerOfAttorney: others.length + otherPools.length,
      powerOfAttorneySelected: [...others, ...otherPools].filter(isOwn).length,
      ongoingTrades: orders.length,
      investmentProductUrl: 'https://example.com/investering',
      preferences,
    };
  };

  // Searches the current portfolio and gives undefined for an unknown id, which the routes turn
  // into status 404.
  const find = (publicId: string | undefined) =>
    accountsOf(portfolio()).find(({ accountNumber }) => accountNumber.publicId === publicId);
  // Computed once per session. On 15 June 2026, the period starts with the year 2023 and ends on
  // 14 June 2026, without a time of day.
  const performanceReportInformation: PerformanceReportInformation = {
    reportAllowed: true,
    startDate: { epochMilli: startOfYear(now - 3 * 365 * DAY) },
    endDate: { epochMilli: Date.parse(toIsoDay(new Date(now - DAY))) },
    possiblePeriods: Object.values(ReportPeriod),
  };
  // Counts only the orders of this account, unlike the overview, which counts all orders. Trading
  // is allowed only if the account has no `ownerName`. The securities are not sorted by the
  // preferences here.
  const toDetails = (account: MockCustodyAccount): CustodyAccountDetails => ({
    ...toAccounts([account])[0]!,
    graphDataKey: account.accountNumber.publicId,
    securitiesGroups: securityGroupsOf(holdingsOf([account], now, orderedIds()), t),
    preferences,
    tradesAllowed: !account.ownerName,
    ongoingTrades: orders.filter(({ custodyAccount: id }) => id === account.accountNumber.publicId).length,
    performanceReportInformation,
  });
  // The earlier format has a flat list of securities instead of groups, and keeps just the amount
  // of each year: an entry for 2025 with amount 300 becomes 2025: 300.
  const toDetailsV1 = (account: MockCustodyAccount): CustodyAccountDetailsV1 => ({
    ...toAccounts([account])[0]!,
    securities: holdingsOf([account], now, orderedIds()),
    returnsByYear: Object.fromEntries(
      Object.entries(returnsByYear(account.lots, now)).map(([year, { amount }]) => [year, amount]),
    ),
    tradesAllowed: !account.ownerName,
    performanceReportInformation,
  });

  return [
    rest.get(address(overview.all), ({ request }) =>
      Response.json({ data: request.headers.get('Accept') === VERSION_8 ? secondOverview() : firstOverview() }),
    ),
    rest.get(address(overview.summary), () => {
      // The figures at the top level leave out accounts of other people, even those shown as own.
      // The totals from `summary` include them.
      const { custodyAccounts } = portfolio();
      const { marketValue } = totalOf(custodyAccounts, pools().own);
      // Today's return stands in for the return since the last login, which is set to exactly one
      // day ago. It covers the lots of custody accounts, not the pools.
      const today = returnTodayOf(lotsOf(custodyAccounts), now);
      // Without a positive market value, the condition is false and spreading it adds nothing, so
      // the customer's own figures are missing from the answer.
      return Response.json({
        ...summary(),
        ...(marketValue.amount > 0 && {
          marketValue,
          cashValue: cashOf(custodyAccounts),
          lastLogin: now - DAY,
          returnSinceLastLogin: today.amount,
          returnSinceLastLoginPercentage: today.percentage,
        }),
      });
    }),
    rest.get(address(custodyAccount.details), ({ request, params }) => {
      const account = find(params['publicId']);
      if (!account) return new Response(null, { status: 404 });
      // A request without an `Accept` header gets the newer format. The earlier one is sent
      // without the `data` wrapper.
      const isEarlier = request.headers.get('Accept')?.includes('-v1+');
      return Response.json(isEarlier ? toDetailsV1(account) : { data: toDetails(account) });
    }),
    rest.post(address(custodyAccount.report), () => Response.json({})),
    rest.get(address(poolAccount.details), ({ params }) => {
      const account = [...pools().own, ...pools().attorney].find(
        ({ accountNumber }) => accountNumber.publicId === params['publicId'],
      );
      return account ? Response.json(account) : new Response(null, { status: 404 });
    }),
    rest.get(address(powersOfAttorney.all), () => {
      const { attorneyAccounts } = portfolio();
      const accounts = toAccounts(attorneyAccounts);
      // The set keeps each owner once, in the order of the accounts, so that an owner with two
      // custody accounts gets one call of `toGroup`.
      const owners = [...new Set(accounts.map(({ ownerName }) => ownerName!))];
      const data: PowersOfAttorneyData = {
        total: {
          marketValue: totalOf(attorneyAccounts, pools().attorney).marketValue,
          cashValue: cashOf(attorneyAccounts),
        },
        holdings: owners.flatMap((owner) => {
          const isTheirs = ({ ownerName }: { ownerName?: string }) => ownerName === owner;
          return toGroup(owner, 'powerOfAttorney', accounts.filter(isTheirs), pools().attorney.filter(isTheirs));
        }),
        preferences,
      };
      return Response.json({ data });
    }),
    rest.get(address(returnGraph.url), ({ request }) => {
      const query = new URL(request.url).searchParams;
      const key = query.get('dataKey') ?? '';
      const period = query.get('period') ?? '';
      // The graph for all accounts includes the pools shown as own. The graph of a single custody
      // account uses its lots alone.
      if (key === ALL_ACCOUNTS) return Response.json(returnGraphOf(lotsOf(ownAccounts()), period, now, ownPools()));
      const account = find(key);
      return account ? Response.json(returnGraphOf(account.lots, period, now)) : new Response(null, { status: 404 });
    }),
  ];
}

/*
 * Builds the mock answers for the spending pages from the booked transactions of the selected
 * accounts. Apart from the account lists, the answers start from `spendingOf`, so a selection
 * saved by `writeAccounts` changes the later sums on the feed, the card, the charts and the
 * categories together. Periods are matched on text: a day like "2026-05-31" is cut to its month,
 * or compared as a string. Spending is negative, so an ascending sort puts the largest spending
 * first.
 */
import { kroner, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { TransactionEntity } from '../../../accounts/contract';
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';
import type {
  MonthOverview,
  SpendingAccount,
  SpendingCard,
  SpendingCategoryGroup,
  SpendingCategoryMonth,
  SpendingMainCategory,
  YearOverview,
} from '../requests/contract';
import { chosenAccounts, dayOf, mainCategoryOf, offeredAccounts, spendingOf, sumOf, usualAccounts } from './spending';

const PAGE_SIZE = 40;
/**
 * The current month and the twelve before it, which leaves twelve finished months for the average
 * of the monthly chart.
 */
const MONTHS = 13;

/**
 * Keeps two decimals, so that 0.1 + 0.2 gives 0.3 and not 0.30000000000000004.
 */
const round = (value: number) => Math.round(value * 100) / 100;
/**
 * A missing parameter becomes "". `readTransactions` turns that into page 0, and the charts take
 * it as no restriction to a category.
 */
const valueOf = ({ query }: MockRequestInfo, name: string) => query.get(name)?.[0] ?? '';
const today = () => toIsoDay(new Date());

/** The last months, the newest first. `key` is the beginning of the month's days: "2026-05". */
function lastMonths() {
  // The month is counted from 1 here, but `Date.UTC` counts from 0, hence the `- 1` below.
  const [year, month] = today().split('-').map(Number);
  return Array.from({ length: MONTHS }, (_, age) => {
    // A negative month rolls back into the year before: in May 2026, age 5 gives 5 - 1 - 5 = -1,
    // which is December 2025.
    const first = new Date(Date.UTC(year, month - 1 - age));
    return { year: first.getUTCFullYear(), monthIndex: first.getUTCMonth(), key: first.toISOString().slice(0, 7) };
  });
}

/**
 * A `Map` keeps the order in which keys first appear, and a group keeps the order of its input.
 * Transactions that come in newest first therefore stay so within their group.
 */
function group(transactions: readonly TransactionEntity[], keyOf: (transaction: TransactionEntity) => string) {
  const groups = new Map<string, TransactionEntity[]>();
  for (const each of transactions) {
    const key = keyOf(each);
    if (groups.has(key)) groups.get(key)!.push(each);
    else groups.set(key, [each]);
  }
  return groups;
}
const categoryOf = ({ category }: TransactionEntity) => category?.id ?? '';

// --- Accounts --------------------------------------------------------------------------------------------------------

function accountsWith(info: MockRequestInfo, ids: readonly string[]): SpendingAccount[] {
  // An account and its shadow accounts are marked independently, by looking up their own ids in
  // `ids`. The `shadowAccounts` field is left out if the account has none, but is an empty list if
  // they are all hidden.
  return offeredAccounts(info).map(({ publicId, name, balance, shadowAccounts }) => ({
    accountId: { publicId },
    name,
    balance: kroner(balance),
    showDisposalAmount: false,
    selected: ids.includes(publicId),
    ...(shadowAccounts.length > 0 && {
      shadowAccounts: shadowAccounts
        .filter(({ isVisible }) => isVisible)
        .map((part) => ({
          publicId: part.publicId,
          name: part.name,
          balance: kroner(part.balance),
          selected: ids.includes(part.publicId),
        })),
    }),
  }));
}
/**
 * The usual accounts are preselected until a selection has been saved. Because of `??`, a saved
 * empty selection stays empty.
 */
export const readAccounts = (info: MockRequestInfo) => ({
  body: accountsWith(info, chosenAccounts(info).ids ?? usualAccounts(info)),
});
/**
 * Nothing is preselected here, although the sums of the other answers use the usual accounts until
 * a selection is saved.
 */
export const readAccountsOfNewcomer = (info: MockRequestInfo) => ({
  body: accountsWith(info, chosenAccounts(info).ids ?? []),
});
/**
 * Replaces the whole selection instead of merging it, so an id that is missing in the request is
 * deselected. The ids are set on the shared state object that `spendingOf` reads as well.
 */
export function writeAccounts(info: MockRequestInfo): CreatedMockResponse {
  chosenAccounts(info).ids = (info.req.body as { selectedAccounts: readonly string[] }).selectedAccounts;
  return { body: {} };
}

// --- Feed ------------------------------------------------------------------------------------------------------------

const toGroup = ([categoryId, transactions]: readonly [
  string,
  readonly TransactionEntity[],
]): SpendingCategoryGroup => ({
  categoryId,
  categoryAmount: kroner(sumOf(transactions)),
  numberOfTransactions: transactions.length,
  isUncertain: transactions.some(({ category }) => category?.isUncertain),
});

export function readFeed(info: MockRequestInfo): CreatedMockResponse {
  const byMonth = group(spendingOf(info), (each) => dayOf(each).slice(0, 7));
  const categoryMonths = lastMonths().flatMap(({ key, year, monthIndex }): SpendingCategoryMonth[] => {
    const transactions = byMonth.get(key);
    // A month without spending gets no row, so the feed can be shorter than the monthly chart,
    // which keeps such months with a total of 0.
    if (!transactions) return [];
    const categoryGroups = [...group(transactions, categoryOf)]
      .map(toGroup)
      .sort((one, other) => one.categoryAmount.amount - other.categoryAmount.amount);
    return [{ year, monthIndex, monthlyAmount: kroner(sumOf(transactions)), categoryGroups }];
  });
  // A category that is uncertain in several months is counted once, thanks to the `Set`.
  const uncertain = categoryMonths
    .flatMap(({ categoryGroups = [] }) => categoryGroups)
    .filter(({ isUncertain }) => isUncertain)
    .map(({ categoryId }) => categoryId);
  return { body: { categoryMonths, numberOfUncertainCategories: new Set(uncertain).size } };
}

/** Returns the transactions of one category and period, page by page. */
export function readTransactions(info: MockRequestInfo): CreatedMockResponse {
  // Pages count from 0: page 1 holds the rows 40 to 79. With exactly 80 rows found, 80 > 80 is
  // false, so page 1 is the last.
  const page = Number(valueOf(info, 'page'));
  const [categoryId, from, to] = ['categoryid', 'periodfrom', 'periodto'].map((name) => valueOf(info, name));
  // Both ends of the period are included. Days in this form sort as text in calendar order, so an
  // end like "2026-02-31" works too.
  const found = spendingOf(info).filter(
    (each) => categoryOf(each) === categoryId && dayOf(each) >= from && dayOf(each) <= to,
  );
  return {
    body: {
      transactions: found.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
      hasMoreTransactions: found.length > (page + 1) * PAGE_SIZE,
    },
  };
}

// --- Card ------------------------------------------------------------------------------------------------------------

/** Returns the running sum at the end of each part, which is a day or a month. */
function runningSums(transactions: readonly TransactionEntity[], parts: readonly string[]): number[] {
  // The length of the first part decides the grouping: ten characters for days, seven for months.
  // The parts must therefore be of one kind, and the list must not be empty.
  const byPart = group(transactions, (each) => dayOf(each).slice(0, parts[0].length));
  let sum = 0;
  // A part without transactions repeats the sum before it: -100, nothing and -50 give -100, -100
  // and -150.
  return parts.map((part) => (sum = round(sum + sumOf(byPart.get(part) ?? []))));
}
const daysOf = (month: string) => {
  const [year, number] = month.split('-').map(Number);
  // Day 0 is the last day of the month before. The 1-based number already points to the following
  // month in `Date.UTC`, so "2026-02" gives 28.
  const count = new Date(Date.UTC(year, number, 0)).getUTCDate();
  return Array.from({ length: count }, (_, index) => `${month}-${`${index + 1}`.padStart(2, '0')}`);
};
const monthsOf = (year: number) =>
  Array.from({ length: 12 }, (_, index) => `${year}-${`${index + 1}`.padStart(2, '0')}`);
/**
 * Both values are normally negative, so more spending gives a positive result: -150 after -100 is
 * 100 * -50 / -100 = 50. A previous sum of 0 gives 0 instead of a division by zero.
 */
const difference = (current = 0, previous = 0) => (previous ? Math.round((100 * (current - previous)) / previous) : 0);

export function readCard(info: MockRequestInfo): CreatedMockResponse {
  const transactions = spendingOf(info);
  const now = today();
  const [month, before] = lastMonths();
  // Cuts today to the length of the part, so one comparison serves days and months. The current
  // day and month are kept, hence the list has at least one entry.
  const until = (parts: readonly string[]) => parts.filter((part) => part <= now.slice(0, part.length));
  const currentMonthDataPoints = runningSums(transactions, until(daysOf(month.key)));
  const previousMonthDataPoints = runningSums(transactions, daysOf(before.key));
  const currentYearDataPoints = runningSums(transactions, until(monthsOf(month.year)));
  const previousYearDataPoints = runningSums(transactions, monthsOf(month.year - 1));
  // The month before may be shorter: on 31 March it has 28 points in a common year, so index 27,
  // its last day, is compared.
  const sameDay = Math.min(currentMonthDataPoints.length, previousMonthDataPoints.length) - 1;
  // The yearly comparison adds up last year's transactions again, because its monthly points can't
  // be cut off at today's day.
  const body: SpendingCard = {
    currentMonthSum: currentMonthDataPoints.at(-1),
    currentYearSum: currentYearDataPoints.at(-1),
    monthlyPercentageDifference: difference(currentMonthDataPoints.at(-1), previousMonthDataPoints[sameDay]),
    yearlyPercentageDifference: difference(
      currentYearDataPoints.at(-1),
      sumOf(untilThisDay(transactions, month.year - 1)),
    ),
    currentMonthDataPoints,
    previousMonthDataPoints,
    currentYearDataPoints,
    previousYearDataPoints,
  };
  return { body };
}

// --- Overview --------------------------------------------------------------------------------------------------------

const ofYear = (transactions: readonly TransactionEntity[], year: number) =>
  transactions.filter((each) => dayOf(each).startsWith(`${year}`));
/** Returns the transactions of a year up to today's day and month. */
const untilThisDay = (transactions: readonly TransactionEntity[], year: number) =>
  ofYear(transactions, year).filter((each) => dayOf(each).slice(5) <= today().slice(5));

/** A main category includes its sub-categories. */
function chartedTransactions(info: MockRequestInfo): TransactionEntity[] {
  const id = valueOf(info, 'categoryid');
  return spendingOf(info).filter((each) => !id || categoryOf(each) === id || mainCategoryOf(categoryOf(each)) === id);
}

export function readMonthlyChart(info: MockRequestInfo): CreatedMockResponse {
  // Groups the whole history and not just the charted months, since the row for "2026-05" also
  // looks up "2025-05".
  const byMonth = group(chartedTransactions(info), (each) => dayOf(each).slice(0, 7));
  const monthOverview = lastMonths().map(({ year, monthIndex, key }): MonthOverview => ({
    year,
    monthIndex,
    total: sumOf(byMonth.get(key) ?? []),
    lastYearTotal: sumOf(byMonth.get(`${year - 1}${key.slice(4)}`) ?? []),
    hasTransactions: byMonth.has(key),
  }));
  // The average leaves out the current month, because it isn't over yet.
  const whole = monthOverview.slice(1);
  return {
    body: { monthOverview, average: round(whole.reduce((sum, { total }) => sum + total, 0) / whole.length) },
  };
}

export function readYearlyChart(info: MockRequestInfo): CreatedMockResponse {
  const transactions = chartedTransactions(info);
  const thisYear = Number(today().slice(0, 4));
  // The oldest year comes first, in the order of the chart, unlike the months.
  const yearlyOverview = [thisYear - 2, thisYear - 1, thisYear].map((year): YearOverview => {
    const all = ofYear(transactions, year);
    const total = sumOf(all);
    return {
      year,
      total,
      spendLastYearUntilCurrentDate: sumOf(untilThisDay(transactions, year)),
      differenceFromLastYear: round(total - sumOf(ofYear(transactions, year - 1))),
      hasTransactions: all.length > 0,
    };
  });
  return { body: { yearlyOverview } };
}

export function readCategories(info: MockRequestInfo): CreatedMockResponse {
  const [from, to] = ['periodfrom', 'periodto'].map((name) => valueOf(info, name));
  const transactions = spendingOf(info).filter((each) => dayOf(each) >= from && dayOf(each) <= to);
  // Sorts the given list in place and returns it.
  const largestFirst = <T extends { amount: { amount: number } }>(list: T[]) =>
    list.sort((one, other) => one.amount.amount - other.amount.amount);
  // The `!` relies on `spendingOf`, which drops transactions whose category has no main category.
  // Regrouping the transactions of a main category by sub-category makes the parts add up to its
  // amount.
  const spendingCategories = [...group(transactions, (each) => mainCategoryOf(categoryOf(each))!)].map(
    ([id, ofMain]): SpendingMainCategory => ({
      id,
      amount: kroner(sumOf(ofMain)),
      subCategories: largestFirst(
        [...group(ofMain, categoryOf)].map(([subId, ofSub]) => ({
          id: subId,
          amount: kroner(sumOf(ofSub)),
          transactions: ofSub.map(({ id, category }) => ({ id, category })),
        })),
      ),
    }),
  );
  return { body: { spendingCategories: largestFirst(spendingCategories) } };
}

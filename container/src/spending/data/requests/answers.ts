import { amount, id, list, maybe, needed, number, type Read, record, whole } from '@tx-q7700/corvelle-sdk';
import { transaction } from '../../../accounts';
import type {
  PartialList,
  MonthlyOverviewResponse,
  MonthOverview,
  SpendingAccount,
  SpendingCard,
  SpendingCategoriesResponse,
  SpendingCategoryGroup,
  SpendingCategoryMonth,
  SpendingFeed,
  SpendingMainCategory,
  SpendingSubCategory,
  SpendingTransactionsPage,
  YearlyOverviewResponse,
  YearOverview,
} from './contract';

// This file checks the bank's answers about spending.

type Part = NonNullable<SpendingAccount['shadowAccounts']>[number];
const parts = whole(record<Part>({ publicId: id, balance: maybe(amount) }));
/**
 * Fails if one account can't be read. The selection is saved as a whole, so an account that is missing here would be
 * deselected.
 */
export const accounts = whole(
  record<SpendingAccount>({
    accountId: record<SpendingAccount['accountId']>({ publicId: id }),
    balance: maybe(amount),
    disposalAmount: maybe(amount),
    shadowAccounts: (value, place) => (value ? parts(value, place) : undefined),
  }),
);

/** An unknown number becomes `NaN`, so that it keeps its position in a list. */
const figure: Read<number> = (value, place) => maybe(number)(value, place) ?? NaN;

/** Leaves out rows that can't be read, and sets `isIncomplete`: a missing row doesn't mean that nothing was spent. */
function mayLackRows<T extends PartialList>(rows: keyof T, read: Read<T>): Read<T> {
  return (value, place) => {
    const known = read(value, place);
    const [understood, given] = [known, value as T].map((answer) => ((answer[rows] ?? []) as unknown[]).length);
    return understood < given ? { ...known, isIncomplete: true } : known;
  };
}

/** Each point belongs to a day or a month, so unknown ones must stay in the list. */
const points: Read<number[]> = (value, place) => maybe(whole(figure))(value, place) ?? [];
export const card = record<SpendingCard>({
  currentMonthSum: maybe(number),
  currentYearSum: maybe(number),
  monthlyPercentageDifference: maybe(number),
  yearlyPercentageDifference: maybe(number),
  currentMonthDataPoints: points,
  previousMonthDataPoints: points,
  currentYearDataPoints: points,
  previousYearDataPoints: points,
});

const group = record<SpendingCategoryGroup>({
  categoryId: (value, place) => maybe(id)(value, place) ?? '',
  categoryAmount: amount,
});
const month = { year: number, monthIndex: number };
export const feed = mayLackRows(
  'categoryMonths',
  record<SpendingFeed>({
    categoryMonths: needed(
      list(record<SpendingCategoryMonth>({ ...month, monthlyAmount: amount, categoryGroups: maybe(list(group)) })),
    ),
    numberOfUncertainCategories: maybe(number),
  }),
);

export const yearlyChart = mayLackRows(
  'yearlyOverview',
  record<YearlyOverviewResponse>({
    yearlyOverview: needed(
      list(
        record<YearOverview>({
          year: number,
          total: figure,
          spendLastYearUntilCurrentDate: maybe(number),
          differenceFromLastYear: maybe(number),
        }),
      ),
    ),
  }),
);
export const monthlyChart = mayLackRows(
  'monthOverview',
  record<MonthlyOverviewResponse>({
    monthOverview: needed(list(record<MonthOverview>({ ...month, total: figure, lastYearTotal: figure }))),
    average: maybe(number),
  }),
);

export const transactionsPage = record<SpendingTransactionsPage>({ transactions: list(transaction) });

const ofCategory = record<NonNullable<SpendingSubCategory['transactions']>[number]>({ category: maybe(record({})) });
export const categories = record<SpendingCategoriesResponse>({
  spendingCategories: needed(
    list(
      record<SpendingMainCategory>({
        id,
        amount,
        subCategories: maybe(list(record<SpendingSubCategory>({ id, amount, transactions: maybe(whole(ofCategory)) }))),
      }),
    ),
  ),
});

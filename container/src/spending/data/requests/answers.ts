import { amount, list, maybe, number, type Read, record, text, whole } from '@tx-q7700/corvelle-sdk';
import { transaction } from '../../../accounts';
import type {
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

// What the app relies on in the bank's answers about spending.

const account = record<SpendingAccount>({
  accountId: record<SpendingAccount['accountId']>({ publicId: text }),
  shadowAccounts: maybe(list(record<NonNullable<SpendingAccount['shadowAccounts']>[number]>({ publicId: text }))),
});
/** The customer's choice is sent back whole: one that isn't understood would be left out from then on. */
export const accounts = whole(account);

const points = maybe(list(number));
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

export const feed = record<SpendingFeed>({
  categoryMonths: list(
    record<SpendingCategoryMonth>({
      year: number,
      monthIndex: number,
      monthlyAmount: amount,
      categoryGroups: list(record<SpendingCategoryGroup>({ categoryAmount: amount })),
    }),
  ),
});

/** A month or a year that is left out would look like one without spending. */
const periods =
  <T>(period: Read<T>): Read<T[]> =>
  (value, place) =>
    whole(period)(value ?? [], place);
export const yearlyChart = record<YearlyOverviewResponse>({
  yearlyOverview: periods(record<YearOverview>({ year: number, total: number })),
});
export const monthlyChart = record<MonthlyOverviewResponse>({
  monthOverview: periods(record<MonthOverview>({ year: number, monthIndex: number, total: number })),
});

export const transactionsPage = record<SpendingTransactionsPage>({ transactions: list(transaction) });

export const categories = record<SpendingCategoriesResponse>({
  spendingCategories: list(
    record<SpendingMainCategory>({
      id: text,
      amount,
      subCategories: list(record<SpendingSubCategory>({ id: text, amount })),
    }),
  ),
});

import { amount, list, maybe, number, type Read, record, text } from '@tx-q7700/corvelle-sdk';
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
export const accounts: Read<readonly SpendingAccount[]> = (value, place) => {
  if (!Array.isArray(value)) throw new Error(`${place} is no list`);
  return value.map((each) => account(each, `${place}[]`));
};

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

export const yearlyChart = record<YearlyOverviewResponse>({
  yearlyOverview: list(record<YearOverview>({ year: number, total: number })),
});
export const monthlyChart = record<MonthlyOverviewResponse>({
  monthOverview: list(record<MonthOverview>({ year: number, monthIndex: number, total: number })),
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

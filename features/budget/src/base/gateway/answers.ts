import {
  amount,
  id,
  instant,
  list,
  maybe,
  needed,
  number,
  oneOf,
  type Read,
  record,
  text,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import {
  type Budget,
  type BudgetAccount,
  type BudgetCategory,
  type BudgetItem,
  type BudgetOverview,
  type BudgetSettings,
  type BudgetShadowAccount,
  BudgetStatus,
  type BudgetTransaction,
  CalculationBasis,
  type CategoryGroup,
  CategoryType,
  type ChosenAccount,
  type SpendItem,
  type TransactionCategory,
  type TransactionsPage,
  type WireDate,
} from '../../contract';

// What the application relies on in the bank's answers about budgets.

/** Ids of budgets and categories are whole numbers, in addresses of the application, too. */
const numericId: Read<number> = (value, place) => number(Number(id(value, place)), place);

/** One that can't be read is `NaN`, and ends no page. */
const time: Read<WireDate> = (value, place) => ({ epochMilli: maybe(instant)(value, place) ?? NaN });
const knownBasis = oneOf(Object.values(CalculationBasis), undefined);

// Sums are made of all these, so each of them counts.
const spendItems: Read<SpendItem[]> = (value, place) =>
  whole(record<SpendItem>({ month: number, spendValue: amount }))(value ?? [], place);

export const budgetCategory = record<BudgetCategory>({
  id: numericId,
  isIncluded: yesOrNo,
  // One without a name is the bank's, too.
  calculationBasis: (value, place) => knownBasis(value, place) ?? (value as CalculationBasis),
  budgetItems: whole(record<BudgetItem>({ month: number, year: number, budgetValue: amount })),
  spendItems,
});

export const budget = record<Budget>({
  id: numericId,
  startDate: time,
  categories: whole(budgetCategory),
  excludedCategories: (value, place) =>
    whole(record<Budget['excludedCategories'][number]>({ id: numericId, spendItems }))(value ?? [], place),
});

export const createdBudget = record<Pick<Budget, 'id'>>({ id: numericId });

/** Whether a budget opens is up to the bank, unless it has said that it doesn't. */
const status = oneOf(Object.values(BudgetStatus), BudgetStatus.ACTIVE);
export const budgetOverviews = list(
  record<BudgetOverview>({
    id: numericId,
    status: (value, place) => status(value && `${value}`.replaceAll('_', ''), place),
    accounts: maybe(list(record<ChosenAccount>({ name: text }))),
    accountNames: maybe(text),
  }),
);

export const budgetAccounts = list(
  record<BudgetAccount>({
    accountId: record<BudgetAccount['accountId']>({ publicId: id }),
    name: text,
    balance: maybe(amount),
    disposalAmount: maybe(amount),
    shadowAccounts: maybe(list(record<BudgetShadowAccount>({ publicId: id, name: text, balance: maybe(amount) }))),
  }),
);

const categories = maybe(
  list(
    record<TransactionCategory>({
      id: numericId,
      name: text,
      categoryType: oneOf(Object.values(CategoryType), CategoryType.Expenses),
    }),
  ),
);
export const categoryGroups = list(
  record<CategoryGroup>({
    id: numericId,
    name: text,
    categories: (value, place) => categories(value, place) ?? [],
  }),
);

export const transactionsPage = record<TransactionsPage>({
  transactions: needed(list(record<BudgetTransaction>({ id, amount, date: time }))),
  searchedNumberOfMonths: maybe(number),
});

export const settings = record<BudgetSettings>({ isOnboarded: yesOrNo });

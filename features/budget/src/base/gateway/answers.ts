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

// Checks the bank's answers about budgets.

/** The ids of budgets and categories are whole numbers, because they are also used in the application's addresses. */
const numericId: Read<number> = (value, place) => number(Number(id(value, place)), place);

/** `NaN` if the date can't be read, so that the page still opens. */
const time: Read<WireDate> = (value, place) => ({ epochMilli: maybe(instant)(value, place) ?? NaN });
const knownBasis = oneOf(Object.values(CalculationBasis), undefined);

// `whole` fails if a row can't be read: the app adds these amounts up, and the sum would be wrong.
const spendItems: Read<SpendItem[]> = (value, place) =>
  whole(record<SpendItem>({ month: number, spendValue: amount }))(value ?? [], place);

export const budgetCategory = record<BudgetCategory>({
  id: numericId,
  isIncluded: yesOrNo,
  // Keeps values that the app doesn't know. Like all others except `MANUAL`, they mean that the bank calculates the
  // amounts.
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

/** An unknown status counts as active: then the bank decides whether the budget opens. */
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

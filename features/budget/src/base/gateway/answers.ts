import { amount, list, maybe, number, record, text, whole } from '@tx-q7700/corvelle-sdk';
import type {
  Budget,
  BudgetAccount,
  BudgetCategory,
  BudgetItem,
  BudgetOverview,
  BudgetShadowAccount,
  BudgetTransaction,
  CategoryGroup,
  SpendItem,
  TransactionsPage,
  WireDate,
} from '../../contract';

// What the application relies on in the bank's answers about budgets.

const spendItems = list(record<SpendItem>({ month: number, spendValue: amount }));

export const budgetCategory = record<BudgetCategory>({
  id: number,
  budgetItems: list(record<BudgetItem>({ month: number, year: number, budgetValue: amount })),
  spendItems,
});

/** The customer's choice among them is sent back whole: one that isn't understood would be left out from then on. */
const budgetCategories = whole(budgetCategory);

export const budget = record<Budget>({
  id: number,
  categories: budgetCategories,
  excludedCategories: list(record<Budget['excludedCategories'][number]>({ id: number, spendItems })),
});

export const budgetOverviews = list(
  record<BudgetOverview>({ id: number, accounts: list(record<BudgetOverview['accounts'][number]>({ name: text })) }),
);

export const budgetAccounts = list(
  record<BudgetAccount>({
    accountId: record<BudgetAccount['accountId']>({ publicId: text }),
    name: text,
    balance: maybe(amount),
    disposalAmount: maybe(amount),
    shadowAccounts: list(record<BudgetShadowAccount>({ publicId: text, name: text, balance: maybe(amount) })),
  }),
);

export const categoryGroups = list(record<CategoryGroup>({ categories: list(record({})) }));

export const transactionsPage = record<TransactionsPage>({
  transactions: list(record<BudgetTransaction>({ id: text, amount, date: record<WireDate>({ epochMilli: number }) })),
});

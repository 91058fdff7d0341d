import { amount, list, maybe, number, record, text } from '@tx-q7700/corvelle-sdk';
import type {
  Budget,
  BudgetAccount,
  BudgetCategory,
  BudgetMonthItem,
  BudgetOverviewEntry,
  BudgetShadowAccount,
} from './contract';

// What the app relies on in the bank's answers about budgets.

const months = list(record<BudgetMonthItem>({ month: number, year: number, budgetValue: amount, spendValue: amount }));
export const budget = record<Budget>({
  id: number,
  startDate: record<Budget['startDate']>({ epochMilli: number }),
  publicIds: list(text),
  categories: list(record<BudgetCategory>({ id: number, budgetItems: months, spendItems: months })),
});

export const budgetOverview = list(record<BudgetOverviewEntry>({ id: number, name: text }));

export const budgetAccounts = list(
  record<BudgetAccount>({
    accountId: record<BudgetAccount['accountId']>({ publicId: text }),
    name: text,
    balance: maybe(amount),
    shadowAccounts: maybe(list(record<BudgetShadowAccount>({ publicId: text, name: text, balance: maybe(amount) }))),
  }),
);

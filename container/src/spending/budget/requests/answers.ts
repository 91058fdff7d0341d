import { amount, id, instant, list, maybe, number, record, text, whole } from '@tx-q7700/corvelle-sdk';
import type {
  Budget,
  BudgetAccount,
  BudgetCategory,
  BudgetMonthItem,
  BudgetOverviewEntry,
  BudgetShadowAccount,
} from './contract';

// This file checks the bank's answers about budgets.

// Fails if one month can't be read, because the sums need all of them.
const months = whole(record<BudgetMonthItem>({ month: number, year: number, budgetValue: amount, spendValue: amount }));
export const budget = record<Budget>({
  id: number,
  startDate: (value, place) => ({ epochMilli: instant(value, place) }),
  publicIds: list(id),
  categories: whole(
    record<BudgetCategory>({
      id: number,
      budgetItems: months,
      // A new category has no earlier months.
      spendItems: (value, place) => months(value ?? [], place),
    }),
  ),
});

export const budgetOverview = list(record<BudgetOverviewEntry>({ id: number, name: text }));

export const budgetAccounts = list(
  record<BudgetAccount>({
    accountId: record<BudgetAccount['accountId']>({ publicId: id }),
    name: text,
    balance: maybe(amount),
    shadowAccounts: maybe(list(record<BudgetShadowAccount>({ publicId: id, name: text, balance: maybe(amount) }))),
  }),
);

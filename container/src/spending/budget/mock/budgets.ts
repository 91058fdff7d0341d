/*
 * Answers the mock budget requests from a small list of kept budgets. Only names, accounts and the
 * customer's changes are kept; categories and amounts are calculated from the account entries at
 * each read. Creating, deleting and changing a budget alter the kept list in place, so later reads
 * show the result. Months are counted from the current one, so the data moves along with the
 * calendar.
 */
import { accountIdsOf, kroner, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { TransactionEntity } from '../../../accounts/contract';
import { mockMainCategories } from '../../../accounts/mock/categories';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import { dayOf, entriesOf, moved, offeredAccounts, sumOf, usualAccounts } from '../../data/mock/spending';
import { BudgetItemRecompute } from '../calculation/recompute.contract';
import {
  type Budget,
  type BudgetAccount,
  BudgetCalculationBasis as Basis,
  type BudgetCategory,
  type BudgetMonthItem,
  type BudgetOverviewEntry,
  type BudgetRule,
  BudgetRuleFrequency,
  type NewBudget,
} from '../requests/contract';

interface Plan {
  /**
   * A missing value counts as included.
   */
  isIncluded?: boolean;
  calculationBasis?: Basis;
  /**
   * Applied in this order after the basis has been calculated.
   */
  rules?: readonly BudgetRule[];
}
interface KeptBudget {
  readonly id: number;
  readonly name: string;
  readonly publicIds: readonly string[];
  /** What the customer has changed, by category. */
  readonly plans: Record<number, Plan>;
}

const notFound: CreatedMockResponse = {
  status: 404,
  body: { messageId: 'error.general', status: 404, detail: 'not found' },
};

/** Returns the month that is `distance` months after the current one. Every budget starts with the current month. */
function monthAt(distance: number) {
  const [year, month] = toIsoDay(new Date()).split('-').map(Number);
  // Date.UTC counts months from 0 and carries into the next year: in month 11, a distance of 2
  // gives index 12, which is January. Staying in UTC keeps the time zone from shifting the first
  // day into the month before.
  const first = new Date(Date.UTC(year, month - 1 + distance));
  return { year: first.getUTCFullYear(), month: first.getUTCMonth() + 1, key: first.toISOString().slice(0, 7) };
}

/**
 * The first budget has one category with another basis, one with a manual rule and one that is
 * excluded. The second has no changes at all.
 */
const budgets = mockState((info): KeptBudget[] => [
  {
    id: 12,
    name: 'Hverdagen',
    publicIds: usualAccounts(info),
    plans: {
      301: { calculationBasis: Basis.AVERAGE_YEAR },
      501: {
        calculationBasis: Basis.MANUAL,
        rules: [{ ...monthAt(0), frequency: BudgetRuleFrequency.MONTHLY, value: -400 }],
      },
      1202: { isIncluded: false },
    },
  },
  {
    id: 13,
    name: 'Faste udgifter',
    publicIds: accountIdsOf(info, 'Budgetkonto'),
    plans: {},
  },
]);

/**
 * An account matches by its own publicId or by that of a shadow account. Its name appears once,
 * even if several of its parts are chosen.
 */
const namesOf = (info: MockRequestInfo, publicIds: readonly string[]) =>
  offeredAccounts(info)
    .filter((account) => [account, ...account.shadowAccounts].some(({ publicId }) => publicIds.includes(publicId)))
    .map(({ name }) => name)
    .join(', ');
/**
 * A URL with budgets/12/categories/301 gives [12, 301], one with only budgets/12 gives [12, NaN],
 * and one without a match gives an empty array.
 */
const numbersOf = ({ url }: MockRequestInfo) =>
  (/budgets\/(\d+)(?:\/categories\/(\d+))?/.exec(url) ?? []).slice(1).map(Number);

export const readOverview = (info: MockRequestInfo) => ({
  body: budgets(info).map(({ id, name, publicIds }): BudgetOverviewEntry => ({
    id,
    name,
    accountNames: namesOf(info, publicIds),
  })),
});

/**
 * Spreading false adds nothing, so an account without shadow accounts lacks the field. If it has
 * some but none is visible, the field is an empty list.
 */
export const readAccounts = (info: MockRequestInfo) => ({
  body: offeredAccounts(info).map(({ publicId, name, balance, shadowAccounts }): BudgetAccount => ({
    accountId: { publicId },
    name,
    balance: kroner(balance),
    selected: false,
    ...(shadowAccounts.length > 0 && {
      shadowAccounts: shadowAccounts
        .filter(({ isVisible }) => isVisible)
        .map((part) => ({
          publicId: part.publicId,
          name: part.name,
          balance: kroner(part.balance),
          selected: false,
        })),
    }),
  })),
});

function toCategory(id: number, entries: readonly TransactionEntity[], plan: Plan): BudgetCategory {
  // The budget value is a placeholder of 0 until the recompute below. The spending sums the
  // entries whose day starts with the month's key, as 2001-03-17 starts with 2001-03.
  const itemAt = (distance: number): BudgetMonthItem => {
    const { year, month, key } = monthAt(distance);
    return {
      year,
      month,
      budgetValue: kroner(0),
      spendValue: { amount: sumOf(entries.filter((each) => dayOf(each).startsWith(key))) },
    };
  };
  // Indexes 0 to 11 are the budget's months. Minus 12 they give the twelve months before, from a
  // year ago up to last month.
  const months = Array.from({ length: 12 }, (_, index) => index);
  const category: BudgetCategory = {
    id,
    isIncluded: plan.isIncluded ?? true,
    isActive: entries.length > 0,
    calculationBasis: plan.calculationBasis ?? Basis.PREVIOUS_YEAR,
    budgetItems: months.map(itemAt),
    spendItems: months.map((index) => itemAt(index - 12)),
  };
  // The order matters: the basis is calculated first, the rules then change its result, and the
  // finished values are copied to the year before at the end.
  BudgetItemRecompute.recomputeBudgetItems(category);
  for (const rule of plan.rules ?? []) BudgetItemRecompute.recomputeBudgetItemsForRule(category, rule);
  // In mock mode the plan for the year before was the same.
  for (const [index, { budgetValue }] of category.spendItems.entries())
    budgetValue.amount = category.budgetItems[index].budgetValue.amount;
  return category;
}

export function readBudget(info: MockRequestInfo): CreatedMockResponse {
  const [budgetId] = numbersOf(info);
  const budget = budgets(info).find(({ id }) => id === budgetId);
  // Also covers a URL without an id, since undefined equals no kept id.
  if (!budget) return notFound;
  const { publicIds, plans } = budget;
  // Days are compared as text, which works because they begin with year and month: 2001-03-01 is
  // not less than 2001-03, while 2001-02-28 is.
  const since = monthAt(-12).key;
  const entries = entriesOf(info, publicIds).filter((each) => dayOf(each) >= since);
  // The list comes from the mock categories and not from the entries, so a category without
  // entries is still there, as an inactive one.
  const categories = mockMainCategories
    .flatMap(({ subCategories = [] }) => subCategories)
    .filter(({ id }) => !moved.includes(id))
    .map(({ id }) =>
      toCategory(
        Number(id),
        entries.filter(({ category }) => category!.id === id),
        plans[Number(id)] ?? {},
      ),
    );
  // The budget starts on the first of the current month at 11:00 UTC, far enough from midnight to
  // be the same day in European time zones.
  const { year, month } = monthAt(0);
  const body: Budget = {
    id: budgetId,
    startDate: { epochMilli: Date.UTC(year, month - 1, 1, 11) },
    publicIds,
    categories,
  };
  return { body };
}

export function createBudget(info: MockRequestInfo): CreatedMockResponse {
  const { publicIds } = info.req.body as NewBudget;
  const kept = budgets(info);
  // One more than the highest kept id. The 11 is a floor, so the next id is 12 if all budgets have
  // been deleted.
  const id = Math.max(11, ...kept.map((budget) => budget.id)) + 1;
  kept.push({ id, name: `Budget for ${namesOf(info, publicIds)}`, publicIds, plans: {} });
  return { status: 201, body: { id } };
}

export function deleteBudget(info: MockRequestInfo): CreatedMockResponse {
  const kept = budgets(info);
  const index = kept.findIndex(({ id }) => id === numbersOf(info)[0]);
  if (index < 0) return notFound;
  kept.splice(index, 1);
  return { body: '' };
}

/**
 * Replaces one category's plan with what apply makes of it. A category without changes starts from
 * an empty plan, and an unknown budget gives 404 before anything is stored.
 */
function change(info: MockRequestInfo, apply: (plan: Plan) => Plan): CreatedMockResponse {
  const [budgetId, categoryId] = numbersOf(info);
  const plans = budgets(info).find(({ id }) => id === budgetId)?.plans;
  if (!plans) return notFound;
  plans[categoryId] = apply(plans[categoryId] ?? {});
  return { body: '' };
}

/**
 * Any value other than 'true' excludes the category, and so does a missing parameter.
 */
export const includeCategory = (info: MockRequestInfo) =>
  change(info, (plan) => ({ ...plan, isIncluded: info.query.get('isincluded')?.[0] === 'true' }));

/** Sets a new basis, or adds rules to the current one. */
export const updateCategory = (info: MockRequestInfo) =>
  change(info, (plan) => {
    // An array of rules has no calculationBasis key, which tells the two bodies apart. A new basis
    // discards the rules so far and keeps only the inclusion.
    const body = info.req.body as readonly BudgetRule[] | { readonly calculationBasis: Basis };
    return 'calculationBasis' in body
      ? { isIncluded: plan.isIncluded, calculationBasis: body.calculationBasis }
      : { ...plan, rules: [...(plan.rules ?? []), ...body] };
  });

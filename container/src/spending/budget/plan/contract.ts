/*
 * Defines the actions, view models and selectors for the plan of a single category, and the tokens
 * for its two modals. The selectors start from the active budget and the selected category id,
 * find the category, join it with its name, icon and type, and derive what the page, the chart and
 * the amount modal show. The selected month narrows the total but not the list of months. The
 * effects use the actions to save a change and to undo it, so the payload of a rollback must hold
 * all that undoing needs.
 */
import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { InjectionToken, type Type } from '@angular/core';
import { createAction, createSelector, props } from '@ngrx/store';
import { type Amount, getCategoryEntities, TransactionCategoryType } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import { BudgetChartData } from '../calculation/chart.contract';
import { itemsOf, toMonthSums } from '../calculation/sums.contract';
import {
  BudgetAmountSign,
  BudgetCalculationBasis,
  type BudgetCategory,
  type BudgetMonthItem,
  type BudgetRule,
} from '../requests/contract';
import { getActiveBudget, getBudgetState } from '../store/contract';

/**
 * Keeps the name as a literal type instead of a plain string. `BudgetPlanEffects` relies on this:
 * comparing `action.type` with the type of one action tells the compiler which payload it has.
 */
const type = <T extends string>(name: T) => `[Micro/Budget/Plan] ${name}` as const;
const silent = { showNotification: false }; // `ChangesService` already tells the customer that a change has failed

interface OfCategory {
  readonly budgetId: number;
  readonly categoryId: number;
}
/** `previous` is the category before the change. */
interface PreviousCategory extends OfCategory {
  /**
   * Missing if the category wasn't in the state when the change was sent, so a reducer has to
   * handle a rollback without it.
   */
  readonly previous?: BudgetCategory;
  readonly error: unknown;
}

/**
 * Changes of a category's plan. Each change is shown at once and sent to the bank. If the bank doesn't accept it, a
 * "rollback" action undoes it. Changes are saved one after the other: the "OrRollback" actions are dispatched when it
 * is their turn.
 */
export const BudgetPlanActions = {
  updateSucceeded: createAction(type('Update budget plan succeeded')),
  categoryIncludedChanged: createAction(
    type('Category included changed'),
    props<OfCategory & { isIncluded: boolean }>(),
  ),
  rollbackCategoryIncluded: createErrorAction(
    type('Rollback category included'),
    errorProps<OfCategory & { isIncluded: boolean; error: unknown }>(),
    silent,
  ),
  calculationBasisChanged: createAction(
    type('Category calculation basis changed'),
    props<OfCategory & { calculationBasis: BudgetCalculationBasis }>(),
  ),
  changeCalculationBasisOrRollback: createAction(
    type('Change calculation basis or rollback'),
    props<OfCategory & { calculationBasis: BudgetCalculationBasis }>(),
  ),
  rollbackCalculationBasis: createErrorAction(
    type('Rollback calculation basis'),
    errorProps<PreviousCategory>(),
    silent,
  ),
  budgetItemSelected: createAction(type('Budget item selected'), props<{ selectedIndex: number }>()),
  showCalculationBasis: createAction(
    type('Show Calculation Basis'),
    props<OfCategory & { calculationBasis: BudgetCalculationBasis }>(),
  ),
  addBudgetRules: createAction(type('Add budget rules'), props<OfCategory & { rule: BudgetRule }>()),
  addBudgetRulesOrRollback: createAction(
    type('Add budget rules or rollback'),
    props<OfCategory & { rule: BudgetRule }>(),
  ),
  rollbackBudgetRules: createErrorAction(type('Rollback budget rules failed'), errorProps<PreviousCategory>(), silent),
  /** If the month is already selected, all twelve are shown again. */
  chartMonthSelected: createAction(type('Chart Month Selected'), props<{ month: number }>()),
} as const;

/**
 * What the plan page shows of the selected category. `budgetItems` and `spendItems` hold the
 * months of the whole plan even if one month is selected.
 */
interface BudgetPlanVM {
  readonly name: string;
  readonly categoryIcon: string;
  readonly categoryType: TransactionCategoryType;
  readonly categoryId: number;
  readonly isIncluded: boolean;
  readonly calculationBasis: BudgetCalculationBasis;
  readonly budgetItems: readonly BudgetMonthItem[];
  readonly spendItems: readonly BudgetMonthItem[];
  /** The sum of the selected month, or of all twelve. */
  readonly total: Amount;
  readonly monthlyAverage: Amount;
  /**
   * The first day of the selected month. If no month is selected it is the present date, so check
   * the selection before showing it.
   */
  readonly date: Date;
  readonly selectableBases: readonly BudgetCalculationBasis[];
}
export interface BudgetPlanManualVM extends OfCategory {
  /**
   * Tells which sign an entered amount gets: positive for income, negative for all else.
   */
  readonly categoryTypeSign: BudgetAmountSign;
  readonly budgetValue: Amount;
  /** What was spent in the same month a year before. */
  readonly spendValue: Pick<Amount, 'amount'>;
  readonly month: number;
  readonly year: number;
}
/** The result of the modal in which the customer chooses the calculation basis. */
export interface BudgetPlanCalculationBasisResult {
  readonly calculationBasics: BudgetCalculationBasis;
  readonly hasChanged: boolean;
}
/**
 * One row of the basis modal. The modal compares the customer's choice with the first row marked
 * as selected.
 */
export interface SelectableCalculationBasis {
  readonly calculationBasis: BudgetCalculationBasis;
  readonly selected: boolean;
}

const planState = createSelector(getBudgetState, (state) => state.planState);
/**
 * Null means that no single month is selected. Compare with null rather than testing for truth, so
 * that a month or position 0 would still count as selected.
 */
const selectedSelectedMonth = createSelector(planState, ({ selectedMonth }) => selectedMonth);
/**
 * Undefined without an active budget, and also if the selected id belongs to none of its
 * categories, for example while another budget is still active.
 */
const selectSelectedCategory = createSelector(getActiveBudget, getBudgetState, (budget, { categoriesState }) =>
  budget?.categories.find(({ id }) => id === categoriesState.selectedCategoryId),
);
/**
 * The budget knows a category by its id; name, icon and type come from the shared category
 * entities. Until these are there, the view model falls back to empty texts and the type Expenses.
 */
const getEntity = createSelector(selectSelectedCategory, getCategoryEntities, (category, entities) =>
  category ? entities[category.id] : undefined,
);

export const BudgetPlanSelectors = {
  planState,
  selectedSelectedMonth,
  selectSelectedCategory,
  /** Undefined until a category is selected. */
  selectBudgetPlanVM: createSelector(
    selectSelectedCategory,
    getEntity,
    selectedSelectedMonth,
    (category, entity, selectedMonth): BudgetPlanVM | undefined => {
      if (!category) return undefined;
      const { id, isIncluded, calculationBasis, budgetItems, spendItems } = category;
      const items = itemsOf(budgetItems, selectedMonth);
      // The currency of the first month is used for the total, so all months are taken to have the
      // same one. A category without months gets DKK.
      const currencyCode = budgetItems[0]?.budgetValue.currencyCode ?? 'DKK';
      // `items` holds what is left after the selection, so the total follows the chart while
      // `budgetItems` in the result stays whole.
      const total = sumAmounts(items.map(({ budgetValue }) => budgetValue.amount));
      return {
        name: entity?.name ?? '',
        categoryIcon: entity?.icon ?? '',
        categoryType: entity?.categoryType ?? TransactionCategoryType.Expenses,
        categoryId: id,
        isIncluded,
        calculationBasis,
        budgetItems,
        spendItems,
        total: { amount: total, currencyCode },
        monthlyAverage: { amount: total / 12, currencyCode },
        date: selectedMonth !== null && items[0] ? new Date(items[0].year, items[0].month - 1, 1) : new Date(),
        selectableBases: Object.values(BudgetCalculationBasis),
      };
    },
  ),
  // Each call builds a new selector with its own memory. `index` is the position in `budgetItems`,
  // as sent by `budgetItemSelected`.
  selectBudgetPlanManualVM: (index: number) =>
    createSelector(
      getActiveBudget,
      selectSelectedCategory,
      getEntity,
      (budget, category, entity): BudgetPlanManualVM | undefined => {
        // An index outside the list gives undefined, and so does a missing category; the effect
        // then opens no modal.
        const item = category?.budgetItems[index];
        if (!budget || !category || !item) return undefined;
        // An unknown entity counts as an expense, so its amounts would be saved as negative.
        const isIncome = entity?.categoryType === TransactionCategoryType.Income;
        // Last year's month is found at the same index, so `spendItems` must be in the order of
        // `budgetItems`. A new category has an empty `spendItems`: index 2 then gives NaN, which
        // marks the spending as unknown, where 0 would claim that nothing was spent.
        return {
          budgetId: budget.id,
          categoryId: category.id,
          categoryTypeSign: isIncome ? BudgetAmountSign.positive : BudgetAmountSign.negative,
          budgetValue: item.budgetValue,
          spendValue: category.spendItems[index]?.spendValue ?? { amount: NaN },
          month: item.month,
          year: item.year,
        };
      },
    ),
  // Build this once per locale and keep the result, as the page does, so that the chart data is
  // recomputed only when its inputs change.
  selectBudgetGraphData: (locale: string) =>
    createSelector(getActiveBudget, selectSelectedCategory, getEntity, (budget, category, entity) => {
      if (!budget || !category) return undefined;
      // `toMonthSums` takes a list of categories; a list of one gives the figures of this category
      // alone.
      const { months, average } = toMonthSums([category]);
      return BudgetChartData.createGraphData(months, average, locale, budget.startDate, entity?.categoryType);
    }),
} as const;

/**
 * Tokens carry the component so that the effects can open a modal without importing it.
 * `Type<unknown>` says nothing about inputs, so the compiler won't notice a component that lacks
 * the one named below.
 */
interface ModalConfig {
  readonly component: Type<unknown>;
}
/** The modal's component must have the input `budgetPlanManualVM`. */
export const BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN = new InjectionToken<ModalConfig>(
  '[Micro/Budget/Plan] BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN',
);
/** The modal's component must have the input `calculationBasis`, a list of `SelectableCalculationBasis`. */
export const BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN = new InjectionToken<ModalConfig>(
  '[Micro/Budget/Plan] BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN',
);

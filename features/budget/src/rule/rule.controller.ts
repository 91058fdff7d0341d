/*
 * Derives what a category's page shows from the opened budget and sends changed rules back to it.
 * Only the selected month and the visibility of the entries are kept in this store; the category
 * comes from `OpenedBudget`, and the chart, the header and the entries follow from it. Both ways
 * of changing the rule end in `save`.
 */
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { formatMonth, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { combineLatest, filter, map, switchMap } from 'rxjs';
import {
  type Amount,
  type BudgetCategory,
  type BudgetItem,
  BudgetTelemetry,
  CalculationBasis,
  type ManualData,
} from '../contract';
import { ExpectedMonthsMapper } from '../categories/expected-months';
import { OpenedBudget } from '../group/opened-budget';
import type { ManualAmountResult } from './manual-amount';

interface RuleState {
  /** 1 to 12, or 0 for all months. */
  selectedMonth: number;
  isEntriesVisible: boolean;
}

export interface CalculationBasics {
  isAutomatic: boolean;
  currentCalculation: CalculationBasis;
}

export interface MonthEntry {
  monthAndYear: string;
  amount: Amount;
}

/**
 * Equal years give 0, so the month decides only then: December 2026 comes before January 2027.
 */
const byMonth = (one: BudgetItem, other: BudgetItem) => one.year - other.year || one.month - other.month;

/** The state and the actions of a category's page: its months, and how their amounts are calculated. */
@Injectable()
export class RuleController extends ComponentStore<RuleState> {
  private readonly locale = inject(LOCALE_ID);
  private readonly months = inject(ExpectedMonthsMapper);
  private readonly opened = inject(OpenedBudget);
  private readonly telemetry = inject(TelemetryService);
  /**
   * The last automatic calculation. It is used again when the customer switches from his own amounts back to automatic
   * ones.
   */
  private lastBasis = CalculationBasis.AVERAGE_YEAR;

  readonly isLoading$ = this.opened.isLoading$;
  readonly error$ = this.opened.error$;
  readonly selectedMonth$ = this.select(({ selectedMonth }) => selectedMonth);
  readonly isEntriesVisible$ = this.select(({ isEntriesVisible }) => isEntriesVisible);

  /**
   * Emits nothing while the budget lacks the category. The items are copied first because `sort`
   * works in place and would reorder the opened budget. Later steps match months by their position
   * in this sorted list.
   */
  readonly category$ = this.opened.content$.pipe(
    map(({ budget, categories }) => {
      const category = budget.categories.find(({ id }) => id === this.opened.categoryId);
      return (
        category && {
          ...category,
          budgetItems: [...category.budgetItems].sort(byMonth),
          model: categories[category.id]!,
          startDate: budget.startDate,
        }
      );
    }),
    filter((category) => category !== undefined),
  );
  readonly chart$ = this.category$.pipe(
    switchMap((category) => this.months.toChart([category], category.model.categoryType, category.startDate)),
  );
  readonly header$ = combineLatest([this.category$, this.chart$, this.selectedMonth$]).pipe(
    switchMap(([{ model }, chart, month]) => this.months.toHeader(model.name, chart, month)),
  );
  /**
   * Each emission of the category creates a new object, even if the basis is the same. The page's
   * switch is reset by an effect that depends on this; an unchanged boolean would not trigger it.
   */
  readonly calculationBasics$ = this.select(this.category$, ({ calculationBasis }): CalculationBasics => ({
    isAutomatic: calculationBasis !== CalculationBasis.MANUAL,
    currentCalculation: calculationBasis,
  }));
  /**
   * Keeps the order of `budgetItems`, so the index of an entry also finds its item.
   */
  readonly entries$ = this.select(this.category$, ({ budgetItems }): MonthEntry[] =>
    budgetItems.map(({ month, year, budgetValue }) => ({
      monthAndYear: formatMonth(new Date(year, month - 1), this.locale),
      amount: budgetValue,
    })),
  );

  readonly actions = {
    /** Selecting the same month again shows all months. */
    selectedChartMonthChanged: (month: number): void =>
      this.patchState(({ selectedMonth }) => ({ selectedMonth: month === selectedMonth ? 0 : month })),
    showEntriesChanged: (): void =>
      this.patchState(({ isEntriesVisible }) => ({ isEntriesVisible: !isEntriesVisible })),
    /** Lets the bank calculate the amounts. */
    automaticChosen: (calculationBasis = this.lastBasis): void => this.save({ calculationBasis }),
    /** Saves the customer's own amounts. Without `amounts`, he starts with the current ones. */
    manualChosen: (
      { budgetItems, calculationBasis }: BudgetCategory,
      amounts?: readonly ManualAmountResult[],
    ): void => {
      // Without this condition, a second manual change would store MANUAL here, and switching back
      // to automatic would save MANUAL again.
      if (calculationBasis !== CalculationBasis.MANUAL) this.lastBasis = calculationBasis;
      // Amounts are matched by position, so `amounts` needs an element for each item, in the same
      // order. `??` keeps an entered 0, which `||` would replace with the old amount.
      const manualData = budgetItems.map(({ month, year, budgetValue }, index) => ({
        month,
        year,
        budgetValue: { ...budgetValue, amount: amounts?.[index].amount ?? budgetValue.amount },
      }));
      this.patchState({ isEntriesVisible: true });
      this.save({ calculationBasis: CalculationBasis.MANUAL, manualData });
    },
  };

  constructor() {
    // The fields, such as `opened`, are only set after `super` returns, so the month of the opened
    // budget follows in a second step.
    super({ selectedMonth: 0, isEntriesVisible: false });
    this.patchState({ selectedMonth: this.opened.selectedMonth() });
  }

  private save(rule: { calculationBasis: CalculationBasis; manualData?: ManualData }): void {
    const { Type, RuleAction } = BudgetTelemetry;
    // Tracked before the change is sent, so refused changes are counted too.
    this.telemetry.trackEvent({ type: Type.categoryRule, action: RuleAction.ruleChanged });
    this.opened.changeRule(rule);
  }
}

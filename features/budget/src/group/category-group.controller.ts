/*
 * Combines the opened budget with what the customer has chosen on its page: the segment, the month
 * and whether all categories are shown. Segment and month are reduced to one number, where 0
 * stands for all months, and the summary and the header are both derived from it. The page reads
 * the resulting streams and changes the state only through the actions. The segment is also
 * remembered in the navigation state, from which the constructor restores it.
 */
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { TranslateService } from '@ngx-translate/core';
import { AmountService, formatMonth } from '@tx-q7700/corvelle-sdk';
import { type SegmentItem, toDay } from '@tx-q7700/kit';
import { map, type Observable } from 'rxjs';
import type { GraphData, GraphMonth } from '../base';
import { BudgetRouteState } from '../contract';
import { type CategoryGroupChart, CategoryGroupMapper, type CategorySummary } from './category-group.mapper';
import { OpenedBudget } from './opened-budget';

interface CategoryGroupState {
  isOnMonthlySegment: boolean;
  /** 1 to 12. Undefined until the customer selects a month. */
  selectedMonth?: number;
  /**
   * While false, the page leaves out expense groups whose amount is 0.
   */
  showsAllCategories: boolean;
}

export interface BudgetHeader {
  title: string;
  value: string;
  /** The month or the period that the value is about. */
  subtitle: string;
}

export interface CategoryGroupViewModel {
  header$: Observable<BudgetHeader>;
  segmentItems$: Observable<SegmentItem[]>;
  categorySummary$: Observable<CategorySummary>;
  chart$: Observable<CategoryGroupChart>;
  selectedMonth$: Observable<number>;
}

const total = 'micro.budget.category-group.segment.year';
const monthly = 'micro.budget.category-group.segment.month';
const nextMonths = 'micro.budget.category-group.next-months';

/** The state and the actions of a budget's page. It shows the groups of categories for all months or for one month. */
@Injectable()
export class CategoryGroupController extends ComponentStore<CategoryGroupState> {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly opened = inject(OpenedBudget);
  /**
   * Emits an object with the keys as property names, and emits again when the language changes, so
   * header and segments follow.
   */
  private readonly texts$ = inject(TranslateService).stream([total, monthly, nextMonths]) as Observable<
    Record<string, string>
  >;

  readonly isLoading$ = this.opened.isLoading$;
  readonly error$ = this.opened.error$;
  readonly isOnMonthlySegment$ = this.select(({ isOnMonthlySegment }) => isOnMonthlySegment);
  /**
   * False becomes 0 and true becomes 1, which must match the order of the segment items: year
   * first, then month.
   */
  readonly selectedSegmentIndex$ = this.select(({ isOnMonthlySegment }) => Number(isOnMonthlySegment));
  readonly showsAllCategories$ = this.select(({ showsAllCategories }) => showsAllCategories);
  private readonly chart$ = this.opened.content$.pipe(
    map(({ budget }) => CategoryGroupMapper.toChartVM(budget, this.locale)),
  );
  /**
   * The default month is not written to the state. It is worked out from the chart until the
   * customer selects a month, and from then on the selection wins.
   */
  private readonly selectedMonth$ = this.select(
    this.state$,
    this.chart$,
    ({ selectedMonth }, { data }) => selectedMonth ?? firstMonthOf(data),
  );
  /** The month whose amounts are shown, or 0 for all months. */
  readonly shownMonth$ = this.select(this.isOnMonthlySegment$, this.selectedMonth$, (isMonthly, month) =>
    isMonthly ? month : 0,
  );

  /**
   * Month 0 makes the mapper add up all months, any higher number only that month.
   */
  private readonly categorySummary$ = this.select(
    this.opened.content$,
    this.shownMonth$,
    ({ budget, categoryGroups, categories }, month) =>
      CategoryGroupMapper.toCategorySummaryVM(budget, categoryGroups, categories, month > 0, month),
  );
  readonly viewModel: CategoryGroupViewModel = {
    header$: this.select(
      this.categorySummary$,
      this.chart$,
      this.shownMonth$,
      this.texts$,
      ({ budgetName, totalAmount }, { data }, month, words) => {
        // Months count from 1 here but from 0 in the chart data, so month 2 looks for index 1. For
        // all months the search is for -1, which finds nothing, and the subtitle falls back to the
        // text for the next months.
        const date = data.budgetMonths.find(({ monthIndex }) => monthIndex === month - 1)?.date;
        return {
          title: budgetName,
          value: this.amounts.formatAmount(totalAmount),
          subtitle: date ? formatMonth(date, this.locale) : words[nextMonths],
        };
      },
    ),
    segmentItems$: this.texts$.pipe(
      map((words) => [
        { id: 'year', text: words[total] },
        { id: 'month', text: words[monthly] },
      ]),
    ),
    categorySummary$: this.categorySummary$,
    chart$: this.chart$,
    selectedMonth$: this.selectedMonth$,
  };

  constructor() {
    super({ isOnMonthlySegment: false, showsAllCategories: false });
    // The fields are initialised only when super has returned, so the navigation state can't be
    // part of the initial state above. Anything but true, including a value that was never stored,
    // means the view of all months.
    const isOnMonthlySegment = this.opened.navigationState()[BudgetRouteState.groupMonthSegmentFilter] === true;
    this.patchState({ isOnMonthlySegment });
  }

  readonly actions = {
    segmentChanged: (isOnMonthlySegment: boolean): void => {
      this.patchState({ isOnMonthlySegment });
      // Stores the choice with the navigation as well, so that it outlives this controller.
      this.opened.remember({ [BudgetRouteState.groupMonthSegmentFilter]: isOnMonthlySegment });
    },
    showAllCategoriesChanged: (): void =>
      this.patchState(({ showsAllCategories }) => ({ showsAllCategories: !showsAllCategories })),
    changeSelectedMonth: (selectedMonth: number): void => this.patchState({ selectedMonth }),
  };
}

/**
 * Returns the current month. If the budget doesn't include it in the current year, returns the budget's first month.
 */
function firstMonthOf({ budgetMonths }: GraphData): number {
  // Year and month are compared together. In February 2026, a budget that has only February 2027
  // doesn't match and starts with its first month.
  const thisMonth = toDay(new Date(), 'copenhagen').slice(0, 7);
  const isThisMonth = ({ date }: GraphMonth) => toDay(date, 'local').startsWith(thisMonth);
  // Turns the index, which starts at 0, into a month from 1 to 12.
  return (budgetMonths.find(isThisMonth) ?? budgetMonths[0]).monthIndex + 1;
}

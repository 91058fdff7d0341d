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
  /** 1 to 12; nothing until the customer chooses one. */
  selectedMonth?: number;
  showsAllCategories: boolean;
}

export interface BudgetHeader {
  title: string;
  value: string;
  /** What the value is, or which months it stands for. */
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

/** What the page of a budget shows: its groups of categories, over all months or in one of them. */
@Injectable()
export class CategoryGroupController extends ComponentStore<CategoryGroupState> {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly opened = inject(OpenedBudget);
  private readonly texts$ = inject(TranslateService).stream([total, monthly, nextMonths]) as Observable<
    Record<string, string>
  >;

  readonly isLoading$ = this.opened.isLoading$;
  readonly error$ = this.opened.error$;
  readonly isOnMonthlySegment$ = this.select(({ isOnMonthlySegment }) => isOnMonthlySegment);
  readonly selectedSegmentIndex$ = this.select(({ isOnMonthlySegment }) => Number(isOnMonthlySegment));
  readonly showsAllCategories$ = this.select(({ showsAllCategories }) => showsAllCategories);
  private readonly chart$ = this.opened.content$.pipe(
    map(({ budget }) => CategoryGroupMapper.toChartVM(budget, this.locale)),
  );
  private readonly selectedMonth$ = this.select(
    this.state$,
    this.chart$,
    ({ selectedMonth }, { data }) => selectedMonth ?? firstMonthOf(data),
  );
  /** The month that the amounts stand for; 0 for all of them. */
  readonly shownMonth$ = this.select(this.isOnMonthlySegment$, this.selectedMonth$, (isMonthly, month) =>
    isMonthly ? month : 0,
  );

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
    const isOnMonthlySegment = this.opened.navigationState()[BudgetRouteState.groupMonthSegmentFilter] === true;
    this.patchState({ isOnMonthlySegment });
  }

  readonly actions = {
    segmentChanged: (isOnMonthlySegment: boolean): void => {
      this.patchState({ isOnMonthlySegment });
      this.opened.remember({ [BudgetRouteState.groupMonthSegmentFilter]: isOnMonthlySegment });
    },
    showAllCategoriesChanged: (): void =>
      this.patchState(({ showsAllCategories }) => ({ showsAllCategories: !showsAllCategories })),
    changeSelectedMonth: (selectedMonth: number): void => this.patchState({ selectedMonth }),
  };
}

/** This month, where the budget has it: the same one of another year is far away. */
function firstMonthOf({ budgetMonths }: GraphData): number {
  const thisMonth = toDay(new Date(), 'copenhagen').slice(0, 7);
  const isThisMonth = ({ date }: GraphMonth) => toDay(date, 'local').startsWith(thisMonth);
  return (budgetMonths.find(isThisMonth) ?? budgetMonths[0]).monthIndex + 1;
}

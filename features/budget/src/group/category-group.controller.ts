import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { TranslateService } from '@ngx-translate/core';
import { AmountService } from '@tx-q7700/corvelle-sdk';
import type { SegmentItem } from '@tx-q7700/kit';
import { map, type Observable } from 'rxjs';
import { BudgetRouteState } from '../contract';
import { type CategoryGroupChart, CategoryGroupMapper, type CategorySummary } from './category-group.mapper';
import { monthName } from './month-name';
import { OpenedBudget } from './opened-budget';

export interface CategoryGroupState {
  isOnMonthlySegment: boolean;
  /** 1 to 12. */
  selectedMonth: number;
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

const texts = 'micro.budget.category-group.';
const total = `${texts}segment.year`;
const monthly = `${texts}segment.month`;
const nextMonths = `${texts}next-months`;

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
  /** The month that the amounts stand for; 0 for all of them. */
  readonly shownMonth$ = this.select(({ isOnMonthlySegment, selectedMonth }) =>
    isOnMonthlySegment ? selectedMonth : 0,
  );

  private readonly categorySummary$ = this.select(
    this.opened.content$,
    this.shownMonth$,
    ({ budget, categoryGroups, categories }, month) =>
      CategoryGroupMapper.toCategorySummaryVM(budget, categoryGroups, categories, month > 0, month),
  );
  private readonly chart$ = this.opened.content$.pipe(
    map(({ budget }) => CategoryGroupMapper.toChartVM(budget, this.locale)),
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
          subtitle: date ? monthName(date.getFullYear(), month, this.locale) : words[nextMonths],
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
    selectedMonth$: this.select(({ selectedMonth }) => selectedMonth),
  };

  constructor() {
    super({ isOnMonthlySegment: false, selectedMonth: new Date().getMonth() + 1, showsAllCategories: false });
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

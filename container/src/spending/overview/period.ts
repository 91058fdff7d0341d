import { formatMonth } from '@tx-q7700/corvelle-sdk';
import { computed, inject, LOCALE_ID } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import type { MonthValue } from '../data/contract';

interface PeriodActions {
  readonly monthlyChartClicked: (props: { selectedMonth: MonthValue }) => Action;
  readonly yearlyChartClicked: (props: { year: number }) => Action;
  readonly toggleOverviewChartClicked: () => Action;
}

interface PeriodSelectors {
  readonly getIsOnMonthlyOverview: (state: object) => boolean;
  readonly getSelectedMonth: (state: object) => MonthValue;
  readonly getSelectedYear: (state: object) => number;
  readonly getDifferenceFromLastYear: (state: object) => number | undefined;
}

export type Period = ReturnType<typeof createPeriod>;

/** The month or the year that a page shows. The customer selects another one in the charts. */
export function createPeriod(actions: PeriodActions, selectors: PeriodSelectors, beforeChange?: () => void) {
  const locale = inject(LOCALE_ID);
  const store = inject(Store);
  const isOnMonthlyOverview = store.selectSignal(selectors.getIsOnMonthlyOverview);
  const selectedMonth = store.selectSignal(selectors.getSelectedMonth);
  const selectedYear = store.selectSignal(selectors.getSelectedYear);
  const change = (action: Action) => {
    beforeChange?.();
    store.dispatch(action);
  };
  return {
    isOnMonthlyOverview,
    selectedMonth,
    selectedYear,
    differenceLastYear: store.selectSignal(selectors.getDifferenceFromLastYear),
    /** "December 2026", or only the year. */
    name: computed(() => {
      if (!isOnMonthlyOverview()) return `${selectedYear()}`;
      const { year, monthIndex } = selectedMonth();
      return formatMonth(new Date(year, monthIndex), locale);
    }),
    chooseMonth: (month: MonthValue) => change(actions.monthlyChartClicked({ selectedMonth: month })),
    chooseYear: (year: number) => change(actions.yearlyChartClicked({ year })),
    toggleOverview: () => change(actions.toggleOverviewChartClicked()),
  };
}

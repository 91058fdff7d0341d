/*
 * Defines the actions and selectors for the card that sums up spending by month and by year.
 * Clicking it, loading it and opening the first page are actions; everything shown is derived from
 * one loaded `card` object in the spending state. The chart selectors flip the sign of the points,
 * and the label selectors create as many labels as the longer line has points.
 */
import { createAction, createSelector, props } from '@ngrx/store';
import type { SpendingCard } from '../requests/contract';
import { getSpendingState } from '../store/contract';

/**
 * `isMonthlyChart` in `cardClicked` tells which of the two charts was clicked, and the effect
 * passes it on to the overview.
 */
export const SpendingCardActions = {
  loadSpendingCardRequest: createAction('[Micro/Spending/Card] Load Spending Card Request'),
  loadSpendingCardResponse: createAction(
    '[Micro/Spending/Card] Load Spending Card Response',
    props<{ spendingCard: SpendingCard }>(),
  ),
  loadSpendingCardFailed: createAction('[Micro/Spending/Card] Load Spending Card Failed', props<{ error: unknown }>()),
  cardClicked: createAction('[Micro/Spending/Card] Card Clicked', props<{ isMonthlyChart: boolean }>()),
} as const;

/** The first page of spending comes into view. */
export const SpendingInitActions = { initialize: createAction('[Micro/Spending/Init] Initialize') } as const;

/**
 * Two lines in one chart: what was spent up to each point of the current and the previous period. The current line ends
 * today.
 */
export interface SpendingCardChart {
  /**
   * May be shorter than `previous`, as the running period isn't over yet.
   */
  readonly current: readonly number[];
  readonly previous: readonly number[];
}

/**
 * Spending arrives as negative numbers and is drawn upwards: [0, -20, -50] becomes [0, 20, 50].
 * Zero is handled separately because negating it would give -0. Missing points become an empty
 * line.
 */
const toHeights = (points: readonly number[] = []) => points.map((point) => (point === 0 ? 0 : -point));
const toChart = (current?: readonly number[], previous?: readonly number[]): SpendingCardChart => ({
  current: toHeights(current),
  previous: toHeights(previous),
});
/** Only the first and the last point have a label. A single point has the last one. */
const toLabels = (length: number, first: string, last = `${length}`) =>
  Array.from({ length }, (_, index) => (index === length - 1 ? last : index === 0 ? first : ''));

const getSpendingCardState = createSelector(getSpendingState, ({ cardState }) => cardState);
/**
 * The reducer sets an empty object after another selection of accounts was saved, so every field
 * of the card has to be treated as possibly missing.
 */
const getSpendingCard = createSelector(getSpendingCardState, ({ card }) => card);

/**
 * For the year, an empty or missing previous line counts as 12 points: with 3 current points that
 * gives 'Jan', ten empty labels and 'Dec'. For the month there is no such default: 10 and 31
 * points give '1', 29 empty labels and '31', and without any points there are no labels.
 */
export const SpendingCardSelectors = {
  getSpendingCardState,
  getSpendingCard,
  getSpendingCardError: createSelector(getSpendingCardState, ({ error }) => error),
  getSpendingCardLoading: createSelector(getSpendingCardState, ({ isCardLoading }) => isCardLoading),
  getCurrentMonthSpentAmount: createSelector(getSpendingCard, (card) => card.currentMonthSum),
  getCurrentYearSpentAmount: createSelector(getSpendingCard, (card) => card.currentYearSum),
  getMonthPercentageDifference: createSelector(getSpendingCard, (card) => card.monthlyPercentageDifference),
  getYearlyPercentageDifference: createSelector(getSpendingCard, (card) => card.yearlyPercentageDifference),
  getMonthlyChartData: createSelector(getSpendingCard, (card) =>
    toChart(card.currentMonthDataPoints, card.previousMonthDataPoints),
  ),
  getYearlyChartData: createSelector(getSpendingCard, (card) =>
    toChart(card.currentYearDataPoints, card.previousYearDataPoints),
  ),
  getLabelsForFirstAndLastDayOfCurrentYear: createSelector(getSpendingCard, (card) =>
    toLabels(
      Math.max(card.currentYearDataPoints?.length ?? 0, card.previousYearDataPoints?.length || 12),
      'Jan',
      'Dec',
    ),
  ),
  getLabelsForFirstAndLastDayOfCurrentMonth: createSelector(getSpendingCard, (card) =>
    // Uses the longer one of the two months.
    toLabels(Math.max(card.currentMonthDataPoints?.length ?? 0, card.previousMonthDataPoints?.length ?? 0), '1'),
  ),
} as const;

import { createAction, props } from '@ngrx/store';
import type { CategoryChange } from '../../data/contract';

export const SpendingOverviewActions = {
  /** The customer has moved transactions to another category, on one of the overview's pages. */
  categoriesChanged: createAction('[Micro/SpendingOverview] Categories Changed', props<CategoryChange>()),
} as const;

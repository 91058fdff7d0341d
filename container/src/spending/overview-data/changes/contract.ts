import { createAction, props } from '@ngrx/store';

export const SpendingOverviewActions = {
  /** From one of the overview's pages. */
  categoriesChanged: createAction(
    '[Micro/SpendingOverview] Categories Changed',
    props<{
      /** Nothing when several categories were confirmed at once. */
      categoryId?: string;
      transactionIds: readonly string[];
      isConfirm: boolean;
    }>(),
  ),
} as const;

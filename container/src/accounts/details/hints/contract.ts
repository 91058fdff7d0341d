import { createAction } from '@ngrx/store';

export const TransactionFeatureHintActions = {
  showRotateDeviceFeatureHint: createAction('[FeatureHint] Show Rotate Device Feature Hint'),
  showUncertainCategoryFeatureHint: createAction('[FeatureHint] Show Uncertain Category Feature Hint'),
  showEditListViewFeatureHint: createAction('[FeatureHint] Show Edit List View Feature Hint'),
  showMultiSelectTransactionListFeatureHint: createAction(
    '[FeatureHint] Show Multi Select Transaction List Feature Hint',
  ),
  showMultiSelectCategoryDetailsFeatureHint: createAction(
    '[FeatureHint] Show Multi Select Category Details Feature Hint',
  ),
  showSwipeBalanceToggleFeatureHint: createAction('[FeatureHint] Show Swipe Balance Toggle Feature Hint'),
} as const;

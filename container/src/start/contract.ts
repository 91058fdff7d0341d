import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';

// --- Hints on new features, each shown until the customer has seen it --------------------------------------------------

export interface FeatureHint {
  readonly showFeatureHint: boolean;
  readonly featureHintComplete: boolean;
  readonly featurePageShown: boolean;
}

export const InboxDocumentsMarkAllAsRead = 'INBOX_DOCUMENTS_MARK_ALL_AS_READ';

export const markFeatureHintShown = createAction(
  '[FeatureHint] Mark Feature Hint Shown',
  props<{ featureHintId: string }>(),
);

export const featureHintsKey = 'featureHints';
/** By the hint's id; nothing until they are loaded. */
export type FeatureHintsState = Readonly<Record<string, FeatureHint>>;
const selectFeatureHints = createFeatureSelector<FeatureHintsState | undefined>(featureHintsKey);
export const selectFeatureHint = (featureHintId: string) =>
  createSelector(selectFeatureHints, (hints): FeatureHint | undefined => hints?.[featureHintId]);

/*
 * Holds the state of the settings page, and the actions that change it. A visit starts with the
 * opened action and a request, which ends in a response or a failure. Each change adds one to a
 * counter, and its response or failure takes one away. The page reads the whole state, while the
 * effects use the two derived selectors to wait for a quiet moment.
 */
import { createAction, createFeatureSelector, createReducer, createSelector, on, props } from '@ngrx/store';
import type { AccountSetting } from '../gateway';

export const AccountSettingsModalOpened = createAction('[Account settings] Modal opened');
export const AccountSettingsRequest = createAction('[Account settings] AccountSettings request');
export const AccountSettingsResponse = createAction(
  '[Account settings] AccountSettings response',
  props<{ settings: AccountSetting[] }>(),
);
export const AccountSettingsFailed = createAction(
  '[Account settings] AccountSettings failed',
  props<{ error: unknown }>(),
);
export const SaveAccountSettingsRequest = createAction(
  '[Account settings] SaveAccountSettings request',
  props<{ settings: AccountSetting[] }>(),
);
export const SaveAccountSettingsResponse = createAction('[Account settings] SaveAccountSettings response');
export const SaveAccountSettingsFailed = createAction(
  '[Account settings] SaveAccountSettings failed',
  props<{ error: unknown }>(),
);
export const AccountSettingsModalClosing = createAction('[Account settings] Modal closing');

interface AccountSettingsState {
  isLoading: boolean;
  /** The number of changes that have not been saved yet. */
  unsaved: number;
  /** The reason why the settings could not be loaded. */
  error: unknown;
  /** The settings as they were loaded last. `ReorderListComponent` has the customer's changes since then. */
  accountSettings?: AccountSetting[];
}

/**
 * Opening doesn't reset unsaved, since changes of an earlier visit may still be on their way. A
 * counter is needed because changes overlap: after two changes and one response it is 1, so saving
 * still goes on. A failed load reports its error only if there is no list to keep. A failed change
 * removes the list, so the placeholder appears during the new load, and a failure of that load
 * becomes visible.
 */
export const accountSettingsReducer = createReducer<AccountSettingsState>(
  { isLoading: false, unsaved: 0, error: null },
  on(AccountSettingsModalOpened, (state) => ({ ...state, accountSettings: undefined })),
  on(AccountSettingsRequest, (state) => ({ ...state, isLoading: true, error: null })),
  on(AccountSettingsResponse, (state, { settings }) => ({ ...state, isLoading: false, accountSettings: settings })),
  on(AccountSettingsFailed, (state, { error }) => ({
    ...state,
    isLoading: false,
    error: state.accountSettings ? null : error,
  })),
  on(SaveAccountSettingsRequest, (state) => ({ ...state, isLoading: false, unsaved: state.unsaved + 1 })),
  on(SaveAccountSettingsResponse, (state) => ({ ...state, unsaved: state.unsaved - 1 })),
  on(SaveAccountSettingsFailed, (state) => ({ ...state, unsaved: state.unsaved - 1, accountSettings: undefined })),
);

/**
 * The key must be the one under which the reducer is provided.
 */
export const selectAccountSettingsState = createFeatureSelector<AccountSettingsState>('accountSettings');
export const selectIsSaving = createSelector(selectAccountSettingsState, ({ unsaved }) => unsaved > 0);
/**
 * Broader than selectIsSaving. load$ can't wait for this one, because its own request has already
 * set isLoading.
 */
export const selectIsInProgress = createSelector(
  selectAccountSettingsState,
  ({ isLoading, unsaved }) => isLoading || unsaved > 0,
);

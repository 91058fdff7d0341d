/*
 * Declares the messages and queries through which pages and effects share the list of budgets and
 * the accounts a new budget can use. A request action asks for work, and a response or failed
 * action reports how it ended. The selectors read one part of the budget state, `overviewState`,
 * so loading flags, data and errors of the list and of the accounts sit side by side there. The
 * injection token at the end names the component of the account picker without importing it here.
 */
import { InjectionToken, type Type } from '@angular/core';
import { createAction, createSelector, props } from '@ngrx/store';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { BudgetAccount, BudgetOverviewEntry, NewBudget } from '../requests/contract';
import { getBudgetState } from '../store/contract';

/**
 * Shared by the four failed actions below, which differ in their type but all carry the unknown
 * error.
 */
const silent = { showNotification: false }; // the customer sees the error in another way

/**
 * `budgetId` is optional in `createBudgetResponse`, so a reader must cope with a budget that was
 * created without a known id. The delete response repeats the id of its request, which tells a
 * reader which entry is meant; the delete failure carries the error but no id.
 */
export const BudgetOverviewActions = {
  loadBudgetOverviewRequest: createAction('[Micro/Budget/Overview] Load Budget Overview Request'),
  loadBudgetOverviewResponse: createAction(
    '[Micro/Budget/Overview] Load Budget Overview Response',
    props<{ budgets: readonly BudgetOverviewEntry[] }>(),
  ),
  loadBudgetOverviewFailed: createErrorAction(
    '[Micro/Budget/Overview] Load Budget Overview Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  loadBudgetAccountsRequest: createAction('[Micro/Budget/Accounts] Load Budget Accounts Request'),
  loadBudgetAccountsResponse: createAction(
    '[Micro/Budget/Accounts] Load Budget Accounts Response',
    props<{ accounts: readonly BudgetAccount[] }>(),
  ),
  loadBudgetAccountsFailed: createErrorAction(
    '[Micro/Budget/Accounts] Load Budget Accounts Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  openBudgetAccountPicker: createAction('[Micro/Budget/Accounts] Open Budget Account Picker'),
  createBudgetRequest: createAction('[Micro/Budget] Create New Budget Request', props<{ budget: NewBudget }>()),
  createBudgetResponse: createAction('[Micro/Budget] Create New Budget Response', props<{ budgetId?: number }>()),
  createBudgetFailed: createErrorAction(
    '[Micro/Budget] Create New Budget Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  showBudgetOptions: createAction('[Micro/Budget] Show Budget Options'),
  deleteBudgetRequest: createAction('[Micro/Budget] Delete Budget Request', props<{ budgetId: number }>()),
  deleteBudgetResponse: createAction('[Micro/Budget] Delete Budget Response', props<{ budgetId: number }>()),
  deleteBudgetFailed: createErrorAction(
    '[Micro/Budget] Delete Budget Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
} as const;

/**
 * The base of the selectors below. They recompute only when `overviewState` is replaced by a new
 * object, so a reducer must not change it in place.
 */
const getOverviewState = createSelector(getBudgetState, ({ overviewState }) => overviewState);

export const BudgetOverviewSelectors = {
  selectBudgets: createSelector(getOverviewState, ({ budgets }) => budgets),
  isBudgetOverviewLoading: createSelector(getOverviewState, ({ isLoading }) => isLoading),
  /** Null if there is no error. Dispatch `loadBudgetOverviewRequest` to try again. */
  selectBudgetOverviewError: createSelector(getOverviewState, ({ error }) => error),
  selectAccounts: createSelector(getOverviewState, ({ accounts }) => accounts),
  isLoadingAccounts: createSelector(getOverviewState, ({ isLoadingAccounts }) => isLoadingAccounts),
  selectAccountsError: createSelector(getOverviewState, ({ accountsError }) => accountsError),
} as const;

/** Lets the customer choose the accounts of a new budget. */
export const BudgetAccountPickerConfig = new InjectionToken<{ readonly component: Type<unknown> }>(
  '[Micro/Budget] BudgetAccountPickerConfig',
);

/*
 * Holds the state of the overview and the selector that hands it out whole. Request actions switch
 * `loading` on, and the actions that report a result switch it off. Successful removals and
 * activations have no case here: `loading` stays true and the old list stays in place until the
 * fetch started by `ModalEffects` succeeds or fails.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { ExternalAccountProvider } from '../overview/provider.service';
import {
  activateNewAccounts,
  checkExternalAccountsPermission,
  checkExternalAccountsPermissionFailure,
  clearExternalAccounts,
  enrollmentEnded,
  fetchExternalAccountProviders,
  fetchExternalAccountProvidersFailure,
  fetchExternalAccountProvidersSuccess,
  initializeEnrollmentOfProvider,
  initializeLoginRenewal,
  initializeLoginRenewalFailure,
  initializeShellComponent,
  permissionGranted,
  permissionModalResult,
  permissionNotGranted,
  removeExternalAccountProvider,
  removeExternalAccountProviderFailure,
} from './actions';

/** The state of the overview. */
export interface ExternalAccountsViewModel {
  /** True while a request or a login is running. The overlay then blocks all buttons. */
  readonly loading: boolean;
  /**
   * True after the permission check or a fetch has failed. Only a successful fetch or a reset
   * clears it, so it stays true while a new attempt is running.
   */
  readonly error: boolean;
  /**
   * Empty both before the first answer and when the bank lists no providers; `loading` and `error`
   * tell these cases apart. A failed fetch keeps the earlier list.
   */
  readonly externalAccountProviders: readonly ExternalAccountProvider[];
  readonly permissionGranted: boolean;
}

/**
 * Starts with `loading` set, so that the empty list isn't mistaken for an answer before the first
 * request.
 */
const initialState: ExternalAccountsViewModel = {
  loading: true,
  error: false,
  externalAccountProviders: [],
  permissionGranted: false,
};

/**
 * Granted permission leaves `loading` on: the check sets it, `permissionGranted` keeps it, and
 * only the result of the fetch ends it. Thus the overlay doesn't flicker between the two requests.
 */
export const externalAccountsReducer = createReducer(
  initialState,
  on(initializeShellComponent, clearExternalAccounts, () => initialState),
  on(
    checkExternalAccountsPermission,
    fetchExternalAccountProviders,
    initializeEnrollmentOfProvider,
    initializeLoginRenewal,
    removeExternalAccountProvider,
    activateNewAccounts,
    (state) => ({ ...state, loading: true }),
  ),
  on(permissionGranted, (state) => ({ ...state, permissionGranted: true })),
  on(permissionNotGranted, (state) => ({ ...state, permissionGranted: false, loading: false })),
  on(permissionModalResult, (state, { permissionGiven }) => ({ ...state, permissionGranted: permissionGiven })),
  on(fetchExternalAccountProvidersSuccess, (state, { providers }) => ({
    ...state,
    externalAccountProviders: providers,
    loading: false,
    error: false,
  })),
  on(checkExternalAccountsPermissionFailure, fetchExternalAccountProvidersFailure, (state) => ({
    ...state,
    loading: false,
    error: true,
  })),
  on(enrollmentEnded, initializeLoginRenewalFailure, removeExternalAccountProviderFailure, (state) => ({
    ...state,
    loading: false,
  })),
);

export const externalAccountsKey = 'external-accounts';
/**
 * The feature's state must be registered before this is used. Until then the feature selector
 * gives undefined, and taking `externalAccountsState` out of it throws.
 */
export const selectExternalAccountsViewModel = createSelector(
  createFeatureSelector<{ externalAccountsState: ExternalAccountsViewModel }>(externalAccountsKey),
  ({ externalAccountsState }) => externalAccountsState,
);

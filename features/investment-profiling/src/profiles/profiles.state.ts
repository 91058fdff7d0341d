/*
 * Keeps the profiling state in three NgRx reducers: the context with its profile id, the overview,
 * and the details of one profile. A load drops the last error but keeps data that still fits, a
 * success replaces the data, and a failure puts the error beside what was there. The selectors at
 * the end read the overview and details slices back.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import {
  type InvestmentProfileDetails,
  type InvestmentProfilesOverview,
  ProfileActions,
  type ProfilingContextState,
} from '../contract';

/**
 * The reducers must be registered under these two names, because the feature selectors below look
 * their slices up by them.
 */
export const OVERVIEW_SLICE = 'profilesOverview';
export const DETAILS_SLICE = 'profileDetails';

interface ProfilesOverviewState {
  overview?: InvestmentProfilesOverview;
  /** The error of the last load; undefined if it succeeded. */
  error?: unknown;
}

export interface ProfileDetailsState {
  /** The id of the profile that was requested last. */
  id?: string;
  profile?: InvestmentProfileDetails;
  /** The error of the last load; undefined if it succeeded. */
  error?: unknown;
  isLoading: boolean;
}

/**
 * Replaces the whole state, so a missing investmentProfileId also clears the previous one.
 */
export const contextReducer = createReducer<ProfilingContextState>(
  {},
  on(ProfileActions.setContext, (_, { context, investmentProfileId }) => ({ context, investmentProfileId })),
);

export const overviewReducer = createReducer<ProfilesOverviewState>(
  {},
  on(ProfileActions.loadInvestmentProfiles, ({ overview }) => ({ overview })),
  on(ProfileActions.loadInvestmentProfilesSuccess, (_, { overview }) => ({ overview })),
  on(ProfileActions.loadInvestmentProfilesFailure, (state, { error }) => ({ ...state, error })),
);

/**
 * With profile a in the state, loading a again keeps it, while loading b gives id b and an
 * undefined profile. Only the load sets the id; the success carries it over.
 */
export const detailsReducer = createReducer<ProfileDetailsState>(
  { isLoading: false },
  // Removes the old profile if another one is requested.
  on(ProfileActions.loadInvestmentProfileDetails, (state, { id }) => ({
    id,
    profile: state.id === id ? state.profile : undefined,
    isLoading: true,
  })),
  on(ProfileActions.loadInvestmentProfileDetailsSuccess, ({ id }, { profile }) => ({ id, profile, isLoading: false })),
  on(ProfileActions.loadInvestmentProfileDetailsFailure, (state, { error }) => ({ ...state, error, isLoading: false })),
  on(ProfileActions.isLoading, (state, { isLoading }) => ({ ...state, isLoading })),
);

const selectOverviewState = createFeatureSelector<ProfilesOverviewState>(OVERVIEW_SLICE);
export const selectOverview = createSelector(selectOverviewState, ({ overview }) => overview);
export const selectOverviewError = createSelector(selectOverviewState, ({ error }) => error);
export const selectDetailsState = createFeatureSelector<ProfileDetailsState>(DETAILS_SLICE);

import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { createErrorAction } from '../../core/contract';

// --- What the bank asks by law: where the customer is a citizen, and where he pays tax --------------------------------

/** Codes are those of ISO 3166-1 with two letters, and "xu" for stateless. */
export interface Country {
  readonly countryCode: string;
  /** The country gives its taxpayers a number. */
  readonly tinRequired?: boolean;
}
export type Nationality = Pick<Country, 'countryCode'>;
export interface TaxCountry extends Country {
  /** Taxpayer identification number. */
  readonly tin?: string;
  /** The customer says that he has no such number. */
  readonly noTin?: boolean;
}
export type TinAnswer = Pick<TaxCountry, 'tin' | 'noTin'>;

/** What the customer declares, as the gateway reads and gets it. */
export interface Declaration {
  readonly nationalities: readonly Nationality[];
  readonly taxCountries: readonly TaxCountry[];
}

// --- Actions ---------------------------------------------------------------------------------------------------------

/** The pages show these failures themselves. */
const silent = { showNotification: false };

export const getCountries = createAction('[Nationality And Tax] Get Countries');
export const getCountriesSuccess = createAction(
  '[Nationality And Tax] Get Countries Success',
  props<{ countries: readonly Country[] }>(),
);
export const getCountriesFailure = createErrorAction(
  '[Nationality And Tax] Get Countries Failure',
  props<{ error: unknown }>(),
  silent,
);

export const getNationalityTaxSelection = createAction('[Nationality And Tax] Get Selection');
export const getNationalityTaxSelectionSuccess = createAction(
  '[Nationality And Tax] Get Selection Success',
  props<Declaration>(),
);
export const getNationalityTaxSelectionFailure = createErrorAction(
  '[Nationality And Tax] Get Selection Failure',
  props<{ error: unknown }>(),
  silent,
);

export const addNationality = createAction('[Nationality And Tax] Add Nationality', props<{ country: Country }>());
export const removeNationality = createAction('[Nationality And Tax] Remove Nationality', props<Nationality>());
export const addTaxCountry = createAction('[Nationality And Tax] Add Tax Country', props<{ taxCountry: TaxCountry }>());
export const removeTaxCountry = createAction('[Nationality And Tax] Remove Tax Country', props<Nationality>());
export const setTin = createAction(
  '[Nationality And Tax] Set TIN',
  props<{ countryCode: string; answer: TinAnswer }>(),
);

export const getAgreementText = createAction('[Nationality And Tax] Get Agreement Text', props<Declaration>());
export const getAgreementTextSuccess = createAction(
  '[Nationality And Tax] Get Agreement Text Success',
  props<{ agreementTextHtml: string }>(),
);
export const getAgreementTextFailure = createErrorAction(
  '[Nationality And Tax] Get Agreement Text Failure',
  props<{ error: unknown }>(),
  silent,
);

/** Without an answer of the bank nobody knows whether the signature counts. */
type SigningError = 'failed' | 'outcome-unknown';
export const signingFailed = createAction(
  '[Nationality And Tax] Signing Failed',
  props<{ signingError: SigningError }>(),
);

export const setPostponeAllowed = createAction(
  '[Nationality And Tax] Set Postpone Allowed',
  props<{ postponeAllowed: boolean }>(),
);

// --- State -----------------------------------------------------------------------------------------------------------

export interface NationalityAndTaxState extends Declaration {
  /** Absent until loaded. */
  readonly countries?: readonly Country[];
  readonly isSelectionLoaded: boolean;
  /** Absent until loaded. */
  readonly agreementTextHtml?: string;
  readonly postponeAllowed: boolean;
  /** The countries, or what the customer has declared before, could not be read. */
  readonly hasCountryError: boolean;
  readonly hasAgreementError: boolean;
  readonly signingError?: SigningError;
}

export const nationalityAndTaxKey = 'nationality-and-tax';
const selectState = createFeatureSelector<NationalityAndTaxState>(nationalityAndTaxKey);

export const selectCountries = createSelector(selectState, ({ countries }) => countries ?? []);
export const selectNationalities = createSelector(selectState, ({ nationalities }) => nationalities);
export const selectTaxCountries = createSelector(selectState, ({ taxCountries }) => taxCountries);
export const selectHasData = createSelector(
  selectState,
  ({ countries, isSelectionLoaded }) => countries !== undefined && isSelectionLoaded,
);
export const selectAgreementText = createSelector(selectState, ({ agreementTextHtml }) => agreementTextHtml);
export const selectPostponeAllowed = createSelector(selectState, ({ postponeAllowed }) => postponeAllowed);
export const selectHasCountryError = createSelector(selectState, ({ hasCountryError }) => hasCountryError);
export const selectHasAgreementError = createSelector(selectState, ({ hasAgreementError }) => hasAgreementError);
export const selectSigningError = createSelector(selectState, ({ signingError }) => signingError);

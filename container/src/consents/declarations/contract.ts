import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { createErrorAction } from '../../core/contract';

// --- The customer's nationalities and tax countries, which the bank must ask for by law ------------------------------

/** ISO 3166-1 codes with two letters, and "xu" for stateless. */
export interface Country {
  readonly countryCode: string;
  /** Whether the country gives its taxpayers an identification number. */
  readonly tinRequired?: boolean;
}
export type Nationality = Pick<Country, 'countryCode'>;
export interface TaxCountry extends Country {
  /** Taxpayer identification number. */
  readonly tin?: string;
  /** The customer has stated that he has no such number. */
  readonly noTin?: boolean;
}
export type TinAnswer = Pick<TaxCountry, 'tin' | 'noTin'>;

/** The customer's nationalities and tax countries, in the form that the gateway uses. */
export interface Declaration {
  readonly nationalities: readonly Nationality[];
  readonly taxCountries: readonly TaxCountry[];
}

/** The pages show these errors themselves. */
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

/** "outcome-unknown": the bank has not answered, so the signature may be valid. */
type SigningError = 'failed' | 'outcome-unknown';
export const signingFailed = createAction(
  '[Nationality And Tax] Signing Failed',
  props<{ signingError: SigningError }>(),
);

export const setPostponeAllowed = createAction(
  '[Nationality And Tax] Set Postpone Allowed',
  props<{ postponeAllowed: boolean }>(),
);

export interface NationalityAndTaxState extends Declaration {
  /** Undefined until loaded. */
  readonly countries?: readonly Country[];
  readonly isSelectionLoaded: boolean;
  /** Undefined until loaded. */
  readonly agreementTextHtml?: string;
  readonly postponeAllowed: boolean;
  /** The countries, or the customer's previous declaration, could not be loaded. */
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

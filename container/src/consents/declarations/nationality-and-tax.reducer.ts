/*
 * Holds the customer's declaration together with the results of its requests. A loaded selection
 * replaces both lists at once, and afterwards single countries are added, removed or given a
 * taxpayer number. Each change makes new objects, so that selectors notice it. A failure only sets
 * its flag and leaves loaded data in place.
 */
import { createReducer, on } from '@ngrx/store';
import {
  addNationality,
  addTaxCountry,
  type Country,
  getAgreementText,
  getAgreementTextFailure,
  getAgreementTextSuccess,
  getCountries,
  getCountriesFailure,
  getCountriesSuccess,
  getNationalityTaxSelectionFailure,
  getNationalityTaxSelectionSuccess,
  type NationalityAndTaxState as State,
  removeNationality,
  removeTaxCountry,
  setPostponeAllowed,
  setTin,
  signingFailed,
} from './contract';

/**
 * Empty lists can't tell "not loaded yet" from "none chosen", so `isSelectionLoaded` records the
 * difference.
 */
const initialState: State = {
  nationalities: [],
  taxCountries: [],
  isSelectionLoaded: false,
  postponeAllowed: false,
  hasCountryError: false,
  hasAgreementError: false,
};

/**
 * Compares the codes exactly, so upper and lower case count as different. An unknown code removes
 * nothing.
 */
const without = <T extends Country>(list: readonly T[], countryCode: string) =>
  list.filter((country) => country.countryCode !== countryCode);

/**
 * Adding removes the same code first, so it can't create a duplicate: adding 'se' to dk, se, no
 * gives dk, no, se. For a tax country, the new entry replaces the old one with its number. Both
 * loading failures share `hasCountryError`, which only `getCountries` resets, so a new attempt has
 * to include that action.
 */
export const nationalityAndTaxReducer = createReducer(
  initialState,
  on(getCountries, (state): State => ({ ...state, hasCountryError: false })),
  on(getCountriesSuccess, (state, { countries }): State => ({ ...state, countries })),
  on(getNationalityTaxSelectionSuccess, (state, { nationalities, taxCountries }): State => ({
    ...state,
    nationalities,
    taxCountries,
    isSelectionLoaded: true,
  })),
  on(getCountriesFailure, getNationalityTaxSelectionFailure, (state): State => ({ ...state, hasCountryError: true })),

  on(addNationality, (state, { country: { countryCode } }): State => ({
    ...state,
    nationalities: [...without(state.nationalities, countryCode), { countryCode }],
  })),
  on(removeNationality, (state, { countryCode }): State => ({
    ...state,
    nationalities: without(state.nationalities, countryCode),
  })),
  on(addTaxCountry, (state, { taxCountry }): State => ({
    ...state,
    taxCountries: [...without(state.taxCountries, taxCountry.countryCode), taxCountry],
  })),
  on(removeTaxCountry, (state, { countryCode }): State => ({
    ...state,
    taxCountries: without(state.taxCountries, countryCode),
  })),
  on(setTin, (state, { countryCode, answer: { tin, noTin } }): State => ({
    ...state,
    taxCountries: state.taxCountries.map((country) =>
      country.countryCode === countryCode ? { ...country, tin, noTin } : country,
    ),
  })),

  // Clears the old text, because it belongs to the previous declaration.
  on(getAgreementText, (state): State => ({
    ...state,
    agreementTextHtml: undefined,
    hasAgreementError: false,
    signingError: undefined,
  })),
  on(getAgreementTextSuccess, (state, { agreementTextHtml }): State => ({ ...state, agreementTextHtml })),
  on(getAgreementTextFailure, (state): State => ({ ...state, hasAgreementError: true })),
  on(signingFailed, (state, { signingError }): State => ({ ...state, signingError })),
  on(setPostponeAllowed, (state, { postponeAllowed }): State => ({ ...state, postponeAllowed })),
);

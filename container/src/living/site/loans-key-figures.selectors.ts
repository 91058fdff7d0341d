import { createSelector } from '@ngrx/store';
import { type Behaviours, isEmptyGuid } from '../base/contract';
import {
  type AddHomeFlow,
  type Home,
  type HomeLoan,
  type LiabilitiesViewModel,
  selectLoansKeyFigures,
} from './contract';

const none: Behaviours = {};
const noHomes: readonly Home[] = [];

const keyFigures = createSelector(selectLoansKeyFigures, (state) => state?.loansKeyFigures);
const liabilities = createSelector(selectLoansKeyFigures, (state) => state?.liabilities);
export const keyFiguresBehaviours = createSelector(keyFigures, (answer) => answer?.behaviours ?? none);
export const liabilitiesBehaviours = createSelector(liabilities, (answer) => answer?.behaviours ?? none);

/** Nothing has been asked for yet, or the bank could not answer. */
export const isEmpty = createSelector(keyFigures, (answer) => !answer || (!!answer.behaviours.error && !answer.homes));
export const isLoading = createSelector(keyFiguresBehaviours, ({ loading }) => loading === true);
export const isLoadingLiabilities = createSelector(liabilitiesBehaviours, ({ loading }) => loading === true);
export const hasError = createSelector(
  keyFiguresBehaviours,
  liabilitiesBehaviours,
  (own, others) => !!own.error || !!others.error,
);
export const noLoansKeyFigures = createSelector(keyFiguresBehaviours, ({ noContent }) => noContent === true);
export const noContent = createSelector(
  keyFiguresBehaviours,
  liabilitiesBehaviours,
  (own, others) => own.noContent === true && others.noContent === true,
);
export const loansSummary = createSelector(keyFigures, (answer) => answer?.total);
export const excludedPriorityLoans = createSelector(keyFigures, (answer) => answer?.excludedPriorityLoans ?? []);

const hasDocument = ({ documentId }: HomeLoan) => !!documentId && !isEmptyGuid(documentId);
const isSameLoan = (one: HomeLoan, other: HomeLoan) =>
  (hasDocument(one) && one.documentId === other.documentId) ||
  (!!one.loanId && one.loanId === other.loanId) ||
  (!hasDocument(one) && !hasDocument(other) && !one.loanId && !other.loanId);

/** Each home once, with the bank's own loans before those of other lenders. */
export const homes = createSelector(keyFigures, liabilities, (own, others): readonly Home[] => {
  const merged = new Map<string, Home>();
  const loans: HomeLoan[] = [];
  for (const home of [...(own?.homes ?? noHomes), ...(others?.homes ?? noHomes)]) {
    merged.set(home.propertyNo, { ...merged.get(home.propertyNo), ...home });
    for (const loan of home.loans ?? [])
      if (!loans.some((kept) => isSameLoan(kept, loan))) loans.push({ ...loan, propertyNo: home.propertyNo });
  }
  return [...merged.values()].map(({ propertyNo, name }) => {
    const own = loans.filter((loan) => loan.propertyNo === propertyNo);
    return { propertyNo, name, ...(own.length && { loans: own }) };
  });
});
export const hasLoans = createSelector(homes, (all) => all.some(({ loans }) => !!loans?.length));
export const hasExternalLoan = createSelector(homes, (all) =>
  all.some(({ loans }) => loans?.some(({ externalCreditor }) => externalCreditor)),
);

export const launchConsent = createSelector(
  selectLoansKeyFigures,
  (state) => state?.collectConsent?.launchEConsent === true,
);
export const collectConsentIsLoading = createSelector(
  selectLoansKeyFigures,
  (state) => state?.collectConsent?.behaviours.loading === true,
);

const toViewModel = (all: readonly Home[] = noHomes, behaviours: Behaviours = none): LiabilitiesViewModel => ({
  hasError: !!behaviours.error,
  hasContent: all.some(({ loans }) => !!loans?.length),
  isLoading: !!behaviours.loading,
  isOutOfHours: !!behaviours.outOfHours,
});
export const liabilitiesButtonViewModel = createSelector(selectLoansKeyFigures, (state) =>
  toViewModel(state?.liabilities?.homes, state?.getLiabilitiesButtonBehaviours),
);
export const liabilitiesPullToRefreshViewModel = createSelector(selectLoansKeyFigures, (state) =>
  toViewModel(state?.liabilities?.homes, state?.pullToRefreshBehaviours),
);

/** Tells only how adding a home goes: what else has failed on the page says nothing about that. */
export const addHomeFlow = createSelector(
  selectLoansKeyFigures,
  (state): AddHomeFlow => state?.addHomeFlow ?? { behaviours: none, processingAddHomeFlow: false },
);

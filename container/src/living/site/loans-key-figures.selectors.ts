import { createSelector } from '@ngrx/store';
import { type Behaviours, isEmptyGuid } from '../base/contract';
import { selectValuations } from '../homes/contract';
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
export const loansSummary = createSelector(keyFigures, (answer) => answer?.total);
export const excludedPriorityLoans = createSelector(keyFigures, (answer) => answer?.excludedPriorityLoans ?? []);
/** The bank has answered that the customer has neither loans nor a home with a value. */
export const noContent = createSelector(
  keyFiguresBehaviours,
  liabilitiesBehaviours,
  excludedPriorityLoans,
  selectValuations,
  (own, others, loans, state) =>
    own.noContent === true && others.noContent === true && !loans.length && state?.valuations.data?.length === 0,
);

/** What tells a loan from others; one without a document has an empty guid, one without an id 0. */
const namesOf = ({ documentId, loanId = 0 }: HomeLoan) => [
  isEmptyGuid(documentId) ? undefined : documentId,
  `${loanId}` === '0' ? undefined : `${loanId}`,
];
function isSameLoan(one: HomeLoan, other: HomeLoan): boolean {
  const names = namesOf(other);
  return namesOf(one).some((name, index) => !!name && name === names[index]);
}

/** Each home once, with the bank's own loans before those of other lenders. */
export const homes = createSelector(keyFigures, liabilities, (own, others): readonly Home[] => {
  const merged = new Map<unknown, Home & { readonly loans: HomeLoan[] }>();
  const kept: HomeLoan[] = [];
  for (const home of [...(own?.homes ?? noHomes), ...(others?.homes ?? noHomes)]) {
    const { propertyNo, name } = home;
    const loans = merged.get(propertyNo ?? home)?.loans ?? [];
    merged.set(propertyNo ?? home, { propertyNo, name, loans });
    for (const loan of home.loans ?? []) {
      if (kept.some((each) => isSameLoan(each, loan))) continue;
      kept.push(loan);
      loans.push({ ...loan, propertyNo });
    }
  }
  return [...merged.values()].map(({ loans, ...home }) => (loans.length ? { ...home, loans } : home));
});
/** Loans with other lenders that the customer has had looked up, and that the bank's sums don't count. */
export const loansNotInSummary = createSelector(keyFigures, liabilities, (own, others): readonly HomeLoan[] => {
  const loansOf = (all = noHomes) => all.flatMap(({ loans }) => loans ?? []);
  return loansOf(others?.homes).filter((loan) => !loansOf(own?.homes).some((each) => isSameLoan(each, loan)));
});
export const hasLoans = createSelector(homes, (all) => all.some(({ loans }) => !!loans?.length));
/** The bank has listed the customer's homes and loans, and there is no loan. */
export const hasNoLoans = createSelector(
  keyFigures,
  hasLoans,
  excludedPriorityLoans,
  (own, hasSome, others) => !!own?.homes && !hasSome && !others.length,
);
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

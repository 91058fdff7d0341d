/*
 * Derives what the pages show from two answers in the store: the bank's own key figures and the
 * liabilities at other lenders. Both are merged into one list of homes, and questions such as
 * whether there are loans are answered from that list. The bank's totals are passed on unchanged,
 * so loans they don't cover are listed separately. The selectors are memoised and recompute only
 * when their inputs change.
 */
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

/**
 * Shared constants, not new literals in the selectors, so that a missing answer gives the same
 * reference each time and subscribers aren't notified without a change.
 */
const none: Behaviours = {};
const noHomes: readonly Home[] = [];

const keyFigures = createSelector(selectLoansKeyFigures, (state) => state?.loansKeyFigures);
const liabilities = createSelector(selectLoansKeyFigures, (state) => state?.liabilities);
export const keyFiguresBehaviours = createSelector(keyFigures, (answer) => answer?.behaviours ?? none);
export const liabilitiesBehaviours = createSelector(liabilities, (answer) => answer?.behaviours ?? none);

/** Nothing has been requested yet, or the bank could not answer. */
export const isEmpty = createSelector(keyFigures, (answer) => !answer || (!!answer.behaviours.error && !answer.homes));
/**
 * An absent flag means that nothing was requested and counts as not loading.
 */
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
/** The customer has no loans, and no home that has a valuation. */
export const noContent = createSelector(
  keyFiguresBehaviours,
  liabilitiesBehaviours,
  excludedPriorityLoans,
  selectValuations,
  (own, others, loans, state) =>
    own.noContent === true && others.noContent === true && !loans.length && state?.valuations.data?.length === 0,
);

/** The ids of a loan: `documentId` and `loanId`. An empty guid and 0 mean that it has none. */
const namesOf = ({ documentId, loanId = 0 }: HomeLoan) => [
  isEmptyGuid(documentId) ? undefined : documentId,
  `${loanId}` === '0' ? undefined : `${loanId}`,
];
/**
 * Two loans are the same if either id matches, compared by position so that a documentId is never
 * held against a loanId. The loanId is compared as text, so 5 and '5' are equal.
 */
function isSameLoan(one: HomeLoan, other: HomeLoan): boolean {
  const names = namesOf(other);
  // The check for a name keeps two missing ids from matching. Without it, all loans lacking a
  // documentId would be taken for one and the same loan.
  return namesOf(one).some((name, index) => !!name && name === names[index]);
}

/** Merges the bank's homes with those from other lenders. If both lists contain a loan, the bank's entry is used. */
export const homes = createSelector(keyFigures, liabilities, (own, others): readonly Home[] => {
  // Keyed by propertyNo, or by the home object itself if it has none, so homes without a number
  // stay separate. Example: the bank lists home 7 with loan 1, and other lenders list home 7 with
  // loans 1 and 2 and home 8 without loans. The result is home 7 with loans 1 and 2, the first
  // being the bank's entry, and home 8.
  const merged = new Map<unknown, Home & { readonly loans: HomeLoan[] }>();
  const kept: HomeLoan[] = [];
  // The bank's homes come first. This order decides which entry of a duplicate loan is kept and
  // puts the bank's homes at the top.
  for (const home of [...(own?.homes ?? noHomes), ...(others?.homes ?? noHomes)]) {
    const { propertyNo, name } = home;
    // Takes up the array of a home already met, so that its earlier loans are kept. The pushes
    // below fill this same array, which the map entry also holds.
    const loans = merged.get(propertyNo ?? home)?.loans ?? [];
    merged.set(propertyNo ?? home, { propertyNo, name, loans });
    for (const loan of home.loans ?? []) {
      // Compares with the loans of all homes so far, so a loan is dropped even if the second list
      // places it under a different home.
      if (kept.some((each) => isSameLoan(each, loan))) continue;
      kept.push(loan);
      // Stores a copy with the number of its home, because the state in the store must not be
      // changed and opening the details needs that number.
      loans.push({ ...loan, propertyNo });
    }
  }
  // A home without loans gets no loans field at all, so readers must allow for undefined.
  return [...merged.values()].map(({ loans, ...home }) => (loans.length ? { ...home, loans } : home));
});
/** Loans from other lenders that the bank's totals don't include. */
export const loansNotInSummary = createSelector(keyFigures, liabilities, (own, others): readonly HomeLoan[] => {
  const loansOf = (all = noHomes) => all.flatMap(({ loans }) => loans ?? []);
  // Compares with the bank's unmerged list, since the merged one would contain these loans too. In
  // the example of homes above, only loan 2 remains.
  return loansOf(others?.homes).filter((loan) => !loansOf(own?.homes).some((each) => isSameLoan(each, loan)));
});
export const hasLoans = createSelector(homes, (all) => all.some(({ loans }) => !!loans?.length));
/** The bank has answered, and the customer has no loans. */
export const hasNoLoans = createSelector(
  keyFigures,
  hasLoans,
  excludedPriorityLoans,
  (own, hasSome, others) => !!own?.homes && !hasSome && !others.length,
);
/**
 * A home without loans gives undefined here, which the outer some counts as no match.
 */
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

/**
 * The defaults cover a state in which nothing has been requested: no content, no error and not
 * loading. Homes without loans don't count as content.
 */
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

/** The state of adding a home. Other failures on the page aren't part of it. */
export const addHomeFlow = createSelector(
  selectLoansKeyFigures,
  (state): AddHomeFlow => state?.addHomeFlow ?? { behaviours: none, processingAddHomeFlow: false },
);

/*
 * Reduces the answers about the customer's homes and loans to one state, with a separate part for
 * the bank's own figures, the liabilities elsewhere, the consent and the adding of a home. Each
 * part carries its own `behaviours`, so one can fail or load while the others stay usable. A load
 * or an error spreads the previous part and replaces only the `behaviours`, which keeps old
 * figures on screen; a success replaces the part as a whole. The button and the pull to refresh
 * both start the same search for liabilities, but each has its own loading state.
 */
import { createReducer, on } from '@ngrx/store';
import {
  type Behaviours,
  failedBehaviours,
  loadedBehaviours,
  loadingBehaviours,
  loanChangeOrdered,
} from '../base/contract';
import {
  AddHomeActions,
  CustomerExternalLiabilitiesActions,
  ExternalLiabilitiesActions,
  ExternalLoanActions,
  LivingSiteActions,
  type LoansKeyFiguresState,
} from './contract';

/**
 * One object serves all empty answers. `noContent` stands after the spread, so that it wins over
 * whatever `loadedBehaviours()` returns.
 */
const loadedEmpty: Behaviours = { ...loadedBehaviours(), noContent: true };
/**
 * Figures and liabilities are absent until their first action, which is how readers can tell "not
 * asked yet" from an empty answer. The `addHomeFlow` object is used again whenever a flow is
 * cleared or succeeds.
 */
const initialState: LoansKeyFiguresState = { addHomeFlow: { behaviours: {}, processingAddHomeFlow: false } };

/** While loading again, `noContent` keeps its value from the last answer. */
const loadingAgain = (previous: { readonly behaviours: Behaviours } | undefined): Behaviours => ({
  ...loadingBehaviours(),
  noContent: previous?.behaviours.noContent,
});
/** Passes the outcome only to the control that has started the request. */
const ended = (control: Behaviours | undefined, outcome: Behaviours) => (control?.loading ? outcome : control);

/**
 * The add-home outcomes are matched by `dawaId`. If the flow for D is cleared and one for E is
 * started, a late outcome for D finds E in the state and changes nothing. After `clearFlow` there
 * is no `dawaId`, so a late outcome matches nothing either.
 */
export const loansKeyFiguresReducer = createReducer<LoansKeyFiguresState>(
  initialState,
  on(LivingSiteActions.loansKeyFiguresLoad, (state) => ({
    ...state,
    loansKeyFigures: { ...state.loansKeyFigures, behaviours: loadingAgain(state.loansKeyFigures) },
  })),
  on(LivingSiteActions.loansKeyFiguresLoadSuccess, (state, { loansKeyFigures }) => ({
    ...state,
    loansKeyFigures: { ...loansKeyFigures, behaviours: loadedBehaviours() },
  })),
  on(LivingSiteActions.loansKeyFiguresLoadError, (state, { error }) => ({
    ...state,
    loansKeyFigures: { ...state.loansKeyFigures, behaviours: failedBehaviours(error) },
  })),
  on(LivingSiteActions.loansKeyFiguresNoContent, (state, { loansKeyFigures }) => ({
    ...state,
    loansKeyFigures: { ...loansKeyFigures, behaviours: loadedEmpty },
  })),
  // Marks the loan as being changed until the loans are loaded again, so that the customer can't order the change
  // twice.
  on(loanChangeOrdered, (state, { documentId }) => {
    // Copies the homes and the changed loan instead of writing to them, since state must stay
    // immutable. A home without `loans` keeps `undefined`. The liabilities aren't touched.
    const homes = state.loansKeyFigures?.homes?.map((home) => ({
      ...home,
      loans: home.loans?.map((loan) => (loan.documentId === documentId ? { ...loan, beingProcessed: true } : loan)),
    }));
    // Before the first answer there is nothing to mark, and the same state object is returned, so
    // selectors don't emit. If `homes` exists, `loansKeyFigures` exists too, hence the `!`.
    return homes ? { ...state, loansKeyFigures: { ...state.loansKeyFigures!, homes } } : state;
  }),

  on(ExternalLiabilitiesActions.initializeLoad, (state) => ({
    ...state,
    liabilities: { ...state.liabilities, behaviours: loadingAgain(state.liabilities) },
    getLiabilitiesButtonBehaviours: loadingBehaviours(),
  })),
  on(ExternalLiabilitiesActions.pullToRefreshInitialize, (state) => ({
    ...state,
    liabilities: { ...state.liabilities, behaviours: loadingAgain(state.liabilities) },
    pullToRefreshBehaviours: loadingBehaviours(),
  })),
  on(
    ExternalLiabilitiesActions.pushPullSuccess,
    CustomerExternalLiabilitiesActions.pushPullSuccess,
    (state, { liabilities }) => ({
      ...state,
      liabilities: { ...liabilities, behaviours: liabilities.homes?.length ? loadedBehaviours() : loadedEmpty },
      getLiabilitiesButtonBehaviours: loadedBehaviours(),
      pullToRefreshBehaviours: loadedBehaviours(),
    }),
  ),
  on(
    ExternalLiabilitiesActions.pushPullError,
    CustomerExternalLiabilitiesActions.pushPullError,
    (state, { error }) => ({
      ...state,
      liabilities: { ...state.liabilities, behaviours: failedBehaviours(error) },
      getLiabilitiesButtonBehaviours: ended(state.getLiabilitiesButtonBehaviours, failedBehaviours(error)),
      pullToRefreshBehaviours: ended(state.pullToRefreshBehaviours, failedBehaviours(error)),
    }),
  ),

  on(ExternalLoanActions.startCollectConsent, (state) => ({
    ...state,
    collectConsent: { launchEConsent: false, behaviours: loadingBehaviours() },
  })),
  on(ExternalLoanActions.startCollectConsentSuccess, (state) => ({
    ...state,
    collectConsent: { launchEConsent: true, behaviours: loadedBehaviours() },
  })),
  on(ExternalLoanActions.startCollectConsentError, (state, { error }) => ({
    ...state,
    collectConsent: { launchEConsent: false, behaviours: failedBehaviours(error) },
  })),

  on(AddHomeActions.startFlow, (state, { dawaId }) => ({
    ...state,
    addHomeFlow: { dawaId, behaviours: {}, processingAddHomeFlow: true },
  })),
  on(AddHomeActions.clearFlow, (state) => ({ ...state, addHomeFlow: initialState.addHomeFlow })),
  // If the customer has left the drawer, or is adding another home by now, the outcome is ignored.
  on(AddHomeActions.success, (state, { dawaId }) =>
    state.addHomeFlow.dawaId === dawaId ? { ...state, addHomeFlow: initialState.addHomeFlow } : state,
  ),
  on(AddHomeActions.error, (state, { dawaId, behaviours }) =>
    state.addHomeFlow.dawaId === dawaId
      ? { ...state, addHomeFlow: { behaviours, processingAddHomeFlow: false } }
      : state,
  ),
);

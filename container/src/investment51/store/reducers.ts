/*
 * Keeps the state of the investment area: agreements, product details, suggestions, sustainability
 * questions and the contact screening. Loads share three small fragments that set loading and
 * error in the same way, while each reducer decides whether old data stays visible meanwhile.
 * Changes made on a details page are also copied into the list of agreements, so the overview is
 * right without a new load. The reducers are pure and return new objects for what changed.
 */
import { type ActionReducerMap, createReducer, on } from '@ngrx/store';
import {
  AgreementChangeActions,
  AgreementsActions,
  ContactScreeningActions,
  EsgProfilingActions,
  OnboardingActions,
  OnTrackSuggestionsActions as Suggestions,
  ProfilingActions,
  QivProductDetailsActions,
  QnvProductDetailsActions,
} from './actions';
import {
  type Agreements,
  agreementsInitialState,
  type AgreementsState,
  AgreementStatus,
  contactScreeningInitialState,
  esgProfilingInitialState,
  onboardingInitialState,
  profilingInitialState,
  qnvProductDetailsInitialState,
  type QzInvestmentState,
  recommendationsInitialState,
} from './state';

/**
 * These fragments hold only loading and error, and are spread over a state to replace both at
 * once. A new request therefore also clears the previous error.
 */
const requested = { loading: true, error: null };
const answered = { loading: false, error: null };
const failed = ({ error }: { error: unknown }) => ({ loading: false, error });

/**
 * The lists whose agreements can be found by their custody account, which is what the update below
 * relies on.
 */
type OwnList = 'kelvoraLyngplanAgreements' | 'kelvoraInvesteringAgreements';

/** Changes one agreement. Does nothing if it isn't in the list. */
function update<List extends OwnList>(
  state: AgreementsState,
  list: List,
  publicId: string,
  change: Partial<NonNullable<Agreements[List]>[number]>,
): AgreementsState {
  const agreements = state.agreements?.[list];
  // Gives -1 both when no agreement matches and when nothing has been loaded. An agreement without
  // an account has an undefined id here, so it never matches a given publicId.
  const place = agreements?.findIndex(({ custodyAccountNumber }) => custodyAccountNumber?.publicId === publicId) ?? -1;
  // Returning the same object tells NgRx that nothing changed, so selectors don't emit.
  if (!agreements || place === -1) return state;
  // Only the agreement at this place is copied; the others keep their identity. Fields absent from
  // the change keep their old values.
  const changed = agreements.map((each, index) => (index === place ? { ...each, ...change } : each));
  return { ...state, agreements: { ...state.agreements, [list]: changed } };
}

/**
 * A request or a failure keeps the agreements already present, so they can stay on screen. The
 * stored agreements leave loading and error untouched, because the bank's answer may still be on
 * its way.
 */
export const agreementsReducer = createReducer(
  agreementsInitialState,
  on(AgreementsActions.getAgreementsRequest, (state) => ({ ...state, ...requested })),
  on(AgreementsActions.getAgreementsResponse, (state, { agreements }) => ({ ...state, agreements, ...answered })),
  on(AgreementsActions.getAgreementsFailed, (state, action) => ({ ...state, ...failed(action) })),
  on(AgreementsActions.getPreviousAgreementsResponse, (state, { agreements }) => ({ ...state, agreements })),
  on(QnvProductDetailsActions.getQnvProductDetailsResponse, (state, { productDetails }) => {
    const { custodyAccount, value, status, goal } = productDetails;
    // The goal's name in the details is the agreement's own name in the list, so it has to be
    // mapped by hand.
    const change = { value, status, name: goal.name };
    return update(state, 'kelvoraLyngplanAgreements', custodyAccount.accountNumber.publicId, change);
  }),
  on(QivProductDetailsActions.getQivProductDetailsResponse, (state, { productDetails: { custodyAccount, value } }) =>
    update(state, 'kelvoraInvesteringAgreements', custodyAccount.accountNumber.publicId, { value }),
  ),
  on(AgreementChangeActions.cancelAgreementResponse, (state, { custodyAccountNumber: { publicId } }) =>
    update(state, 'kelvoraLyngplanAgreements', publicId, { agreementStatus: AgreementStatus.PendingCancellation }),
  ),
  on(AgreementChangeActions.renameGoalResponse, (state, { custodyAccountNumber: { publicId }, goalName }) =>
    update(state, 'kelvoraLyngplanAgreements', publicId, { name: goalName }),
  ),
);

/**
 * Holds three parts: the answers, the options and the resulting profile. A new start clears only
 * the answers and keeps the options and profile, whereas the end of profiling or onboarding clears
 * all three. Loading options or a profile sets the old one to null first, so an outdated result
 * can't show. Each answer is stored under its question's name, and answering again replaces it.
 * Choosing no preferences resets all the answers except generalPreferences, which holds the choice
 * itself.
 */
export const esgProfilingReducer = createReducer(
  esgProfilingInitialState,
  on(EsgProfilingActions.startEsgProfiling, (state) => ({
    ...state,
    esgProfilingInputsState: esgProfilingInitialState.esgProfilingInputsState,
  })),
  on(
    ProfilingActions.profilingAborted,
    ProfilingActions.profilingCompleted,
    OnboardingActions.onboardingAborted,
    OnboardingActions.onboardingCompleted,
    () => esgProfilingInitialState,
  ),
  on(EsgProfilingActions.getEsgProfilingOptionsRequest, (state) => ({
    ...state,
    esgProfilingOptionsState: { esgProfilingOptions: null, ...requested },
  })),
  on(EsgProfilingActions.getEsgProfilingOptionsResponse, (state, { esgProfilingOptions }) => ({
    ...state,
    esgProfilingOptionsState: { esgProfilingOptions, ...answered },
  })),
  on(EsgProfilingActions.getEsgProfilingOptionsFailed, (state, action) => ({
    ...state,
    esgProfilingOptionsState: { esgProfilingOptions: null, ...failed(action) },
  })),
  on(EsgProfilingActions.getEsgProfileRequest, (state) => ({
    ...state,
    esgProfileState: { profile: null, ...requested },
  })),
  on(EsgProfilingActions.getEsgProfileResponse, (state, { esgProfile }) => ({
    ...state,
    esgProfileState: { profile: esgProfile, ...answered },
  })),
  on(EsgProfilingActions.getEsgProfileFailed, (state, action) => ({
    ...state,
    esgProfileState: { profile: null, ...failed(action) },
  })),
  on(EsgProfilingActions.questionAnswered, (state, { question, answer }) => ({
    ...state,
    esgProfilingInputsState: { ...state.esgProfilingInputsState, [question]: answer },
  })),
  on(EsgProfilingActions.pickedNoEsgPreferences, (state) => ({
    ...state,
    esgProfilingInputsState: {
      ...esgProfilingInitialState.esgProfilingInputsState,
      generalPreferences: state.esgProfilingInputsState.generalPreferences,
    },
  })),
);

const profilingReducer = createReducer(
  profilingInitialState,
  on(ProfilingActions.profilingAborted, ProfilingActions.profilingCompleted, () => profilingInitialState),
);

const onboardingReducer = createReducer(
  onboardingInitialState,
  on(OnboardingActions.onboardingAborted, OnboardingActions.onboardingCompleted, () => onboardingInitialState),
);

/**
 * Both ways of accepting a suggestion, a new end date and a new monthly payment, share
 * acceptSuggestionState. Starting either one sets success back to false, so the success of an
 * earlier change can't be taken for that of the new one.
 */
const recommendationsReducer = createReducer(
  recommendationsInitialState,
  on(Suggestions.getOnTrackSuggestionsRequest, (state) => ({
    ...state,
    onTrackSuggestionsState: { suggestions: null, ...requested },
  })),
  on(Suggestions.getOnTrackSuggestionsResponse, (state, { suggestions }) => ({
    ...state,
    onTrackSuggestionsState: { suggestions, ...answered },
  })),
  on(Suggestions.getOnTrackSuggestionsFailed, (state, action) => ({
    ...state,
    onTrackSuggestionsState: { suggestions: null, ...failed(action) },
  })),
  on(Suggestions.updateEndDateRequest, Suggestions.updateMonthlyPaymentRequest, (state) => ({
    ...state,
    acceptSuggestionState: { success: false, ...requested },
  })),
  on(Suggestions.updateEndDateResponse, Suggestions.updateMonthlyPaymentResponse, (state) => ({
    ...state,
    acceptSuggestionState: { success: true, ...answered },
  })),
  on(Suggestions.updateEndDateError, Suggestions.updateMonthlyPaymentError, (state, action) => ({
    ...state,
    acceptSuggestionState: { success: false, ...failed(action) },
  })),
);

/**
 * With details of account A in the state, a request for A keeps them visible during the reload,
 * while a request for B sets them to null. A failure keeps whatever the request left.
 */
const qnvProductDetailsReducer = createReducer(
  qnvProductDetailsInitialState,
  // Removes the details of another agreement.
  on(QnvProductDetailsActions.getQnvProductDetailsRequest, (state, { custodyAccountNumber: { publicId } }) => ({
    productDetails:
      state.productDetails?.custodyAccount.accountNumber.publicId === publicId ? state.productDetails : null,
    ...requested,
  })),
  on(QnvProductDetailsActions.getQnvProductDetailsResponse, (_, { productDetails }) => ({
    productDetails,
    ...answered,
  })),
  on(QnvProductDetailsActions.getQnvProductDetailsFailed, (state, action) => ({ ...state, ...failed(action) })),
);

/**
 * The keys must match those of QzInvestmentState, which the type enforces. The contact screening
 * isn't among them, as it is registered as a feature of its own.
 */
export const qzInvestmentReducers: ActionReducerMap<QzInvestmentState> = {
  profilingState: profilingReducer,
  onboardingState: onboardingReducer,
  recommendationsState: recommendationsReducer,
  kelvoraLyngplanProductDetailsState: qnvProductDetailsReducer,
  agreementsState: agreementsReducer,
  esgProfilingState: esgProfilingReducer,
};

/**
 * The answer moves from "none" to "saving" and on to "saved" or "failed", independently of
 * loading. Once saved, show is set to false here, so the offer disappears without a new load. If
 * no screening has been loaded, the && leaves it null instead of making up a partial one.
 */
export const contactScreeningReducer = createReducer(
  contactScreeningInitialState,
  on(ContactScreeningActions.getContactScreeningRequest, (state) => ({ ...state, ...requested })),
  on(ContactScreeningActions.getContactScreeningResponse, (state, { contactScreening }) => ({
    ...state,
    contactScreening,
    ...answered,
  })),
  on(ContactScreeningActions.getContactScreeningFailed, (state, action) => ({ ...state, ...failed(action) })),
  on(ContactScreeningActions.saveContactScreeningAnswerRequest, (state) => ({ ...state, answer: 'saving' as const })),
  on(ContactScreeningActions.saveContactScreeningAnswerResponse, (state) => ({
    ...state,
    answer: 'saved' as const,
    contactScreening: state.contactScreening && { ...state.contactScreening, show: false },
  })),
  on(ContactScreeningActions.saveContactScreeningAnswerFailed, (state) => ({ ...state, answer: 'failed' as const })),
  on(ContactScreeningActions.resetContactScreeningAnswer, (state) => ({ ...state, answer: 'none' as const })),
);

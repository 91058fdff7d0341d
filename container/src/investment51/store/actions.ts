/*
 * Defines the NgRx actions through which pages, effects and reducers of the investment area talk
 * to each other. Loads come as a request, a response with the data and a failure with the error;
 * the request starts an effect or marks the state as loading, and the other two end it. The
 * remaining actions report what the customer did or which page or modal should open. NgRx tells
 * actions apart by their type text alone, so each text must stay unique: two creators with the
 * same text would trigger each other's reducers and effects.
 */
import { createAction, props } from '@ngrx/store';
import { createErrorAction } from '../../core/contract';
import type {
  AccountKey,
  Agreements,
  ContactScreening,
  EsgQuestion,
  QivAgreement,
  QivProductDetails,
  QnvAgreement,
  QnvProductDetails,
} from './state';

/** The pages show these errors themselves. */
const failure = <T extends string>(type: T) =>
  createErrorAction(type, props<{ error: unknown }>(), { showNotification: false });

/** For the questions about sustainability. */
export const EsgProfilingActions = {
  startEsgProfiling: createAction('[QZ Investment] Start ESG profiling'),
  questionAnswered: createAction(
    '[QZ Investment] User picked an answer for an ESG profiling question',
    props<{ question: EsgQuestion; answer: unknown }>(),
  ),
  pickedNoEsgPreferences: createAction('[QZ Investment] User picked NO general ESG preference'),
  getEsgProfilingOptionsRequest: createAction('[QZ Investment] ESG profiling options requested'),
  getEsgProfilingOptionsResponse: createAction(
    '[QZ Investment] Esg profiling options received',
    props<{ esgProfilingOptions: unknown }>(),
  ),
  getEsgProfilingOptionsFailed: failure('[QZ Investment] ESG profiling options failed'),
  getEsgProfileRequest: createAction('[QZ Investment] ESG profiling result requested'),
  getEsgProfileResponse: createAction(
    '[QZ Investment] ESG profiling result received',
    props<{ esgProfile: unknown }>(),
  ),
  getEsgProfileFailed: failure('[QZ Investment] ESG profiling result failed'),
};

/**
 * Covers two separate exchanges: loading the screening and saving the answer. The reducer tracks
 * the first with loading and error and the second with its own answer field, so a failed save
 * doesn't look like a failed load. The save response carries no data, since the reducer itself can
 * work out that the offer should no longer show. The reset touches only the outcome of the answer
 * and keeps the loaded screening.
 */
export const ContactScreeningActions = {
  getContactScreeningRequest: createAction('[QZ Investment] Contact Screening Request'),
  getContactScreeningResponse: createAction(
    '[QZ Investment] Contact Screening Response',
    props<{ contactScreening: ContactScreening }>(),
  ),
  getContactScreeningFailed: failure('[QZ Investment] Contact Screening Response Failed'),
  saveContactScreeningAnswerRequest: createAction(
    '[QZ Investment] Contact Screening save answer request',
    props<{ wantsContact: boolean }>(),
  ),
  saveContactScreeningAnswerResponse: createAction('[QZ Investment] Contact Screening save answer response'),
  saveContactScreeningAnswerFailed: failure('[QZ Investment] Contact Screening save answer failed'),
  resetContactScreeningAnswer: createAction('[QZ Investment] Contact Screening reset answer'),
};

/**
 * The agreements can arrive from two sources: the bank, through the plain request, and the phone's
 * storage, through the "previous" pair. They have separate responses because they are treated
 * differently. Only the bank's response ends the loading state and is written to the phone; the
 * stored one merely fills the list while the bank is still being asked. The "previous" pair has no
 * failure action, as a phone without stored agreements simply gives no response. The two navigate
 * actions carry the whole agreement, so that the effect can look at its status and account before
 * it opens anything.
 */
export const AgreementsActions = {
  getAgreementsRequest: createAction('[QZ Investment] Agreements request'),
  getAgreementsResponse: createAction('[QZ Investment] Agreements response', props<{ agreements: Agreements }>()),
  getAgreementsFailed: failure('[QZ Investment] Agreements response failed'),
  navigateToQnvProductDetails: createAction(
    '[QZ Investment] Navigate to details',
    props<{ agreement: QnvAgreement }>(),
  ),
  navigateToQivProductDetails: createAction(
    '[QZ Investment] Navigate QIV to details',
    props<{ agreement: QivAgreement }>(),
  ),
  getPreviousAgreementsRequest: createAction(
    '[QZ Investment] Get the previous agreement lists from the customer device',
  ),
  getPreviousAgreementsResponse: createAction(
    '[QZ Investment] Previous agreement from device response',
    props<{ agreements: Agreements }>(),
  ),
};

/**
 * Suggestions for a goal that will not be reached in time: a deposit, a higher monthly payment, or a later end date.
 */
export const OnTrackSuggestionsActions = {
  getOnTrackSuggestionsRequest: createAction('[QZ Investment] OnTrackSuggestions request'),
  getOnTrackSuggestionsResponse: createAction(
    '[QZ Investment] OnTrackSuggestions response',
    props<{ suggestions: unknown }>(),
  ),
  getOnTrackSuggestionsFailed: failure('[QZ Investment] OnTrackSuggestions Failed'),
  simulateSuggestionDeposit: createAction('[QZ Investment] Simulate the advice given to do a one-time deposit'),
  simulateSuggestionMonthlyPayment: createAction(
    '[QZ Investment] Simulate the advice given to increase monthly deposit',
  ),
  simulateSuggestionExtendHorizon: createAction('[QZ Investment] Simulate the advice given to extend horizon'),
  simulateCurrentSituation: createAction('[QZ Investment] Simulate with no advice selected'),
  acceptSuggestionDeposit: createAction('[QZ Investment] Accept the advice given to do a one-time deposit'),
  acceptSuggestionIncreaseMonthlyPayment: createAction(
    '[QZ Investment] Accept the advice given to increase monthly deposit',
  ),
  acceptSuggestionStartMonthlyPayment: createAction('[QZ Investment] Accept the advice given to start monthly deposit'),
  acceptSuggestionExtendHorizon: createAction('[QZ Investment] Accept the advice given to extend horizon'),
  updateEndDateRequest: createAction('[QZ Investment] Update the end date request', props<{ endDate: string }>()),
  updateEndDateResponse: createAction('[QZ Investment] Update the end date response'),
  updateEndDateError: failure('[QZ Investment] Update the end date error'),
  updateMonthlyPaymentRequest: createAction(
    '[QZ Investment] Update the monthly payment',
    props<{ monthlyPayment: number }>(),
  ),
  updateMonthlyPaymentResponse: createAction('[QZ Investment] Update the monthly payment response'),
  updateMonthlyPaymentError: failure('[QZ Investment] Update the monthly payment error'),
  showOnTrackSuggestionsReport: createAction('[QZ Investment] Show on track suggestions report'),
  getOnTrackSuggestionsReportSuccess: createAction(
    '[QZ Investment] Show on track suggestions report response',
    props<{ report: unknown }>(),
  ),
  getOnTrackSuggestionsReportFailed: failure('[QZ Investment] Show on track suggestions report failed'),
  showAdviceSummaryForEndDateChange: createAction(
    '[QZ Investment] Show advice summary for end date change',
    props<{ endDate: string }>(),
  ),
  showAdviceSummaryForIncreasedMonthlyTransfer: createAction(
    '[QZ Investment] Show advice summary for monthly transfer change',
    props<{ monthlyPayment: number }>(),
  ),
  showAdviceSummaryForNewMonthlyTransfer: createAction(
    '[QZ Investment] Show advice summary for new monthly transfer',
    props<{ monthlyPayment: number }>(),
  ),
};

/**
 * The request names the account so that the reducer can tell whether the details it already holds
 * belong to the same agreement. The response is handled by two reducers: one keeps the details,
 * and the other copies the value, status and goal name into the list of agreements. The cancel
 * modal uses a creator function instead of props, which makes its argument optional: a call
 * without one yields an empty preSelectedReasonKey. The actions for opening, starting and blocking
 * leave the reducers' state alone.
 */
export const QnvProductDetailsActions = {
  getQnvProductDetailsRequest: createAction(
    '[QZ Investment] QNV Product details Request',
    props<{ custodyAccountNumber: AccountKey }>(),
  ),
  getQnvProductDetailsResponse: createAction(
    '[QZ Investment] QNV Product details Response',
    props<{ productDetails: QnvProductDetails }>(),
  ),
  getQnvProductDetailsFailed: failure('[QZ Investment] QNV Product details Response Failed'),
  openWithdrawModal: createAction('[QZ Investment] QNV Product details open withdraw modal'),
  startWithdraw: createAction('[QZ Investment] QNV Product details start withdraw flow'),
  withdrawBlocked: createAction('[QZ Investment] Product details withdraw is blocked'),
  openChangePlanModal: createAction('[QZ Investment] Product details open change plan modal'),
  openCancelAgreementModal: createAction(
    '[QZ Investment] Product details open cancel agreement modal',
    (preSelectedReasonKey = '') => ({ preSelectedReasonKey }),
  ),
  startProfileChange: createAction(
    '[QZ Investment] Product details start profile change flow',
    props<{ productDetails: QnvProductDetails }>(),
  ),
  profileChangeBlocked: createAction('[QZ Investment] Product details profile change is blocked'),
  openRenameGoalModal: createAction('[QZ Investment] Product details open rename goal modal'),
};

/**
 * Has a response only, because the reducers keep no details for this product. The response is used
 * to refresh the value of the matching agreement in the list, which is found by the publicId of
 * the custody account in the details.
 */
export const QivProductDetailsActions = {
  getQivProductDetailsResponse: createAction(
    '[QZ Investment] QIV Product details Response',
    props<{ productDetails: QivProductDetails }>(),
  ),
};

/**
 * Reports changes that have already gone through, so that the list of agreements can follow
 * without a new load. Both name the account, as the reducer looks the agreement up by its
 * publicId. A cancelled agreement stays in the list with the status PendingCancellation, and a
 * renamed goal only gets its new name. If no agreement has that account, the list stays as it is.
 */
export const AgreementChangeActions = {
  cancelAgreementResponse: createAction(
    '[QZ Investment] Cancel agreement response',
    props<{ custodyAccountNumber: AccountKey }>(),
  ),
  renameGoalResponse: createAction(
    '[QZ Investment] Rename goal response',
    props<{ custodyAccountNumber: AccountKey; goalName: string }>(),
  ),
};

/** The customer has cancelled or completed the investment profiling. */
export const ProfilingActions = {
  profilingAborted: createAction('[QZ Investment] Profiling aborted'),
  profilingCompleted: createAction('[QZ Investment] Profiling completed'),
};

/** The customer has cancelled or completed the creation of a new goal. */
export const OnboardingActions = {
  onboardingAborted: createAction('[QZ Investment] Onboarding aborted'),
  onboardingCompleted: createAction('[QZ Investment] Onboarding completed'),
};

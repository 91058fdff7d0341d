import { createFeatureSelector, createSelector } from '@ngrx/store';
import { type ContactScreeningState, contactScreeningKey, type QzInvestmentState, qzInvestmentKey } from './state';

const selectState = createFeatureSelector<QzInvestmentState>(qzInvestmentKey);

const getProfilingState = createSelector(selectState, ({ profilingState }) => profilingState);
const getProfilingOptionsState = createSelector(getProfilingState, (state) => state.profilingOptionsState);
const getRecommendationState = createSelector(getProfilingState, (state) => state.recommendationState);
const getCompleteProfilingState = createSelector(getProfilingState, (state) => state.completeProfilingState);

export const ProfilingSelectors = {
  getProfilingState,
  getProfilingOptionsState,
  getRecommendationState,
  getCompleteProfilingState,
  getProfilingOptions: createSelector(getProfilingOptionsState, ({ profilingOptions }) => profilingOptions),
  getProfilingInputs: createSelector(getProfilingState, ({ profilingInputsState }) => profilingInputsState),
  getProfilingOptionsLoading: createSelector(getProfilingOptionsState, ({ loading }) => loading),
  getProfilingOptionsError: createSelector(getProfilingOptionsState, ({ error }) => error),
  getProductId: createSelector(getProfilingState, ({ productId }) => productId),
  getIsForcedReprofiling: createSelector(getProfilingState, ({ isForcedReprofiling }) => isForcedReprofiling),
  getRecommendation: createSelector(getRecommendationState, ({ recommendation }) => recommendation),
  getRecommendationLoading: createSelector(getRecommendationState, ({ loading }) => loading),
  getRecommendationError: createSelector(getRecommendationState, ({ error }) => error),
  getCompleteProfilingLoading: createSelector(getCompleteProfilingState, ({ loading }) => loading),
  getCompleteProfilingError: createSelector(getCompleteProfilingState, ({ error }) => error),
  getSelectedProfile: createSelector(getCompleteProfilingState, ({ selectedProfile }) => selectedProfile),
};

const getOnboardingState = createSelector(selectState, ({ onboardingState }) => onboardingState);
const getOnboardingOptionsState = createSelector(getOnboardingState, (state) => state.onboardingOptionsState);
const getOnboardingInputsState = createSelector(getOnboardingState, (state) => state.onboardingInputsState);
const getCreateAgreementState = createSelector(getOnboardingState, (state) => state.createAgreementState);
const getAdvisoryCompletedState = createSelector(getOnboardingState, (state) => state.advisoryCompletedState);
const getOnboardingTradeAccessState = createSelector(getOnboardingState, (state) => state.onboardingTradeAccessState);

export const OnboardingSelectors = {
  getOnboardingState,
  getOnboardingOptionsState,
  getOnboardingInputsState,
  getOnboardingOptions: createSelector(getOnboardingOptionsState, ({ onboardingOptions }) => onboardingOptions),
  getCreateAgreementState,
  getAdvisoryCompletedState,
  getOnboardingOptionsLoading: createSelector(getOnboardingOptionsState, ({ loading }) => loading),
  getOnboardingOptionsError: createSelector(getOnboardingOptionsState, ({ error }) => error),
  getOnboardingInputs: createSelector(getOnboardingInputsState, ({ onboardingInputs }) => onboardingInputs),
  getOnboardingTradeAccessState,
  getTradeAccess: createSelector(getOnboardingTradeAccessState, ({ tradeAccess }) => tradeAccess),
  getCreateAgreementLoading: createSelector(getCreateAgreementState, ({ loading }) => loading),
  getCreateAgreementError: createSelector(getCreateAgreementState, ({ error }) => error),
  getAdvisoryCompletedLoading: createSelector(getAdvisoryCompletedState, ({ loading }) => loading),
  getAdvisoryCompletedError: createSelector(getAdvisoryCompletedState, ({ error }) => error),
};

const getRecommendationsState = createSelector(selectState, ({ recommendationsState }) => recommendationsState);
const getOnTrackSuggestionsState = createSelector(getRecommendationsState, (state) => state.onTrackSuggestionsState);
const getAcceptSuggestionState = createSelector(getRecommendationsState, (state) => state.acceptSuggestionState);

export const RecommendationsSelectors = {
  getRecommendationsState,
  getOnTrackSuggestionsState,
  getAcceptSuggestionState,
  getOnTrackSuggestions: createSelector(getOnTrackSuggestionsState, ({ suggestions }) => suggestions),
  getOnTrackSuggestionsLoading: createSelector(getOnTrackSuggestionsState, ({ loading }) => loading),
  getOnTrackSuggestionsError: createSelector(getOnTrackSuggestionsState, ({ error }) => error),
  getAcceptSuggestionLoading: createSelector(getAcceptSuggestionState, ({ loading }) => loading),
  getAcceptSuggestionSucceeded: createSelector(getAcceptSuggestionState, ({ loading, success }) => !loading && success),
  getAcceptSuggestionFailed: createSelector(getAcceptSuggestionState, ({ loading, error }) => !loading && error),
};

const getQnvProductDetailsState = createSelector(
  selectState,
  ({ kelvoraLyngplanProductDetailsState }) => kelvoraLyngplanProductDetailsState,
);

export const QnvProductDetailsSelectors = {
  getQnvProductDetailsState,
  getQnvProductDetails: createSelector(getQnvProductDetailsState, ({ productDetails }) => productDetails),
  getQnvProductDetailsLoading: createSelector(getQnvProductDetailsState, ({ loading }) => loading),
  getQnvProductDetailsError: createSelector(getQnvProductDetailsState, ({ error }) => error),
};

const getAgreementsState = createSelector(selectState, ({ agreementsState }) => agreementsState);

export const AgreementsSelectors = {
  getAgreementsState,
  getAgreements: createSelector(getAgreementsState, ({ agreements }) => agreements),
};

const getContactScreeningState = createFeatureSelector<ContactScreeningState>(contactScreeningKey);

export const ContactScreeningSelectors = {
  getContactScreeningState,
  getContactScreening: createSelector(getContactScreeningState, ({ contactScreening }) => contactScreening),
};

import { createAction, props } from '@ngrx/store';
import type { AnswersMap, FlowModule, FlowNavigation } from './flow';
import type { InvestmentProfileDetails, InvestmentProfilesOverview } from './profiles';

/** What happens in the flow that is being answered. */
export const FlowActions = {
  loadFlowModule: createAction('[InvestmentProfiling] Load Flow Module', props<{ flowModuleId: string }>()),
  loadFlowModuleSuccess: createAction('[InvestmentProfiling] Load Flow Module Success', props<{ setup: FlowModule }>()),
  loadFlowModuleFailure: createAction('[InvestmentProfiling] Load Flow Module Failure', props<{ error: unknown }>()),

  /** `id` is the name of the question's control. */
  updateQuestion: createAction('[InvestmentProfiling] Update Question', props<{ id: string; answer: unknown }>()),
  removeAnswer: createAction('[InvestmentProfiling] Remove Answers', props<{ controlName: string }>()),
  saveAnswers: createAction('[InvestmentProfiling] Save Answers', props<{ answers: AnswersMap }>()),
  saveAnswersSuccess: createAction('[InvestmentProfiling] Save Answers Success', props<{ setup: FlowModule }>()),
  saveAnswersFailure: createAction('[InvestmentProfiling] Save Answers Failure', props<{ error: unknown }>()),

  introGoToNextPage: createAction('[InvestmentProfiling] intro go to next page'),
  goToNextPage: createAction('[InvestmentProfiling] next page'),
  goToNextPageSuccess: createAction('[InvestmentProfiling] next page success', props<{ nextPageIndex: number }>()),
  goToPreviousPage: createAction('[InvestmentProfiling] previous page'),
  goToPreviousPageSuccess: createAction(
    '[InvestmentProfiling] previous page success',
    props<{ previousPageIndex: number }>(),
  ),

  endProfiling: createAction('[InvestmentProfiling] End profiling'),
  endProfilingSuccess: createAction('[InvestmentProfiling] End profiling Success'),
  endProfilingFailure: createAction('[InvestmentProfiling] End profiling Failure', props<{ error: unknown }>()),
  completeFlowModule: createAction('[InvestmentProfiling] Complete Flow Module'),
  /** The open flow, unless another one is named: an alert of the server may name none. */
  completeFlow: createAction('[InvestmentProfiling] Complete Flow', props<{ flowId?: string }>()),
  completeFlowSuccess: createAction(
    '[InvestmentProfiling] Complete Flow Success',
    props<{ flowNavigation: FlowNavigation }>(),
  ),
  completeFlowFailure: createAction('[InvestmentProfiling] Complete Flow Failure'),

  setFlowId: createAction('[InvestmentProfiling] Set Flow Id', props<{ flowId: string }>()),
  /** Shows its first page, unless `resetCurrentPage` is false. */
  setFlowModule: createAction(
    '[InvestmentProfiling] Set Flow Module',
    props<{ flowModule: FlowModule; resetCurrentPage?: boolean }>(),
  ),
  setFlowNavigation: createAction(
    '[InvestmentProfiling] Set Flow Navigation',
    props<{ flowNavigation: FlowNavigation }>(),
  ),
  setLoading: createAction('[InvestmentProfiling] set Loading', props<{ isLoading: boolean }>()),
  resetData: createAction('[InvestmentProfiling] reset profiling data'),
};

/** What the screens of the profiles ask for. */
export const ProfileActions = {
  loadInvestmentProfiles: createAction('[InvestmentProfiling] Load Investment Profiles'),
  loadInvestmentProfilesSuccess: createAction(
    '[InvestmentProfiling] Load Investment Profiles Success',
    props<{ overview: InvestmentProfilesOverview }>(),
  ),
  loadInvestmentProfilesFailure: createAction(
    '[InvestmentProfiling] Load Investment Profiles Failure',
    props<{ error: unknown }>(),
  ),
  loadInvestmentProfileDetails: createAction(
    '[InvestmentProfiling] Load Investment Profile Details',
    props<{ id: string }>(),
  ),
  loadInvestmentProfileDetailsSuccess: createAction(
    '[InvestmentProfiling] Load Investment Profile Details Success',
    props<{ profile: InvestmentProfileDetails }>(),
  ),
  loadInvestmentProfileDetailsFailure: createAction(
    '[InvestmentProfiling] Load Investment Profile Details Failure',
    props<{ error: unknown }>(),
  ),
  isLoading: createAction('[InvestmentProfiling] Profile details is loading', props<{ isLoading: boolean }>()),
  /** Which screen the customer is on, and whose profile it shows. */
  setContext: createAction(
    '[InvestmentProfiling] Set Profile Context',
    props<{ context?: ProfileContext; investmentProfileId?: string }>(),
  ),

  /** Opens the modal with the flow. */
  startFlowModule: createAction(
    '[InvestmentProfiling] Start Flow Module',
    props<{ data: FlowNavigation; investmentProfileId?: string | null }>(),
  ),
  /** Without a key it says that something went wrong. */
  showToast: createAction(
    '[InvestmentProfiling] Show Toast',
    props<{ theme: 'success' | 'warning'; translationKey?: string }>(),
  ),
  noopAction: createAction('[InvestmentProfiling] Noop Action'),
};

export type ProfileContext = 'overview' | 'details';

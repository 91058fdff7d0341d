/*
 * Defines the messages between components, effects and reducers, in one group for the open flow
 * and one for the profile pages. Loading and saving follow a pattern: a request action, then a
 * success action with the result or a failure action with the error. Not all follow it fully:
 * `completeFlowFailure` carries no error, and the page changes have no failure action. NgRx
 * matches actions by their type string, not by the property name, so each string must stay unique.
 * `saveAnswers` carries a map by `controlName`, while the service expects a list, so the answers
 * must be converted in between.
 */
import { createAction, props } from '@ngrx/store';
import type { AnswersMap, FlowModule, FlowNavigation } from './flow';
import type { InvestmentProfileDetails, InvestmentProfilesOverview } from './profiles';

/** Actions of the flow that the customer is answering. */
export const FlowActions = {
  loadFlowModule: createAction('[InvestmentProfiling] Load Flow Module', props<{ flowModuleId: string }>()),
  loadFlowModuleSuccess: createAction('[InvestmentProfiling] Load Flow Module Success', props<{ setup: FlowModule }>()),
  loadFlowModuleFailure: createAction('[InvestmentProfiling] Load Flow Module Failure', props<{ error: unknown }>()),

  /** `id` is the `controlName` of the question. */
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
  /** Completes the open flow if `flowId` is missing. Alerts from the server may dispatch this action without it. */
  completeFlow: createAction('[InvestmentProfiling] Complete Flow', props<{ flowId?: string }>()),
  completeFlowSuccess: createAction(
    '[InvestmentProfiling] Complete Flow Success',
    props<{ flowNavigation: FlowNavigation }>(),
  ),
  completeFlowFailure: createAction('[InvestmentProfiling] Complete Flow Failure'),

  setFlowId: createAction('[InvestmentProfiling] Set Flow Id', props<{ flowId: string }>()),
  /** Shows the first page of the module, unless `resetCurrentPage` is false. */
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

/** Actions of the pages that show the profiles. */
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
  /** Stores which page the customer is on, and which profile it shows. */
  setContext: createAction(
    '[InvestmentProfiling] Set Profile Context',
    props<{ context?: ProfileContext; investmentProfileId?: string }>(),
  ),

  /** Opens the flow in a modal. */
  startFlowModule: createAction(
    '[InvestmentProfiling] Start Flow Module',
    props<{ data: FlowNavigation; investmentProfileId?: string | null }>(),
  ),
  /** Without `translationKey`, the toast shows a general error message. */
  showToast: createAction(
    '[InvestmentProfiling] Show Toast',
    props<{ theme: 'success' | 'warning'; translationKey?: string }>(),
  ),
  noopAction: createAction('[InvestmentProfiling] Noop Action'),
};

/**
 * A closed union, unlike the types for server values that also accept other strings, so a further
 * page needs a new member here. `setContext` may leave out the context, the profile id or both, so
 * code that reads them must handle undefined. The type can be used above its declaration because
 * types don't exist at runtime.
 */
export type ProfileContext = 'overview' | 'details';

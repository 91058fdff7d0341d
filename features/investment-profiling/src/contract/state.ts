import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { ProfileContext } from './actions';
import type { AnswersMap, FlowModule, NavigationTrigger } from './flow';

export const FLOW_SLICE = 'profilingFlow';
export const CONTEXT_SLICE = 'profilingContext';

/** The flow that the customer is answering. */
export interface ProfilingFlowState {
  /** Whether a request of the flow is running. */
  isLoading: boolean;
  /** The error of the last failed load or save. */
  error: unknown;
  flowId: string | null;
  flowModule: FlowModule | null;
  /** The index of the shown page. */
  currentPageId: number;
  savingAnswers: boolean;
  /** The answers on the shown page that aren't saved yet. */
  answers: AnswersMap | null;
  flowModuleComplete: boolean;
  /** What the next button of the shown page does. */
  pageNavigationTrigger: NavigationTrigger;
  /** The id of the module that was requested last. */
  requestedModuleId: string | null;
  /** The id of the module with the list of chapters. The back button on a chapter's first page returns there. */
  chapterModuleId: string | null;
}

export const initialFlowState: ProfilingFlowState = {
  isLoading: false,
  error: null,
  flowId: null,
  flowModule: null,
  currentPageId: 0,
  savingAnswers: false,
  answers: null,
  flowModuleComplete: false,
  pageNavigationTrigger: 'CONTINUE',
  requestedModuleId: null,
  chapterModuleId: null,
};

/** The page that the customer is on, and the profile that it shows. */
export interface ProfilingContextState {
  context?: ProfileContext;
  investmentProfileId?: string;
}

export const selectFlowState = createFeatureSelector<ProfilingFlowState>(FLOW_SLICE);
export const selectIsLoading = createSelector(selectFlowState, ({ isLoading }) => isLoading);
export const selectAnswers = createSelector(selectFlowState, ({ answers }) => answers);
export const selectFlowId = createSelector(selectFlowState, ({ flowId }) => flowId);
export const selectFlowModuleId = createSelector(selectFlowState, ({ flowModule }) => flowModule?.id);
export const selectCurrentPage = createSelector(
  selectFlowState,
  ({ flowModule, currentPageId }) => flowModule?.pages[currentPageId],
);
export const selectFlowModuleComplete = createSelector(selectFlowState, ({ flowModuleComplete }) => flowModuleComplete);
/** Changes whenever another page is shown. */
export const selectPagePosition = createSelector(
  selectFlowState,
  ({ flowModule, currentPageId }) => `${flowModule?.id ?? ''}/${currentPageId}`,
);

export const selectProfilingContext = createFeatureSelector<ProfilingContextState | undefined>(CONTEXT_SLICE);
export const selectInvestmentProfileId = createSelector(selectProfilingContext, (state) => state?.investmentProfileId);

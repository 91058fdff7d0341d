import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { ProfileContext } from './actions';
import type { AnswersMap, FlowModule, NavigationTrigger } from './flow';

export const FLOW_SLICE = 'profilingFlow';
export const CONTEXT_SLICE = 'profilingContext';

/** The flow that is being answered. */
export interface ProfilingFlowState {
  /** A request of the flow is running. */
  isLoading: boolean;
  /** Why the last load or save has failed. */
  error: unknown;
  flowId: string | null;
  flowModule: FlowModule | null;
  /** Index of the shown page. */
  currentPageId: number;
  savingAnswers: boolean;
  /** Given on the shown page and not saved yet. */
  answers: AnswersMap | null;
  flowModuleComplete: boolean;
  /** What applies to the shown page. */
  pageNavigationTrigger: NavigationTrigger;
  /** The module that was asked for last. */
  requestedModuleId: string | null;
  /** The chapters from which the module was opened; the way back from its first page leads there. */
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

/** The screen of the profiles that the customer is on. */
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

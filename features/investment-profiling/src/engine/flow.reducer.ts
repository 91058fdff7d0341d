/*
 * Holds the state of the flow: the current module and page, the answers not yet saved, and whether
 * something is loading. Steps that wait for the gateway set `isLoading`, and their success or
 * failure clears it. Answers collect through `updateQuestion` and are dropped after a successful
 * save, on the way back and when the module is completed. A failed save keeps them, so they can be
 * sent again.
 */
import { createReducer, on } from '@ngrx/store';
import {
  FlowActions,
  type FlowModule,
  initialFlowState,
  type NavigationTrigger,
  PageTypeEnum,
  ProfileActions,
} from '../contract';

/**
 * `loadFlowModule` must read the old module from `state`, since it sets `flowModule` to null in
 * the same step. If the page being left is a chapter page, that module's id is remembered: opening
 * module 'b' from the chapter page of 'a' stores 'a', and going back from the first page of 'b'
 * loads 'a' again.
 */
export const flowReducer = createReducer(
  initialFlowState,
  on(ProfileActions.startFlowModule, (state) => ({ ...state, currentPageId: 0, isLoading: true })),

  on(FlowActions.loadFlowModule, (state, { flowModuleId }) => ({
    ...state,
    isLoading: true,
    error: null,
    flowModuleComplete: false,
    currentPageId: 0,
    flowModule: null,
    requestedModuleId: flowModuleId,
    chapterModuleId:
      state.flowModule?.pages[state.currentPageId]?.pageType === PageTypeEnum.Chapter
        ? state.flowModule.id
        : state.chapterModuleId,
  })),
  on(FlowActions.loadFlowModuleSuccess, (state, { setup }) => ({
    ...state,
    flowModule: setup,
    isLoading: false,
    error: null,
    pageNavigationTrigger: findTrigger(setup, state.currentPageId),
  })),
  on(FlowActions.loadFlowModuleFailure, (state, { error }) => ({ ...state, error, isLoading: false })),

  on(FlowActions.updateQuestion, (state, { id, answer }) => ({
    ...state,
    answers: { ...state.answers, [id]: { value: answer } },
  })),
  on(FlowActions.removeAnswer, (state, { controlName }) => {
    // Returning the same object tells the store that nothing has changed, so selectors don't emit.
    if (!state.answers || !Object.hasOwn(state.answers, controlName)) return state;
    // Copies the other answers instead of deleting the key, because the old state must not be
    // changed. Removing 'a' from { a, b } leaves { b }.
    const { [controlName]: _removed, ...answers } = state.answers;
    return { ...state, answers };
  }),
  on(FlowActions.saveAnswers, (state) => ({ ...state, savingAnswers: true, isLoading: true })),
  on(FlowActions.saveAnswersSuccess, (state, { setup }) => ({
    ...state,
    savingAnswers: false,
    flowModule: setup,
    answers: null,
    isLoading: false,
    pageNavigationTrigger: findTrigger(setup, state.currentPageId),
  })),
  on(FlowActions.saveAnswersFailure, (state, { error }) => ({
    ...state,
    savingAnswers: false,
    error,
    isLoading: false,
  })),

  on(FlowActions.goToNextPage, (state) => ({ ...state, isLoading: true })),
  on(FlowActions.goToNextPageSuccess, (state, { nextPageIndex }) => ({
    ...state,
    currentPageId: nextPageIndex,
    savingAnswers: false,
    isLoading: false,
    pageNavigationTrigger: findTrigger(state.flowModule, nextPageIndex),
  })),
  on(FlowActions.goToPreviousPageSuccess, (state, { previousPageIndex }) => ({
    ...state,
    currentPageId: previousPageIndex,
    answers: null,
    pageNavigationTrigger: findTrigger(state.flowModule, previousPageIndex),
  })),
  on(FlowActions.completeFlowModule, (state) => ({
    ...state,
    isLoading: true,
    answers: null,
    flowModuleComplete: true,
  })),

  on(FlowActions.setFlowId, (state, { flowId }) => ({ ...state, flowId })),
  on(FlowActions.setFlowModule, (state, { flowModule, resetCurrentPage = true }) => {
    // The page is kept when the caller passes false, for example to replace the module while the
    // customer stays where they are.
    const currentPageId = resetCurrentPage ? 0 : state.currentPageId;
    return {
      ...state,
      flowModule,
      isLoading: false,
      flowModuleComplete: false,
      currentPageId,
      pageNavigationTrigger: findTrigger(flowModule, currentPageId),
    };
  }),
  on(FlowActions.setFlowNavigation, (state, { flowNavigation: { flowId, flowModule } }) => ({
    ...state,
    flowId,
    flowModule: flowModule ?? null,
  })),
  on(FlowActions.setLoading, (state, { isLoading }) => ({ ...state, isLoading })),

  on(FlowActions.completeFlow, (state) => ({ ...state, isLoading: true })),
  on(FlowActions.completeFlowSuccess, (state, { flowNavigation }) => ({
    ...state,
    isLoading: false,
    flowModule: flowNavigation.flowModule ?? null,
    currentPageId: 0,
  })),
  on(FlowActions.completeFlowFailure, (state) => ({ ...state, isLoading: false })),

  on(FlowActions.resetData, () => initialFlowState),
);

/**
 * May stand below the reducer, because it is first called when an action arrives. No module, a
 * page outside the list and a page without a next button all give 'CONTINUE'. Callers must pass
 * the new page index, since the state they hold still has the old one.
 */
const findTrigger = (module: FlowModule | null, page: number): NavigationTrigger =>
  module?.pages[page]?.navigationButtonsV2?.nextPageNavigationButton?.navigationTrigger ?? 'CONTINUE';

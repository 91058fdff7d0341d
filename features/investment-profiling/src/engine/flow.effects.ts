/*
 * Turns flow actions into gateway requests and turns the answers into new actions, which the flow
 * reducer stores. NgRx runs the reducer before the effects, so `state` already includes the action
 * being handled. Requests go through `ask`, which reads the state, reports success or failure as
 * an action and stops listening on `resetData`. Moving forward can take several steps: save the
 * answers, wait for the result, then open the next page or complete the module.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  firstValueFrom,
  from,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import { FlowActions, ProfileActions, type ProfilingFlowState, selectFlowState } from '../contract';
import { toSavedAnswers } from './answer-dates';

/** Loads the modules of a flow, saves the answers, and changes pages. */
@Injectable()
export class FlowEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly state = this.store.selectSignal(selectFlowState);

  /**
   * `switchMap` lets the latest module win: the answer to an earlier load is ignored when a new
   * one starts.
   */
  readonly loadFlowModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.loadFlowModule),
      switchMap(({ flowModuleId }) =>
        this.ask(
          ({ flowId }) => this.gateway.getFlowModule(flowModuleId, flowId),
          (setup) => FlowActions.loadFlowModuleSuccess({ setup }),
          (error) => FlowActions.loadFlowModuleFailure({ error }),
        ),
      ),
    ),
  );

  /**
   * `exhaustMap` ignores further saves while one is running. A module must be loaded first,
   * because its id is part of the request.
   */
  readonly saveAnswers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.saveAnswers),
      exhaustMap(({ answers }) =>
        this.ask(
          ({ flowModule, flowId }) => this.gateway.saveAnswers(flowModule!.id, toSavedAnswers(answers), flowId),
          (setup) => FlowActions.saveAnswersSuccess({ setup }),
          (error) => FlowActions.saveAnswersFailure({ error }),
        ),
      ),
    ),
  );

  readonly goToNextPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.goToNextPage),
      exhaustMap(() => {
        const { answers } = this.state();
        // Deferred, so that `toNextPage` reads the state when it is needed. After a save, the
        // reducer has stored the module from the gateway by then, and it may have other pages than
        // before.
        const next = defer(() => of(this.toNextPage()));
        if (!answers || Object.keys(answers).length === 0) return next;
        // Takes the first result of the save. A failure is filtered out, so the customer stays on
        // the page and can try again. `untilClosed` is needed because `ask` sends no result after
        // `resetData`; without it this would wait on, and `exhaustMap` would ignore later clicks.
        const saved = this.actions$.pipe(
          ofType(FlowActions.saveAnswersSuccess, FlowActions.saveAnswersFailure),
          take(1),
          filter(({ type }) => type === FlowActions.saveAnswersSuccess.type),
          concatMap(() => next),
          this.untilClosed(),
        );
        // `saved` must come first, so that it is already listening when the save is dispatched.
        return merge(saved, of(FlowActions.saveAnswers({ answers })));
      }),
    ),
  );

  readonly introGoToNextPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.introGoToNextPage),
      map(() => FlowActions.goToNextPage()),
    ),
  );

  /**
   * From the first page of a chapter, goes back to the list of chapters. On the first page of other modules, does
   * nothing.
   */
  readonly goToPreviousPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.goToPreviousPage),
      concatMap(() => {
        const { currentPageId, chapterModuleId, flowModule } = this.state();
        // From page 2 this goes to page 1.
        if (currentPageId > 0) return of(FlowActions.goToPreviousPageSuccess({ previousPageIndex: currentPageId - 1 }));
        // The list of chapters is itself the module in `chapterModuleId`, so there is nothing
        // further back from it.
        if (!chapterModuleId || chapterModuleId === flowModule?.id) return EMPTY;
        // The first action is needed because it clears the answers; `loadFlowModule` leaves them
        // in the state.
        return of(
          FlowActions.goToPreviousPageSuccess({ previousPageIndex: 0 }),
          FlowActions.loadFlowModule({ flowModuleId: chapterModuleId }),
        );
      }),
    ),
  );

  readonly endProfiling$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.endProfiling),
      exhaustMap(() =>
        this.ask(
          ({ flowId }) => this.gateway.endProfiling(flowId!),
          () => FlowActions.endProfilingSuccess(),
          (error) => FlowActions.endProfilingFailure({ error }),
        ),
      ),
    ),
  );

  /**
   * A `flowId` in the action wins over the one in the state, and one of them must be set.
   */
  readonly completeFlow$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.completeFlow),
      exhaustMap(({ flowId }) =>
        this.ask(
          (state) => this.gateway.completeFlow(flowId ?? state.flowId!, state.flowModule?.id),
          (flowNavigation) => FlowActions.completeFlowSuccess({ flowNavigation }),
          () => FlowActions.completeFlowFailure(),
        ),
      ),
    ),
  );

  /** Ends the flow or opens the next module. */
  readonly completeFlowSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.completeFlowSuccess),
      concatMap(({ flowNavigation: { flowModule, flowModuleId, endProfiling } }): Observable<Action> => {
        // The order is a priority: the end of the profiling comes before a next module, and a
        // complete module before an id that must be loaded.
        if (endProfiling) return of(FlowActions.endProfilingSuccess());
        // The reducer has already stored this module on `completeFlowSuccess`, but `setFlowModule`
        // also updates the navigation trigger and sets `flowModuleComplete` back to false.
        if (flowModule) return of(FlowActions.setFlowModule({ flowModule }));
        return flowModuleId ? of(FlowActions.loadFlowModule({ flowModuleId })) : EMPTY;
      }),
    ),
  );

  /**
   * A failed load of a module gives no toast here; the reducer keeps its error in the state.
   */
  readonly tellOfFailure$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FlowActions.saveAnswersFailure, FlowActions.endProfilingFailure, FlowActions.completeFlowFailure),
      map(({ type }) =>
        ProfileActions.showToast({
          theme: 'warning',
          translationKey:
            type === FlowActions.saveAnswersFailure.type
              ? 'investmentProfiling.flow.notSaved'
              : 'investmentProfiling.flow.notContinued',
        }),
      ),
    ),
  );

  private toNextPage(): Action {
    const { currentPageId, flowModule } = this.state();
    const nextPageIndex = currentPageId + 1;
    // With three pages, index 1 leads to index 2, and index 2 completes the module. Without a
    // module the count is 0, which also completes it.
    return nextPageIndex < (flowModule?.pages.length ?? 0)
      ? FlowActions.goToNextPageSuccess({ nextPageIndex })
      : FlowActions.completeFlowModule();
  }

  /**
   * Sends a request. If the flow is closed before the answer arrives, the request isn't cancelled, but the answer is
   * ignored.
   */
  private ask<T>(
    request: (state: ProfilingFlowState) => Observable<T>,
    success: (answer: T) => Action,
    failure: (error: unknown) => Action,
  ): Observable<Action> {
    // `firstValueFrom` makes a promise, which is why leaving the stream doesn't cancel the
    // request. It rejects if the request completes without a value, and that becomes the failure
    // action. The error is caught inside this inner stream, so the effect goes on handling later
    // actions.
    return defer(() => from(firstValueFrom(request(this.state())))).pipe(
      map(success),
      catchError((error: unknown) => of(failure(error))),
      this.untilClosed(),
    );
  }

  private untilClosed<T>() {
    return takeUntil<T>(this.actions$.pipe(ofType(FlowActions.resetData)));
  }
}

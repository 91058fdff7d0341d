/*
 * Turns the three risk profiling requests into calls of the gateway, and their results into
 * further actions. Each request effect passes its call to ask, which shows the overlay, waits for
 * the answer and yields a success, a failure or nothing. These come back through the action
 * stream: a success sets the navigation and starts the flow module, a failure reloads the page and
 * shows a toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { PressService } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  finalize,
  firstValueFrom,
  map,
  type Observable,
  of,
  tap,
} from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  FlowActions,
  type FlowNavigation,
  ProfileActions,
  selectFlowState,
  selectInvestmentProfileId,
} from '../contract';
import { LoadingOverlayService } from './loading-overlay.service';
import { ReloadService } from './reload.service';
import { RiskProfilingActions as Risk } from './risk-profiling.actions';

/** Loads the questions of a profile, and opens them. */
@Injectable()
export class RiskProfilingEffects {
  /**
   * Has to stay above the effects: createEffect runs its factory at once, and class fields are
   * initialized from top to bottom.
   */
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly loading = inject(LoadingOverlayService);
  private readonly presses = inject(PressService);
  private readonly reload = inject(ReloadService);
  private readonly store = inject(Store);
  private readonly investmentProfileId = this.store.selectSignal(selectInvestmentProfileId);
  private readonly flow = this.store.selectSignal(selectFlowState);

  /**
   * exhaustMap ignores further presses until the running ask has ended, so two quick ones send a
   * single request.
   */
  readonly startRiskProfiling$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Risk.startRiskProfiling),
      exhaustMap(() =>
        this.ask(
          'inp_start_risk_profiling_loading_overlay',
          () => this.gateway.startRiskProfiling(),
          (flowNavigation) => Risk.startRiskProfilingSuccess({ flowNavigation }),
          Risk.startRiskProfilingFailure(),
        ),
      ),
    ),
  );

  /**
   * The id is read when the request is made, after the overlay is shown, and not when the effect
   * is created.
   */
  readonly continueRiskProfiling$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Risk.continueRiskProfiling),
      exhaustMap(() =>
        this.ask(
          'inp_continue_risk_profiling_loading_overlay',
          () => this.gateway.continueRiskProfiling(this.investmentProfileId()),
          (flowNavigation) => Risk.continueRiskProfilingSuccess({ flowNavigation }),
          Risk.continueRiskProfilingFailure(),
        ),
      ),
    ),
  );

  readonly editRiskProfiling$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Risk.editRiskProfiling),
      exhaustMap(() =>
        this.ask(
          'inp_edit_risk_profiling_loading_overlay',
          () => this.gateway.updateRiskProfiling(this.investmentProfileId()),
          (flowNavigation) => Risk.editRiskProfilingSuccess({ flowNavigation }),
          Risk.editRiskProfilingFailure(),
        ),
      ),
    ),
  );

  /**
   * Emits two actions per success, in this order: the navigation is set before the flow module
   * starts.
   */
  readonly openFlow$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Risk.startRiskProfilingSuccess, Risk.continueRiskProfilingSuccess, Risk.editRiskProfilingSuccess),
      concatMap(({ flowNavigation }) =>
        of(
          FlowActions.setFlowNavigation({ flowNavigation }),
          ProfileActions.startFlowModule({
            data: flowNavigation,
            investmentProfileId: this.investmentProfileId(),
          }),
        ),
      ),
    ),
  );

  /**
   * Reloads the page: the bank may have created the profile despite the error. If the customer didn't see it, he might
   * create another one.
   */
  readonly tellOfFailure$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Risk.startRiskProfilingFailure, Risk.continueRiskProfilingFailure, Risk.editRiskProfilingFailure),
      tap(() => this.reload.reloadPage()),
      map(() => ProfileActions.showToast({ theme: 'warning' })),
    ),
  );

  /**
   * Fails if a flow is open, because the new questions would replace it. If the customer leaves the page, the answer is
   * ignored.
   */
  private ask(
    key: string,
    request: () => Observable<FlowNavigation>,
    success: (flowNavigation: FlowNavigation) => Action,
    failure: Action,
  ): Observable<Action> {
    // Ends without overlay or request, but with the same reload and toast as after an error.
    if (this.flow().flowModule) return of(failure);
    // The request is made only once show emits. An undefined answer is filtered out, so neither
    // success nor failure follows. catchError sits inside the inner stream, so a failed request
    // becomes an action and the effect goes on listening. finalize hides the overlay in each of
    // these cases.
    return this.loading.show(key, 150).pipe(
      concatMap(() => this.presses.unlessCustomerLeft(firstValueFrom(request()))),
      filter((flowNavigation) => flowNavigation !== undefined),
      map(success),
      catchError(() => of(failure)),
      finalize(() => this.loading.hide().subscribe()),
    );
  }
}

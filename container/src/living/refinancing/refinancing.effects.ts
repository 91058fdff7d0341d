/*
 * Drives a refinancing by answering each action with the next one. A chosen loan is first checked
 * for automatic preparation, then prepared, and the answer selects a green track that ends in a
 * signature or a yellow one that ends in an order for an adviser. The reducer holds the remaining
 * steps; each `proceedNextFlowStep` takes one off, and the effect that waits for that step runs.
 * Until the flow is binding, cancelling ends whatever is pending. Signatures and orders run to
 * their end, and their result is matched against the loan in the state before it is applied.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import type { OrderEnd } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  concat,
  concatMap,
  defer,
  filter,
  first,
  map,
  mergeMap,
  type Observable,
  of,
  repeat,
  switchMap,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { orderInterestResetError, orderInterestResetSuccess } from '../base/contract';
import { LoanChangesService } from '../base/loan-changes.service';
import { LoanListOptionsService, RefinanceSignService } from '../base/requests/clients';
import { cancelLoanListOptions } from '../loan-options/contract';
import { LivingSiteActions } from '../site/contract';
import {
  ApproveAgreementResult,
  isRefinancingOf,
  type LoanKey,
  isKeptOnReturn,
  type RefinanceAnswer,
  RefinanceFlowHandler,
  RefinanceFlowStep,
  type RefinancingState,
  selectRefinancing,
  SignStatus,
} from './contract';
import {
  automationStatusError,
  clearRefinancing,
  initializeRefinance,
  orderRefinanceError,
  orderRefinanceSuccess,
  proceedNextFlowStep,
  pullAutomationStatus,
  pullRefinanceStatus,
  pullRefinanceStatusError,
  pullRefinanceStatusSuccess,
  quitRefinanceFlow,
  refinanceFlowAbandoned,
  refinanceStatusPullsExceeded,
  sendAgreementGreenTrack,
  sendAgreementYellowTrack,
  signingModuleCompleted,
  signingModuleFailed,
  signingModuleStarted,
  signingProcessFinished,
  signingProcessStarted,
  startAutomationStatus,
  startOrderRefinance,
  startRefinanceProcess,
  startRefinanceProcessError,
  startRefinanceProcessSuccess,
} from './refinancing.actions';

/**
 * Compared with the `status` in the service's result. Another value, such as 202, means that the
 * bank isn't ready: after the push an adviser takes over, after a pull the effect asks again.
 */
const READY = 200;
/**
 * Each pull waits five seconds first. Twelve unsuccessful pulls and one last wait make about 65
 * seconds before an adviser takes over.
 */
const PULL_AUTOMATION_DELAY = 5000;
const AUTOMATION_PULLS = 12;
/**
 * Sixty pulls with a second before each make about one minute, plus the time that the answers
 * take.
 */
const PULL_STATUS_DELAY = 1000;
const STATUS_PULLS = 60;

/** Runs a refinancing from the chosen loan to the signature, or to the order for an adviser. */
@Injectable()
export class RefinancingEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(LoanChangesService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly handler = inject(RefinanceFlowHandler);
  private readonly service = inject(LoanListOptionsService);
  private readonly signService = inject(RefinanceSignService);
  private readonly store = inject(Store);
  /**
   * Read directly after an order has ended, when the state may have moved on. The stream below
   * instead supplies the state that belongs to an incoming action.
   */
  private readonly state = this.store.selectSignal(selectRefinancing);
  private readonly state$ = this.store.select(selectRefinancing);

  /** Emits when the current refinancing is cancelled or replaced. */
  private readonly dropped$ = this.actions$.pipe(ofType(quitRefinanceFlow, clearRefinancing, startAutomationStatus));

  // --- Check whether the bank can prepare the loan automatically --------------------------------------------------------

  readonly automationStatusPush$ = createEffect(() =>
    this.actions$.pipe(
      ofType(startAutomationStatus),
      switchMap(({ refinanceRequest }) =>
        this.service.automationStatusPush(refinanceRequest).pipe(
          map(({ status }) =>
            status === READY
              ? pullAutomationStatus({ refinanceRequest })
              : startRefinanceProcess({ refinanceRequest: { ...refinanceRequest, wantAdvice: true } }),
          ),
          catchError((error: unknown) => of(automationStatusError({ error }))),
          takeUntil(this.dropped$),
        ),
      ),
    ),
  );

  /**
   * Each pull is an action of its own, so the loop runs through the store: wait, ask, dispatch the
   * next pull. `takeUntil` surrounds the wait as well as the request, so a cancelled flow sends
   * nothing when its five seconds are over.
   */
  readonly automationStatusPull$ = createEffect(() =>
    this.actions$.pipe(
      ofType(pullAutomationStatus),
      switchMap(({ refinanceRequest, pullNo = 0 }) =>
        timer(PULL_AUTOMATION_DELAY).pipe(
          switchMap((): Observable<Action> => {
            // Pulls 0 to 11 send a request. Number 12 still waits five seconds, then asks for
            // advice without sending another pull.
            if (pullNo >= AUTOMATION_PULLS) {
              return of(startRefinanceProcess({ refinanceRequest: { ...refinanceRequest, wantAdvice: true } }));
            }
            // A ready bank gets the request unchanged, without `wantAdvice`. Otherwise the same
            // request goes round again with the next number.
            return this.service
              .automationStatusPull(refinanceRequest)
              .pipe(
                map(({ status }) =>
                  status === READY
                    ? startRefinanceProcess({ refinanceRequest })
                    : pullAutomationStatus({ refinanceRequest, pullNo: pullNo + 1 }),
                ),
              );
          }),
          catchError((error: unknown) => of(automationStatusError({ error }))),
          takeUntil(this.dropped$),
        ),
      ),
    ),
  );

  /**
   * Emits the answer before the track, because the steps read the signature's id and the changed
   * figures from the state. A failed request becomes a yellow answer. An answer without an order
   * falls back to the customer's own request, so the adviser's track has something to send.
   */
  readonly livingRefinancingStartAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(startRefinanceProcess),
      switchMap(({ refinanceRequest }) =>
        this.service.refinance(refinanceRequest).pipe(
          // If the bank's systems fail, an adviser can still prepare the loan.
          catchError(() => of<RefinanceAnswer>({ automationStatus: 'YELLOW' })),
          map((answer) => ({ ...answer, orderRefinanceRequest: answer.orderRefinanceRequest ?? refinanceRequest })),
          concatMap((answer) => [
            startRefinanceProcessSuccess(answer),
            answer.automationStatus === 'GREEN' ? sendAgreementGreenTrack() : sendAgreementYellowTrack(),
          ]),
          takeUntil(this.dropped$),
        ),
      ),
    ),
  );

  // --- Steps ------------------------------------------------------------------------------------------------------------

  readonly livingRefinancingProceedNextFlowStep$ = createEffect(() =>
    this.actions$.pipe(
      ofType(sendAgreementGreenTrack, sendAgreementYellowTrack),
      map(() => proceedNextFlowStep()),
    ),
  );

  /**
   * Starts the order, then moves on at once without waiting for its result. The order is the last
   * step, so `nextStep` becomes undefined.
   */
  readonly whenOrderRefinnance$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.order).pipe(concatMap(() => [startOrderRefinance(), proceedNextFlowStep()])),
  );

  /**
   * `signingProcessStarted` goes first: the reducer makes the flow binding on it, so a customer
   * who leaves afterwards no longer cancels it.
   */
  readonly signWithNemId$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.sign).pipe(concatMap(() => [signingProcessStarted(), proceedNextFlowStep()])),
  );

  /**
   * Goes on when the handler emits. If the flow is dropped first, `takeUntil` ends the handler and
   * no further step follows.
   */
  readonly recalculationDifferences$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.recalculationDifferences).pipe(
      switchMap(({ recalculationDifferences }) =>
        this.handler.recalculationDifferencesHandler(recalculationDifferences).pipe(takeUntil(this.dropped$)),
      ),
      map(() => proceedNextFlowStep()),
    ),
  );

  readonly guidedCalculation$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.guidedCalculation).pipe(
      switchMap(() => this.handler.guidedCalculationHandler().pipe(takeUntil(this.dropped$))),
      map(() => proceedNextFlowStep()),
    ),
  );

  /**
   * Waits for the customer's decision on the agreement. Dropping the flow meanwhile ends the
   * handler's stream without a result, so neither a signature nor an order follows.
   */
  readonly approveAggrement$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.approveAgreement).pipe(
      switchMap(() => this.handler.approveAgreementHandler().pipe(takeUntil(this.dropped$))),
      concatMap((result): Action[] => {
        switch (result) {
          case ApproveAgreementResult.PROCEED_FLOW:
            return [proceedNextFlowStep()];
          // The approval is still the current step when this action reaches the reducer, which
          // therefore goes straight to the order and doesn't ask the customer again.
          case ApproveAgreementResult.SEND_AGREEMENT_TO_ADVISOR:
            return [sendAgreementYellowTrack()];
          case ApproveAgreementResult.CANCEL_FLOW:
            return [];
          // An unexpected result is reported and ends the flow here. Going on would sign or order
          // something that the customer hasn't clearly approved.
          default:
            this.errorHandler.handleError(new Error(`unknown action ${String(result)}`));
            return [];
        }
      }),
    ),
  );

  /**
   * Effects see an action after the reducers have handled it, so the state already holds the step
   * that was just taken. Example: on the green track the first `proceedNextFlowStep` sets
   * `recalculationDifferences`, and of the step effects just the one waiting for it reacts.
   */
  private whenNextStepIs(step: RefinanceFlowStep): Observable<RefinancingState> {
    return this.actions$.pipe(
      ofType(proceedNextFlowStep),
      withLatestFrom(this.state$),
      map(([, state]) => state),
      filter((state): state is RefinancingState => state?.nextStep === step),
    );
  }

  // --- The signature ----------------------------------------------------------------------------------------------------

  readonly livingRefinancingSigningStartAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(signingProcessStarted),
      withLatestFrom(this.state$),
      mergeMap(([, state]) => {
        // Without an active flow no signature opens. This covers a start that arrives after the
        // refinancing has failed or been cancelled.
        if (!state?.isFlowActive) return of(refinanceFlowAbandoned());
        // `mergeMap` lets a signature go on while one for another loan begins; `switchMap` would
        // throw away the result of the first. `defer` holds back the signature until the start has
        // been announced.
        return concat(of(signingModuleStarted()), defer(() => this.sign(state)).pipe(mergeMap((actions) => actions)));
      }),
    ),
  );

  /** Opens the signature, then waits until the bank confirms that the agreement has been created. */
  private async sign({ refinanceRequest, signId = '', signTitle = '' }: RefinancingState): Promise<Action[]> {
    // Present whenever the flow is active, because the reducer sets both together. The loan is
    // taken from the state at the start, so a later choice can't change which loan this signature
    // belongs to.
    const loan = refinanceRequest!;
    const end = await this.changes.place('refinanceAgreement_signature', loan, async ({ sign, ask }) => {
      // If the signature is cancelled or fails, the promise rejects and the lines below don't run,
      // so no status is requested.
      await sign({ title: signTitle, signId, flavor: 'drawer' });
      this.store.dispatch(signingModuleCompleted());
      this.store.dispatch(pullRefinanceStatus({ signId }));
      // Once the customer has signed, any status but `CREATED` counts as unknown and not as
      // failed, because the agreement may still come into being.
      return ask(this.readSignStatus(signId), (status) => (status === SignStatus.CREATED ? 'done' : 'unknown'));
    });
    // The order of these checks matters. Success and cancellation are settled first; then a
    // remaining answer tells how the status pulls ended: `PENDING` means that time ran out, while
    // another one, such as "FAILED", becomes the error's message. Without an answer the signing
    // itself failed, and just the outcome tells whether the customer may have signed.
    if (end.outcome === 'done') return this.settle(loan, end, pullRefinanceStatusSuccess(), signingProcessFinished());
    if (end.outcome === 'cancelled') return this.settle(loan, end, quitRefinanceFlow());
    if (end.answer === SignStatus.PENDING) return this.settle(loan, end, refinanceStatusPullsExceeded());
    if (end.answer) return this.settle(loan, end, pullRefinanceStatusError({ error: new Error(end.answer) }));
    return this.settle(loan, end, signingModuleFailed({ isUnknown: end.outcome === 'unknown' }));
  }

  /** Returns `PENDING` if the bank hasn't finished after a minute. */
  private readSignStatus(signId: string): Observable<string> {
    // `repeat` subscribes to the timer again after each answer, so the pulls never overlap. It
    // stands before `catchError`, so a failed request ends the pulls with "FAILED" and isn't tried
    // again. `first` stops at the first status that isn't pending; if all 60 are, it returns its
    // default.
    return timer(PULL_STATUS_DELAY).pipe(
      switchMap(() => this.signService.getRefinanceStatus(signId)),
      map(({ signStatus }) => signStatus),
      repeat(STATUS_PULLS),
      catchError(() => of('FAILED')),
      first((status) => status !== SignStatus.PENDING, SignStatus.PENDING),
    );
  }

  // --- The order for an adviser -----------------------------------------------------------------------------------------

  readonly livingRefinancingOrderRefinance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(startOrderRefinance),
      withLatestFrom(this.state$),
      mergeMap(([, state]) => this.order(state!)),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * Works with the state from the moment the order started. The request to send was stored with
   * the answer to the preparation, before the first step.
   */
  private async order({ refinanceRequest, orderRefinanceRequest }: RefinancingState): Promise<Action[]> {
    const loan = refinanceRequest!;
    const end = await this.changes.place('refinanceAgreement_order', loan, ({ send }) =>
      send(this.service.orderRefinance(orderRefinanceRequest!)),
    );
    // Every outcome but "done" is handled as an error, an unknown one included; the error is
    // passed on for the handler to tell them apart.
    return this.settle(
      loan,
      end,
      end.outcome === 'done' ? orderRefinanceSuccess() : orderRefinanceError({ error: end.error }),
    );
  }

  /**
   * Returns the actions after an order. If the customer has moved on to another loan, only the list of loans is
   * updated. If he has already been told about a failure elsewhere, it isn't shown again.
   */
  private settle(loan: LoanKey, { outcome, wasShownElsewhere }: OrderEnd, ...actions: Action[]): Action[] {
    const reload = LivingSiteActions.loansKeyFiguresLoad();
    // Example: the customer signs for loan A, opens loan B, and A is confirmed. B's state must not
    // become approved, so A's actions are dropped and just the list is loaded.
    if (!isRefinancingOf(this.state(), loan)) return [reload];
    // A success is always passed on. The quit action resets the flow but is not among those that
    // load the loans again, so the reload is added here; the usual actions trigger it through
    // `updateOverview$`.
    return wasShownElsewhere && outcome !== 'done' ? [quitRefinanceFlow(), reload] : actions;
  }

  /**
   * Loads the loans again after each order, even if it failed or its outcome is unknown: the overview shows which loans
   * are being changed.
   */
  readonly updateOverview$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        signingProcessFinished,
        orderRefinanceSuccess,
        orderInterestResetSuccess,
        orderRefinanceError,
        orderInterestResetError,
        pullRefinanceStatusError,
        refinanceStatusPullsExceeded,
        signingModuleFailed,
      ),
      map(() => LivingSiteActions.loansKeyFiguresLoad()),
    ),
  );

  // --- Failures and cancellation ----------------------------------------------------------------------------------------

  readonly reginanceStartErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(startRefinanceProcessError),
        switchMap(() => this.handler.refinanceStartErrorHandler()),
      ),
    { dispatch: false },
  );

  /**
   * Three ways for a signature to go wrong lead to one handler. What the handler emits is not an
   * action, hence `dispatch: false`.
   */
  readonly greenErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(pullRefinanceStatusError, refinanceStatusPullsExceeded, signingModuleFailed),
        switchMap(() => this.handler.greenFlowErrorHandler()),
      ),
    { dispatch: false },
  );

  /**
   * Passes on the error, unlike the handler for signatures, since the order's failures and unknown
   * outcomes arrive in the same action.
   */
  readonly yellowErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(orderRefinanceError),
        switchMap(({ error }) => this.handler.yellowFlowErrorHandler(error)),
      ),
    { dispatch: false },
  );

  /** Cancels the refinancing when the customer leaves the page or opens a loan's options, unless it is binding. */
  readonly livingRefinanceFlowStarted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeRefinance, cancelLoanListOptions),
      withLatestFrom(this.state$),
      filter(([action, state]) => {
        // Nothing to cancel. Without this check, each visit to the page would dispatch a needless
        // quit.
        if (!state?.isFlowActive) return false;
        // Opening a loan's options names a loan, so coming back to the one being refinanced can
        // keep the flow. Leaving the page names none, so there just the binding flag decides.
        return action.type === initializeRefinance.type ? !isKeptOnReturn(state, action) : !state.isBinding;
      }),
      map(() => quitRefinanceFlow()),
    ),
  );
}

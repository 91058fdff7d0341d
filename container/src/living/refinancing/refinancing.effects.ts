import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  concat,
  concatMap,
  exhaustMap,
  filter,
  map,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  timer,
  withLatestFrom,
} from 'rxjs';
import { SigningService, type SignRequest } from '../../session/contract';
import { orderInterestResetError, orderInterestResetSuccess } from '../base/contract';
import { keepOrder } from '../base/kept-order';
import { OrderOutcomeService } from '../base/order-outcome.service';
import { LoanListOptionsService, RefinanceSignService } from '../base/requests/clients';
import { cancelLoanListOptions } from '../loan-options/contract';
import { LivingSiteActions } from '../site/contract';
import {
  ApproveAgreementResult,
  isRefinancingOpen,
  outlivesVisit,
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
import { ORDER_KEY } from './refinancing.reducer';

const READY = 200;
const PULL_AUTOMATION_DELAY = 5000;
const AUTOMATION_PULLS = 12;
const PULL_STATUS_DELAY = 1000;
const STATUS_PULLS = 60;

/** Takes a refinancing from the customer's choice to his signature, or to an adviser. */
@Injectable()
export class RefinancingEffects {
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly handler = inject(RefinanceFlowHandler);
  private readonly outcome = inject(OrderOutcomeService);
  private readonly service = inject(LoanListOptionsService);
  private readonly signing = inject(SigningService);
  private readonly signService = inject(RefinanceSignService);
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectRefinancing);

  /** The refinancing under way counts no more. */
  private readonly dropped$ = this.actions$.pipe(
    ofType(quitRefinanceFlow, clearRefinancing, startAutomationStatus),
    withLatestFrom(this.state$),
    filter(([action, state]) => action.type !== clearRefinancing.type || !state || !outlivesVisit(state, action)),
  );

  // --- Can the bank prepare it by itself? -------------------------------------------------------------------------------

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

  readonly automationStatusPull$ = createEffect(() =>
    this.actions$.pipe(
      ofType(pullAutomationStatus),
      switchMap(({ refinanceRequest, pullNo = 0 }) =>
        timer(PULL_AUTOMATION_DELAY).pipe(
          switchMap((): Observable<Action> => {
            if (pullNo >= AUTOMATION_PULLS) {
              return of(startRefinanceProcess({ refinanceRequest: { ...refinanceRequest, wantAdvice: true } }));
            }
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

  readonly livingRefinancingStartAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(startRefinanceProcess),
      switchMap(({ refinanceRequest }) =>
        this.service.refinance(refinanceRequest).pipe(
          // An adviser can help where the bank's computers cannot.
          catchError(() => of({ automationStatus: 'YELLOW' as const })),
          concatMap((answer) => [
            startRefinanceProcessSuccess(answer),
            answer.automationStatus === 'GREEN' ? sendAgreementGreenTrack() : sendAgreementYellowTrack(),
          ]),
          takeUntil(this.dropped$),
        ),
      ),
    ),
  );

  // --- Step by step -----------------------------------------------------------------------------------------------------

  readonly livingRefinancingProceedNextFlowStep$ = createEffect(() =>
    this.actions$.pipe(
      ofType(sendAgreementGreenTrack, sendAgreementYellowTrack),
      map(() => proceedNextFlowStep()),
    ),
  );

  readonly whenOrderRefinnance$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.order).pipe(concatMap(() => [startOrderRefinance(), proceedNextFlowStep()])),
  );

  readonly signWithNemId$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.sign).pipe(concatMap(() => [signingProcessStarted(), proceedNextFlowStep()])),
  );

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

  readonly approveAggrement$ = createEffect(() =>
    this.whenNextStepIs(RefinanceFlowStep.approveAgreement).pipe(
      switchMap(() => this.handler.approveAgreementHandler().pipe(takeUntil(this.dropped$))),
      concatMap((result): Action[] => {
        switch (result) {
          case ApproveAgreementResult.PROCEED_FLOW:
            return [proceedNextFlowStep()];
          case ApproveAgreementResult.SEND_AGREEMENT_TO_ADVISOR:
            return [sendAgreementYellowTrack()];
          case ApproveAgreementResult.CANCEL_FLOW:
            return [];
          default:
            this.errorHandler.handleError(new Error(`unknown action ${String(result)}`));
            return [];
        }
      }),
    ),
  );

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
      switchMap(([, state]) => {
        const { isFlowActive, signTitle: title = '', signId = '' } = state!;
        if (!isFlowActive) return of(refinanceFlowAbandoned());
        return concat(of(signingModuleStarted()), this.sign({ title, signId, flavor: 'drawer' }));
      }),
    ),
  );

  private sign(request: SignRequest): Observable<Action> {
    return this.signing.sign(request).pipe(
      concatMap((result): Action[] => {
        if (result.type === 'completed')
          return [signingModuleCompleted(), pullRefinanceStatus({ signId: result.signId })];
        if (result.type === 'canceled') return [quitRefinanceFlow()];
        return [signingModuleFailed({ isUnknown: isSignOutcomeUnknown(result) })];
      }),
    );
  }

  readonly livingRefinancingPullStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(pullRefinanceStatus),
      switchMap(({ signId }) =>
        timer(PULL_STATUS_DELAY).pipe(
          withLatestFrom(this.state$),
          switchMap(([, state]): Observable<Action> => {
            if (state && state.statusPulls > STATUS_PULLS) return of(refinanceStatusPullsExceeded());
            return this.signService.getRefinanceStatus(signId).pipe(
              concatMap(({ signStatus }): Observable<Action> => {
                if (signStatus === SignStatus.PENDING) return of(pullRefinanceStatus({ signId }));
                if (signStatus === SignStatus.CREATED)
                  return of(pullRefinanceStatusSuccess(), signingProcessFinished());
                return throwError(() => new Error(`The agreement is ${signStatus}`));
              }),
            );
          }),
          catchError((error: unknown) => of(pullRefinanceStatusError({ error }))),
          takeUntil(this.dropped$),
        ),
      ),
    ),
  );

  // --- The order at an adviser ------------------------------------------------------------------------------------------

  /** While the bank takes an order there is no second one. */
  readonly livingRefinancingOrderRefinance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(startOrderRefinance),
      withLatestFrom(this.state$),
      exhaustMap(([, state]) => {
        const request = state?.orderRefinanceRequest;
        const order$ = request
          ? this.service.orderRefinance(request)
          : throwError(() => new Error('There is nothing to order'));
        return order$.pipe(
          map(() => orderRefinanceSuccess()),
          catchError((error: unknown) => of(orderRefinanceError({ error }))),
        );
      }),
    ),
  );

  /** The overview tells which loans are being changed, also to who cannot know whether his is. */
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

  // --- Failures, and the way out ----------------------------------------------------------------------------------------

  readonly reginanceStartErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(startRefinanceProcessError),
        switchMap(() => this.handler.refinanceStartErrorHandler()),
      ),
    { dispatch: false },
  );

  readonly greenErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(pullRefinanceStatusError, refinanceStatusPullsExceeded, signingModuleFailed),
        switchMap(() => this.handler.greenFlowErrorHandler()),
      ),
    { dispatch: false },
  );

  readonly yellowErrorHandler$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(orderRefinanceError),
        switchMap(({ error }) => this.handler.yellowFlowErrorHandler(error)),
      ),
    { dispatch: false },
  );

  /** Who leaves the page, or opens a loan's options, has given up; not once he has signed. */
  readonly livingRefinanceFlowStarted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeRefinance, cancelLoanListOptions),
      withLatestFrom(this.state$),
      filter(([action, state]) => {
        if (!state?.isFlowActive) return false;
        return action.type === initializeRefinance.type ? !outlivesVisit(state, action) : !state.isBinding;
      }),
      // Of what he has signed only the overview can tell now.
      concatMap(([, state]) =>
        state?.isBinding ? [quitRefinanceFlow(), LivingSiteActions.loansKeyFiguresLoad()] : [quitRefinanceFlow()],
      ),
    ),
  );

  // --- Who has left, or loads the page anew -----------------------------------------------------------------------------

  readonly tellWhoLeft$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(signingProcessFinished, orderRefinanceSuccess),
        withLatestFrom(this.state$),
        filter(([, state]) => {
          const { propertyNo, documentId } = state?.refinanceRequest ?? {};
          return !this.outcome.isInView('loan-list-options', { propertyNo, documentId });
        }),
        tap(([{ type }]) => {
          const name = type === signingProcessFinished.type ? 'Approved' : 'Ordered';
          this.outcome.tellDone(`refinanceAgreement${name}_title`);
        }),
      ),
    { dispatch: false },
  );

  readonly keepOrder$ = createEffect(
    () => this.state$.pipe(tap((state) => keepOrder(ORDER_KEY, state && isRefinancingOpen(state) ? state : undefined))),
    { dispatch: false },
  );

  /** The bank can be asked again about a signature; the answer to an order that a page has left behind nobody will hear. */
  readonly resume$ = createEffect(() =>
    this.state$.pipe(
      filter((state) => !!state),
      take(1),
      filter(({ refinanceLoading }) => refinanceLoading),
      map(({ automationStatus, signId = '' }) =>
        automationStatus === 'GREEN' ? pullRefinanceStatus({ signId }) : orderRefinanceError({ error: { status: 0 } }),
      ),
    ),
  );
}

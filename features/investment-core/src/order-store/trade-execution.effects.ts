/*
 * Turns the end of signing into the execution of the contract, and the result of that into the
 * next action. Both a completed signature and an accepted new price lead to the private execute
 * method, which reads the contract id from the sign state. It answers with completed, rejected or
 * failed. Two further effects only report failures and dispatch nothing.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { isRefused, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { catchError, exhaustMap, filter, map, type Observable, of, tap, withLatestFrom } from 'rxjs';
import { isTradeRejection, type TradeRequest, TradeSignActions } from '../contract';
import { type ErrorDetails, ToastHelperService, TradeFlowService } from '../core';
import { selectTradeRequest, selectTradingSignState } from './order.selectors';
import type { TradingSignState } from './order.store';

/** Carries out the signed order. */
@Injectable()
export class TradeExecutionEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeFlow = inject(TradeFlowService);

  /**
   * Reducers run before effects, so the state read here already includes the action. While an
   * execution is running, exhaustMap ignores further signals, so a repeated one doesn't execute
   * the contract twice. Without a complete trade nothing is executed.
   */
  readonly signCompleted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeSignActions.tradingSignCompleted),
      withLatestFrom(this.store.select(selectTradingSignState), this.store.select(selectTradeRequest)),
      filter(([, state, trade]) => !!trade?.buySell && !!state),
      exhaustMap(([, state, trade]) => this.execute(state, trade)),
    ),
  );

  /** The same contract again: it is signed already. */
  readonly tradingExecuteNewPriceAccepted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeSignActions.tradingSignNewPriceAccepted),
      withLatestFrom(this.store.select(selectTradingSignState), this.store.select(selectTradeRequest)),
      exhaustMap(([, state, trade]) => this.execute(state, trade)),
    ),
  );

  /**
   * With dispatch: false the action isn't sent out again. Otherwise it would trigger this effect
   * without end.
   */
  readonly signFailed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradeSignActions.tradingSignFailed),
        tap(({ signError: { errorCode, errorMessage } }) => {
          this.telemetry.trackError(new Error(`[Trading sign error] | code: ${errorCode} | message: ${errorMessage}`));
          this.toasts.showToast();
        }),
      ),
    { dispatch: false },
  );

  readonly executeFailed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradeSignActions.tradingExecuteFailed),
        tap(({ error }) => {
          const { status, messageId, detail } = error;
          const text = `[Trading execute error] | status: ${status} | messageId: ${messageId} | detail: ${detail}`;
          this.telemetry.trackError(new Error(text));
          // Every failure is tracked, but the customer sees a toast only if isRefused holds for
          // the error.
          if (isRefused(error)) this.toasts.showToast();
        }),
      ),
    { dispatch: false },
  );

  /**
   * Errors are caught inside the inner stream, because one that reached the effect would end its
   * subscription to the actions. A rejection takes the price and security type from the trade, so
   * without a trade it is reported as a plain failure. The sign state must hold a contract id by
   * now: the exclamation mark checks nothing at run time.
   */
  private execute({ contractId }: TradingSignState, trade: TradeRequest | null): Observable<Action> {
    return this.tradeFlow.executeTrading(contractId!).pipe(
      map(() => TradeSignActions.tradingExecuteCompleted()),
      catchError((error: unknown) =>
        of(
          isTradeRejection(error) && trade
            ? TradeSignActions.tradingExecuteRejected({
                rejection: error,
                price: trade.price,
                securityType: trade.securityType,
              })
            : TradeSignActions.tradingExecuteFailed({ error: error as ErrorDetails }),
        ),
      ),
    );
  }
}

/*
 * Takes an order through the check, the signature and the execution, and reports the progress as
 * store actions. place() starts carryOut(), which runs the steps inside Orders. A rejection by the
 * bank arrives as a value, and needYes() puts it to the customer before the request is repeated,
 * while other errors end the run. Two local variables, toFailure and isSigned, record how far the
 * order has come, and they decide which action, telemetry and toast follow a failure.
 */
import { inject, Injectable } from '@angular/core';
import type { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders, type OrderSteps, TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, map, Observable, of, throwError } from 'rxjs';
import {
  isTradeRejection,
  type TradeRejection,
  type TradeRequest,
  TradeSignActions,
  TradeValidationActions,
} from '../contract';
import { ToastHelperService } from '../shell';
import { type ErrorDetails, TradeFlowService } from '../gateway';
import { isGone } from './order-progress';
import { canBeAccepted, isNewPrice, TradeAlertsService } from './trade-alerts.service';

type Emit = (step: Action) => void;
type SignError = SignResult & { type: 'error' };
/**
 * The optional undefined field lets TypeScript tell the two cases apart by checking the rejection,
 * so the answer can be read once the rejection is ruled out.
 */
type Verdict<T> = { answer: T; rejection?: undefined } | { rejection: TradeRejection };

/**
 * An order with an id is a change and gets that name, whether it buys or sells.
 */
const NAMES = {
  BUY: 'investment.trading.order-name.buy',
  SELL: 'investment.trading.order-name.sell',
  CHANGE: 'investment.trading.order-name.change',
};
const isSignError = (error: unknown): error is SignError => (error as SignError | undefined)?.type === 'error';
/**
 * Looks only at the flag, unlike isNewPrice(), which also needs both prices. A flagged message
 * that has only a text therefore counts here.
 */
const hasNewPrice = ({ messages }: TradeRejection) => messages.some(({ priceChanged }) => priceChanged);

/** Emits a rejection by the bank instead of an error. A successful answer is never a rejection, whatever it contains. */
const orRejection = <T>(answer$: Observable<T>): Observable<Verdict<T>> =>
  answer$.pipe(
    map((answer) => ({ answer })),
    catchError((error: unknown) => (isTradeRejection(error) ? of({ rejection: error }) : throwError(() => error))),
  );

/** Checks, signs and executes the orders of all order screens. */
@Injectable({ providedIn: 'root' })
export class TradeOrders {
  private readonly alerts = inject(TradeAlertsService);
  private readonly orders = inject(Orders);
  private readonly telemetry = inject(TelemetryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeFlow = inject(TradeFlowService);
  private readonly translate = inject(TranslateService);

  /** Emits an action for each step. The order continues even if nothing is subscribed. */
  place(trade: TradeRequest, acceptsNewPrice = hasNewPrice): Observable<Action> {
    // The work starts on subscription, and a second subscription would place the order again. No
    // teardown is returned, so unsubscribing stops the actions but not the order.
    return new Observable((listener) => {
      void this.carryOut(trade, acceptsNewPrice, (step) => listener.next(step)).then(() => listener.complete());
    });
  }

  private async carryOut(trade: TradeRequest, acceptsNewPrice: typeof hasNewPrice, emit: Emit): Promise<void> {
    const { buySell, orderId, securityId, securityName, price, securityType } = trade;
    const name = this.translate.instant(NAMES[orderId ? 'CHANGE' : buySell], { security: securityName }) as string;
    let isSigned = false;
    // Makes the action for a failure in the current phase. It has to be replaced before a phase
    // begins, otherwise an error would be reported as a failure of the phase before it.
    let toFailure = (error: unknown): Action => TradeValidationActions.validateAndPrepareTradingFailed({ error });
    const end = await this.orders.place(
      { name, about: `trade ${orderId ?? securityId}`, change: trade },
      async (steps) => {
        let checked = await steps.prepare(orRejection(this.tradeFlow.validateAndPrepareTrade(trade)));
        // The bank can reject the repeated request too, for example if the price moves again, so
        // each new rejection needs its own yes. The loop ends only with an answer that has a
        // contract.
        while (checked.rejection) {
          const { rejection } = checked;
          emit(TradeValidationActions.validateAndPrepareTradingRejected({ rejection, price }));
          await this.needYes(rejection, trade, steps, emit);
          emit(TradeValidationActions.prepareTradingRequest());
          toFailure = (error) => TradeValidationActions.prepareTradingFailed({ error });
          // Judged from the latest rejection. By default it is false if that contains only
          // ordinary warnings.
          const newPriceAccepted = acceptsNewPrice(rejection);
          checked = await steps.prepare(orRejection(this.tradeFlow.prepareTrade({ trade, newPriceAccepted })));
        }
        const { contractId, signId } = checked.answer;
        emit(TradeValidationActions.prepareTradingResponse({ response: checked.answer }));

        // A sign error carries a code and a message and gets its own action. Anything else that
        // fails here means that signing was unavailable.
        toFailure = (error) =>
          isSignError(error)
            ? TradeSignActions.tradingSignFailed({ signError: error })
            : TradeSignActions.tradingSignUnavailable();
        const title = this.translate.instant('investment.trading.sign-title') as string;
        await steps.sign({ signId, title });
        emit(TradeSignActions.tradingSignCompleted());

        toFailure = (error) => TradeSignActions.tradingExecuteFailed({ error: error as ErrorDetails });
        isSigned = true;
        // If the price changes now, the customer must accept it, but doesn't have to sign again.
        for (;;) {
          // Sends the same contract again after each accepted rejection, which is why the
          // signature stays usable.
          const { rejection } = await steps.send(orRejection(this.tradeFlow.executeTrading(contractId)));
          if (!rejection) return;
          emit(TradeSignActions.tradingExecuteRejected({ rejection, price, securityType }));
          await this.needYes(rejection, trade, steps, emit);
          emit(TradeSignActions.tradingSignNewPriceAccepted());
        }
      },
    );
    if (end.outcome === 'done') return emit(TradeSignActions.tradingExecuteCompleted());
    if (end.outcome === 'cancelled') return emit(TradeSignActions.tradingSignCancelled());
    emit(toFailure(end.error));
    // After the signature, failures are always tracked. Before it, only sign errors are, so a
    // failed check leaves no telemetry here.
    if (isSigned || isSignError(end.error)) this.report(end.error as SignError | ErrorDetails);
    // The toast is left out if the screen itself shows the problem. After signing, that is an
    // unknown outcome, which has its own receipt. Before signing, it is a change to an order that
    // is gone. A new order that fails its check has no id, so it gets the toast.
    const isOnScreen = isSigned ? end.outcome === 'unknown' : orderId && isGone(end.error);
    if (!end.wasShownElsewhere && !isOnScreen) this.toasts.showToast();
  }

  /** Asks the customer to accept the rejection. If he can't or doesn't, the order ends. */
  private async needYes(
    rejection: TradeRejection,
    trade: TradeRequest,
    { need }: OrderSteps,
    emit: Emit,
  ): Promise<void> {
    const { messages } = rejection;
    if (!canBeAccepted(rejection)) {
      emit(TradeValidationActions.showRejectionMessagesAlert());
      await this.alerts.showRejectionAlert(messages);
      emit(TradeValidationActions.rejected());
      // Ends the order. The code below relies on this call not returning normally, because it
      // would otherwise ask about a rejection that can't be accepted.
      await need(false);
    }
    // Emits the refusal before need() sees the answer, because nothing after need() runs once the
    // order has ended.
    const isAccepted = async (answer: Promise<boolean>) => {
      if (!(await answer)) emit(TradeValidationActions.warningsNotAccepted());
      return answer;
    };
    const { quantity, securityType } = trade;
    const change = messages.find(isNewPrice);
    if (change) {
      const { oldPrice, price: newPrice } = change;
      emit(TradeValidationActions.showPriceChangedAlert({ oldPrice, newPrice, quantity, securityType }));
      const labels = this.alerts.getPriceChangedLabels(oldPrice, newPrice, quantity, securityType);
      await need(isAccepted(this.alerts.showPriceChangedAlert(labels)));
      emit(TradeValidationActions.newPriceAccepted());
      // Without other messages, the second alert would have no text.
      if (!this.alerts.containsMessagesOtherThanPriceChanged(messages)) return;
    }
    emit(TradeValidationActions.showWarningMessagesAlert());
    await need(isAccepted(this.alerts.showWarningMessagesAlert(this.alerts.getWarningMessagesAlertLabels(messages))));
    // A price change without both prices was shown as an ordinary warning, so accepting that
    // warning also accepts the new price.
    if (!change && hasNewPrice(rejection)) emit(TradeValidationActions.newPriceAccepted());
  }

  private report(error: SignError | ErrorDetails): void {
    const text = isSignError(error)
      ? `[Trading sign error] | code: ${error.errorCode} | message: ${error.errorMessage}`
      : `[Trading execute error] | status: ${error.status} | messageId: ${error.messageId} | detail: ${error.detail}`;
    this.telemetry.trackError(new Error(text));
  }
}

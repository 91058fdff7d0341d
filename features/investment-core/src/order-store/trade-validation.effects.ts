import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { SIGN_API, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, concatMap, exhaustMap, from, map, of, switchMap, tap, withLatestFrom } from 'rxjs';
import {
  isTradeRejection,
  type TradeRejectionMessage,
  TradeSignActions,
  TradeValidationActions,
  type TradingInitiatedStep,
} from '../contract';
import { ToastHelperService, TradeFlowService } from '../core';
import {
  selectInitiatedStep,
  selectNewPriceAccepted,
  selectRejectionMessages,
  selectTradeRequest,
} from './order.selectors';
import { TradeAlertsService } from './trade-alerts.service';

/** Brings an order from the customer's last press to his signature, with the questions on the way. */
@Injectable()
export class TradeValidationEffects extends TradeAlertsService {
  private readonly actions$ = inject(Actions);
  private readonly apiAcquisition = inject(ApiAcquisitionService);
  private readonly store = inject(Store);
  private readonly toast = inject(ToastHelperService);
  private readonly tradeFlow = inject(TradeFlowService);
  private readonly translations = inject(TranslateService);

  readonly validateAndPrepare$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.validateAndPrepareTradingRequest),
      withLatestFrom(this.store.select(selectTradeRequest)),
      exhaustMap(([, trade]) =>
        trade
          ? this.tradeFlow.validateAndPrepareTrade(trade).pipe(
              map((response) => TradeValidationActions.validateAndPrepareTradingResponse({ response })),
              catchError((error: unknown) =>
                of(
                  isTradeRejection(error)
                    ? TradeValidationActions.validateAndPrepareTradingRejected({ rejection: error, price: trade.price })
                    : TradeValidationActions.validateAndPrepareTradingFailed({ error }),
                ),
              ),
            )
          : of(TradeValidationActions.validateAndPrepareTradingFailed({ error: 'The order is not complete.' })),
      ),
    ),
  );

  readonly prepare$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.prepareTradingRequest),
      withLatestFrom(this.store.select(selectTradeRequest), this.store.select(selectNewPriceAccepted)),
      exhaustMap(([, trade, newPriceAccepted]) =>
        trade
          ? this.tradeFlow.prepareTrade({ trade, newPriceAccepted }).pipe(
              map((response) => TradeValidationActions.prepareTradingResponse({ response })),
              catchError((error: unknown) => of(TradeValidationActions.prepareTradingFailed({ error }))),
            )
          : of(TradeValidationActions.prepareTradingFailed({ error: 'The order is not complete.' })),
      ),
    ),
  );

  readonly failed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradeValidationActions.validateAndPrepareTradingFailed, TradeValidationActions.prepareTradingFailed),
        tap(({ error }) => {
          if (isTradeRejection(error)) this.showRejectionAlert(error.messages);
          else this.toast.showToast();
        }),
      ),
    { dispatch: false },
  );

  readonly sign$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.validateAndPrepareTradingResponse, TradeValidationActions.prepareTradingResponse),
      exhaustMap(({ response: { signId } }) =>
        from(this.apiAcquisition.getApi(SIGN_API)).pipe(
          switchMap((api) =>
            api.startSign({ signId, title: this.translations.instant('investment.trading.sign-title') as string }),
          ),
          map(toSignAction),
          catchError(() => of(TradeSignActions.tradingSignUnavailable())),
        ),
      ),
    ),
  );

  readonly signUnavailable$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradeSignActions.tradingSignUnavailable),
        tap(() => this.toast.showToast()),
      ),
    { dispatch: false },
  );

  readonly rejected$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.validateAndPrepareTradingRejected, TradeSignActions.tradingExecuteRejected),
      withLatestFrom(this.store.select(selectTradeRequest)),
      map(([{ rejection }, trade]) => {
        if (rejection.severity !== 'WARN') return TradeValidationActions.showRejectionMessagesAlert();
        const change = rejection.messages.find(({ priceChanged }) => priceChanged);
        return change?.oldPrice && change.price && trade
          ? TradeValidationActions.showPriceChangedAlert({
              oldPrice: change.oldPrice,
              newPrice: change.price,
              quantity: trade.quantity,
              securityType: trade.securityType,
            })
          : TradeValidationActions.showWarningMessagesAlert();
      }),
    ),
  );

  readonly askAboutPrice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.showPriceChangedAlert),
      exhaustMap(({ oldPrice, newPrice, quantity, securityType }) =>
        this.showPriceChangedAlert(this.getPriceChangedLabels(oldPrice, newPrice, quantity, securityType)),
      ),
      withLatestFrom(this.store.select(selectRejectionMessages), this.store.select(selectInitiatedStep)),
      concatMap(([isAccepted, messages, step]): Action[] =>
        isAccepted
          ? [TradeValidationActions.newPriceAccepted(), ...this.getPriceChangedAlertOutcomes(messages ?? [], step)]
          : [TradeValidationActions.warningsNotAccepted()],
      ),
    ),
  );

  readonly askAboutWarnings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.showWarningMessagesAlert),
      withLatestFrom(this.store.select(selectRejectionMessages)),
      exhaustMap(([, messages]) => this.showWarningMessagesAlert(this.getWarningMessagesAlertLabels(messages ?? []))),
      withLatestFrom(this.store.select(selectInitiatedStep)),
      concatMap(([isAccepted, step]): Action[] =>
        isAccepted ? this.getWarningMessagesAlertOutcomes(step) : [TradeValidationActions.warningsNotAccepted()],
      ),
    ),
  );

  readonly tellRejection$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.showRejectionMessagesAlert),
      withLatestFrom(this.store.select(selectRejectionMessages)),
      exhaustMap(([, messages]) => this.showRejectionAlert(messages ?? [])),
      map(() => TradeValidationActions.rejected()),
    ),
  );

  /** What follows when the customer takes the new price. */
  getPriceChangedAlertOutcomes(
    messages: readonly TradeRejectionMessage[],
    step: TradingInitiatedStep | null,
  ): Action[] {
    return this.containsMessagesOtherThanPriceChanged(messages)
      ? [TradeValidationActions.showWarningMessagesAlert()]
      : this.getWarningMessagesAlertOutcomes(step);
  }

  /** An order that is signed already needs no second signature. */
  getWarningMessagesAlertOutcomes(step: TradingInitiatedStep | null): Action[] {
    if (step === 'VALIDATE') return [TradeValidationActions.prepareTradingRequest()];
    return step === 'EXECUTE' ? [TradeSignActions.tradingSignNewPriceAccepted()] : [];
  }
}

function toSignAction(result: SignResult): Action {
  switch (result.type) {
    case 'completed':
      return TradeSignActions.tradingSignCompleted();
    case 'canceled':
      return TradeSignActions.tradingSignCancelled();
    case 'error':
      return TradeSignActions.tradingSignFailed({ signError: result });
  }
}

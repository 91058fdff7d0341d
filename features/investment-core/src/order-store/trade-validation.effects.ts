import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { mergeMap, of, takeUntil, withLatestFrom } from 'rxjs';
import { TradeValidationActions, TradingModalActions } from '../contract';
import { TradeOrders } from '../order-flow/trade-orders.service';
import { selectTradeRequest } from './order.selectors';

/** Sends the order that is in the store. */
@Injectable()
export class TradeValidationEffects {
  private readonly actions$ = inject(Actions);
  private readonly orders = inject(TradeOrders);
  private readonly store = inject(Store);

  readonly validateAndPrepare$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradeValidationActions.validateAndPrepareTradingRequest),
      withLatestFrom(this.store.select(selectTradeRequest)),
      mergeMap(([, trade]) =>
        trade
          ? // Ignores the rest of this order when the next one is opened: its outcome must not be shown there.
            this.orders.place(trade).pipe(takeUntil(this.actions$.pipe(ofType(TradingModalActions.openTradingModal))))
          : of(TradeValidationActions.validateAndPrepareTradingFailed({ error: 'The order is not complete.' })),
      ),
    ),
  );
}

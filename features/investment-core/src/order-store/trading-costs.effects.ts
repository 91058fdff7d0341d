/*
 * Starts, cancels and clears the request for the costs of an order. One effect turns stored
 * amounts into a request action, two others turn changes of the order into actions that empty the
 * costs, and a fourth talks to the service. That one listens to the emptying actions too, so
 * clearing the costs also stops a request on its way. The last effect opens the drawer with the
 * details.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, filter, map, of, switchMap, tap, withLatestFrom } from 'rxjs';
import {
  type CostsInput,
  TradingAccountActions,
  TradingCostsActions,
  TradingCustodyAccountActions,
  TradingModalActions,
  TradingSetupActions,
} from '../contract';
import { OrderDrawers } from '../order-flow/order-drawers';
import { CostsService } from '../gateway';
import { selectCostsInput, selectTradeFlowType, selectTradingCosts } from './order.selectors';

/** Loads the costs of the order, and removes them when the order changes. */
@Injectable()
export class TradingCostsEffects {
  private readonly actions$ = inject(Actions);
  private readonly costs = inject(CostsService);
  private readonly drawers = inject(OrderDrawers);
  private readonly store = inject(Store);

  /**
   * The reducer has already stored the new amounts when selectCostsInput is read, so the input
   * matches the action. A missing quantity counts as 0 and asks for nothing, and neither does an
   * incomplete order.
   */
  readonly triggerTradingCostsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradingSetupActions.setSelectedTradePriceAndQuantity),
      filter(({ quantity = 0 }) => quantity >= 1),
      withLatestFrom(this.store.select(selectCostsInput)),
      map(([, costsInput]) => costsInput),
      filter((costsInput) => costsInput !== null),
      map((costsInput) => TradingCostsActions.getCostsRequest({ costsInput })),
    ),
  );

  /**
   * The two account actions have no quantity and therefore always clear the costs. Stored amounts
   * do so only when their quantity is 0 or missing, because otherwise a request follows.
   */
  readonly clearTradingCosts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        TradingSetupActions.setSelectedTradePriceAndQuantity,
        TradingAccountActions.setSelectedAccount,
        TradingCustodyAccountActions.setSelectedCustodyAccount,
      ),
      filter((action) => !('quantity' in action && action.quantity)),
      map(() => TradingCostsActions.getCostsResponse({ costs: null })),
    ),
  );

  /** Removes costs that belong to another order type or to old prices. */
  readonly resetTradingCosts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        TradingModalActions.openTradingModal,
        TradingSetupActions.setSelectedTradeType,
        TradingSetupActions.setSelectedStockExchangeType,
        TradingSetupActions.reloadResponse,
      ),
      map(() => TradingCostsActions.resetCosts()),
    ),
  );

  /**
   * A request equal to the running one is dropped, and a different one replaces it. For the inputs
   * A, A, B the service is called with A once, then A is cancelled and B is called.
   */
  readonly tradingCostsRequest$ = createEffect(() => {
    // Holds the input of the open request as JSON. It is cleared after a failure as well, since
    // the tap stands behind catchError; otherwise the same input could not be tried again.
    let running: string | undefined;
    return this.actions$.pipe(
      ofType(TradingCostsActions.getCostsRequest, TradingCostsActions.getCostsResponse, TradingCostsActions.resetCosts),
      // Actions without `costsInput` cancel the running request: a late answer must not restore old costs.
      map((action): CostsInput | null => ('costsInput' in action ? action.costsInput : null)),
      filter((costsInput) => !costsInput || JSON.stringify(costsInput) !== running),
      tap((costsInput) => (running = costsInput ? JSON.stringify(costsInput) : undefined)),
      switchMap((costsInput) =>
        costsInput
          ? this.costs.getCosts(costsInput).pipe(
              map((costs) => TradingCostsActions.getCostsResponse({ costs })),
              catchError((error: unknown) => of(TradingCostsActions.getCostsFailed({ error }))),
              tap(() => (running = undefined)),
            )
          : EMPTY,
      ),
    );
  });

  /**
   * Costs and flow type are read from the store at the moment of the action, which carries
   * neither.
   */
  readonly openTradingCostsDetailsDrawer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingCostsActions.openCostsDetailsDrawer),
        withLatestFrom(this.store.select(selectTradingCosts), this.store.select(selectTradeFlowType)),
        tap(([, costs, tradeFlowType]) => this.drawers.openTradeCostDetailsDrawer(costs, tradeFlowType)),
      ),
    { dispatch: false },
  );
}

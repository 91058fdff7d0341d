/*
 * Fetches the setup of an order and turns the answer into store actions. Opening and reloading
 * share `load`, which shows the loading overlay, calls the service and hands any message to
 * `alertOnMessage`. The opening path then goes through the trading agreement and the access check
 * before it reports a response. Failures of both paths become actions that a single effect
 * handles. In both paths a newer action replaces a request that is still running.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Given, TimingLoadingOverlayService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  filter,
  map,
  Observable,
  of,
  switchMap,
  take,
  tap,
  withLatestFrom,
} from 'rxjs';
import {
  SECURITY_DETAILS_SERVICE,
  TRADING_ACCESS_SERVICE,
  type TradeFlowType,
  TradingModalActions,
  TradingSetupActions,
  type TradingSetupResponse,
} from '../contract';
import { alertOnMessage, InvestmentModalsService, requireTradingAccess, ToastHelperService } from '../shell';
import { TradeSetupService } from '../gateway';
import { selectSelectedCustodyAccountId, selectSelectedSecurity, selectTradeFlowType } from './order.selectors';

/** Loads the options of an order before its screen opens, and again while it is open. */
@Injectable()
export class TradingSetupEffects {
  private readonly access = inject(TRADING_ACCESS_SERVICE);
  private readonly actions$ = inject(Actions);
  private readonly loadingOverlay = inject(TimingLoadingOverlayService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly overlays = inject(Overlays);
  private readonly securityDetails = inject(SECURITY_DETAILS_SERVICE);
  private readonly store = inject(Store);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);
  private readonly tradeSetup = inject(TradeSetupService);

  /**
   * `take(1)` reads the selected custody account just once, so a later change of it doesn't load
   * the setup again. Errors are caught inside the outer `switchMap`: a failure ends this attempt,
   * but the effect goes on listening.
   */
  readonly retrieveTradingSetup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradingModalActions.openTradingModal),
      switchMap(({ securityId, flowType }) =>
        this.securityDetails.selectedCustodyAccount$.pipe(
          take(1),
          switchMap((custodyAccountId) => this.load(securityId, flowType, custodyAccountId)),
          switchMap(({ data, message, showAcceptTradingAgreement }) => {
            // Emits nothing until `askForAgreement` calls back, and then repeats the opening
            // action, so that the setup is loaded afresh. The stream doesn't complete by itself;
            // the repeated action makes the outer `switchMap` unsubscribe from it.
            if (showAcceptTradingAgreement)
              return new Observable<Action>((listener) =>
                this.modals.askForAgreement('TRADING', () =>
                  listener.next(TradingModalActions.openTradingModal({ securityId, flowType })),
                ),
              );
            // Without data, the bank's message has already explained why there is no order.
            if (!data) return EMPTY;
            // If the access check yields null, the attempt ends quietly, with neither a response
            // nor a failure.
            return of({ data, message }).pipe(
              requireTradingAccess(this.access, flowType),
              filter((setup) => setup !== null),
              map((setup) => TradingSetupActions.retrieveTradingSetupResponse(setup)),
            );
          }),
          catchError((error: unknown) => of(TradingSetupActions.retrieveTradingSetupFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * The action brings no parameters that are used here, so the store supplies them. An answer
   * without data is dropped, and no `reloadResponse` follows.
   */
  readonly reloadTradingSetup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradingSetupActions.reload),
      withLatestFrom(
        this.store.select(selectSelectedSecurity),
        this.store.select(selectSelectedCustodyAccountId),
        this.store.select(selectTradeFlowType),
      ),
      switchMap(([, security, custodyAccountId, flowType]) =>
        this.load(security?.id, flowType, custodyAccountId).pipe(
          filter(({ data }) => !!data),
          map(({ data, message }) => TradingSetupActions.reloadResponse({ data, message })),
          catchError((error: unknown) => of(TradingSetupActions.reloadFailed({ error }))),
        ),
      ),
    ),
  );

  readonly onError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingSetupActions.retrieveTradingSetupFailed, TradingSetupActions.reloadFailed),
        tap(({ type }) => {
          // `load` hides the overlay only after an answer. When the request fails, it is still
          // showing and has to be hidden here.
          void this.loadingOverlay.hideLoadingOverlay();
          // If only a reload has failed, the form stays open with the customer's input.
          if (type === TradingSetupActions.retrieveTradingSetupFailed.type) void this.overlays.closeAll();
          this.toasts.showToast();
        }),
      ),
    { dispatch: false },
  );

  private load(
    securityId: Given | undefined,
    flowType: TradeFlowType | null,
    custodyAccountId: Given | null | undefined,
  ): Observable<TradingSetupResponse> {
    // With `defer` the overlay appears on subscription, right before the request, and not when the
    // stream is put together.
    return defer(() => {
      void this.loadingOverlay.showLoadingOverlay('cx3_trading-setup', 100);
      // Turns null into undefined, so the service sees a missing value in one form only.
      return this.tradeSetup.getTradingSetup(securityId, flowType ?? undefined, custodyAccountId ?? undefined);
    }).pipe(
      concatMap(async (answer) => {
        // Awaited before the answer moves on, so that neither an alert nor the order screen opens
        // while the overlay is still closing.
        await this.loadingOverlay.hideLoadingOverlay();
        return answer;
      }),
      alertOnMessage(this.translate, this.overlays, ({ message }) => message),
    );
  }
}

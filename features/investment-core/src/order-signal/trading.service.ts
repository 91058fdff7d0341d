// This folder contains the screen for changing an open order, and an experimental screen for new orders. The latter
// opens only with the toggle "cx3.trading-without-store.DEV". Customers use the one in `order-store`.

import { type DestroyRef, inject, Injectable, type WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, ApiAcquisitionService, type Given, OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { defer, filter, type Observable, of, type Subscription, switchMap, take, tap } from 'rxjs';
import {
  type CostsInput,
  TRADING_ACCESS_SERVICE,
  type TradeCosts,
  type TradeFlowType,
  type TradeRequest,
  TradeValidationActions,
  type TradingCustodyAccount,
  type TradingSetup,
  type TradingSetupResponse,
} from '../contract';
import {
  alertOnMessage,
  hideOverlayAfter,
  InvestmentOpsToggleKey,
  requireTradingAccess,
  requireTradingAgreement,
  ToastHelperService,
  withTokenRefresh,
} from '../shell';
import { CostsService, TradeSetupService } from '../gateway';
import {
  getOrderPrice,
  getParties,
  getPriceText,
  getTradeTypeEntry,
  OrderDrawers,
  toCostsInput,
  TradeOrders,
  tradingSignReducer,
  type TradingSignState,
} from '../order-flow';
import { hasMinQuantity } from '../order-form';
import { type CostsState, resetCosts, type TradingState } from './trading-state';

/**
 * The flow type serves twice in `fetchTradingSetup`: it is part of the setup request, and it is
 * handed to the check for trading access.
 */
export interface TradingSetupParameters {
  securityId: string;
  tradeFlowType: TradeFlowType;
  /** A public id. */
  custodyAccountId?: Given;
}

/**
 * Called at most once for a request, since `deliver` takes a single value. A failed request shows
 * a toast and never gets here.
 */
type SetupCallback = (setup: TradingSetup | undefined) => void;

/**
 * Requests for order screens that keep the order in signals. They are cancelled when the `DestroyRef` of the screen is
 * destroyed.
 */
@Injectable({ providedIn: 'root' })
export class TradingService extends OrderDrawers {
  private readonly access = inject(TRADING_ACCESS_SERVICE);
  private readonly apiAcquisition = inject(ApiAcquisitionService);
  private readonly costsService = inject(CostsService);
  private readonly opsToggling = inject(OpsTogglingService);
  private readonly orders = inject(TradeOrders);
  private readonly overlays = inject(Overlays);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly translate = inject(TranslateService);

  /**
   * Loads the setup of a new order. The callback gets undefined if the customer declines the trading agreement, or may
   * not buy the security.
   */
  fetchTradingSetup(parameters: TradingSetupParameters, callback: SetupCallback, lifetime: DestroyRef): Subscription {
    // The toggle check comes first, and `loadSetup` waits inside `switchMap`, so nothing is
    // requested until that check lets the value through. The agreement comes before the access
    // check, so the customer isn't asked about both at once.
    const setup$ = of(parameters).pipe(
      this.opsToggling.checkWithModalOperator({ featureKey: InvestmentOpsToggleKey.InvestmentTrading }),
      switchMap(() => this.loadSetup(parameters)),
      requireTradingAgreement(this.modals),
      requireTradingAccess(this.access, parameters.tradeFlowType),
    );
    return this.deliver(setup$, callback, lifetime);
  }

  /** Loads the options of the form again, after the order has been started. */
  reloadTradingSetup(parameters: TradingSetupParameters, callback: SetupCallback, lifetime: DestroyRef): Subscription {
    // Leaves out the toggle, agreement and access steps of `fetchTradingSetup`.
    return this.deliver(this.loadSetup(parameters), callback, lifetime);
  }

  /** Calls back if the customer may trade the security in the other custody account. */
  changeCustodyAccount(
    { accountIdentifier }: TradingCustodyAccount,
    { flowType$, tradingSetup$ }: TradingState,
    callback: () => void,
    lifetime: DestroyRef,
  ): void {
    // A sale needs no access check. The callback then runs before this method returns, while for a
    // purchase it runs after the answer.
    if (flowType$() === 'SELL') return callback();
    // A purchase needs a loaded setup, because the security id is read from it. `filter(Boolean)`
    // drops a negative answer, so the callback isn't called and the selected account stays as it
    // is.
    this.access
      .checkForTradingAccess(accountIdentifier.publicId, tradingSetup$()!.securityDetails.id)
      .pipe(filter(Boolean), takeUntilDestroyed(lifetime))
      .subscribe({ next: callback, error: () => this.toasts.showToast() });
  }

  /**
   * An incomplete order sends no request and leaves the costs state untouched.
   */
  fetchTradeCosts(state: TradingState, lifetime: DestroyRef): void {
    const input = this.buildCostsInput(state);
    if (input) this.fetchCosts(input, state.costs, lifetime);
  }

  /** Loads the costs. Cancels an earlier request. */
  fetchCosts(input: CostsInput, costs: CostsState, lifetime: DestroyRef): void {
    // Has to come before the loading flag is set, because it clears that flag too. It also
    // unsubscribes the earlier request, whose late answer could otherwise replace the newer costs.
    resetCosts(costs);
    costs.loading$.set(true);
    // Serves success and failure alike: null means failure, so `error$` is true exactly when there
    // is no data.
    const settle = (data: TradeCosts | null) => {
      costs.loading$.set(false);
      costs.error$.set(!data);
      costs.data$.set(data);
    };
    // If the screen is destroyed first, the stream completes without calling `settle`.
    costs.request = this.costsService
      .getCosts(input)
      .pipe(take(1), takeUntilDestroyed(lifetime))
      .subscribe({ next: settle, error: () => settle(null) });
  }

  /**
   * Reads the signals once and sends that snapshot, so later edits don't change an order under
   * way.
   */
  validateAndPrepareTrade(state: TradingState): void {
    const trade = this.buildTrade(state);
    if (trade) this.sendTrade(trade, state.progress$);
  }

  /** Sends the order. It continues even if its screen is closed. */
  sendTrade(trade: TradeRequest, progress$: WritableSignal<TradingSignState>): void {
    // Runs the reducer that is also the `tradingSign` slice of the store, here on a signal
    // instead.
    const reduceStep = (step: Action) => progress$.update((progress) => tradingSignReducer(progress, step));
    // Applied before subscribing, so the reducer sees the start of the validation ahead of the
    // first step from `place`.
    reduceStep(TradeValidationActions.validateAndPrepareTradingRequest());
    this.orders.place(trade, () => true).subscribe(reduceStep);
  }

  /**
   * Reads the signals once on opening. The chosen day goes into `selectedTradeDate$`, from where
   * `buildTrade` sends it in milliseconds.
   */
  openTradingDatePickerDrawer({
    tradingSetup$,
    selectedTradeType$,
    selectedTradeDate$,
    flowType$,
  }: TradingState): void {
    const entry = getTradeTypeEntry(tradingSetup$()?.tradeTypes, selectedTradeType$());
    this.openLastDayDrawer(entry, selectedTradeDate$(), flowType$(), (date) => selectedTradeDate$.set(date));
  }

  /** Undefined if an account or the order type is missing. */
  buildTrade(state: TradingState): TradeRequest | undefined {
    const security = state.tradingSetup$()?.securityDetails;
    const custodyAccount = state.selectedCustodyAccount$();
    const account = state.selectedTradingAccount$();
    const orderType = state.selectedTradeType$();
    // A setup that isn't loaded counts as incomplete too. Quantity and price aren't tested here.
    if (!security || !custodyAccount || !account || !orderType) return undefined;
    const stockExchangeType = state.selectedStockExchangeType$();
    // A minimum quantity entered earlier stays in its signal but is sent as null where the order
    // type and exchange allow none. The cost amount is undefined until costs have been loaded, and
    // again after `resetCosts`.
    return {
      buySell: state.flowType$(),
      ...getParties(security, custodyAccount, account),
      quantity: state.selectedQuantity$(),
      minQuantity: hasMinQuantity({ orderType, stockExchangeType }) ? state.selectedMinQuantity$() : null,
      price: getPriceText(this.getPrice(state)),
      priceType: null,
      limitOrderDate: state.selectedTradeDate$()?.getTime(),
      orderType,
      stockExchangeType,
      tradeCostAmount: state.costs.data$()?.orderDetails.netValue,
    };
  }

  getPrice({ tradingSetup$, selectedTradeType$, selectedTradePrice$ }: TradingState): Amount | undefined {
    return getOrderPrice(tradingSetup$()?.tradeTypes, selectedTradeType$(), selectedTradePrice$());
  }

  /**
   * Starts from the same trade that is sent later, so the costs are asked for the values of the
   * order itself.
   */
  buildCostsInput(state: TradingState): CostsInput | undefined {
    const trade = this.buildTrade(state);
    return trade && toCostsInput(trade);
  }

  private loadSetup({
    securityId,
    tradeFlowType,
    custodyAccountId,
  }: TradingSetupParameters): Observable<TradingSetupResponse> {
    const hide = () => void this.overlays.hideLoadingOverlay();
    // `defer` shows the overlay on subscription, not when the pipe is built. A failure or a
    // cancelled request hides it through `tap`, a normal answer through `hideOverlayAfter`, which
    // stands before the alert so that the message isn't covered.
    return defer(() => {
      void this.overlays.showLoadingOverlay(true);
      return this.tradeSetup.getTradingSetup(securityId, tradeFlowType, custodyAccountId);
    }).pipe(
      take(1),
      tap({ error: hide, unsubscribe: hide }),
      hideOverlayAfter(this.overlays),
      alertOnMessage(this.translate, this.overlays, ({ message }) => message),
    );
  }

  private deliver(
    setup$: Observable<TradingSetupResponse | null>,
    callback: SetupCallback,
    lifetime: DestroyRef,
  ): Subscription {
    // `takeUntilDestroyed` stands last, so it ends the steps above it as well. After that neither
    // the callback nor the toast runs.
    return setup$.pipe(withTokenRefresh(this.apiAcquisition), take(1), takeUntilDestroyed(lifetime)).subscribe({
      next: (setup) => callback(setup?.data),
      error: () => this.toasts.showToast(),
    });
  }
}

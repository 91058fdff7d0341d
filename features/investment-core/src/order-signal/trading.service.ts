import { type DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import {
  type Amount,
  ApiAcquisitionService,
  isRefused,
  OpsTogglingService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { SIGN_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { defer, filter, from, map, type Observable, of, type Subscription, switchMap, take, tap } from 'rxjs';
import {
  type CostsInput,
  isTradeRejection,
  type OrderAnswer,
  type PrepareTradeRequest,
  StockExchangeType,
  TRADING_ACCESS_SERVICE,
  type TradeCosts,
  type TradedSecurity,
  type TradeFlowType,
  type TradeRejection,
  type TradeRequest,
  type TradingAccount,
  type TradingCustodyAccount,
  type TradingSetup,
  type TradingSetupResponse,
} from '../contract';
import {
  alertOnMessage,
  CostsService,
  type ErrorDetails,
  hideOverlayAfter,
  InvestmentModalsService,
  InvestmentOpsToggleKey,
  requireTradingAccess,
  requireTradingAgreement,
  ToastHelperService,
  TradeFlowService,
  TradeSetupService,
  withTokenRefresh,
} from '../core';
import { getLimitDateChoices, getOrderPrice, getTradeTypeEntry, TradeAlertsService } from '../order-store';
import { type CostsState, type OrderProgress, resetCosts, type TradingState } from './trading-state';

export interface TradingSetupParameters {
  securityId: string;
  tradeFlowType: TradeFlowType;
  /** A public id. */
  custodyAccountId?: string;
}

type SetupCallback = (setup: TradingSetup | undefined) => void;

/**
 * Takes orders from their setup to the bank, for screens that keep them in signals of their own. Whatever it starts
 * ends with the screen whose `DestroyRef` it gets.
 */
@Injectable({ providedIn: 'root' })
export class TradingService {
  private readonly access = inject(TRADING_ACCESS_SERVICE);
  private readonly alerts = inject(TradeAlertsService);
  private readonly apiAcquisition = inject(ApiAcquisitionService);
  private readonly costsService = inject(CostsService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly opsToggling = inject(OpsTogglingService);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeFlow = inject(TradeFlowService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly translate = inject(TranslateService);

  /** For a new order. The callback gets nothing when the customer doesn't accept what he trades under, or may not buy. */
  fetchTradingSetup(parameters: TradingSetupParameters, callback: SetupCallback, lifetime: DestroyRef): Subscription {
    const setup$ = of(parameters).pipe(
      this.opsToggling.checkWithModalOperator({ featureKey: InvestmentOpsToggleKey.InvestmentTrading }),
      switchMap(() => this.loadSetup(parameters)),
      requireTradingAgreement(this.modals),
      requireTradingAccess(this.access, parameters.tradeFlowType),
    );
    return this.deliver(setup$, callback, lifetime);
  }

  /** For an order that has begun. */
  reloadTradingSetup(parameters: TradingSetupParameters, callback: SetupCallback, lifetime: DestroyRef): Subscription {
    return this.deliver(this.loadSetup(parameters), callback, lifetime);
  }

  /** Calls back once the customer may trade the security from another custody account. */
  changeCustodyAccount(
    { accountIdentifier }: TradingCustodyAccount,
    { flowType$, tradingSetup$ }: TradingState,
    callback: () => void,
    lifetime: DestroyRef,
  ): void {
    if (flowType$() === 'SELL') return callback();
    this.access
      .checkForTradingAccess(accountIdentifier.publicId, tradingSetup$()!.securityDetails.id)
      .pipe(filter(Boolean), takeUntilDestroyed(lifetime))
      .subscribe({ next: callback, error: () => this.toasts.showToast() });
  }

  fetchTradeCosts(state: TradingState, lifetime: DestroyRef): void {
    const input = this.buildCostsInput(state);
    if (input) this.fetchCosts(input, state.costs, lifetime);
  }

  /** The answer to the newest call counts. */
  fetchCosts(input: CostsInput, costs: CostsState, lifetime: DestroyRef): void {
    resetCosts(costs);
    costs.loading$.set(true);
    const settle = (data: TradeCosts | null) => {
      costs.loading$.set(false);
      costs.error$.set(!data);
      costs.data$.set(data);
    };
    costs.request = this.costsService
      .getCosts(input)
      .pipe(take(1), takeUntilDestroyed(lifetime))
      .subscribe({ next: settle, error: () => settle(null) });
  }

  validateAndPrepareTrade(state: TradingState, lifetime: DestroyRef): void {
    const trade = this.buildTrade(state);
    if (trade) this.sendTrade(trade, state, lifetime);
  }

  /** Starts an attempt with a complete order, unless one is under way. */
  sendTrade(trade: TradeRequest, progress: OrderProgress, lifetime: DestroyRef): void {
    if (progress.isTradingInProgress$()) return;
    progress.isTradingInProgress$.set(true);
    progress.acceptedPrice$.set(undefined);
    this.prepareWith(this.tradeFlow.validateAndPrepareTrade(trade), trade, progress, lifetime);
  }

  prepareTrade(request: PrepareTradeRequest, progress: OrderProgress, lifetime: DestroyRef): void {
    this.prepareWith(this.tradeFlow.prepareTrade(request), request.trade, progress, lifetime);
  }

  /** Has the customer sign, and then the bank carry out what he has signed. */
  onTradingResponse(
    { signId, contractId }: OrderAnswer,
    trade: TradeRequest,
    progress: OrderProgress,
    lifetime: DestroyRef,
  ): void {
    const title = this.translate.instant('investment.trading.sign-title') as string;
    from(this.apiAcquisition.getApi(SIGN_API))
      .pipe(
        switchMap((api) => api.startSign({ signId, title })),
        take(1),
        takeUntilDestroyed(lifetime),
      )
      .subscribe({
        next: (result) => {
          if (result.type === 'completed') return this.executeTrade(contractId, progress, trade, lifetime);
          if (result.type === 'error') {
            const { errorCode, errorMessage } = result;
            this.telemetry.trackError(
              new Error(`[Trading sign error] | code: ${errorCode} | message: ${errorMessage}`),
            );
            this.toasts.showToast();
          }
          progress.isTradingInProgress$.set(false);
        },
        error: () => this.fail(progress),
      });
  }

  executeTrade(contractId: string, progress: OrderProgress, trade: TradeRequest, lifetime: DestroyRef): void {
    this.tradeFlow
      .executeTrading(contractId)
      .pipe(take(1), takeUntilDestroyed(lifetime))
      .subscribe({
        next: () => {
          progress.isTradeCompleted$.set(true);
          progress.isTradingInProgress$.set(false);
        },
        error: (error: unknown) => {
          // What is signed already needs no second signature.
          if (isTradeRejection(error))
            return this.askWhetherToGoOn(error, trade, progress, lifetime, () =>
              this.executeTrade(contractId, progress, trade, lifetime),
            );
          const { status, messageId, detail } = error as ErrorDetails;
          this.telemetry.trackError(
            new Error(`[Trading execute error] | status: ${status} | messageId: ${messageId} | detail: ${detail}`),
          );
          progress.isTradingInProgress$.set(false);
          if (isRefused(error)) this.toasts.showToast();
          else progress.isOutcomeUnknown$.set(true);
        },
      });
  }

  /** True when the customer goes on all the same; with a plain no of the bank he can't. */
  tradeRejectionErrorToAlert({ severity, messages }: TradeRejection, trade: TradeRequest): Observable<boolean> {
    if (severity !== 'WARN') return this.alerts.showRejectionAlert(messages).pipe(map(() => false));
    const askAboutWarnings = () =>
      this.alerts.showWarningMessagesAlert(this.alerts.getWarningMessagesAlertLabels(messages));
    const { oldPrice, price } = messages.find(({ priceChanged }) => priceChanged) ?? {};
    if (!oldPrice || !price) return askAboutWarnings();
    const labels = this.alerts.getPriceChangedLabels(oldPrice, price, trade.quantity, trade.securityType);
    return this.alerts
      .showPriceChangedAlert(labels)
      .pipe(
        switchMap((isAccepted) =>
          isAccepted && this.alerts.containsMessagesOtherThanPriceChanged(messages)
            ? askAboutWarnings()
            : of(isAccepted),
        ),
      );
  }

  onTradeRejectionError(
    trade: TradeRequest,
    rejection: TradeRejection,
    callback: (isAccepted: boolean) => void,
    lifetime: DestroyRef,
  ): void {
    this.tradeRejectionErrorToAlert(rejection, trade).pipe(take(1), takeUntilDestroyed(lifetime)).subscribe(callback);
  }

  openTradingDatePickerDrawer({
    tradingSetup$,
    selectedTradeType$,
    selectedTradeDate$,
    flowType$,
  }: TradingState): void {
    const entry = getTradeTypeEntry(tradingSetup$()?.tradeTypes, selectedTradeType$());
    if (!entry) return;
    this.modals.showModal<Date>('TRADING_LIMIT_DATE_PICKER', {
      modalConfig: {
        componentProps: {
          ...getLimitDateChoices(entry),
          selectedDate: selectedTradeDate$(),
          tradeFlowType: flowType$(),
        },
      },
      onCloseCallback: (date) => date && selectedTradeDate$.set(date),
    });
  }

  openTradeCostDetailsDrawer(costs: TradeCosts | null, tradeFlowType: TradeFlowType): void {
    this.modals.showModal('CUSTODY_ACCOUNT_COSTS_DETAILS', {
      modalConfig: { componentProps: { costs, tradeFlowType } },
    });
  }

  openCustodyAccountPickerDrawer(
    custodyAccounts: readonly TradingCustodyAccount[],
    selectedCustodyAccount: TradingCustodyAccount | undefined,
    security: TradedSecurity | undefined,
    onClose: (custodyAccount?: TradingCustodyAccount) => void,
  ): void {
    this.modals.showModal<TradingCustodyAccount>('TRADING_CUSTODY_ACCOUNT_PICKER', {
      modalConfig: { componentProps: { custodyAccounts, selectedCustodyAccount, security } },
      onCloseCallback: onClose,
    });
  }

  openAccountPickerDrawer(
    accounts: readonly TradingAccount[],
    selectedAccount: TradingAccount | undefined,
    security: TradedSecurity | undefined,
    onClose: (account?: TradingAccount) => void,
  ): void {
    this.modals.showModal<TradingAccount>('TRADING_ACCOUNT_PICKER', {
      modalConfig: { componentProps: { accounts, selectedAccount, security } },
      onCloseCallback: onClose,
    });
  }

  /** Nothing as long as an account or the kind of order is missing. */
  buildTrade(state: TradingState): TradeRequest | undefined {
    const security = state.tradingSetup$()?.securityDetails;
    const custodyAccount = state.selectedCustodyAccount$();
    const account = state.selectedTradingAccount$();
    const orderType = state.selectedTradeType$();
    if (!security || !custodyAccount || !account || !orderType) return undefined;
    const stockExchangeType = state.selectedStockExchangeType$();
    const hasMinQuantity = orderType === 'STOCK_EXCHANGE' && stockExchangeType === StockExchangeType.FillAndKill;
    return {
      buySell: state.flowType$(),
      securityId: security.id,
      securityName: security.name,
      securityType: security.type,
      isin: security.isin,
      quantity: state.selectedQuantity$(),
      minQuantity: hasMinQuantity ? state.selectedMinQuantity$() : null,
      custodyAccount: custodyAccount.accountIdentifier,
      custodyAccountName: custodyAccount.accountName,
      account: account.accountIdentifier,
      accountName: account.accountName,
      price: this.getPriceText(state),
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

  buildCostsInput(state: TradingState): CostsInput | undefined {
    const security = state.tradingSetup$()?.securityDetails;
    const custodyAccount = state.selectedCustodyAccount$();
    const account = state.selectedTradingAccount$();
    if (!security || !custodyAccount || !account) return undefined;
    return {
      securityId: security.id,
      custodyAccount: custodyAccount.accountIdentifier.publicId,
      account: account.accountIdentifier.publicId,
      tradeType: state.selectedTradeType$(),
      buySell: state.flowType$(),
      price: this.getPriceText(state),
      quantity: state.selectedQuantity$(),
    };
  }

  private getPriceText(state: TradingState): string {
    const price = this.getPrice(state);
    return price ? String(price.amount) : '';
  }

  private loadSetup({
    securityId,
    tradeFlowType,
    custodyAccountId,
  }: TradingSetupParameters): Observable<TradingSetupResponse> {
    const hide = () => void this.overlays.hideLoadingOverlay();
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
    return setup$.pipe(withTokenRefresh(this.apiAcquisition), take(1), takeUntilDestroyed(lifetime)).subscribe({
      next: (setup) => callback(setup?.data),
      error: () => this.toasts.showToast(),
    });
  }

  private prepareWith(
    answer$: Observable<OrderAnswer>,
    trade: TradeRequest,
    progress: OrderProgress,
    lifetime: DestroyRef,
  ): void {
    answer$.pipe(take(1), takeUntilDestroyed(lifetime)).subscribe({
      next: (answer) => this.onTradingResponse(answer, trade, progress, lifetime),
      error: (error: unknown) => {
        if (!isTradeRejection(error)) return this.fail(progress);
        this.askWhetherToGoOn(error, trade, progress, lifetime, () =>
          this.prepareTrade({ trade, newPriceAccepted: true }, progress, lifetime),
        );
      },
    });
  }

  private askWhetherToGoOn(
    rejection: TradeRejection,
    trade: TradeRequest,
    progress: OrderProgress,
    lifetime: DestroyRef,
    goOn: () => void,
  ): void {
    const answer = (isAccepted: boolean) => {
      if (!isAccepted) return progress.isTradingInProgress$.set(false);
      const newPrice = rejection.messages.find(({ priceChanged }) => priceChanged)?.price;
      if (newPrice) progress.acceptedPrice$.set(newPrice);
      goOn();
    };
    this.onTradeRejectionError(trade, rejection, answer, lifetime);
  }

  private fail({ isTradingInProgress$ }: OrderProgress): void {
    isTradingInProgress$.set(false);
    this.toasts.showToast();
  }
}

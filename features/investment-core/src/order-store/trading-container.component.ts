/*
 * Connects the shared order screen to the NgRx store: signals bring the state in, and the
 * customer's actions go out as dispatched actions. No order data is kept here apart from a mark
 * that something was entered. Amounts stay in their form until they are validated and stored,
 * which then leads to the request for costs. Only after that can the order be sent, because
 * sending reads it from the store.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import type { DismissAnswer } from '@tx-q7700/kit';
import {
  type StockExchangeType,
  type TradeType,
  TradeValidationActions,
  TradingCostsActions,
  TradingModalActions,
  TradingSetupActions,
  type TradingSetupResponse,
} from '../contract';
import { getOrderPrice, ORDER_SCREEN_PARTS, OrderScreen } from '../order-flow';
import {
  selectSelectedCustodyAccount,
  selectSelectedLimitDate,
  selectSelectedQuantity,
  selectSelectedStockExchangeType,
  selectSelectedTradePrice,
  selectSelectedTradeType,
  selectSelectedTradingAccount,
  selectTradeFlowType,
  selectTradeRequest,
  selectTradingCosts,
  selectTradingCostsError,
  selectTradingCostsLoading,
  selectTradingSetup,
  selectTradingSignState,
} from './order.selectors';

/** The order screen that keeps the order in the store. */
@Component({
  selector: 'cx3-trading-container',
  imports: [ORDER_SCREEN_PARTS],
  templateUrl: '../order-flow/order-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingContainerComponent extends OrderScreen {
  /**
   * Must stand before the signals below, since fields are initialised from top to bottom and those
   * read it.
   */
  private readonly store = inject(Store);

  protected readonly tradingSetup$ = this.store.selectSignal(selectTradingSetup);
  protected readonly flowType$ = this.store.selectSignal(selectTradeFlowType);
  protected readonly selectedCustodyAccount$ = this.store.selectSignal(selectSelectedCustodyAccount);
  protected readonly selectedTradingAccount$ = this.store.selectSignal(selectSelectedTradingAccount);
  protected readonly selectedTradeType$ = this.store.selectSignal(selectSelectedTradeType);
  protected readonly stockExchangeType$ = this.store.selectSignal(selectSelectedStockExchangeType);
  protected readonly selectedTradeDate$ = this.store.selectSignal(selectSelectedLimitDate);
  protected readonly selectedQuantity$ = this.store.selectSignal(selectSelectedQuantity);
  protected readonly costs$ = this.store.selectSignal(selectTradingCosts);
  private readonly costsFailure$ = this.store.selectSignal(selectTradingCostsError);
  /**
   * The screen only learns that the request failed, not the error itself.
   */
  protected readonly costsError$ = computed(() => !!this.costsFailure$());
  protected readonly isLoadingCosts$ = this.store.selectSignal(selectTradingCostsLoading);
  protected readonly trade$ = this.store.selectSignal(selectTradeRequest);
  protected readonly price$ = this.store.selectSignal(selectSelectedTradePrice);
  protected readonly progress$ = this.store.selectSignal(selectTradingSignState);
  /**
   * Set by the amount fields alone and never taken back. Choosing an account or order type doesn't
   * count as input.
   */
  private hasInput = false;

  constructor() {
    super();
    this.store.dispatch(TradingModalActions.tradingModalOpened());
    // The inject call has to happen in the constructor, where an injection context exists. The
    // callback then reports the closing however the screen is removed.
    inject(DestroyRef).onDestroy(() => this.store.dispatch(TradingModalActions.closedTradingModal()));
  }

  protected openCustodyAccountDrawer(): void {
    this.store.dispatch(TradingModalActions.openTradingCustodyAccountDrawer());
  }

  protected openAccountDrawer(): void {
    this.store.dispatch(TradingModalActions.openTradingAccountDrawer());
  }

  protected selectTradingDate(): void {
    this.store.dispatch(TradingModalActions.openTradingDateDrawer());
  }

  /**
   * The reducer also empties price, quantities and date, and the costs effects reset the costs.
   */
  protected tradeTypeSelected(tradeType: TradeType): void {
    this.store.dispatch(TradingSetupActions.setSelectedTradeType({ tradeType }));
  }

  protected stockExchangeTypeChange(stockExchangeType: StockExchangeType): void {
    this.store.dispatch(TradingSetupActions.setSelectedStockExchangeType({ stockExchangeType }));
  }

  protected reload(): void {
    this.store.dispatch(TradingSetupActions.reload());
  }

  /**
   * Stores an answer that is already at hand as if a reload had brought it. The accounts are
   * replaced with it, and the old costs are reset.
   */
  protected useOffer(answer: TradingSetupResponse): void {
    this.store.dispatch(TradingSetupActions.reloadResponse(answer));
  }

  protected amountFieldChange(): void {
    this.hasInput = true;
    // Costs that are shown or still loading belong to the previous amounts. The reset removes them
    // and also cancels a running request.
    if (this.nextButtonEnabled$() || this.isLoadingCosts$()) this.store.dispatch(TradingCostsActions.resetCosts());
  }

  /**
   * Does nothing while the amounts are missing or invalid. Otherwise the dispatched action stores
   * them and starts the costs request: a quantity of 10 asks for costs, while a missing one is
   * stored as 0 and clears them. If no minimum quantity was entered, the one of the setup is used.
   */
  protected validateDataBeforeContinuing(): void {
    const amounts = this.amounts();
    if (!amounts?.validate()) return;
    const { desiredPrice, quantity, minQuantity } = amounts.getCurrentData();
    this.store.dispatch(
      TradingSetupActions.setSelectedTradePriceAndQuantity({
        price: getOrderPrice(this.tradeTypes$(), this.selectedTradeType$(), desiredPrice),
        quantity: quantity ?? 0,
        minQuantity: minQuantity ?? this.tradingSetup$()?.minQuantity,
      }),
    );
  }

  protected openCostsDetails(): void {
    this.store.dispatch(TradingCostsActions.openCostsDetailsDrawer());
  }

  /**
   * The action carries no order. The effect takes it from selectTradeRequest, so the amounts must
   * have been stored before.
   */
  protected validateAndPrepare(): void {
    this.store.dispatch(TradeValidationActions.validateAndPrepareTradingRequest());
  }

  protected override canDismissModal(): DismissAnswer {
    // Without input the screen may close at once. Otherwise the base class decides.
    return !this.hasInput || super.canDismissModal();
  }
}

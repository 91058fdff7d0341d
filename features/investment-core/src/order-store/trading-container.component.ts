import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, viewChild } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { askBeforeUnload, type DismissAnswer, KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  type StockExchangeType,
  type TradeType,
  TradeValidationActions,
  TradingCostsActions,
  TradingModalActions,
  TradingSetupActions,
} from '../contract';
import { InvestmentModalsService } from '../core';
import {
  AmountFlowsComponent,
  MarketDepthComponent,
  TradeNotPossibleComponent,
  TradeTypeDetailsComponent,
  TradeTypeSelectorComponent,
  TradingCostsSummaryComponent,
  TradingCustodyAndAccountsPickerCardComponent,
} from '../order-form';
import { OrderFooterComponent } from './order-footer.component';
import { getOrderPrice, getTitleKey } from './order-terms';
import {
  selectAcceptedPrice,
  selectDisposableQuantity,
  selectOutcomeUnknown,
  selectSelectedCustodyAccount,
  selectSelectedLimitDate,
  selectSelectedQuantity,
  selectSelectedSecurity,
  selectSelectedStockExchangeType,
  selectSelectedTradePrice,
  selectSelectedTradeType,
  selectSelectedTradingAccount,
  selectShowTradingCosts,
  selectTradeFlowType,
  selectTradeRequest,
  selectTradeTypePossible,
  selectTradingCompleted,
  selectTradingCosts,
  selectTradingCostsLoading,
  selectTradingInProgress,
  selectTradingSetup,
} from './order.selectors';
import { SecurityInfoCardComponent } from './security-info-card.component';
import { TradeAlertsService } from './trade-alerts.service';
import { TradingReceiptComponent } from './trading-receipt.component';

/** The order screen: what to trade, then what it costs, then the signature. All that it shows stands in the store. */
@Component({
  selector: 'cx3-trading-container',
  imports: [
    AmountFlowsComponent,
    KitLoading,
    KitTitle,
    MarketDepthComponent,
    OrderFooterComponent,
    SecurityInfoCardComponent,
    TradeNotPossibleComponent,
    TradeTypeDetailsComponent,
    TradeTypeSelectorComponent,
    TradingCostsSummaryComponent,
    TradingCustodyAndAccountsPickerCardComponent,
    TradingReceiptComponent,
    TranslatePipe,
  ],
  templateUrl: './trading-container.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingContainerComponent {
  private readonly alerts = inject(TradeAlertsService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly store = inject(Store);

  protected readonly tradingSetup = this.store.selectSignal(selectTradingSetup);
  protected readonly flowType = this.store.selectSignal(selectTradeFlowType);
  protected readonly selectedSecurity = this.store.selectSignal(selectSelectedSecurity);
  protected readonly selectedCustodyAccount = this.store.selectSignal(selectSelectedCustodyAccount);
  protected readonly selectedTradingAccount = this.store.selectSignal(selectSelectedTradingAccount);
  protected readonly selectedTradeType = this.store.selectSignal(selectSelectedTradeType);
  protected readonly selectedStockExchangeType = this.store.selectSignal(selectSelectedStockExchangeType);
  protected readonly selectedTradeDate = this.store.selectSignal(selectSelectedLimitDate);
  protected readonly selectedQuantity = this.store.selectSignal(selectSelectedQuantity);
  protected readonly holdingQuantity = this.store.selectSignal(selectDisposableQuantity);
  protected readonly isTradeTypePossible = this.store.selectSignal(selectTradeTypePossible);
  protected readonly costs = this.store.selectSignal(selectTradingCosts);
  protected readonly isLoadingCosts = this.store.selectSignal(selectTradingCostsLoading);
  protected readonly showCosts = this.store.selectSignal(selectShowTradingCosts);
  protected readonly trade = this.store.selectSignal(selectTradeRequest);
  protected readonly isInProgress = this.store.selectSignal(selectTradingInProgress);
  protected readonly isCompleted = this.store.selectSignal(selectTradingCompleted);
  protected readonly isOutcomeUnknown = this.store.selectSignal(selectOutcomeUnknown);
  protected readonly price = this.store.selectSignal(selectSelectedTradePrice);
  protected readonly acceptedPrice = this.store.selectSignal(selectAcceptedPrice);

  protected readonly titleKey = computed(() => getTitleKey(this.flowType(), this.isCompleted()));
  protected readonly hasAccounts = computed(() => !!this.selectedCustodyAccount() && !!this.selectedTradingAccount());
  private readonly amounts = viewChild<AmountFlowsComponent>('amounts');
  private hasInput = false;

  constructor() {
    inject(ModalRef).canDismiss = () => this.canDismiss();
    askBeforeUnload(this.isInProgress);
    this.store.dispatch(TradingModalActions.tradingModalOpened());
    inject(DestroyRef).onDestroy(() => this.store.dispatch(TradingModalActions.closedTradingModal()));
  }

  protected openCustodyAccountDrawer(): void {
    this.store.dispatch(TradingModalActions.openTradingCustodyAccountDrawer());
  }

  protected openAccountDrawer(): void {
    this.store.dispatch(TradingModalActions.openTradingAccountDrawer());
  }

  protected selectTradeType(tradeType: TradeType): void {
    this.store.dispatch(TradingSetupActions.setSelectedTradeType({ tradeType }));
  }

  protected selectStockExchangeType(stockExchangeType: StockExchangeType): void {
    this.store.dispatch(TradingSetupActions.setSelectedStockExchangeType({ stockExchangeType }));
  }

  protected approveStockTradeAgreement(): void {
    this.modals.askForAgreement('STOCK_EXCHANGE', () => {
      this.selectTradeType('STOCK_EXCHANGE');
      this.reload();
    });
  }

  protected reload(): void {
    this.store.dispatch(TradingSetupActions.reload());
  }

  /** Costs are those of the order as it was entered. */
  protected onFieldChange(): void {
    this.hasInput = true;
    if (this.showCosts() || this.isLoadingCosts()) this.store.dispatch(TradingCostsActions.resetCosts());
  }

  protected calculate(): void {
    const amounts = this.amounts();
    if (!amounts?.validate()) return;
    const { desiredPrice, quantity, minQuantity } = amounts.getCurrentData();
    const setup = this.tradingSetup();
    this.store.dispatch(
      TradingSetupActions.setSelectedTradePriceAndQuantity({
        price: getOrderPrice(setup?.tradeTypes, this.selectedTradeType(), desiredPrice),
        quantity: quantity ?? 0,
        minQuantity: minQuantity ?? setup?.minQuantity,
      }),
    );
  }

  protected openCosts(): void {
    this.store.dispatch(TradingCostsActions.openCostsDetailsDrawer());
  }

  protected order(): void {
    this.store.dispatch(TradeValidationActions.validateAndPrepareTradingRequest());
  }

  /** An order that is on its way keeps its screen: the customer has to learn what became of it. */
  private canDismiss(): DismissAnswer {
    if (this.isInProgress()) return false;
    if (this.isCompleted() || this.isOutcomeUnknown() || !this.hasInput) return true;
    return this.alerts.getLeaveQuestion();
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { askBeforeUnload, type DismissAnswer, KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  SECURITY_DETAILS_SERVICE,
  type StockExchangeType,
  type TradeFlowType,
  type TradeType,
  type TradingCustodyAccount,
  type TradingSetup,
} from '../contract';
import { InvestmentModalsService } from '../core';
import {
  AmountFlowsComponent,
  type AmountFlowsData,
  MarketDepthComponent,
  TradeNotPossibleComponent,
  TradeTypeDetailsComponent,
  TradeTypeSelectorComponent,
  TradingCostsSummaryComponent,
  TradingCustodyAndAccountsPickerCardComponent,
} from '../order-form';
import {
  firstOfferedTradeType,
  getTitleKey,
  getTradeTypeEntry,
  OrderFooterComponent,
  SecurityInfoCardComponent,
  TradeAlertsService,
  TradingReceiptComponent,
} from '../order-store';
import { createTradingState, resetCosts } from './trading-state';
import { TradingService, type TradingSetupParameters } from './trading.service';

/** The order screen that keeps the order itself, in signals. */
@Component({
  selector: 'cx3-trading-modal',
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
  templateUrl: './trading-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingModalComponent implements OnInit {
  private readonly lifetime = inject(DestroyRef);
  private readonly alerts = inject(TradeAlertsService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly trading = inject(TradingService);

  readonly securityId = input.required<string>();
  readonly flowType = input<TradeFlowType>('BUY');

  /** The public id of the account that the customer comes from. */
  private readonly custodyAccountId = toSignal(inject(SECURITY_DETAILS_SERVICE).selectedCustodyAccount$);
  private readonly state = createTradingState();
  protected readonly flowType$ = this.state.flowType$;
  protected readonly selectedCustodyAccount$ = this.state.selectedCustodyAccount$;
  protected readonly selectedTradingAccount$ = this.state.selectedTradingAccount$;
  protected readonly selectedTradeType$ = this.state.selectedTradeType$;
  protected readonly stockExchangeType$ = this.state.selectedStockExchangeType$;
  protected readonly selectedTradeDate$ = this.state.selectedTradeDate$;
  protected readonly selectedQuantity$ = this.state.selectedQuantity$;
  protected readonly isTradingInProgress$ = this.state.isTradingInProgress$;
  protected readonly isTradeCompleted$ = this.state.isTradeCompleted$;
  protected readonly isOutcomeUnknown$ = this.state.isOutcomeUnknown$;
  protected readonly acceptedPrice$ = this.state.acceptedPrice$;
  protected readonly costs$ = this.state.costs.data$;
  protected readonly costsError$ = this.state.costs.error$;
  protected readonly isLoadingCosts$ = this.state.costs.loading$;

  protected readonly tradingSetup$ = this.state.tradingSetup$;
  protected readonly selectedSecurity$ = computed(() => this.tradingSetup$()?.securityDetails);
  protected readonly securityType$ = computed(() => this.selectedSecurity$()?.type);
  protected readonly tradeTypes$ = computed(() => this.tradingSetup$()?.tradeTypes);
  protected readonly limitTrade$ = computed(() => this.tradeTypes$()?.limit);
  protected readonly stockExchangeTrade$ = computed(() => this.tradeTypes$()?.stockExchange);
  protected readonly bankOffersStockExchange$ = computed(() => this.tradingSetup$()?.bankOffersStockExchange ?? false);
  protected readonly priceType$ = computed(() => this.tradingSetup$()?.priceType);
  protected readonly securityPrice$ = computed(() => this.tradingSetup$()?.securityPrice);
  protected readonly minQuantity$ = computed(() => this.tradingSetup$()?.minQuantity);
  protected readonly nominalFold$ = computed(() => this.tradingSetup$()?.nominalFold);
  protected readonly marketDepth$ = computed(() => this.tradingSetup$()?.marketDepth);
  protected readonly holdingQuantity$ = computed(() => this.selectedCustodyAccount$()?.disposableQuantity ?? 0);

  protected readonly isLoadingSetup$ = signal(true);
  protected readonly tradeModalTitleKey$ = computed(() => getTitleKey(this.flowType$(), this.isTradeCompleted$()));
  protected readonly hasSelectedCustodyAndTradingAccounts$ = computed(
    () => !!this.selectedCustodyAccount$() && !!this.selectedTradingAccount$(),
  );
  protected readonly isTradeTypePossible$ = computed(
    () => !!getTradeTypeEntry(this.tradeTypes$(), this.selectedTradeType$()),
  );
  protected readonly calculateButtonDisabled$ = linkedSignal(
    () => !this.hasSelectedCustodyAndTradingAccounts$() || !this.isTradeTypePossible$() || this.isLoadingCosts$(),
  );
  /** The costs are there, or can't be had. */
  protected readonly nextButtonEnabled$ = computed(() => !!this.costs$() || this.costsError$());
  protected readonly trade$ = computed(() => this.trading.buildTrade(this.state) ?? null);
  protected readonly price$ = computed(() => this.trading.getPrice(this.state));

  private readonly amounts = viewChild(AmountFlowsComponent);

  constructor() {
    inject(ModalRef).canDismiss = () => this.canDismissModal();
    askBeforeUnload(this.isTradingInProgress$);
  }

  ngOnInit(): void {
    this.flowType$.set(this.flowType());
    this.trading
      .fetchTradingSetup(this.getSetupParameters(), (setup) => this.begin(setup), this.lifetime)
      .add(() => this.isLoadingSetup$.set(false));
  }

  protected openCustodyAccountDrawer(): void {
    this.trading.openCustodyAccountPickerDrawer(
      this.tradingSetup$()?.custodyAccounts ?? [],
      this.selectedCustodyAccount$(),
      this.selectedSecurity$(),
      (custodyAccount) => {
        if (!custodyAccount) return;
        const change = () => {
          this.selectCustodyAccount(custodyAccount);
          this.accountChange();
        };
        this.trading.changeCustodyAccount(custodyAccount, this.state, change, this.lifetime);
      },
    );
  }

  protected openAccountDrawer(): void {
    this.trading.openAccountPickerDrawer(
      this.selectedCustodyAccount$()?.accounts ?? [],
      this.selectedTradingAccount$(),
      this.selectedSecurity$(),
      (account) => {
        if (!account) return;
        this.selectedTradingAccount$.set(account);
        this.accountChange();
      },
    );
  }

  /** Costs depend on the accounts too. */
  protected accountChange(): void {
    resetCosts(this.state.costs);
  }

  protected tradeTypeSelected(tradeType: TradeType): void {
    this.selectedTradeType$.set(tradeType);
    this.startAgain();
  }

  protected stockExchangeTypeChange(stockExchangeType: StockExchangeType): void {
    this.stockExchangeType$.set(stockExchangeType);
    this.startAgain();
  }

  protected approveStockTradeAgreement(): void {
    this.modals.askForAgreement('STOCK_EXCHANGE', () => {
      this.tradeTypeSelected('STOCK_EXCHANGE');
      this.reload();
    });
  }

  protected onMarketDepthAgreementAccepted(): void {
    this.reload();
  }

  protected amountFlowUpdate({ quantity }: AmountFlowsData): void {
    this.selectedQuantity$.set(quantity ?? 0);
  }

  /** Costs are those of the order as it was entered. */
  protected amountFieldChange(): void {
    resetCosts(this.state.costs);
  }

  protected quantityFieldVisibilityChange(isVisible: boolean): void {
    if (!isVisible) this.selectedQuantity$.set(0);
  }

  protected setCalculateButtonDisabled(isDisabled: boolean): void {
    this.calculateButtonDisabled$.set(isDisabled);
  }

  protected selectTradingDate(): void {
    this.trading.openTradingDatePickerDrawer(this.state);
  }

  protected validateDataBeforeContinuing(): void {
    const amounts = this.amounts();
    if (!amounts?.validate()) return;
    const { quantity, desiredPrice, minQuantity } = amounts.getCurrentData();
    this.selectedQuantity$.set(quantity ?? 0);
    this.state.selectedTradePrice$.set(desiredPrice ?? 0);
    this.state.selectedMinQuantity$.set(minQuantity ?? this.minQuantity$() ?? 0);
    if (quantity) this.trading.fetchTradeCosts(this.state, this.lifetime);
  }

  protected openCostsDetails(): void {
    this.trading.openTradeCostDetailsDrawer(this.costs$(), this.flowType$());
  }

  protected validateAndPrepare(): void {
    this.trading.validateAndPrepareTrade(this.state, this.lifetime);
  }

  /** An order that is on its way keeps its screen: the customer has to learn what became of it. */
  protected canDismissModal(): DismissAnswer {
    if (this.isTradingInProgress$()) return false;
    if (this.isTradeCompleted$() || this.isOutcomeUnknown$() || !this.tradingSetup$()) return true;
    return this.alerts.getLeaveQuestion();
  }

  private begin(setup: TradingSetup | undefined): void {
    if (!setup) return;
    this.useSetup(setup);
    this.selectedTradeType$.set(firstOfferedTradeType(setup.tradeTypes) ?? undefined);
  }

  /** Its accounts are new records, also of those that the customer has chosen. */
  private useSetup(setup: TradingSetup): void {
    const chosen = this.selectedCustodyAccount$()?.accountIdentifier.publicId;
    const account = this.selectedTradingAccount$()?.accountIdentifier.publicId;
    const { custodyAccounts } = setup;
    this.tradingSetup$.set(setup);
    const custodyAccount =
      custodyAccounts.find(({ accountIdentifier }) => accountIdentifier.publicId === chosen) ??
      custodyAccounts.find(({ defaultSelected }) => defaultSelected);
    if (custodyAccount) this.selectCustodyAccount(custodyAccount, account);
  }

  private selectCustodyAccount(custodyAccount: TradingCustodyAccount, account?: string): void {
    const { accounts } = custodyAccount;
    this.selectedCustodyAccount$.set(custodyAccount);
    this.selectedTradingAccount$.set(
      accounts.find(({ accountIdentifier }) => accountIdentifier.publicId === account) ??
        accounts.find(({ defaultSelected }) => defaultSelected) ??
        accounts[0],
    );
  }

  /** Nothing of one kind of order may go along with the next. */
  private startAgain(): void {
    this.state.selectedTradePrice$.set(0);
    this.state.selectedMinQuantity$.set(0);
    this.selectedQuantity$.set(0);
    this.selectedTradeDate$.set(undefined);
    resetCosts(this.state.costs);
  }

  private reload(): void {
    const useSetup = (setup: TradingSetup | undefined) => {
      if (!setup) return;
      this.useSetup(setup);
      resetCosts(this.state.costs);
    };
    this.trading.reloadTradingSetup(this.getSetupParameters(), useSetup, this.lifetime);
  }

  private getSetupParameters(): TradingSetupParameters {
    return {
      securityId: this.securityId(),
      tradeFlowType: this.flowType$(),
      custodyAccountId:
        this.selectedCustodyAccount$()?.accountIdentifier.publicId ?? this.custodyAccountId() ?? undefined,
    };
  }
}

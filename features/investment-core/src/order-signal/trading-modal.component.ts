/*
 * Lets the customer fill in an order to buy or sell a security, see its costs and send it. The
 * component owns the signals of the order and hands them to `TradingService`, which loads the
 * setup, opens the drawers, fetches the costs and sends the trade. When the setup arrives,
 * accounts and an order type are selected. Continuing checks the fields, copies their values into
 * the state and then asks for the costs. A change of the accounts, the order type or the amount
 * fields removes the costs, so that they must be fetched again.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, type OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Given } from '@tx-q7700/corvelle-sdk';
import {
  SECURITY_DETAILS_SERVICE,
  type StockExchangeType,
  type TradeFlowType,
  type TradeType,
  type TradingCustodyAccount,
  type TradingSetup,
  type TradingSetupResponse,
} from '../contract';
import { firstOfferedTradeType, ORDER_SCREEN_PARTS, OrderScreen, stillOfferedTradeType } from '../order-flow';
import { createTradingState, resetCosts } from './trading-state';
import { TradingService, type TradingSetupParameters } from './trading.service';

/** An order screen that keeps the order in signals instead of the store. */
@Component({
  selector: 'cx3-trading-modal',
  imports: [ORDER_SCREEN_PARTS],
  templateUrl: '../order-flow/order-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingModalComponent extends OrderScreen implements OnInit {
  private readonly lifetime = inject(DestroyRef);
  private readonly trading = inject(TradingService);

  readonly securityId = input.required<string>();
  readonly flowType = input<TradeFlowType>('BUY');

  /** The public id of the custody account that was selected on the previous page. */
  private readonly custodyAccountId = toSignal(inject(SECURITY_DETAILS_SERVICE).selectedCustodyAccount$);
  /**
   * The signals below are the same objects as in this state, and not copies. What is set on them
   * here is what the service reads when it gets the state.
   */
  private readonly state = createTradingState();
  protected readonly tradingSetup$ = this.state.tradingSetup$;
  protected readonly flowType$ = this.state.flowType$;
  protected readonly selectedCustodyAccount$ = this.state.selectedCustodyAccount$;
  protected readonly selectedTradingAccount$ = this.state.selectedTradingAccount$;
  protected readonly selectedTradeType$ = this.state.selectedTradeType$;
  protected readonly stockExchangeType$ = this.state.selectedStockExchangeType$;
  protected readonly selectedTradeDate$ = this.state.selectedTradeDate$;
  protected readonly selectedQuantity$ = this.state.selectedQuantity$;
  protected readonly costs$ = this.state.costs.data$;
  protected readonly costsError$ = this.state.costs.error$;
  protected readonly isLoadingCosts$ = this.state.costs.loading$;
  protected readonly progress$ = this.state.progress$;
  /**
   * Built from the state each time one of the signals it reads changes. It is null as long as the
   * service returns no trade.
   */
  protected readonly trade$ = computed(() => this.trading.buildTrade(this.state) ?? null);
  protected readonly price$ = computed(() => this.trading.getPrice(this.state));

  ngOnInit(): void {
    // Must come before the request, because `getSetupParameters()` reads the flow type from the
    // state and not from the input.
    this.flowType$.set(this.flowType());
    this.isLoadingSetup$.set(true);
    // The function given to `add` runs when the subscription ends, with or without an error, so a
    // failed request also ends the loading state.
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
        // The drawer was closed without a choice, so the selection and the costs stay.
        if (!custodyAccount) return;
        // Handed over instead of run here, because the service decides whether the change happens.
        // If a purchase gets no trading access for the new account, the old one stays selected
        // together with its costs.
        const change = () => {
          this.selectCustodyAccount(custodyAccount);
          resetCosts(this.state.costs);
        };
        this.trading.changeCustodyAccount(custodyAccount, this.state, change, this.lifetime);
      },
    );
  }

  /**
   * Offers only the cash accounts of the selected custody account. Unlike a new custody account,
   * the choice takes effect at once.
   */
  protected openAccountDrawer(): void {
    this.trading.openAccountPickerDrawer(
      this.selectedCustodyAccount$()?.accounts ?? [],
      this.selectedTradingAccount$(),
      this.selectedSecurity$(),
      (account) => {
        if (!account) return;
        this.selectedTradingAccount$.set(account);
        resetCosts(this.state.costs);
      },
    );
  }

  protected tradeTypeSelected(tradeType: TradeType): void {
    this.selectedTradeType$.set(tradeType);
    this.startAgain();
  }

  protected stockExchangeTypeChange(stockExchangeType: StockExchangeType): void {
    this.stockExchangeType$.set(stockExchangeType);
    this.startAgain();
  }

  protected selectTradingDate(): void {
    this.trading.openTradingDatePickerDrawer(this.state);
  }

  /**
   * What the customer types stays in the fields until they continue, so the state still has the
   * old values here. The costs belong to those and have to go.
   */
  protected amountFieldChange(): void {
    resetCosts(this.state.costs);
  }

  /**
   * Moves the values from the fields to the state, and fetches the costs for them. Nothing is
   * stored if the fields aren't rendered or aren't valid. A quantity of 4 with a desired price of
   * 90 is stored as 4 and 90, and without a desired price the stored price is 0.
   */
  protected validateDataBeforeContinuing(): void {
    const amounts = this.amounts();
    if (!amounts?.validate()) return;
    const { quantity, desiredPrice, minQuantity } = amounts.getCurrentData();
    this.selectedQuantity$.set(quantity ?? 0);
    this.state.selectedTradePrice$.set(desiredPrice ?? 0);
    // Without a minimum in the fields, the one of the setup counts, and then 0. An entered 0 is
    // kept, because `??` only replaces null and undefined.
    this.state.selectedMinQuantity$.set(minQuantity ?? this.tradingSetup$()?.minQuantity ?? 0);
    // A quantity of 0 is stored, but there are no costs to ask for.
    if (quantity) this.trading.fetchTradeCosts(this.state, this.lifetime);
  }

  protected openCostsDetails(): void {
    this.trading.openTradeCostDetailsDrawer(this.costs$(), this.flowType$());
  }

  protected validateAndPrepare(): void {
    this.trading.validateAndPrepareTrade(this.state);
  }

  /**
   * Loads the setup again for the custody account that is selected now. An empty answer changes
   * nothing.
   */
  protected reload(): void {
    this.trading.reloadTradingSetup(
      this.getSetupParameters(),
      (data) => data && this.useOffer({ data }),
      this.lifetime,
    );
  }

  /**
   * Takes over a newer setup while the customer is filling in the order. `begin` selects the first
   * order type, but here the present choice goes into the decision. The costs were for the earlier
   * setup and are removed.
   */
  protected useOffer({ data }: TradingSetupResponse): void {
    this.useSetup(data);
    this.selectedTradeType$.update((chosen) => stillOfferedTradeType(data.tradeTypes, chosen));
    resetCosts(this.state.costs);
  }

  /**
   * Without a setup, nothing is selected and the form stays closed.
   */
  private begin(setup: TradingSetup | undefined): void {
    if (!setup) return;
    this.useSetup(setup);
    this.selectedTradeType$.set(firstOfferedTradeType(setup.tradeTypes) ?? undefined);
  }

  /** Selects the same accounts again, because each answer contains new account objects. */
  private useSetup(setup: TradingSetup): void {
    // Both ids must be read before `selectCustodyAccount` replaces the selection. On the first
    // load they are undefined, and the default accounts are used.
    const chosen = this.selectedCustodyAccount$()?.accountIdentifier.publicId;
    const account = this.selectedTradingAccount$()?.accountIdentifier.publicId;
    const { custodyAccounts } = setup;
    this.tradingSetup$.set(setup);
    const custodyAccount =
      custodyAccounts.find(({ accountIdentifier }) => accountIdentifier.publicId === chosen) ??
      custodyAccounts.find(({ defaultSelected }) => defaultSelected);
    // If neither the earlier account nor a default is in the answer, the selection stays as it
    // was.
    if (custodyAccount) this.selectCustodyAccount(custodyAccount, account);
  }

  /**
   * Selects a custody account together with one of its cash accounts: the one with the given id,
   * else the default, else the first. A customer who changes the custody account gives no id,
   * since the old cash account belongs to the old one. An empty list leaves no cash account
   * selected.
   */
  private selectCustodyAccount(custodyAccount: TradingCustodyAccount, account?: Given): void {
    const { accounts } = custodyAccount;
    this.selectedCustodyAccount$.set(custodyAccount);
    this.selectedTradingAccount$.set(
      accounts.find(({ accountIdentifier }) => accountIdentifier.publicId === account) ??
        accounts.find(({ defaultSelected }) => defaultSelected) ??
        accounts[0],
    );
  }

  /** Resets the fields, so that no value of the previous order type is sent. */
  private startAgain(): void {
    // The accounts and the new order type stay. Price and quantities are written again when the
    // customer continues, but the trade date is not.
    this.state.selectedTradePrice$.set(0);
    this.state.selectedMinQuantity$.set(0);
    this.selectedQuantity$.set(0);
    this.selectedTradeDate$.set(undefined);
    resetCosts(this.state.costs);
  }

  /**
   * The custody account selected in this form goes before the one from the previous page, so a
   * reload asks for the account that the customer sees.
   */
  private getSetupParameters(): TradingSetupParameters {
    return {
      securityId: this.securityId(),
      tradeFlowType: this.flowType$(),
      custodyAccountId:
        this.selectedCustodyAccount$()?.accountIdentifier.publicId ?? this.custodyAccountId() ?? undefined,
    };
  }
}

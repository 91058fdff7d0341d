/*
 * Leads the customer through changing an open order: load the setup, enter the values, fetch the
 * costs, then send the order. The entered values live in signals, and `buildTrade` makes the
 * request from them, both for the costs and for the order itself. A changed field removes the
 * costs, so they must be fetched again before the order can be sent. The shared state for costs
 * and progress is handed to the trading service, and the screen follows its signals.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFailed,
  KitFooter,
  KitLoading,
  KitLoadingOverlay,
  KitOutcome,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { take } from 'rxjs';
import {
  type EditTradeSetup,
  SecurityType,
  securityTypeOf,
  type StockExchangeType,
  type TradeRequest,
} from '../contract';
import { ToastHelperService } from '../shell';
import { type OngoingTrade, TradeSetupService } from '../gateway';
import {
  hasLastDay,
  hasMinQuantity,
  MarketDepthComponent,
  MarketInfoComponent,
  TradingCostsSummaryComponent,
} from '../order-form';
import { initialSign, isGone, toCostsInput, TradingReceiptComponent } from '../order-flow';
import { TradeEditDesiredPriceAndQuantityComponent } from './trade-edit-desired-price-and-quantity.component';
import {
  TradeEditLatestPriceComponent,
  TradeEditSecurityInformationComponent,
  TradingCustodyAndAccountComponent,
} from './trade-edit-elements';
import { createCostsState, resetCosts } from './trading-state';
import { TradingService } from './trading.service';

/**
 * The keys are the values of `buySell` in the setup.
 */
const TITLES = { BUY: 'trade-edit.title-buy', SELL: 'trade-edit.title-sell' };

/** Changes the price, the quantity and the last day of an open order. */
@Component({
  selector: 'cx3-edit-trade-modal',
  imports: [
    KitButton,
    KitFailed,
    KitFooter,
    KitLoading,
    KitLoadingOverlay,
    KitOutcome,
    KitTitle,
    MarketDepthComponent,
    MarketInfoComponent,
    TradeEditDesiredPriceAndQuantityComponent,
    TradeEditLatestPriceComponent,
    TradeEditSecurityInformationComponent,
    TradingCostsSummaryComponent,
    TradingCustodyAndAccountComponent,
    TradingReceiptComponent,
    TranslatePipe,
  ],
  templateUrl: './edit-trade-modal.component.html',
  styleUrl: '../order-flow/order-footer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditTradeModalComponent implements OnInit {
  /**
   * Needed because `load` also runs after construction, where `takeUntilDestroyed` can't find the
   * lifetime by itself.
   */
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly trading = inject(TradingService);

  readonly orderId = input.required<Given>();
  readonly securityId = input.required<string>();
  /** The present order. */
  readonly ongoingTrade = input<OngoingTrade>();

  /**
   * A template can read only members of its class, so the imported function and the enum value are
   * exposed here.
   */
  protected readonly securityTypeOf = securityTypeOf;
  protected readonly shareSecurityType = SecurityType.Share;
  protected readonly setup$ = signal<EditTradeSetup | undefined>(undefined);
  protected readonly setupError$ = signal(false);
  /**
   * Stays false during a reload if a setup is already there, so the form isn't replaced by the
   * loading state.
   */
  protected readonly loadingSetup$ = computed(() => !this.setup$() && !this.setupError$());
  protected readonly titleKey$ = computed(() => {
    const flowType = this.setup$()?.buySell;
    return flowType ? TITLES[flowType] : 'trade-edit.title';
  });

  /** The customer must enter all values again, because the bank sends the present ones only as texts. */
  protected readonly selectedType$ = signal<StockExchangeType | null>(null);
  protected readonly selectedPrice$ = signal<number | null>(null);
  protected readonly selectedQty$ = signal<number | null>(null);
  protected readonly minQuantity$ = signal<number | null>(null);
  /** Null if the order has no last day. Undefined until the customer has chosen. */
  protected readonly selectedDate$ = signal<Date | null | undefined>(undefined);

  private readonly costs = createCostsState();
  protected readonly costs$ = this.costs.data$;
  protected readonly costsError$ = this.costs.error$;
  protected readonly loadingCosts$ = this.costs.loading$;

  protected readonly progress$ = signal(initialSign);
  protected readonly tradeEditInProgress$ = computed(() => this.progress$().tradingInProgress);
  protected readonly tradeEditCompleted$ = computed(() => this.progress$().tradingCompleted);
  protected readonly isGone$ = computed(() => isGone(this.progress$().error));
  /**
   * Follows every signal that `buildTrade` reads, and is null until the price, the quantity and
   * the type have been entered.
   */
  protected readonly trade$ = computed(() => this.buildTrade() ?? null);
  /**
   * The entered price with the other properties of the quoted one, such as its currency: with a
   * quote of 100 kroner and an input of 95, this is 95 kroner. NaN keeps the amount a number while
   * no price has been entered.
   */
  protected readonly price$ = computed(() => {
    const quoted = this.setup$()?.stockExchange?.price;
    return quoted && { ...quoted, amount: this.selectedPrice$() ?? NaN };
  });

  /**
   * Doesn't depend on the entered values. They are checked in `getCosts`, so that a click can show
   * the customer what is missing.
   */
  protected readonly canContinue$ = computed(() => !!this.setup$()?.stockExchange && !this.loadingCosts$());
  /** True when the request for the costs has finished, even if it failed. */
  protected readonly showValidateAndPrepareBtn$ = computed(() => !!this.costs$() || this.costsError$());

  private readonly fields = viewChild(TradeEditDesiredPriceAndQuantityComponent);

  ngOnInit(): void {
    this.load();
  }

  /**
   * Runs at the start and again after an accepted agreement for the market depth. Clearing the
   * error first brings back the loading state if there is no setup yet.
   */
  protected load(): void {
    this.setupError$.set(false);
    this.tradeSetup
      .getEditTradeSetup(this.orderId(), this.securityId())
      .pipe(take(1), takeUntilDestroyed(this.lifetime))
      .subscribe({
        next: (setup) => this.setup$.set(setup),
        // If a reload fails, the earlier setup is still usable, so a toast is enough. Without a
        // setup there is nothing to show except the error.
        error: () => (this.setup$() ? this.toasts.showToast() : this.setupError$.set(true)),
      });
  }

  protected setSelectedPrice(price: number | null): void {
    this.selectedPrice$.set(price);
  }

  protected setSelectedQuantity(quantity: number | null): void {
    this.selectedQty$.set(quantity);
  }

  protected openDatePickerModal(): void {
    const { stockExchange, buySell } = this.setup$() ?? {};
    this.trading.openLastDayDrawer(stockExchange, this.selectedDate$(), buySell, (date) =>
      this.selectedDate$.set(date),
    );
  }

  /** Called when the customer changes a field. Removes the costs, because they belong to the old values. */
  protected resetCosts(): void {
    // The bare name means the imported function, not this method, so this doesn't call itself.
    resetCosts(this.costs);
  }

  protected getCosts(): void {
    // Also stops if the fields aren't rendered, because `validate` then yields undefined.
    if (!this.fields()?.validate()) return;
    const trade = this.buildTrade();
    if (trade) this.trading.fetchCosts(toCostsInput(trade), this.costs, this.lifetime);
  }

  protected validateAndPrepare(): void {
    // Built anew, so that the request now carries the net value of the costs as `tradeCostAmount`.
    // If the costs could not be fetched, that value is undefined and the order can still be sent.
    const trade = this.buildTrade();
    if (trade) this.trading.sendTrade(trade, this.progress$);
  }

  protected goToCostDetails(): void {
    // The setup is certain to exist here once there are costs, because `buildTrade` yields no
    // trade without it.
    this.trading.openTradeCostDetailsDrawer(this.costs$(), this.setup$()!.buySell);
  }

  protected onMarketDepthAgreementAccepted(): void {
    // The entered values survive the reload, because they are kept in signals that `load` doesn't
    // touch.
    this.load();
  }

  protected closeModal(): void {
    void this.modal.close();
  }

  protected textOf({ typeText, amountText, priceText }: OngoingTrade): string {
    return [typeText, amountText, priceText].filter(Boolean).join(', ');
  }

  /**
   * The whole order with its new values. Because of its `orderId`, the bank changes the order instead of placing a new
   * one.
   */
  private buildTrade(): TradeRequest | undefined {
    const setup = this.setup$();
    const price = this.selectedPrice$();
    const quantity = this.selectedQty$();
    const stockExchangeType = this.selectedType$();
    // A price or quantity of 0 counts as missing too.
    if (!setup?.stockExchange || !price || !quantity || !stockExchangeType) return undefined;
    // The type decides which optional values are sent. A minimum quantity or a last day left over
    // from an earlier type is dropped here if the present type doesn't have one.
    const kind = { orderType: 'STOCK_EXCHANGE' as const, stockExchangeType };
    // A last day of null and one of undefined both give no `limitOrderDate`. Only the check in
    // `getCosts` tells "no last day" from "not chosen yet", so it must come before sending.
    return {
      orderId: this.orderId(),
      buySell: setup.buySell,
      securityId: setup.securityId,
      securityName: setup.securityName,
      securityType: setup.securityType,
      isin: setup.isin,
      quantity,
      minQuantity: hasMinQuantity(kind) ? this.minQuantity$() : null,
      custodyAccount: setup.accountIdentifier,
      custodyAccountName: setup.accountName,
      account: setup.settlementAccountIdentifier,
      accountName: setup.settlementAccountName,
      price: String(price),
      priceType: null,
      limitOrderDate: hasLastDay(kind) ? this.selectedDate$()?.getTime() : undefined,
      ...kind,
      tradeCostAmount: this.costs$()?.orderDetails.netValue,
    };
  }
}

/*
 * Gives the order screens their shared behaviour, while the order itself lives in abstract signals
 * that a subclass supplies. Computed signals turn the setup, the choices and the costs into what
 * the form shows, which button works and whether the modal may close. The constructor also waits
 * for a closed exchange to open, loads the setup again and hands it to useOffer(). It runs before
 * the fields of a subclass are set, so the abstract signals may be read only lazily, inside
 * computed signals, callbacks or streams.
 */
import { computed, Directive, inject, signal, type Signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { type DismissAnswer, KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import { catchError, EMPTY, filter, interval, switchMap } from 'rxjs';
import type {
  StockExchangeType,
  TradeCosts,
  TradeFlowType,
  TradeRequest,
  TradeType,
  TradingAccount,
  TradingCustodyAccount,
  TradingSetup,
  TradingSetupResponse,
} from '../contract';
import { TradeSetupService } from '../gateway';
import { InvestmentModalsService } from '../shell';
import {
  AmountFlowsComponent,
  MarketDepthComponent,
  NoCustodyAccountComponent,
  TradeNotPossibleComponent,
  TradeTypeDetailsComponent,
  TradeTypeSelectorComponent,
  TradingCostsSummaryComponent,
  TradingCustodyAndAccountsPickerCardComponent,
} from '../order-form';
import { OrderFooterComponent } from './order-footer.component';
import type { TradingSignState } from './order-progress';
import { getTitleKey, getTradeTypeEntry, getUnitPrice } from './order-terms';
import { SecurityInfoCardComponent } from './security-info-card.component';
import { TradeAlertsService } from './trade-alerts.service';
import { TradingReceiptComponent } from './trading-receipt.component';

/**
 * The clock is checked at this interval, so an opening is noticed up to 20 seconds late. With
 * ticks at 08:59:50 and 09:00:10, an opening at 09:00:00 is acted on at the second tick.
 */
const LOOK_AT_EXCHANGE_MS = 20_000;

/** The imports that the common template of the order screens needs. */
export const ORDER_SCREEN_PARTS = [
  AmountFlowsComponent,
  KitLoading,
  KitTitle,
  MarketDepthComponent,
  NoCustodyAccountComponent,
  OrderFooterComponent,
  SecurityInfoCardComponent,
  TradeNotPossibleComponent,
  TradeTypeDetailsComponent,
  TradeTypeSelectorComponent,
  TradingCostsSummaryComponent,
  TradingCustodyAndAccountsPickerCardComponent,
  TradingReceiptComponent,
  TranslatePipe,
];

/** The base of the order screens: first the form, then the costs, then the signature. Subclasses store the order. */
@Directive()
export abstract class OrderScreen {
  private readonly alerts = inject(TradeAlertsService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly tradeSetup = inject(TradeSetupService);

  protected abstract readonly tradingSetup$: Signal<TradingSetup | null | undefined>;
  protected abstract readonly flowType$: Signal<TradeFlowType | null>;
  protected abstract readonly selectedCustodyAccount$: Signal<TradingCustodyAccount | null | undefined>;
  protected abstract readonly selectedTradingAccount$: Signal<TradingAccount | null | undefined>;
  protected abstract readonly selectedTradeType$: Signal<TradeType | null | undefined>;
  protected abstract readonly stockExchangeType$: Signal<StockExchangeType>;
  protected abstract readonly selectedTradeDate$: Signal<Date | null | undefined>;
  protected abstract readonly selectedQuantity$: Signal<number>;
  protected abstract readonly costs$: Signal<TradeCosts | null>;
  protected abstract readonly costsError$: Signal<boolean>;
  protected abstract readonly isLoadingCosts$: Signal<boolean>;
  protected abstract readonly trade$: Signal<TradeRequest | null>;
  protected abstract readonly price$: Signal<Amount | null | undefined>;
  protected abstract readonly progress$: Signal<TradingSignState>;

  protected readonly isLoadingSetup$ = signal(false);
  protected readonly selectedSecurity$ = computed(() => this.tradingSetup$()?.securityDetails);
  protected readonly tradeTypes$ = computed(() => this.tradingSetup$()?.tradeTypes);
  /**
   * A bond quoted at 98 gives 0.98 here, because the quote is for 100 units. Without a quote for
   * the selected type, the general price from the setup is used.
   */
  protected readonly securityPrice$ = computed(() => getUnitPrice(this.tradingSetup$(), this.selectedTradeType$()));
  protected readonly holdingQuantity$ = computed(() => this.selectedCustodyAccount$()?.disposableQuantity);
  /** Custody accounts without a cash account can't be used, because nothing can pay for the order. */
  protected readonly hasCustodyAccount$ = computed(
    () => this.tradingSetup$()?.custodyAccounts.some(({ accounts }) => accounts.length > 0) ?? true,
  );
  protected readonly hasSelectedCustodyAndTradingAccounts$ = computed(
    () => !!this.selectedCustodyAccount$() && !!this.selectedTradingAccount$(),
  );
  /**
   * The selected type can lose its entry when the setup is loaded again. The button for
   * calculating the costs is then disabled.
   */
  protected readonly isTradeTypePossible$ = computed(
    () => !!getTradeTypeEntry(this.tradeTypes$(), this.selectedTradeType$()),
  );
  protected readonly calculateButtonDisabled$ = computed(
    () => !this.hasSelectedCustodyAndTradingAccounts$() || !this.isTradeTypePossible$() || this.isLoadingCosts$(),
  );
  /** True when the request for the costs has finished, even if it failed. */
  protected readonly nextButtonEnabled$ = computed(() => !!this.costs$() || this.costsError$());
  /**
   * There are no costs, no failed costs and no running request for them. Background answers are
   * used only in this state, so that the setup doesn't change under costs that are already
   * calculated.
   */
  private readonly isEntering$ = computed(() => !this.nextButtonEnabled$() && !this.isLoadingCosts$());
  protected readonly isTradingInProgress$ = computed(() => this.progress$().tradingInProgress);
  protected readonly isTradeCompleted$ = computed(() => this.progress$().tradingCompleted);
  /**
   * An unknown outcome counts as an end, because the order may have reached the bank and staying
   * on the screen can't change that.
   */
  private readonly hasEnded$ = computed(() => this.isTradeCompleted$() || this.progress$().isOutcomeUnknown);
  protected readonly tradeModalTitleKey$ = computed(() => getTitleKey(this.flowType$(), this.isTradeCompleted$()));

  protected readonly amounts = viewChild(AmountFlowsComponent);

  constructor() {
    // An arrow function, so that the answer is worked out from the signals at the moment of
    // closing.
    inject(ModalRef).canDismiss = () => this.canDismissModal();
    // A time only if marketOpen is exactly false. As a number it is compared by value, so a new
    // setup with the same opening time leaves the running interval alone. When the exchange is
    // reported open, the value becomes undefined, the stream reads it as 0 and switchMap stops the
    // interval. Until then, ticks after the opening keep asking.
    const opening = computed(() => {
      const { marketOpen, marketOpeningTime } = this.tradeTypes$() ?? {};
      return marketOpen === false ? marketOpeningTime?.epochMilli : undefined;
    });
    // When the exchange opens, more order types are available. They are loaded in the background, because the customer
    // may be typing.
    toObservable(opening)
      .pipe(
        switchMap((time = 0) =>
          time > Date.now() ? interval(LOOK_AT_EXCHANGE_MS).pipe(filter(() => Date.now() >= time)) : EMPTY,
        ),
        filter(() => this.isEntering$()),
        switchMap(() => this.readOffer()),
        filter(({ data }) => !!data && this.isEntering$()),
        takeUntilDestroyed(),
      )
      .subscribe((answer) => this.useOffer(answer));
  }

  protected abstract openCustodyAccountDrawer(): void;
  protected abstract openAccountDrawer(): void;
  protected abstract tradeTypeSelected(tradeType: TradeType): void;
  protected abstract stockExchangeTypeChange(stockExchangeType: StockExchangeType): void;
  protected abstract selectTradingDate(): void;
  /** Called when the customer changes a field. Removes the costs, because they belong to the old values. */
  protected abstract amountFieldChange(): void;
  protected abstract validateDataBeforeContinuing(): void;
  protected abstract openCostsDetails(): void;
  protected abstract validateAndPrepare(): void;
  protected abstract reload(): void;
  protected abstract useOffer(answer: TradingSetupResponse): void;

  /**
   * The type is selected first, so the choice is already in place when the reload starts. The
   * calculate button stays disabled until the setup has an entry for this type.
   */
  protected approveStockTradeAgreement(): void {
    this.modals.askForAgreement('STOCK_EXCHANGE', () => {
      this.tradeTypeSelected('STOCK_EXCHANGE');
      this.reload();
    });
  }

  /**
   * Closes without a question if the order has ended, the setup isn't loaded or no custody account
   * can be used, because no unfinished order would be lost. Otherwise the answer is the question
   * itself, even while an order is in progress.
   */
  protected canDismissModal(): DismissAnswer {
    return this.hasEnded$() || !this.tradingSetup$() || !this.hasCustodyAccount$() || this.alerts.getLeaveQuestion();
  }

  /**
   * Errors are caught in this inner stream. Otherwise one failed request would end the
   * subscription in the constructor, and no later tick could try again.
   */
  private readOffer() {
    return this.tradeSetup
      .getTradingSetup(
        this.selectedSecurity$()?.id,
        this.flowType$() ?? undefined,
        this.selectedCustodyAccount$()?.accountIdentifier.publicId,
      )
      .pipe(catchError(() => EMPTY));
  }
}

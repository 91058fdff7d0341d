/*
 * Keeps three loads in step with a selection of account, period and security that lives in
 * `TradeOverviewService`. The setup comes first: it corrects the stored account and fills in a
 * missing period, and until it has arrived `publicId` holds back the securities and the trades. A
 * change of account then loads that account's securities, and a change of any part of the
 * selection starts the trades again from the combined `selection` signal. The handlers of the
 * filters only write to the service, and the signals do the rest.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, output, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitFailed, KitPlaceholder, loadInView, type LoadOnDemandEvent } from '@tx-q7700/kit';
import { map, tap } from 'rxjs';
import { Loaded, LoadedPages, ToastHelperService } from '../shell';
import { type DateRange, DateRangeSelectorComponent } from '../kit';
import {
  type CustodyAccountsHistorySetup,
  type HistoricTransaction,
  type HistorySecurity,
  TradeOverviewHttpService,
  TradeOverviewService,
} from '../gateway';
import { CustodyAccountAndSecuritySelectionComponent } from './custody-account-and-security-selection.component';
import { HistoricTransactionListComponent } from './historic-transaction-list.component';
import { lastYearUntil } from './periods';

/** The trades of one custody account in a period, for all securities or for one. */
@Component({
  selector: 'cx3-trades-history',
  imports: [
    CustodyAccountAndSecuritySelectionComponent,
    DateRangeSelectorComponent,
    HistoricTransactionListComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './trades-history.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradesHistoryComponent {
  private readonly http = inject(TradeOverviewHttpService);
  private readonly overview = inject(TradeOverviewService);
  private readonly toasts = inject(ToastHelperService);
  readonly transactionSelect = output<HistoricTransaction>();

  protected readonly setup = new Loaded<CustodyAccountsHistorySetup>();
  private readonly securities = new Loaded<readonly HistorySecurity[]>();
  protected readonly transactions = new LoadedPages<HistoricTransaction>(
    // The number alone is not unique: an order that is executed in parts has several trades.
    (trade) => trade.tradeOrderNo && JSON.stringify(trade),
  );

  /**
   * The selection is read from the service and never stored here. With `requireSync` these signals
   * have a value from the start, but `toSignal` throws if a stream doesn't emit as soon as it is
   * subscribed to.
   */
  protected readonly selectedPeriod$ = toSignal(this.overview.selectedPeriod$, { requireSync: true });
  protected readonly selectedCustodyAccount$ = toSignal(this.overview.selectedCustodyAccount$, { requireSync: true });
  protected readonly selectedSecurity$ = toSignal(this.overview.selectedSecurity$, { requireSync: true });
  protected readonly securities$ = computed(() => this.securities.value() ?? []);
  protected readonly trades$ = computed(() => this.transactions.value() ?? []);
  protected readonly isReloadingSetup$ = this.setup.isLoading;
  protected readonly isLoadingSecurities$ = this.securities.isLoading;
  protected readonly isLoadingTrades$ = this.transactions.isLoading;
  protected readonly hasNextPage$ = this.transactions.hasMore;

  /** Undefined until the accounts have been loaded, because the selected one may no longer exist. */
  private readonly publicId = computed(() => this.setup.value() && this.selectedCustodyAccount$());
  /**
   * One object for all the filters, so that a change to several of them can be handled as one new
   * selection.
   */
  private readonly selection = computed(() => ({
    publicId: this.publicId(),
    period: this.selectedPeriod$(),
    securityId: this.selectedSecurity$(),
  }));

  /**
   * Must stay in the constructor or another injection context, which `takeUntilDestroyed` and
   * `effect` need when called without further arguments.
   */
  constructor() {
    loadInView(() => this.loadSetup());
    loadInView(this.selection, () => this.loadTransactions());
    // Both are loaded explicitly: a new setup may leave account, period and security as they were,
    // and then `selection` gives no reason to fetch the trades again.
    this.overview.reload$.pipe(takeUntilDestroyed()).subscribe(() => {
      this.loadSetup();
      this.loadTransactions();
    });
    // Only `publicId` may trigger this effect. Without `untracked`, signals read while loading,
    // such as the selected security, could become dependencies and load the list again.
    effect(() => {
      const publicId = this.publicId();
      untracked(() => this.loadSecurities(publicId));
    });
  }

  /** Loads the options of the filters. The trades are loaded when the filters change. */
  protected loadSetup(): void {
    // The `tap` runs before the setup reaches `Loaded`. On the first load the stored account has
    // therefore been checked by the time `publicId` lets it through.
    const setup = this.http.getCustodyAccountsHistoricTransactionsSetup();
    this.setup.load(setup.pipe(tap((setup) => this.completeSelection(setup))));
  }

  protected onSelectedDateRangeChange({ from, to }: Required<DateRange>): void {
    // A range that ends before it starts is ignored and the stored period stays. A range of a
    // single day is allowed.
    if (from <= to) this.overview.setSelectedPeriod({ from, to });
  }

  /**
   * The security is cleared too, because it was chosen from the list of the previous account.
   */
  protected onCustodyAccountSelectionChange(publicId: string): void {
    this.overview.setSelectedSecurity(null, false);
    this.overview.setSelectedCustodyAccount(publicId, false);
  }

  protected onSecuritySelectionChange(securityId: string | null): void {
    this.overview.setSelectedSecurity(securityId, false);
  }

  protected onLoadMoreTransactions(event: LoadOnDemandEvent): void {
    this.transactions.loadMore(event);
  }

  /** Selects the account if there is only one, and the last year if no period is selected. */
  private completeSelection({ custodyAccounts, minDate, endDate }: CustodyAccountsHistorySetup): void {
    const publicIds = custodyAccounts.map(({ accountNumber }) => accountNumber.publicId);
    // An account that is still in the list is kept. Otherwise a single account is selected, while
    // none or several give null: with accounts a and b and a stored c, the customer has to choose.
    if (!publicIds.includes(this.selectedCustodyAccount$() ?? ''))
      this.overview.setSelectedCustodyAccount(publicIds.length === 1 ? publicIds[0]! : null, false);
    if (!this.selectedPeriod$()) this.overview.setSelectedPeriod(lastYearUntil(endDate, minDate));
  }

  private loadSecurities(publicId: string | null | undefined): void {
    // Cleared before the check, so that the securities of the previous account disappear both when
    // another account is loading and when no account is selected.
    this.securities.clear();
    if (!publicId) return;
    const securities = this.http.getCustodyAccountSecurities(publicId);
    this.securities.load(
      securities.pipe(
        tap({
          // Runs before the list is stored, so the filter has been checked when the options
          // appear.
          next: (securities) => this.dropUnknownSecurity(securities),
          // After a failure there are no options, so the empty list removes any selected security
          // and the trades are no longer limited by a filter that can't be shown.
          error: () => {
            this.dropUnknownSecurity([]);
            this.toasts.showToast();
          },
        }),
      ),
    );
  }

  /** Removes a filter by a security that is not in the list, because the customer couldn't see it. */
  private dropUnknownSecurity(securities: readonly HistorySecurity[]): void {
    const isKnown = securities.some(({ securityId }) => securityId === this.selectedSecurity$());
    if (!isKnown) this.overview.setSelectedSecurity(null, false);
  }

  private loadTransactions(): void {
    const selection = this.selection();
    const { publicId, period, securityId } = selection;
    // Without an account or a period there is nothing to ask for, and trades from an earlier
    // selection must not remain. This is also the state before the setup has arrived.
    if (!publicId || !period) return this.transactions.clear();
    // The request closes over this selection, so further pages use the same filters as the first
    // one and differ only in `page`.
    this.transactions.start(selection, (page) =>
      this.http
        .getCustodyAccountHistoricTransactions(publicId, Number(period.from), Number(period.to), page, securityId)
        .pipe(map(({ transactions, hasNextPage }) => ({ items: transactions, hasMore: hasNextPage }))),
    );
  }
}

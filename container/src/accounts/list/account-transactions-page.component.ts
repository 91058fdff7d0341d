import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  NgZone,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountPipe, AmountService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFlag,
  KitFooter,
  KitIcon,
  KitItem,
  KitMenu,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSpinner,
  loadInView,
  mediaQuery,
  Overlays,
  TransactionListVirtualScrollStrategyDirective,
} from '@tx-q7700/kit';
import { auditTime, EMPTY, filter, fromEvent, merge, Subject, switchMap, throttleTime } from 'rxjs';
import { ErrorDisplayComponent } from '../../core';
import { Go, startTransfer } from '../../core/contract';
import { hasApplication } from '../../start/contract';
import {
  type Account,
  getCategoryEntities,
  getIsEditingTransactions,
  getTransactionsState,
  isBookedKind,
  isInSearchMode,
  TransactionCategoryActions,
  type TransactionEntity,
  type TransactionListItem,
  TransactionListItemType,
  TransactionSearchActions,
  TransactionsListActions,
} from '../contract';
import {
  getBalancingPostingIds,
  getFailedRequestMoreBookedTransactions,
  getIsCategorizing,
  getIsLoadingMoreTransactions,
  getIsLoadingTransactions,
  getIsOptedInForCategorization,
  getSearchInput,
  getTransactionListVM,
  getTransactionsError,
  getTransactionsSummary,
} from '../store/selectors';
import { AccountDetailsService } from '../requests/account-requests.service';
import { TransactionDrawersService } from '../details/drawers/transaction-drawers.service';
import { MultiselectActionsFooterComponent } from './category-list/multiselect-actions-footer.component';
import { KnownAccountsService, toAccount, toSwitcherAccount } from './known-accounts.service';
import { MeasuredDirective } from './measured.directive';
import { MicroNavigationService } from './micro-navigation.service';
import { renameAccountRequest } from './rename-account.effects';
import type { BalanceToggle } from './rows/balanced-button.component';
import { TransactionListVsItemComponent } from './rows/transaction-list-vs-item.component';
import { TransactionsSummaryComponent } from './search/transactions-summary.component';
import { AccountSwitcherComponent } from './account-switcher.component';
import { TransactionListHints } from './transaction-list-hints';
import { TransactionListService } from './transaction-list.service';
import { UpcomingTransactionMonthsComponent } from './upcoming-transaction-months.component';

const REFRESH_PAUSE = 2000;
/** At normal text size, in pixels, as the two below. */
const NARROW = 300;
const LINE = 20;
const AMOUNT_HEIGHT = 28;
/** Measuring at each step would hold up the scrolling. */
const MEASURING_PAUSE = 100;

/** An account and all its transactions. */
@Component({
  selector: 'tmq-account-transactions-page',
  imports: [
    AmountPipe,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    ErrorDisplayComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFlag,
    KitFooter,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSpinner,
    MeasuredDirective,
    MultiselectActionsFooterComponent,
    TransactionListVirtualScrollStrategyDirective,
    TransactionListVsItemComponent,
    TransactionsSummaryComponent,
    TranslatePipe,
    UpcomingTransactionMonthsComponent,
  ],
  providers: [TransactionListHints],
  templateUrl: './account-transactions-page.component.html',
  styleUrl: './account-transactions-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountTransactionsPageComponent {
  private readonly amounts = inject(AmountService);
  private readonly details = inject(AccountDetailsService);
  private readonly drawers = inject(TransactionDrawersService);
  private readonly known = inject(KnownAccountsService);
  private readonly location = inject(Location);
  private readonly navigation = inject(MicroNavigationService);
  private readonly overlays = inject(Overlays);
  private readonly route = inject(ActivatedRoute);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  protected readonly hints = inject(TransactionListHints);
  private readonly viewport = viewChild(CdkVirtualScrollViewport);

  protected readonly type = TransactionListItemType;
  private readonly publicId: string = this.route.snapshot.params['publicId'];
  protected readonly isNative = inject(Platform).is('hybrid');
  protected readonly hasAccountApplication = hasApplication('pac-mf-account');
  protected readonly backHref = toInnerAddress(this.route.snapshot.queryParams['backUrl']);

  // --- What the page shows --------------------------------------------------------------------------------------------

  private readonly listVM = this.store.selectSignal(getTransactionListVM(this.translate));
  protected readonly isEditing = this.store.selectSignal(getIsEditingTransactions);
  protected readonly isLoading = this.store.selectSignal(getIsLoadingTransactions);
  protected readonly isLoadingMoreTransactions = this.store.selectSignal(getIsLoadingMoreTransactions);
  protected readonly error = this.store.selectSignal(getTransactionsError);
  protected readonly isOptedIn = this.store.selectSignal(getIsOptedInForCategorization);
  protected readonly isCategorizing = this.store.selectSignal(getIsCategorizing);
  protected readonly isInSearchMode = this.store.selectSignal(isInSearchMode);
  private readonly balancing = this.store.selectSignal(getBalancingPostingIds);
  protected readonly hasFailedToLoadMore = this.store.selectSignal(getFailedRequestMoreBookedTransactions);
  protected readonly searchInput = this.store.selectSignal(getSearchInput);
  protected readonly categories = this.store.selectSignal(getCategoryEntities);
  protected readonly summary$ = this.store.select(getTransactionsSummary);

  /** By their ids. */
  protected readonly selectedTransactions = signal<ReadonlyMap<string, TransactionEntity>>(new Map());
  protected readonly selectedAmount = computed(() => {
    const øre = [...this.selectedTransactions().values()].map(({ amount }) => Math.round(amount.amount * 100));
    return øre.reduce((sum, each) => sum + each, 0) / 100;
  });
  protected readonly canChangeCategory = computed(() => {
    const selected = [...this.selectedTransactions().values()];
    return selected.length > 0 && !selected.some(({ category }) => category?.isSplit || category?.isSplitChild);
  });

  /** Another account's list may still be in the store, or already. */
  private readonly ownVM = computed(() => {
    const vm = this.listVM();
    return vm?.account?.publicId === this.publicId && vm.account.balance && vm.items.length > 0 ? vm : undefined;
  });
  protected readonly account = computed(() => this.ownVM()?.account);
  private readonly mainAccount = computed(() => this.known.find(this.publicId));
  /** Stays in sight while its transactions are loaded, and when they cannot be. */
  protected readonly knownAccount = computed(() => {
    const main = this.mainAccount();
    return this.account() ?? (main && toAccount(main, this.publicId));
  });
  protected readonly canSwitchAccount = computed(() => !!this.mainAccount()?.shadowAccounts?.length);
  protected readonly items = computed(() => {
    const { account, items = [], isEditingTransactions = false } = this.ownVM() ?? {};
    if (!account || account.isExternalAccount) return items;
    const selected = this.selectedTransactions();
    return items.map((item) => {
      if (item.type !== TransactionListItemType.Transaction) return item;
      const isChecked = isEditingTransactions && selected.has(item.transaction.id);
      const showBalancedButton = !this.isNative && !isEditingTransactions && !!item.transaction.inSync;
      // Rows that stay the same keep their identity: thousands of them need not be looked at again.
      if (item.isChecked === isChecked && item.showBalancedButton === showBalancedButton) return item;
      return { ...item, isChecked, showBalancedButton };
    });
  });

  /** Rows that hold more or less text by the width of the page are measured; there is one of each. */
  protected readonly measured = signal<Partial<Record<TransactionListItemType, number>>>({});
  private readonly textScale = parseFloat(getComputedStyle(document.documentElement).fontSize || '16') / 16;
  /** With large text or on a very small phone amounts stand below the names. */
  protected readonly isNarrow = mediaQuery(`(max-width: ${NARROW * this.textScale}px)`);
  protected readonly itemHeights = computed(() => this.items().map((item) => this.heightOf(item)));
  private readonly totalHeight = computed(() => this.itemHeights().reduce((sum, height) => sum + height, 0));

  private readonly refreshes = new Subject<void>();
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    inject(TransactionListService);
    loadInView(() => this.load());
    effect(() => {
      const account = this.account();
      if (account) untracked(() => this.known.learn(account));
    });
    this.refreshes
      .pipe(throttleTime(REFRESH_PAUSE), takeUntilDestroyed())
      .subscribe(() => this.store.dispatch(TransactionsListActions.transactionsInitialize({})));
    this.loadMoreWhileEndIsInSight();
    this.destroyRef.onDestroy(() => {
      if (this.isEditing()) this.store.dispatch(TransactionsListActions.stopEditTransactions());
    });
  }

  protected heightOf(item: TransactionListItem): number {
    const wrapped = this.isNarrow() ? wrappedHeightOf(item) : 0;
    return this.measured()[item.type] ?? (item.height + wrapped) * this.textScale;
  }

  protected measure(type: TransactionListItemType, height: number): void {
    if (height > 0) this.measured.update((heights) => ({ ...heights, [type]: height }));
  }

  protected readonly identify = (index: number, item: TransactionListItem): string | number =>
    item.type === TransactionListItemType.Transaction ? item.transaction.id : `${item.type}-${index}`;

  /** The days of a month share a card. */
  protected isInCard(index: number): boolean {
    const type = this.items()[index]?.type;
    return type === TransactionListItemType.Transaction || type === TransactionListItemType.BalanceHeader;
  }

  protected unitOf({ balance }: Account): string {
    return balance.currencyCode === 'DKK' ? '' : balance.currencyCode;
  }

  protected subtitleOf(account: Account): string {
    const text = (key: string) => this.translate.instant(`micro.transactions.account.${key}`);
    if (account.showDisposalAmount)
      return `${text('disposal')} ${this.amounts.formatAmount(account.disposalAmount, 'showForeignCurrency', 'postfix')}`;
    return account.isShadowAccount ? `${text('partOf')} ${account.mainAccountName}` : '';
  }

  // --- Loading ----------------------------------------------------------------------------------------------------------

  private load(): void {
    const { publicId } = this;
    this.store.dispatch(
      this.account()
        ? TransactionsListActions.transactionsUpdated({ accountIds: [publicId] })
        : TransactionsListActions.transactionsInitialize({ account: this.knownAccount() }),
    );
    const mainId = this.mainAccount()?.accountId.publicId ?? publicId;
    if (mainId === publicId) return;
    // Its part's answer tells nothing of it.
    this.details
      .get(mainId)
      .subscribe({ next: (main) => this.known.learn({ ...main, publicId: mainId }), error: () => undefined });
  }

  protected initialLoadTransactionList(): void {
    this.refreshes.next();
  }

  /** After a page that has not come. */
  protected getTransactionList(): void {
    this.requestNextPage();
  }

  /** The strategy asks by how far the customer has scrolled, the page itself when the end is in sight. */
  protected fetchTransactions(): void {
    const hasMore = this.items().at(-1)?.type === TransactionListItemType.Spinner;
    if (hasMore && !this.hasFailedToLoadMore()) this.requestNextPage();
  }

  private requestNextPage(): void {
    if (this.isLoading() || this.isLoadingMoreTransactions()) return;
    if (!this.isInSearchMode()) {
      this.store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
      return;
    }
    const search = this.store.selectSignal(getTransactionsState)()!.search;
    // One that has found nothing yet begins anew. Of the next pages the store itself keeps count.
    const isLoadOnDemand = search.page > 0 ? { complete: () => undefined } : null;
    this.store.dispatch(
      TransactionSearchActions.searchTransactionsRequest({ searchInput: search.input, isLoadOnDemand }),
    );
  }

  /** A short list in a tall window is never scrolled, and has older transactions all the same. */
  private loadMoreWhileEndIsInSight(): void {
    const zone = inject(NgZone);
    effect(() => {
      this.totalHeight();
      this.isLoading();
      this.isLoadingMoreTransactions();
      const viewport = this.viewport();
      untracked(() => viewport && setTimeout(() => this.fetchAtEnd(viewport)));
    });
    toObservable(this.viewport)
      .pipe(
        switchMap((viewport) =>
          viewport
            ? merge(viewport.elementScrolled(), fromEvent(window, 'resize')).pipe(
                auditTime(MEASURING_PAUSE),
                filter(() => this.isEndInSight(viewport)),
              )
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => zone.run(() => this.fetchTransactions()));
  }

  private fetchAtEnd(viewport: CdkVirtualScrollViewport): void {
    if (this.isEndInSight(viewport)) this.fetchTransactions();
  }

  private isEndInSight(viewport: CdkVirtualScrollViewport): boolean {
    const { clientHeight, scrollTop } = viewport.elementRef.nativeElement;
    const endHeight = this.itemHeights().at(-1) ?? 0;
    return clientHeight > 0 && scrollTop + clientHeight > this.totalHeight() - endHeight;
  }

  // --- The account's actions --------------------------------------------------------------------------------------------

  /** Once the header has scrolled away, its title in the toolbar does the same. */
  protected onPageClick({ target }: Event): void {
    const isTitle = (target as Element).closest('.kit-toolbar-title > .is-shown') !== null;
    if (isTitle && this.canSwitchAccount()) this.onSwitchAccount();
  }

  protected onSwitchAccount(): void {
    const mainAccount = this.mainAccount();
    if (!mainAccount) return;
    const switcher = this.overlays.showModal({
      component: AccountSwitcherComponent,
      flavor: 'drawer',
      componentProps: {
        account: toSwitcherAccount(mainAccount, this.publicId),
        onSelect: (publicId: string) => {
          void switcher.close();
          if (publicId !== this.publicId) this.openAccount(publicId);
        },
        onEdit: this.hasAccountApplication
          ? (publicId: string) => {
              void switcher.close();
              void this.navigation.goToAccountDetails(publicId);
            }
          : undefined,
      },
    });
  }

  protected onOpenSearch(): void {
    this.store.dispatch(
      this.isInSearchMode()
        ? TransactionSearchActions.editSearchTransactions()
        : TransactionSearchActions.openTransactionsSearch(),
    );
  }

  protected onCloseSearch(): void {
    this.store.dispatch(TransactionSearchActions.clearSearchTransactions());
  }

  protected onOpenTransfer({ publicId }: Account): void {
    this.store.dispatch(startTransfer({ transferAndPayBillParameters: { initialValues: { fromPublicId: publicId } } }));
  }

  protected onOpenAccountDetails({ publicId }: Account): void {
    void this.navigation.goToAccountDetails(publicId);
  }

  protected onRenameAccount({ publicId, name }: Account): void {
    this.store.dispatch(renameAccountRequest({ publicId, name }));
  }

  protected onEditTransactions(): void {
    this.store.dispatch(TransactionsListActions.editTransactions());
  }

  protected onExportTransactions(): void {
    void this.drawers.openExport();
  }

  protected onEditTransactionsListView(): void {
    void this.drawers.openListViewSettings();
  }

  // --- Transactions -----------------------------------------------------------------------------------------------------

  protected onExpandUpcomingTransactions(): void {
    this.store.dispatch(TransactionsListActions.expandUpcomingTransactions());
  }

  protected onCollapseUpcomingTransactions(): void {
    this.store.dispatch(TransactionsListActions.collapseUpcomingTransactions());
  }

  protected onTransactionClick(transaction: TransactionEntity, isEditingTransactions: boolean): void {
    if (isEditingTransactions) {
      if (canBeSelected(transaction)) this.toggleSelected(transaction);
      return;
    }
    const external = this.account()?.isExternalAccount ? '/external' : '';
    const address = `/details/${encodeURIComponent(transaction.id)}${external}`;
    this.store.dispatch(Go.withRelativeUrl(address, this.location));
  }

  protected onTransactionLongPress(transaction: TransactionEntity, isEditingTransactions: boolean): void {
    if (isEditingTransactions || this.account()?.isExternalAccount) return;
    this.toggleSelected(transaction);
    this.onEditTransactions();
  }

  protected onReconcile(transaction: TransactionEntity): void {
    this.toggleBalanced(transaction, !transaction.balanced);
  }

  protected onTransactionBalanced(transaction: TransactionEntity, { balanced }: BalanceToggle): void {
    this.toggleBalanced(transaction, balanced);
  }

  protected onReconcileSelectedTransactions(): void {
    const transactions = [...this.selectedTransactions().values()];
    this.telemetry.trackUserAction({
      type: 'cx5_transaction_list_balance_bulk_toggled',
      bulkSize: transactions.length,
    });
    this.markBalanced(transactions, true);
    this.resetMultiSelectionAndCloseFooter();
  }

  protected onChangeCategorySelectedTransactions(): void {
    const selectedTransactions = [...this.selectedTransactions().values()];
    const onChangeCategory = () => this.resetMultiSelectionAndCloseFooter();
    this.store.dispatch(
      TransactionCategoryActions.openTransactionCategoryPickerMultiSelect({ selectedTransactions, onChangeCategory }),
    );
  }

  protected resetMultiSelectionAndCloseFooter(): void {
    this.selectedTransactions.set(new Map());
    this.store.dispatch(TransactionsListActions.stopEditTransactions());
  }

  /** The second press of a double one would take the mark back. */
  private toggleBalanced(transaction: TransactionEntity, balanced: boolean): void {
    if (!this.balancing().includes(transaction.postingId)) this.markBalanced([transaction], balanced);
  }

  private markBalanced(transactions: readonly TransactionEntity[], balanced: boolean): void {
    this.store.dispatch(TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced, transactions }));
  }

  private toggleSelected(transaction: TransactionEntity): void {
    this.selectedTransactions.update((selected) => {
      const next = new Map(selected);
      if (!next.delete(transaction.id)) next.set(transaction.id, transaction);
      return next;
    });
  }

  private openAccount(publicId: string): void {
    const { backUrl } = this.route.snapshot.queryParams;
    const extras = { replaceUrl: true, queryParams: { backUrl } };
    this.store.dispatch(Go.withRelativeUrl(`../${encodeURIComponent(publicId)}`, this.location, extras));
  }
}

/** A third line of the name, and below it the amount and the balance. */
function wrappedHeightOf(item: TransactionListItem): number {
  if (item.type === TransactionListItemType.BalanceHeader) return item.showBalance ? 2 * LINE : 0;
  if (item.type !== TransactionListItemType.Transaction) return 0;
  return LINE + AMOUNT_HEIGHT + (item.showRunningBalance ? LINE : 0);
}

/** What isn't booked yet has no checkbox: it can neither be checked nor get a category. */
const canBeSelected = ({ inSync, type }: TransactionEntity) => isBookedKind(type) && !!inSync;

/** Only a page of the app itself can be the one to go back to. */
function toInnerAddress(backUrl: string | undefined): string {
  return `/${(backUrl ?? 'tmq/for-you').replace(/^[/\\]+/, '')}`;
}

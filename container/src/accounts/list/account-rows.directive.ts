import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { computed, Directive, effect, inject, input, NgZone, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { mediaQuery } from '@tx-q7700/kit';
import { auditTime, filter, fromEvent, merge } from 'rxjs';
import {
  getCategoryEntities,
  getTransactionsState,
  isInSearchMode,
  type TransactionListItem,
  TransactionListItemType,
  type TransactionListVM,
  TransactionSearchActions,
  TransactionsListActions,
} from '../contract';
import {
  getBalancingPostingIds,
  getFailedRequestMoreBookedTransactions,
  getHasNoBookedPage,
  getIsCategorizing,
  getIsLoadingMoreTransactions,
  getIsLoadingTransactions,
  getIsSummaryMissing,
  getMissingParts,
  getSearchInput,
  getTransactionsSummary,
} from '../store/selectors';
import { TransactionSelection } from './transaction-selection';

/** In pixels at normal text size, like the next two. */
const NARROW = 300;
const LINE = 20;
const AMOUNT_HEIGHT = 28;
/** In milliseconds. Measuring at every scroll step would make scrolling slow. */
const MEASURING_PAUSE = 100;

/** Knows how high each row of an account's list is, and loads older transactions. Each `tmq-account-row` injects it. */
@Directive({
  selector: 'cdk-virtual-scroll-viewport[tmqAccountRows]',
  exportAs: 'tmqAccountRows',
  host: { '[class.is-narrow]': 'isNarrow()' },
})
export class AccountRowsDirective {
  private readonly selection = inject(TransactionSelection);
  private readonly store = inject(Store);
  private readonly viewport = inject(CdkVirtualScrollViewport);
  private readonly isNative = inject(Platform).is('hybrid');

  readonly list = input.required<TransactionListVM>({ alias: 'tmqAccountRows' });

  private readonly isLoading = this.store.selectSignal(getIsLoadingTransactions);
  private readonly isLoadingMoreTransactions = this.store.selectSignal(getIsLoadingMoreTransactions);
  readonly balancing = this.store.selectSignal(getBalancingPostingIds);
  readonly isCategorizing = this.store.selectSignal(getIsCategorizing);
  readonly isInSearchMode = this.store.selectSignal(isInSearchMode);
  readonly hasFailedToLoadMore = this.store.selectSignal(getFailedRequestMoreBookedTransactions);
  readonly hasNoBookedPage = this.store.selectSignal(getHasNoBookedPage);
  readonly missingParts = this.store.selectSignal(getMissingParts);
  readonly searchInput = this.store.selectSignal(getSearchInput);
  readonly categories = this.store.selectSignal(getCategoryEntities);
  readonly isSummaryMissing = this.store.selectSignal(getIsSummaryMissing);
  readonly summary$ = this.store.select(getTransactionsSummary);

  readonly items = computed(() => {
    const { account, items, isEditingTransactions } = this.list();
    if (account.isExternalAccount) return items;
    const selected = this.selection.selectedTransactions();
    return items.map((item) => {
      if (item.type !== TransactionListItemType.Transaction) return item;
      const isChecked = isEditingTransactions && selected.has(item.transaction.id);
      const showBalancedButton = !this.isNative && !isEditingTransactions && !!item.transaction.inSync;
      // Unchanged rows stay the same objects, so that thousands of them aren't checked again.
      if (item.isChecked === isChecked && item.showBalancedButton === showBalancedButton) return item;
      return { ...item, isChecked, showBalancedButton };
    });
  });

  /** The measured heights of rows whose text may wrap, by type. The list has at most one row of each of these types. */
  private readonly measured = signal<Partial<Record<TransactionListItemType, number>>>({});
  private readonly textScale = parseFloat(getComputedStyle(document.documentElement).fontSize || '16') / 16;
  /** With large text or on a very small phone the amounts are below the names. */
  protected readonly isNarrow = mediaQuery(`(max-width: ${NARROW * this.textScale}px)`);
  readonly itemHeights = computed(() => this.items().map((item) => this.heightOf(item)));
  private readonly totalHeight = computed(() => this.itemHeights().reduce((sum, height) => sum + height, 0));

  constructor() {
    this.loadMoreWhileEndIsVisible();
  }

  heightOf(item: TransactionListItem): number {
    const wrapped = this.isNarrow() ? wrappedHeightOf(item) : 0;
    return this.measured()[item.type] ?? (item.height + wrapped) * this.textScale;
  }

  measure(type: TransactionListItemType, height: number): void {
    if (height > 0) this.measured.update((heights) => ({ ...heights, [type]: height }));
  }

  readonly identify = (index: number, item: TransactionListItem): string | number =>
    item.type === TransactionListItemType.Transaction ? item.transaction.id : `${item.type}-${index}`;

  /** The transactions of a month, and the headers of its days, share a card. */
  isInCard(index: number): boolean {
    const type = this.items()[index]?.type;
    return type === TransactionListItemType.Transaction || type === TransactionListItemType.BalanceHeader;
  }

  // --- Older transactions -------------------------------------------------------------------------------------------------

  /** Called when the customer scrolls near the end of the list, and when the end is visible. */
  fetchTransactions(): void {
    const hasMore = this.items().at(-1)?.type === TransactionListItemType.Spinner;
    if (hasMore && !this.hasFailedToLoadMore()) this.getTransactionList();
  }

  /** Loads the next page, or tries again if it failed. */
  getTransactionList(): void {
    if (this.isLoading() || this.isLoadingMoreTransactions()) return;
    if (!this.isInSearchMode()) {
      this.store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
      return;
    }
    const search = this.store.selectSignal(getTransactionsState)()!.search;
    // `null` starts the search again, because not even its first page has come. Otherwise the store loads the next
    // page.
    const isLoadOnDemand = search.page > 0 ? { complete: () => undefined } : null;
    this.store.dispatch(
      TransactionSearchActions.searchTransactionsRequest({ searchInput: search.input, isLoadOnDemand }),
    );
  }

  /** A short list in a tall window can't be scrolled, but may still have older transactions. */
  private loadMoreWhileEndIsVisible(): void {
    const zone = inject(NgZone);
    const fetchAtEnd = () => this.isEndInSight() && this.fetchTransactions();
    effect(() => {
      this.totalHeight();
      this.isLoading();
      this.isLoadingMoreTransactions();
      untracked(() => setTimeout(fetchAtEnd));
    });
    merge(this.viewport.elementScrolled(), fromEvent(window, 'resize'))
      .pipe(
        auditTime(MEASURING_PAUSE),
        filter(() => this.isEndInSight()),
        takeUntilDestroyed(),
      )
      .subscribe(() => zone.run(() => this.fetchTransactions()));
  }

  private isEndInSight(): boolean {
    const { clientHeight, scrollTop } = this.viewport.elementRef.nativeElement;
    const endHeight = this.itemHeights().at(-1) ?? 0;
    return clientHeight > 0 && scrollTop + clientHeight > this.totalHeight() - endHeight;
  }
}

/**
 * The additional height of a row on a narrow page: a third line of the name, and the amount and the balance below it.
 */
function wrappedHeightOf(item: TransactionListItem): number {
  if (item.type === TransactionListItemType.BalanceHeader) return item.showBalance ? 2 * LINE : 0;
  if (item.type !== TransactionListItemType.Transaction) return 0;
  return LINE + AMOUNT_HEIGHT + (item.showRunningBalance ? LINE : 0);
}

import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { BehaviorSubject, combineLatest, filter, map, type Observable, shareReplay } from 'rxjs';
import { sumByCurrency, TransactionFeedSectionService } from '../../accounts';
import {
  type Amount,
  getIsEditingTransactions,
  getTransactionContext,
  getTransactionsState,
  setTransactionContext,
  TransactionCategoryActions,
  type TransactionContext,
  type TransactionEntity,
  TransactionsListActions,
} from '../../accounts/contract';

const isUncertainAndSelectable = ({ category }: TransactionEntity) => !!category?.isUncertain && !!category.selectable;

/**
 * The base of pages that list the transactions of one category. The customer can select some of them, change their
 * category or confirm it. A page passes the selector of its transactions, and the context that changes are reported to:
 *
 *   constructor() {
 *     super(getTransactions, TransactionContext.SpendingOverview);
 *   }
 */
export abstract class CategoryTransactionsPageBase {
  protected readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly sections = inject(TransactionFeedSectionService);
  private readonly translate = inject(TranslateService);

  /** Each transaction has the section of its month. */
  readonly transactions$: Observable<readonly TransactionEntity[]>;
  /**
   * True only for the first load. Later the categories are loaded in the background, for example when a transaction is
   * opened.
   */
  readonly isLoadingCategories$ = this.store
    .select(getTransactionsState)
    .pipe(map((state) => !!state?.categories.isLoading && state.categories.ids.length === 0));
  readonly isEditingTransactions$ = this.store.select(getIsEditingTransactions);

  private readonly inSections = new WeakMap<TransactionEntity, TransactionEntity>();
  private readonly chosenIds = new BehaviorSubject<ReadonlySet<string>>(new Set());
  /** The selected transactions that are still in the list. One may have left it because its category changed. */
  private readonly selected$: Observable<readonly TransactionEntity[]>;
  private readonly selected;

  /** One sum for each currency. */
  readonly selectedTransactionsAmount$: Observable<readonly Amount[]>;
  readonly isTransactionsSelected$: Observable<boolean>;
  /** True if all selected transactions have an uncertain category that the customer may confirm. */
  readonly isAllSelectedTransactionsUncertainAndSelectable$: Observable<boolean>;
  readonly isSomeSelectableAndUncertainTransactionsSelected$: Observable<boolean>;

  constructor(
    getTransactions: (state: object) => readonly TransactionEntity[],
    private readonly context: TransactionContext,
  ) {
    this.transactions$ = this.store.select(getTransactions).pipe(
      // Transactions that come from an account's list have sections of another kind.
      map((listed) => listed.map((each) => this.withSection(each))),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.selected$ = combineLatest([this.transactions$, this.chosenIds]).pipe(
      map(([listed, ids]) => (ids.size ? listed.filter(({ id }) => ids.has(id)) : [])),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.selected = toSignal(this.selected$, { requireSync: true });
    this.selectedTransactionsAmount$ = this.selected$.pipe(
      map((selected) => sumByCurrency(selected.map(({ amount }) => amount))),
    );
    this.isTransactionsSelected$ = this.selected$.pipe(map(({ length }) => length > 0));
    this.isAllSelectedTransactionsUncertainAndSelectable$ = this.selected$.pipe(
      map((selected) => selected.length > 0 && selected.every(isUncertainAndSelectable)),
    );
    this.isSomeSelectableAndUncertainTransactionsSelected$ = this.selected$.pipe(
      map((selected) => selected.some(isUncertainAndSelectable)),
    );
    // Something other than this page's buttons may also end the selection.
    this.isEditingTransactions$
      .pipe(
        filter((isEditing) => !isEditing),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.chosenIds.next(new Set()));
    // Registered here, so that it runs before the clean-up of the page itself.
    inject(DestroyRef).onDestroy(() => this.onEnd());
  }

  get selectedTransactionIds(): readonly string[] {
    return this.selected().map(({ id }) => id);
  }

  get selectedTransactionsCount(): number {
    return this.selected().length;
  }

  /**
   * Must be called each time the page comes into view, also when the customer comes back from a transaction's details.
   * Changes made there are then reported to this page.
   */
  onEnter(): void {
    this.store.dispatch(setTransactionContext({ context: this.context }));
  }

  async showActionSheet(): Promise<void> {
    const chosen = await this.overlays.showActionSheet({
      items: [{ id: 'edit', text: this.translate.instant('micro.category-feed.menu.edit-entries') }],
      cancelBtn: this.translate.instant('micro.category-feed.menu.cancel'),
    });
    if (chosen) this.startEditingTransactions();
  }

  startEditingTransactions(): void {
    this.store.dispatch(TransactionsListActions.editTransactions());
  }

  stopEditingTransactions(): void {
    this.store.dispatch(TransactionsListActions.stopEditTransactions());
  }

  onTransactionSelect({ id }: TransactionEntity): void {
    const ids = new Set(this.selectedTransactionIds);
    if (!ids.delete(id)) ids.add(id);
    this.chosenIds.next(ids);
  }

  /** Starts the selection with this transaction. */
  onTransactionLongPress(transaction: TransactionEntity): void {
    if (this.store.selectSignal(getIsEditingTransactions)()) return;
    this.startEditingTransactions();
    this.onTransactionSelect(transaction);
  }

  onChangeCategory(transaction: TransactionEntity): void {
    this.store.dispatch(TransactionCategoryActions.openTransactionCategoryPicker({ transaction }));
  }

  onConfirmCategory({ id: transactionId, category }: TransactionEntity): void {
    if (category)
      this.store.dispatch(TransactionCategoryActions.confirmCategory({ transactionId, categoryId: category.id }));
  }

  /** Lets the customer choose another category for the selected transactions. */
  onChangeCategoryClick(transactions: readonly TransactionEntity[]): void {
    const ids = this.chosenIds.value;
    this.store.dispatch(
      TransactionCategoryActions.openTransactionCategoryPickerMultiSelect({
        selectedTransactions: transactions.filter(({ id }) => ids.has(id)),
        onChangeCategory: () => this.stopEditingTransactions(),
      }),
    );
  }

  onConfirmTransactions(): void {
    this.store.dispatch(TransactionCategoryActions.confirmCategories({ transactionIds: this.selectedTransactionIds }));
    this.stopEditingTransactions();
  }

  onCloseFooterClick(): void {
    this.stopEditingTransactions();
  }

  /** Returns the same object each time. Otherwise each new page of the list would render all earlier rows again. */
  private withSection(transaction: TransactionEntity): TransactionEntity {
    const known = this.inSections.get(transaction);
    if (known) return known;
    const inSection = { ...transaction, sectionName: this.sections.getSectionName(transaction) };
    this.inSections.set(transaction, inSection);
    return inSection;
  }

  private onEnd(): void {
    this.stopEditingTransactions();
    // The next page may already have set its own context.
    if (this.store.selectSignal(getTransactionContext)() === this.context)
      this.store.dispatch(setTransactionContext({}));
  }
}

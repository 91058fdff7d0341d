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
 * What the pages have in common that list the transactions of one category: the customer chooses some of them, changes
 * their category or confirms it. A page says which transactions it lists and to whom changes are told:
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

  /** Each with the section of its month. */
  readonly transactions$: Observable<readonly TransactionEntity[]>;
  /** Only at first: they are read again behind the list, as when the customer opens a transaction. */
  readonly isLoadingCategories$ = this.store
    .select(getTransactionsState)
    .pipe(map((state) => !!state?.categories.isLoading && state.categories.ids.length === 0));
  readonly isEditingTransactions$ = this.store.select(getIsEditingTransactions);

  private readonly inSections = new WeakMap<TransactionEntity, TransactionEntity>();
  private readonly chosenIds = new BehaviorSubject<ReadonlySet<string>>(new Set());
  /** What has left the list, as with another category, is no longer chosen. */
  private readonly selected$: Observable<readonly TransactionEntity[]>;
  private readonly selected;

  /** One sum for each currency. */
  readonly selectedTransactionsAmount$: Observable<readonly Amount[]>;
  readonly isTransactionsSelected$: Observable<boolean>;
  /** The bank is sure of none of the chosen transactions, and each may keep its category. */
  readonly isAllSelectedTransactionsUncertainAndSelectable$: Observable<boolean>;
  readonly isSomeSelectableAndUncertainTransactionsSelected$: Observable<boolean>;

  constructor(
    getTransactions: (state: object) => readonly TransactionEntity[],
    private readonly context: TransactionContext,
  ) {
    this.transactions$ = this.store.select(getTransactions).pipe(
      // Those that an account's list has brought stand in sections of another kind.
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
    // The mode may also end without a button of this page.
    this.isEditingTransactions$
      .pipe(
        filter((isEditing) => !isEditing),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.chosenIds.next(new Set()));
    // Comes before what the page itself does at its end.
    inject(DestroyRef).onDestroy(() => this.onEnd());
  }

  get selectedTransactionIds(): readonly string[] {
    return this.selected().map(({ id }) => id);
  }

  get selectedTransactionsCount(): number {
    return this.selected().length;
  }

  /** Each time the page comes into view, also from a transaction's details: changes made there are told to it as well. */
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

  /** Begins to choose, with this one. */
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

  /** Opens the choice of another category for the listed transactions that are ticked. */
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

  /** Gives the same object each time, else every further page would draw all rows before it anew. */
  private withSection(transaction: TransactionEntity): TransactionEntity {
    const known = this.inSections.get(transaction);
    if (known) return known;
    const inSection = { ...transaction, sectionName: this.sections.getSectionName(transaction) };
    this.inSections.set(transaction, inSection);
    return inSection;
  }

  private onEnd(): void {
    this.stopEditingTransactions();
    // The page that comes into view may have set its own already.
    if (this.store.selectSignal(getTransactionContext)() === this.context)
      this.store.dispatch(setTransactionContext({}));
  }
}

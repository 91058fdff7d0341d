import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, forkJoin, switchMap, tap } from 'rxjs';
import { BudgetTransactionsService } from '../base';
import {
  BudgetTransactionListBuilder,
  type TransactionItem,
  type TransactionListItem,
} from './transaction-list-builder';

interface BudgetTransactionsState {
  items: readonly TransactionListItem[];
  /** The number of pages that are listed. */
  page: number;
  hasMoreTransactions: boolean;
  isLoading: boolean;
  error: unknown;
}

interface Wanted {
  budgetId: number;
  categoryIds: number[];
  /** The first page to load. The first page of the list is 0. */
  first: number;
  count: number;
}

/** Loads the transactions of some categories, page by page while the customer scrolls. */
@Injectable()
export class BudgetTransactionsController extends ComponentStore<BudgetTransactionsState> {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly builder = inject(BudgetTransactionListBuilder);
  private readonly transactions = inject(BudgetTransactionsService);
  /** The pages to load next, or again if the last request failed. */
  private wanted?: Wanted;

  readonly list$ = this.select(({ items }) => items);
  readonly itemHeights$ = this.select(({ items }) => items.map(({ height }) => height));
  readonly isLoading$ = this.select(({ isLoading }) => isLoading);
  readonly error$ = this.select(({ error }) => error);
  readonly hideContentOnLoad$ = this.select(({ page }) => page < 1);

  /** A new request cancels the previous one. */
  private readonly read = this.effect<Wanted>((wishes) =>
    wishes.pipe(
      switchMap((wanted) => {
        const { budgetId, categoryIds, first, count } = wanted;
        this.patchState({ isLoading: true, error: null });
        const pages = Array.from({ length: count }, (_, index) => first + index);
        return forkJoin(pages.map((page) => this.transactions.getTransactions(budgetId, { page, categoryIds }))).pipe(
          tap((answers) => {
            this.wanted = { ...wanted, first: first + count, count: 1 };
            this.patchState(({ items }) => ({
              items: answers.reduce<readonly TransactionListItem[]>(
                (list, answer) => this.builder.buildViewModelList(answer, list),
                first > 0 ? items : [],
              ),
              hasMoreTransactions: !!answers.at(-1)?.hasMoreTransactions,
              page: first + count,
              isLoading: false,
            }));
          }),
          catchError((error: unknown) => {
            // Keep the list, even if it could not be loaded again.
            this.patchState({ isLoading: false, error });
            return EMPTY;
          }),
        );
      }),
    ),
  );

  constructor() {
    super({ items: [], page: 0, hasMoreTransactions: false, isLoading: false, error: null });
  }

  /**
   * Loads all listed pages again, because transactions may have got other categories. The list stays visible meanwhile.
   */
  initialLoadTransactions(categoryIds: number[], budgetId: number): void {
    if (categoryIds.length === 0) return;
    this.wanted = { budgetId, categoryIds, first: 0, count: this.state().page || 1 };
    this.retry();
  }

  loadMore(): void {
    const { isLoading, hasMoreTransactions, error } = this.state();
    if (!isLoading && hasMoreTransactions && !error) this.retry();
  }

  retry(): void {
    if (this.wanted) this.read(this.wanted);
  }

  async navigateToTransactionDetails({ publicId, id }: TransactionItem): Promise<void> {
    const navigation = await this.apis.getApi(NAVIGATE_API);
    navigation.navigateToId('micro.transactions.details', { publicId, transactionId: id });
  }
}

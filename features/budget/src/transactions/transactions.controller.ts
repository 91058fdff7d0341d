import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  map,
  type Observable,
  startWith,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { BudgetStore, BudgetTransactionsService } from '../base';
import {
  BudgetTransactionListBuilder,
  type TransactionItem,
  type TransactionListItem,
} from './transaction-list-builder';

export interface BudgetTransactionsState {
  items: readonly TransactionListItem[];
  /** The next one to ask for. */
  page: number;
  hasMoreTransactions: boolean;
  isLoading: boolean;
  error: unknown;
}

interface Wanted {
  budgetId: number;
  categoryIds: number[];
}

const fresh: BudgetTransactionsState = {
  items: [],
  page: 0,
  hasMoreTransactions: false,
  isLoading: true,
  error: null,
};

/** What was booked in some categories of a budget, read as the customer comes to it. */
@Injectable()
export class BudgetTransactionsController extends ComponentStore<BudgetTransactionsState> {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly budgetStore = inject(BudgetStore);
  private readonly builder = inject(BudgetTransactionListBuilder);
  private readonly transactions = inject(BudgetTransactionsService);
  private readonly nextPages = new Subject<void>();
  private budgetId?: number;

  readonly list$ = this.select(({ items }) => items);
  readonly itemHeights$ = this.select(({ items }) => items.map(({ height }) => height));
  readonly isLoading$ = this.select(({ isLoading }) => isLoading);
  readonly error$ = this.select(({ error }) => error);
  readonly hideContentOnLoad$ = this.select(({ page }) => page < 1);

  /** Begins anew with every change of the budget: its transactions may have other categories now. */
  private readonly follow = this.effect<Wanted>((wishes) =>
    wishes.pipe(
      switchMap((wanted) =>
        this.budgetStore.state$.pipe(
          map(({ budget, error, isLoading }) => ({
            budget: budget?.id === wanted.budgetId ? budget : undefined,
            error: (!isLoading && error) || null,
          })),
          distinctUntilChanged(
            (one, other) => one.budget === other.budget && (!!one.budget || one.error === other.error),
          ),
          switchMap(({ budget, error }) => {
            if (budget) return this.readPages(wanted);
            this.patchState({ isLoading: !error, error });
            return EMPTY;
          }),
        ),
      ),
    ),
  );

  constructor() {
    super({ ...fresh, isLoading: false });
  }

  initialLoadTransactions(categoryIds: number[], budgetId: number): void {
    if (categoryIds.length === 0) return;
    this.budgetId = budgetId;
    this.fetchBudgetIfMissing();
    this.follow({ budgetId, categoryIds });
  }

  loadMore(): void {
    const { isLoading, hasMoreTransactions } = this.state();
    if (!isLoading && hasMoreTransactions) this.nextPages.next();
  }

  /** Asks again for what has not come. */
  retry(): void {
    if (!this.fetchBudgetIfMissing()) this.nextPages.next();
  }

  async navigateToTransactionDetails({ publicId, id }: TransactionItem): Promise<void> {
    const navigation = await this.apis.getApi(NAVIGATE_API);
    navigation.navigateToId('micro.transactions.details', { publicId, transactionId: id });
  }

  private fetchBudgetIfMissing(): boolean {
    const isMissing = this.budgetStore.state().budget?.id !== this.budgetId;
    if (isMissing) this.budgetStore.fetchBudget(this.budgetId!);
    return isMissing;
  }

  private readPages(wanted: Wanted): Observable<unknown> {
    return defer(() => {
      this.patchState(fresh);
      let page = 0; // the state may change only after this step
      return this.nextPages.pipe(
        startWith(undefined),
        switchMap(() => this.readPage(wanted, page)),
        tap(() => page++),
      );
    });
  }

  private readPage({ budgetId, categoryIds }: Wanted, page: number): Observable<unknown> {
    this.patchState({ isLoading: true });
    return this.transactions.getTransactions(budgetId, { page, categoryIds }).pipe(
      tap((answer) =>
        this.patchState(({ items }) => ({
          items: this.builder.buildViewModelList(answer, items),
          hasMoreTransactions: answer.hasMoreTransactions,
          page: page + 1,
          isLoading: false,
          error: null,
        })),
      ),
      catchError((error: unknown) => {
        this.patchState({ isLoading: false, error });
        return EMPTY;
      }),
    );
  }
}

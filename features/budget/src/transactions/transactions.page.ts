import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, computed, inject, NgZone, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitCard,
  KitEmptyState,
  KitFailed,
  KitLoading,
  KitPage,
  KitPageHeader,
  loadInView,
  mediaQuery,
  TransactionListVirtualScrollStrategyDirective,
} from '@tx-q7700/kit';
import { auditTime, EMPTY, filter, merge, switchMap } from 'rxjs';
import { ErrorDisplayComponent } from '../base';
import { BudgetRouteParam } from '../contract';
import { TransactionItemComponent } from './transaction-item.component';
import { type TransactionListItem, TransactionListItemType } from './transaction-list-builder';
import { TransactionSectionHeaderComponent } from './transaction-section-header.component';
import { BudgetTransactionsController } from './transactions.controller';

/**
 * The distance from the end of the list, in px, at which more transactions are loaded. The customer should not have to
 * wait for them.
 */
const NEAR_END = 600;
const MEASURING_PAUSE = 100;
/**
 * On a screen that is narrower than this, amounts are below the names, and rows are higher by these values. In px, for
 * the normal text size.
 */
const NARROW = 300;
const WRAPPED: Readonly<Record<TransactionListItemType, number>> = {
  PageTitle: 60,
  SectionHeader: 20,
  TransactionItem: 28,
  NoMoreItems: 0,
};

/** The transactions of some categories in a budget. */
@Component({
  selector: 'app-transactions',
  imports: [
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    ErrorDisplayComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitLoading,
    KitPage,
    KitPageHeader,
    TransactionItemComponent,
    TransactionListVirtualScrollStrategyDirective,
    TransactionSectionHeaderComponent,
    TranslatePipe,
  ],
  providers: [BudgetTransactionsController],
  templateUrl: './transactions.page.html',
  styleUrl: './transactions.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetTransactionsPage {
  protected readonly controller = inject(BudgetTransactionsController);
  private readonly viewport = viewChild(CdkVirtualScrollViewport);
  protected readonly type = TransactionListItemType;

  protected readonly items = toSignal(this.controller.list$, { requireSync: true });
  protected readonly isLoading = toSignal(this.controller.isLoading$, { requireSync: true });
  protected readonly error = toSignal(this.controller.error$);
  private readonly textScale = parseFloat(getComputedStyle(document.documentElement).fontSize || '16') / 16;
  private readonly isNarrow = mediaQuery(`(max-width: ${NARROW * this.textScale}px)`);
  private readonly heights = toSignal(this.controller.itemHeights$, { requireSync: true });
  protected readonly itemHeights = computed(() => {
    const types = this.items().map(({ type }) => type);
    return this.heights().map(
      (height, row) => (height + (this.isNarrow() ? WRAPPED[types[row]!] : 0)) * this.textScale,
    );
  });

  constructor() {
    const { params, queryParams } = inject(ActivatedRoute).snapshot;
    const categoryIds = String(queryParams[BudgetRouteParam.categoryIds] ?? '')
      .split(',')
      .filter((id) => /^\d+$/.test(id))
      .map(Number);
    const budgetId = Number(params[BudgetRouteParam.budgetId]);
    loadInView(() => this.controller.initialLoadTransactions(categoryIds, budgetId));
    this.loadMoreNearEnd();
  }

  protected readonly identify = (_: number, { id }: TransactionListItem): string => id;

  /**
   * Loads more transactions when the end of the list is near. In a tall window, the list itself would do so too late.
   */
  private loadMoreNearEnd(): void {
    const zone = inject(NgZone);
    toObservable(this.viewport)
      .pipe(
        switchMap((viewport) =>
          viewport
            ? merge(this.controller.list$, viewport.elementScrolled()).pipe(
                auditTime(MEASURING_PAUSE),
                filter(() => viewport.getViewportSize() > 0 && viewport.measureScrollOffset('bottom') < NEAR_END),
              )
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => zone.run(() => this.controller.loadMore()));
  }
}

/*
 * Splits the transactions it is given into months and shows each month as a header and a card of
 * rows. It holds no transactions or selection of its own: clicks, selections and category changes
 * go out as events, and the owner answers with new inputs. Scrolling to the end asks the owner for
 * more through `loadMore`, and the owner's answer also decides whether the last month's sum can be
 * shown.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitLoadMore, type LoadOnDemandEvent, sections } from '@tx-q7700/kit';
import type { TransactionEntity } from '../../contract';
import { TransactionFeedSectionService } from '../../enrichment/transaction-feed-section.service';
import { TransactionListItemComponent } from '../rows/transaction-list-item.component';
import { CategoryListHeaderComponent } from './category-headers.component';

/** Lists the transactions of spending or of a budget by month, each month with its sum. */
@Component({
  selector: 'tmq-category-transaction-list',
  imports: [
    CategoryListHeaderComponent,
    DateOnlyPipe,
    KitCard,
    KitLoadMore,
    TransactionListItemComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @for (month of months(); track month.key) {
      <section>
        <tmq-category-list-header
          [formattedDate]="month.header?.monthYearName ?? ''"
          [amount]="$last && !isWhole() ? undefined : month.header?.monthAmounts"
        />
        <kit-card>
          @for (transaction of month.items; track transaction.id) {
            <tmq-transaction-list-item
              enableSplitBadge
              showSubTitle
              showUncertainWeight
              [transaction]="transaction"
              [checked]="selectedTransactionIds().includes(transaction.id)"
              [subTitle]="transaction.date.epoch | dateOnly"
              [showCheckbox]="isEditingTransactions()"
              [enableAttachmentBadge]="false"
              [showBalancedBadge]="false"
              [uncertain]="hasUncertainCategories() && !!transaction.category?.isUncertain"
              (click)="transactionClick.emit(transaction)"
              (select)="transactionSelect.emit(transaction)"
              (longPress)="transactionLongPress.emit(transaction)"
              (changeCategory)="changeCategory.emit($event)"
              (confirmCategory)="confirmCategory.emit($event)"
            />
          }
        </kit-card>
      </section>
    }
    <kit-load-more [endText]="noMoreItemsText() | translate" (loadOnDemand)="onLoadMore($event)" />
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
      /* A year may have thousands of rows, so the browser skips the layout of months that aren't visible. */
      content-visibility: auto;
      contain-intrinsic-block-size: auto 40rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryTransactionListComponent {
  private readonly sectionHeaders = inject(TransactionFeedSectionService);
  /**
   * The element stands outside the loop over the months, so it exists even when the list is empty.
   */
  private readonly end = viewChild.required(KitLoadMore);

  /** `sectionName` decides the month of each transaction. */
  readonly transactions = input<readonly TransactionEntity[]>([]);
  /**
   * A translation key, not the text itself; the template translates it.
   */
  readonly noMoreItemsText = input('micro.transactions.transaction-list.no-more-transactions');
  readonly isEditingTransactions = input(false, { transform: booleanAttribute });
  /**
   * The owner keeps the selection. A row is checked when its id is in this list, and
   * `transactionSelect` only reports that the user wants a change.
   */
  readonly selectedTransactionIds = input<readonly string[]>([]);
  /**
   * The owner must call `complete` on the event when the page has been loaded, with true if it was
   * the last one.
   */
  readonly loadMore = output<LoadOnDemandEvent>();
  readonly transactionClick = output<TransactionEntity>();
  readonly transactionSelect = output<TransactionEntity>();
  readonly transactionLongPress = output<TransactionEntity>();
  readonly changeCategory = output<TransactionEntity>();
  readonly confirmCategory = output<TransactionEntity>();

  /**
   * The signal is undefined until the toggle's observable has emitted, and until then no row is
   * marked as uncertain.
   */
  protected readonly hasUncertainCategories = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('transactions.category.uncertain.spending'),
  );
  /** Whether all transactions are loaded. Until then the sum of the last month is unknown. */
  protected readonly isWhole = signal(false);
  /**
   * Transactions without a `sectionName` share the key "". Each header is looked up with the whole
   * list, not just the month's own items, and everything is computed again when `transactions`
   * changes.
   */
  protected readonly months = computed(() =>
    sections(this.transactions(), ({ sectionName }) => sectionName ?? '').map((section) => ({
      ...section,
      header: this.sectionHeaders.getSectionHeader(section.key, this.transactions()),
    })),
  );

  /** Call it when the list is replaced, because the new list may have more pages. */
  enableLoadMore(): void {
    this.isWhole.set(false);
    // A required view child throws if it is read before the view exists, so this method can't be
    // called from the owner's constructor.
    this.end().enable();
  }

  protected onLoadMore(event: LoadOnDemandEvent): void {
    // The owner gets a new event in place of the kit's, so that its answer passes through here on
    // the way to the kit.
    this.loadMore.emit({
      complete: (noMore = false) => {
        // With March and February loaded and more to come, `noMore` is false and February, the
        // last month, has no sum. After `complete(true)` it is shown. Calling `complete()` without
        // an argument counts as having more.
        this.isWhole.set(noMore);
        event.complete(noMore);
      },
    });
  }
}

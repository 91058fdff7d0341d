/*
 * Renders what a CategoryTransactionsPageBase exposes and keeps no selection of its own.
 * Selecting, long presses and category actions go straight to the page's methods, and its streams
 * and getters then update the list and the footer. Loading more and opening a transaction are
 * passed up to the parent instead. Nothing is shown until transactions$ has a value; an empty
 * array shows the empty state together with the list component. If a certain and a confirmable
 * uncertain transaction are both selected, the confirm button is visible but disabled.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFooter, type LoadOnDemandEvent } from '@tx-q7700/kit';
import { CategoryTransactionListComponent, MultiselectActionsFooterComponent } from '../../accounts';
import type { TransactionEntity } from '../../accounts/contract';
import type { CategoryTransactionsPageBase } from './category-transactions-page-base';

/**
 * Lists the transactions of a page. While the customer selects some, a footer shows how many they are, and the actions
 * for them.
 */
@Component({
  selector: 'tmq-category-transactions',
  imports: [
    AsyncPipe,
    CategoryTransactionListComponent,
    KitButton,
    KitEmptyState,
    KitFooter,
    MultiselectActionsFooterComponent,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: contents;
    }
  `,
  template: `
    @let isEditing = (page().isEditingTransactions$ | async) === true;
    @if (page().transactions$ | async; as transactions) {
      @if (transactions.length === 0) {
        <kit-empty-state [subtitle]="'micro.transactions.spending-overview.transactions.empty-state' | translate" />
      }
      <tmq-category-transaction-list
        [transactions]="transactions"
        [noMoreItemsText]="transactions.length > 0 ? 'micro.transactions.transaction-list.no-more-transactions' : ''"
        [isEditingTransactions]="isEditing"
        [selectedTransactionIds]="page().selectedTransactionIds"
        (loadMore)="loadMore.emit($event)"
        (transactionClick)="transactionClick.emit($event)"
        (transactionSelect)="page().onTransactionSelect($event)"
        (transactionLongPress)="page().onTransactionLongPress($event)"
        (changeCategory)="page().onChangeCategory($event)"
        (confirmCategory)="page().onConfirmCategory($event)"
      />
      @if (isEditing) {
        <kit-footer>
          <tmq-multiselect-actions-footer
            [selectedTransactionsCount]="page().selectedTransactionsCount"
            [selectedTransactionsAmount]="(page().selectedTransactionsAmount$ | async) ?? []"
            (closeFooterClick)="page().onCloseFooterClick()"
          >
            <button
              kitButton
              attentionLevel="3"
              size="sm"
              [disabled]="(page().isTransactionsSelected$ | async) !== true"
              (click)="page().onChangeCategoryClick(transactions)"
            >
              {{ 'micro.category-feed.transactions.change-category' | translate }}
            </button>
            @if (page().isSomeSelectableAndUncertainTransactionsSelected$ | async) {
              <button
                kitButton
                data-testid="confirm-button"
                attentionLevel="3"
                size="sm"
                [disabled]="(page().isAllSelectedTransactionsUncertainAndSelectable$ | async) !== true"
                (click)="page().onConfirmTransactions()"
              >
                {{ 'micro.transactions.uncertain-category.confirm' | translate }}
              </button>
            }
          </tmq-multiselect-actions-footer>
        </kit-footer>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryTransactionsComponent {
  /**
   * The template reads selectedTransactionIds and selectedTransactionsCount as plain getters. They
   * read a signal inside the page, which is why this OnPush view updates although the page object
   * stays the same; a getter over an ordinary field would not cause that.
   */
  readonly page = input.required<CategoryTransactionsPageBase>();
  /**
   * Passes on the list's event unchanged, so loading the next transactions is up to the parent.
   */
  readonly loadMore = output<LoadOnDemandEvent>();
  readonly transactionClick = output<TransactionEntity>();
  /**
   * Undefined until transactions$ has emitted and the list has been rendered, so a reader must
   * allow for that.
   */
  readonly list = viewChild(CategoryTransactionListComponent);
}

import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter } from '@tx-q7700/kit';
import { MultiselectActionsFooterComponent } from '../../accounts';
import type { CategoryTransactionsPageBase } from './category-transactions-page-base';

/** While the customer chooses transactions on a page: how many, and what can be done with them. */
@Component({
  selector: 'tmq-category-selection-footer',
  imports: [AsyncPipe, KitButton, KitFooter, MultiselectActionsFooterComponent, TranslatePipe],
  template: `
    @if (page().isEditingTransactions$ | async) {
      <kit-footer>
        <tmq-multiselect-actions-footer
          [selectedTransactionsCount]="page().selectedTransactionsCount"
          [selectedTransactionsAmount]="(page().selectedTransactionsAmount$ | async) ?? 0"
          (closeFooterClick)="page().onCloseFooterClick()"
        >
          @if (page().transactions$ | async; as transactions) {
            <button
              kitButton
              attentionLevel="3"
              size="sm"
              [disabled]="(page().isTransactionsSelected$ | async) !== true"
              (click)="page().onChangeCategoryClick(transactions)"
            >
              {{ 'micro.category-feed.transactions.change-category' | translate }}
            </button>
          }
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
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorySelectionFooterComponent {
  readonly page = input.required<CategoryTransactionsPageBase>();
}

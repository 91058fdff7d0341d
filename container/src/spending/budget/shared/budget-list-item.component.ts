/*
 * Shows one line of a budget's list and reports a tap on it. The parent passes the line in, and
 * the template derives both badges from it: a number if there are active sub-categories, a dot if
 * the category is excluded. The two badges can appear together, which is why the styles move the
 * second one to the top.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitIcon, KitItem } from '@tx-q7700/kit';
import { TransactionIconsService } from '../../../accounts';
import type { BudgetListLine } from '../contract';

/** Shows a category with its planned amount, and the number of its active sub-categories. */
@Component({
  selector: 'tmq-budget-list-item',
  imports: [AmountPipe, KitAvatar, KitBadge, KitIcon, KitItem, TranslatePipe],
  template: `
    @let category = budgetCategory();
    <kit-item selectable disclosure="arrow-more" (click)="categorySelected.emit(category)">
      <kit-avatar slot="start" size="md" overlay>
        <kit-icon [customName]="category.icon" />
        @if (category.activeCategories > 0) {
          <kit-badge
            themeColor="medium"
            role="img"
            [attr.aria-label]="
              'micro.transactions.budget.list-item.active-categories' | translate: { count: category.activeCategories }
            "
            >{{ category.activeCategories }}</kit-badge
          >
        }
        @if (category.isExcluded) {
          <kit-badge
            class="excluded"
            themeColor="danger"
            role="img"
            [attr.aria-label]="'micro.transactions.budget.list-item.excluded' | translate"
          >
            <kit-icon name="badge-dot" />
          </kit-badge>
        }
      </kit-avatar>
      <h3>{{ category.name }}</h3>
      <span slot="end" class="kit-amount">{{ category.amount | amount }}</span>
    </kit-item>
  `,
  styles: `
    /* The badge with the number of sub-categories is below this one. */
    kit-badge + .excluded {
      top: -4px;
      bottom: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetListItemComponent {
  /**
   * The default is an empty object, so the template can read its fields before a line is set.
   * `undefined > 0` is false, so no badge shows then.
   */
  readonly budgetCategory = input({} as BudgetListLine);
  /**
   * Emits the same line object that came in, so the parent needn't look it up again.
   */
  readonly categorySelected = output<BudgetListLine>();

  constructor() {
    // The reference is dropped at once; injecting the service is enough to have it created.
    inject(TransactionIconsService); // registers the categories' icons
  }
}

/*
 * Draws one row of a list of categories from its two inputs: icon, name and planned amount. It has
 * no outputs and changes no state, so whoever places it handles the selection and decides on the
 * badge.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import { TransactionIconsService } from '../../../accounts';
import type { BudgetCategoryLine } from '../contract';

/**
 * Shows a category with its planned amount. A badge marks amounts that the customer has set himself, and excluded
 * categories.
 */
@Component({
  selector: 'tmq-budget-category-item',
  imports: [AmountPipe, KitAvatar, KitBadge, KitFlag, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more">
      <kit-avatar slot="start">
        <kit-icon [customName]="category().icon" />
        @if (badge(); as badge) {
          <kit-badge
            role="img"
            [themeColor]="badge === 'manual' ? 'medium' : 'danger'"
            [attr.aria-label]="
              (badge === 'manual'
                ? 'micro.transactions.budget.list-item.manual'
                : 'micro.transactions.budget.list-item.excluded'
              ) | translate
            "
          >
            <kit-icon [name]="badge === 'manual' ? 'edit' : 'hide'" />
          </kit-badge>
        }
      </kit-avatar>
      <h2>{{ category().name }}</h2>
      <span slot="end" class="kit-amount">
        @if (category().amount.amount > 0) {
          <kit-flag themeColor="success">{{ category().amount | amount }}</kit-flag>
        } @else {
          {{ category().amount | amount }}
        }
      </span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetCategoryItemComponent {
  /**
   * The sign decides the look: an amount above 0 stands in a success flag, while 0 and negative
   * amounts are plain text.
   */
  readonly category = input.required<BudgetCategoryLine>();
  /**
   * Undefined means no badge. It isn't derived from the line's isAutomatic, so the parent has to
   * pass 'manual' itself.
   */
  readonly badge = input<'manual' | 'excluded'>();

  constructor() {
    // Injected only for the effect of creating the service, so the result isn't kept. The
    // constructor is an injection context, which inject needs.
    inject(TransactionIconsService); // registers the categories' icons
  }
}

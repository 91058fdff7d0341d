import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import { TransactionIconsService } from '../../accounts';

/** Shows a category with what was spent on it, and the number of transactions. */
@Component({
  selector: 'tmq-spending-category-item',
  imports: [AmountPipe, IfFeatureEnabledDirective, KitAvatar, KitBadge, KitFlag, KitIcon, KitItem, TranslatePipe],
  template: `
    @let count = numberOfTransactions() ?? 0;
    <kit-item selectable disclosure="arrow-more">
      @if (isUncertain()) {
        <ng-container *cvxIfFeatureEnabled="'transactions.category.uncertain.spending'" ngProjectAs="[slot=outside]">
          <span slot="outside" role="img" [attr.aria-label]="'micro.transactions.uncertain-category.label' | translate">
            <kit-icon name="help" size="xs" themeColor="warning" />
          </span>
        </ng-container>
      }
      <kit-avatar slot="start">
        <kit-icon [customName]="categoryIcon()" />
        @if (count > 1) {
          <kit-badge
            themeColor="medium"
            role="img"
            [attr.aria-label]="
              'micro.transactions.spending-overview.number-of-transactions' | translate: { count: count }
            "
            >{{ count }}</kit-badge
          >
        }
      </kit-avatar>
      <h3>{{ categoryName() }}</h3>
      <span slot="end" class="kit-amount">
        @if (amount().amount > 0) {
          <kit-flag themeColor="success">{{ amount() | amount }}</kit-flag>
        } @else {
          {{ amount() | amount }}
        }
      </span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingCategoryItemComponent {
  readonly categoryName = input<string>();
  readonly categoryIcon = input<string>();
  readonly amount = input.required<Amount>();
  readonly numberOfTransactions = input<number>();
  /** True if the bank isn't sure that all these transactions belong to the category. */
  readonly isUncertain = input(false, { transform: booleanAttribute });

  constructor() {
    inject(TransactionIconsService); // registers the categories' icons
  }
}

import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import { TransactionIconsService } from '../../accounts';
import type { SpendingMainCategoryVM } from './contract';
import { SpendingBarComponent } from './spending-bar.component';

/** Shows a main category with its amount, and a bar that compares it with the largest category. */
@Component({
  selector: 'tmq-spending-list-item',
  imports: [AmountPipe, KitAvatar, KitIcon, KitItem, SpendingBarComponent],
  template: `
    @let category = spendingCategory();
    <kit-item selectable disclosure="arrow-more" (click)="categorySelected.emit(category)">
      <kit-avatar slot="start"><kit-icon [customName]="category.categoryIcon" /></kit-avatar>
      <div class="line">
        <h2>{{ category.categoryName }}</h2>
        <span class="kit-amount">{{ category.amount | amount }}</span>
      </div>
      @if (category.showSpendingBar) {
        <tmq-spending-bar [spendingPercentage]="category.spendingPercentage" />
      }
    </kit-item>
  `,
  styles: `
    .line {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--kit-space-s);
    }
    h2 {
      flex: 1 1 6.5rem;
    }
    .kit-amount {
      margin-inline-start: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingListItemComponent {
  readonly spendingCategory = input.required<SpendingMainCategoryVM>();
  readonly categorySelected = output<SpendingMainCategoryVM>();

  constructor() {
    inject(TransactionIconsService); // registers the categories' icons
  }
}

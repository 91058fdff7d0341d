import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import { TransactionIconsService } from '../../accounts';
import type { SpendingMainCategoryVM } from '../overview-data/contract';
import { SpendingBarComponent } from './spending-bar.component';

/** A main category, and how much of the period's spending it has beside the largest one. */
@Component({
  selector: 'tmq-spending-list-item',
  imports: [AmountPipe, KitAvatar, KitIcon, KitItem, SpendingBarComponent],
  template: `
    @let category = spendingCategory();
    <kit-item selectable disclosure="arrow-more" (click)="categorySelected.emit(category)">
      <kit-avatar slot="start"><kit-icon [customName]="category.categoryIcon" /></kit-avatar>
      <h3>{{ category.categoryName }}</h3>
      @if (category.showSpendingBar) {
        <tmq-spending-bar [spendingPercentage]="category.spendingPercentage" />
      }
      <span slot="end" class="kit-amount">{{ category.amount | amount }}</span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingListItemComponent {
  readonly spendingCategory = input.required<SpendingMainCategoryVM>();
  readonly categorySelected = output<SpendingMainCategoryVM>();

  constructor() {
    inject(TransactionIconsService); // the categories' pictures
  }
}

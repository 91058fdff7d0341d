import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFlag } from '@tx-q7700/kit';

/** Says that the bank has guessed the category, and lets the customer confirm or change it. */
@Component({
  selector: 'tmq-transaction-uncertain-category-item',
  imports: [KitButton, KitFlag, TranslatePipe],
  template: `
    <kit-flag themeColor="warning" size="sm">{{ 'micro.transactions.uncertain-category.flag' | translate }}</kit-flag>
    @if (!showConfirmCategoryBtn()) {
      @if (isCategorySelectable()) {
        <button kitButton size="sm" attentionLevel="2" (click)="onConfirm($event)">
          {{ 'micro.transactions.uncertain-category.confirm' | translate }}
        </button>
      }
      <button kitButton size="sm" attentionLevel="3" (click)="onChange($event)">
        {{ 'micro.transactions.uncertain-category.change-category' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionUncertainCategoryItemComponent {
  readonly showConfirmCategoryBtn = input(false, { transform: booleanAttribute });
  readonly isCategorySelectable = input(false, { transform: booleanAttribute });
  readonly confirmCategory = output<void>();
  readonly changeCategory = output<void>();

  protected onConfirm(event: Event): void {
    keepFromRow(event);
    this.confirmCategory.emit();
  }

  protected onChange(event: Event): void {
    keepFromRow(event);
    this.changeCategory.emit();
  }
}

function keepFromRow(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

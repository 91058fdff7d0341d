/*
 * Shows a warning flag and, below it, buttons to confirm or change the category. The buttons only
 * emit, so the parent has to carry out the change and update the inputs.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFlag } from '@tx-q7700/kit';

/** Shows that the bank guessed the category, and lets the customer confirm or change it. */
@Component({
  selector: 'tmq-transaction-uncertain-category-item',
  imports: [KitButton, KitFlag, TranslatePipe],
  template: `
    <kit-flag themeColor="warning" size="sm">{{ 'micro.transactions.uncertain-category.flag' | translate }}</kit-flag>
    @if (!showConfirmCategoryBtn()) {
      <div>
        @if (isCategorySelectable()) {
          <button kitButton size="sm" attentionLevel="2" (click)="keepFromRow($event); confirmCategory.emit()">
            {{ 'micro.transactions.uncertain-category.confirm' | translate }}
          </button>
        }
        <button kitButton size="sm" attentionLevel="3" (click)="keepFromRow($event); changeCategory.emit()">
          {{ 'micro.transactions.uncertain-category.change-category' | translate }}
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: var(--kit-space-xs);
    }
    div {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionUncertainCategoryItemComponent {
  /**
   * When true, both buttons are gone and only the flag remains; the default false leaves room for
   * them.
   */
  readonly showConfirmCategoryBtn = input(false, { transform: booleanAttribute });
  /**
   * Governs the confirm button alone. The change button appears without it.
   */
  readonly isCategorySelectable = input(false, { transform: booleanAttribute });
  readonly confirmCategory = output<void>();
  readonly changeCategory = output<void>();

  /**
   * Must be called in the click handler itself, before the event bubbles further. Otherwise a
   * surrounding element that listens for clicks, such as a selectable row, would react to the
   * button's click as well.
   */
  protected keepFromRow(event: Event): void {
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}

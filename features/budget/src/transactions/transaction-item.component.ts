/*
 * Draws a transaction as a row with its icon, title, date and amount. It decides nothing itself:
 * the list builder marks the first and last row of a month, and the host classes turn these marks
 * into rounded corners. Rows other than the first get a line at their top edge, so the separate
 * elements look joined.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import type { TransactionItem } from './transaction-list-builder';

/** A row for a transaction. The rows of a month look like one card. */
@Component({
  selector: 'app-transaction-item',
  imports: [AmountPipe, KitAvatar, KitIcon, KitItem],
  host: { '[class.first]': 'transactionItem().isFirstInSection', '[class.last]': 'transactionItem().isLastInSection' },
  styles: `
    :host {
      display: block;
      overflow: hidden;
      height: 100%;
      background: var(--kit-surface);
    }
    :host(.first) {
      border-start-start-radius: var(--kit-radius-surface);
      border-start-end-radius: var(--kit-radius-surface);
    }
    :host(.last) {
      border-end-start-radius: var(--kit-radius-surface);
      border-end-end-radius: var(--kit-radius-surface);
    }
    kit-item {
      height: 100%;
    }
    /* The line between two rows of a card. */
    :host(:not(.first)) kit-item::before {
      position: absolute;
      inset: 0 var(--kit-inset) auto var(--kit-item-line, var(--kit-inset));
      height: 1px;
      background: var(--kit-line);
      content: '';
    }
  `,
  template: `
    <kit-item selectable size="sm">
      <kit-avatar slot="start" overlay size="sm"><kit-icon [customName]="transactionItem().iconName" /></kit-avatar>
      <h3 class="kit-ellipsis">{{ transactionItem().title }}</h3>
      <p>{{ transactionItem().date }}</p>
      <span slot="end" class="kit-amount">{{ transactionItem().amount | amount: 'showForeignCurrency' }}</span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionItemComponent {
  /**
   * The list builder creates a new object when a mark changes, for example when a later page
   * continues the month. Changing the old object in place would not update the row.
   */
  readonly transactionItem = input.required<TransactionItem>();
}

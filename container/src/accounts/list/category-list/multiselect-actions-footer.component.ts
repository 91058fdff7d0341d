/*
 * A bar for a selection that is kept elsewhere: it shows the count and the sums it is given, a
 * close button and, on a row of their own, the projected buttons. It calculates nothing and
 * changes no selection. The heading is a polite live region, so screen readers announce a new
 * count or sum without interrupting.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import type { Amount } from '../../contract';

/**
 * Shows how many transactions are selected and their sum. The content is the buttons for them. Use it in a
 * `kit-footer`.
 */
@Component({
  selector: 'tmq-multiselect-actions-footer',
  imports: [AmountPipe, KitButton, KitIcon, TranslatePipe],
  template: `
    <h2 aria-live="polite">
      {{ selectedTransactionsCount() }} {{ 'micro.category-feed.transactions.selected' | translate }}
      @for (sum of selectedTransactionsAmount(); track sum.currencyCode) {
        <span class="kit-amount">{{ sum | amount: 'showForeignCurrency' }}</span>&ngsp;
      }
    </h2>
    <button
      kitButton
      iconOnly
      class="close"
      size="sm"
      attentionLevel="2"
      [attr.aria-label]="'micro.category-feed.transactions.close-selection' | translate"
      (click)="closeFooterClick.emit()"
    >
      <kit-icon name="close" />
    </button>
    <div class="actions"><ng-content /></div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: var(--kit-space-xs);
      width: 100%;
    }
    h2 {
      font-size: var(--kit-font-size-n);
    }
    h2 > .kit-amount {
      margin-inline-start: 8px;
      color: var(--kit-text-color-semi-dark);
      font-weight: var(--kit-font-weight-regular);
    }
    .actions {
      grid-column: 1 / -1;
      display: flex;
      gap: 8px;
      overflow-x: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiselectActionsFooterComponent {
  /**
   * Count and sums are separate inputs and neither is derived from the other, so the owner must
   * update both when the selection changes.
   */
  readonly selectedTransactionsCount = input(0);
  /** One sum for each currency. */
  readonly selectedTransactionsAmount = input<readonly Amount[]>([]);
  /**
   * Only reports the click. The bar stays until its owner ends the selection and removes it.
   */
  readonly closeFooterClick = output<void>();
}

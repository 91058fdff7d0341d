/*
 * Shows one row of the transaction list: the name of a month and, if the item is marked as whole,
 * its totals. The parent passes the item in, and the row fills the height it is given. A month
 * that is not whole shows its name alone, because its sum could still change.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import type { SectionHeaderItem } from './transaction-list-builder';

/** The header of a month, with its total. */
@Component({
  selector: 'app-transaction-section-header',
  imports: [AmountPipe, TranslatePipe],
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      align-content: center;
      justify-content: space-between;
      gap: 0 var(--kit-space-s);
      height: 100%;
      padding-inline: var(--kit-inset);
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
      white-space: nowrap;
    }
    h2 {
      font-size: inherit;
      font-weight: var(--kit-font-weight-medium);
      text-transform: capitalize;
    }
  `,
  template: `
    <h2>{{ sectionHeader().monthYear }}</h2>
    @if (sectionHeader().isWhole) {
      <p>
        {{ 'micro.budget.transaction-list.month-header' | translate }}
        @for (total of sectionHeader().totalAmounts; track total.currencyCode) {
          <span class="kit-amount">{{ total | amount: 'showForeignCurrency' }}</span>&ngsp;
        }
      </p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSectionHeaderComponent {
  /**
   * The template tracks the totals by currency code, so a code may occur once per header.
   */
  readonly sectionHeader = input.required<SectionHeaderItem>();
}

import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitLoadMore, KitOption, type LoadOnDemandEvent } from '@tx-q7700/kit';
import type { ListedTransaction } from '../gateway/models';

@Component({
  selector: 'card-dispute-transaction-list',
  imports: [AmountPipe, KitCard, KitLoadMore, KitOption],
  template: `
    <kit-card>
      @for (transaction of transactionsWithSelection(); track transaction.transactionId) {
        <kit-option
          [checked]="transaction.selected"
          (checkedChange)="checkboxChanged.emit({ checked: $event, transactionId: transaction.transactionId })"
        >
          <h3>{{ transaction.transactionText }}</h3>
          <p>{{ transaction.bookingDate }}</p>
          <span slot="end" class="kit-amount">
            {{ transaction.transactionAmount | amount: 'alwaysShowCurrency' : 'postfix' }}
          </span>
        </kit-option>
      }
      @if (loadOnDemandEnabled()) {
        <kit-load-more [busy]="isLoadingMoreTransactions()" (loadOnDemand)="loadOnDemand.emit($event)" />
      }
    </kit-card>
    @if (moreTransactionsAvailable() === false) {
      <p class="kit-text-sm kit-muted kit-center">{{ noMoreTransactionsAvailableText() }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    /* The browser skips the layout of rows that are not visible, which makes long lists faster. */
    kit-option {
      content-visibility: auto;
      contain-intrinsic-height: auto 40px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListComponent {
  readonly transactionsWithSelection = input<readonly (ListedTransaction & { selected: boolean })[]>([]);
  /** Undefined until the bank has answered. */
  readonly moreTransactionsAvailable = input<boolean | undefined>(false);
  readonly noMoreTransactionsAvailableText = input('');
  readonly loadOnDemandEnabled = input(false, { transform: booleanAttribute });
  readonly isLoadingMoreTransactions = input(false, { transform: booleanAttribute });
  readonly loadOnDemand = output<LoadOnDemandEvent>();
  readonly checkboxChanged = output<{ checked: boolean; transactionId: string }>();
}

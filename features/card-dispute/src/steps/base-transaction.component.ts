import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { ShownTransaction } from '../gateway/models';

@Component({
  selector: 'card-dispute-base-transaction',
  imports: [AmountPipe, KitCard, KitItem],
  template: `
    @if (transaction(); as transaction) {
      <kit-card flat>
        <kit-item>
          <h3>{{ transaction.transactionText }}</h3>
          <p>{{ transaction.bookingDate }}</p>
          <span slot="end" class="kit-amount">
            {{ transaction.transactionAmount | amount: 'alwaysShowCurrency' : 'postfix' }}
          </span>
        </kit-item>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BaseTransactionComponent {
  readonly transaction = input<ShownTransaction | null>();
}

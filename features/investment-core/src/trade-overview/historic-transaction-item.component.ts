import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, DateOnlyPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import type { HistoricTransaction } from '../gateway';
import { hasPrice, quantityKeyOf } from './transaction-texts';

/** An earlier trade in a list. The parent handles its `click` event. */
@Component({
  selector: 'cx3-historic-transaction-item',
  imports: [AmountPipe, DateOnlyPipe, FormatNumberPipe, KitItem, TranslatePipe],
  template: `
    @let trade = transaction();
    <kit-item selectable disclosure="arrow-more">
      <h2>{{ trade.name }}</h2>
      <p>{{ trade.atDisposalDate?.epochMilli | dateOnly }}</p>
      <div slot="end">
        <div>{{ quantityKey() | translate: { count: trade.quantity | formatNumber: '1.0-3' } }}</div>
        @if (hasPrice()) {
          <p>
            {{
              'trade-overview.historic-transactions.security-item-price'
                | translate: { price: (trade.quote | amount: amountFormat) }
            }}
          </p>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricTransactionItemComponent {
  readonly transaction = input.required<HistoricTransaction>();
  protected readonly amountFormat = AmountFormats[0];
  protected readonly quantityKey = computed(() => quantityKeyOf(this.transaction()));
  protected readonly hasPrice = computed(() => hasPrice(this.transaction()));
}

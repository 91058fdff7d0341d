/*
 * Shows one security of an index as a row with its name, the time of its quote, its change in
 * percent and its price. It renders nothing while the item is null or undefined, and puts a
 * placeholder where the name or the price is missing. The price appears twice in the template: the
 * visible one is hidden from screen readers, which get a full sentence instead.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import { InvestmentReturnComponent, MISSING } from '../kit';
import type { SecuritySummary } from '../gateway';

/** A security of an index in a list. The parent handles its `click` event. */
@Component({
  selector: 'cx3-index-security-list-item',
  imports: [AmountPipe, InvestmentReturnComponent, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    @if (item(); as item) {
      @let quote = item.quote | amount: format;
      <kit-item selectable disclosure="arrow-more">
        <h3>{{ item.name || missing }}</h3>
        <p>{{ item.quoteTimestamp | timeOrDate }}</p>
        <div slot="end">
          <cx3-investment-return size="xs" [percentage]="item.deltaQuotePercent ?? null" />
          <div class="kit-amount kit-text-xs" aria-hidden="true">{{ quote }}</div>
          <div class="kit-hidden">{{ 'investment.security-row.todays-price-aria' | translate: { amount: quote } }}</div>
        </div>
      </kit-item>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndexSecurityListItemComponent {
  readonly item = input<SecuritySummary | null>();

  /**
   * Spreads the shared format into a new object, so that the placeholder for empty amounts applies
   * to this row and not to other users of AmountFormats.
   */
  protected readonly format = { ...AmountFormats[0], returnValueOnEmptyAmount: MISSING };
  protected readonly missing = MISSING;
}

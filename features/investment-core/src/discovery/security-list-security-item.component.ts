/*
 * Renders one security as a row with its name, the time of its quote, the change in percent and
 * the quote itself. The quote is formatted once in the template and used twice: as a visible
 * amount that screen readers skip, and within a full sentence that is meant for them alone.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import { ColorizeValueDirective, FormatPercentagePipe, MISSING } from '../kit';
import type { SecuritySummary } from '../gateway';

/** A security in one of the bank's lists. The parent handles its `click` event. */
@Component({
  selector: 'cx3-security-list-security-item',
  imports: [AmountPipe, ColorizeValueDirective, FormatPercentagePipe, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    @let security = securityListDetailsSecurity();
    @let quote = security.quote | amount: format;
    <kit-item selectable disclosure="arrow-more">
      <h3>{{ security.name || missing }}</h3>
      <p>{{ security.quoteTimestamp | timeOrDate }}</p>
      <div slot="end" class="kit-amount kit-text-xs">
        <div [cx3ColorizeValue]="security.deltaQuotePercent">{{ security.deltaQuotePercent | formatPercentage }}</div>
        <div aria-hidden="true">{{ quote }}</div>
        <div class="kit-hidden">{{ 'investment.security-row.todays-price-aria' | translate: { amount: quote } }}</div>
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListSecurityItemComponent {
  readonly securityListDetailsSecurity = input.required<SecuritySummary>();

  /**
   * Copies the shared format rather than changing it, since other components use the same object.
   * An empty quote thus becomes the `MISSING` text, both on screen and in the spoken sentence.
   */
  protected readonly format = { ...AmountFormats[0], returnValueOnEmptyAmount: MISSING };
  protected readonly missing = MISSING;
}

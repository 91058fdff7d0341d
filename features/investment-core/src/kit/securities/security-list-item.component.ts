/*
 * Shows one security with its name, quote time, change in percent and price. The price is
 * formatted once and used twice: the visible text is hidden from screen readers, and a translated
 * sentence with the same price is there for them instead. The component has no output of its own,
 * so the parent listens for the click on its element.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { ColorizeValueDirective } from '../directives/colorize-value.directive';
import { FormatAmountPipe, FormatPercentagePipe, MISSING } from '../pipes/figures';
import type { ListedSecurity } from './security';

/** A security with its price and today's change, as a row that can be pressed. */
@Component({
  selector: 'cx3-security-list-item',
  imports: [ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    @let quote = security().quote | formatAmount: 'isSecurityQuote' : 'showCurrencySuffix';
    <kit-item selectable disclosure="arrow-more">
      <h3>{{ security().name || missing }}</h3>
      <p>{{ security().quoteTimestamp | timeOrDate }}</p>
      <div slot="end" class="kit-amount kit-text-xs">
        <div [cx3ColorizeValue]="security().deltaQuotePercent">
          {{ security().deltaQuotePercent | formatPercentage }}
        </div>
        <div aria-hidden="true">{{ quote }}</div>
        <div class="kit-hidden">{{ 'investment.security-row.todays-price-aria' | translate: { amount: quote } }}</div>
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListItemComponent {
  /**
   * Required, because the template reads its fields without a null check.
   */
  readonly security = input.required<ListedSecurity>();

  /**
   * A template can't read imported constants, so the placeholder for an empty name is exposed as a
   * field.
   */
  protected readonly missing = MISSING;
}

/*
 * Renders one exchange as a single row, with the flag, the currency code and the country on one
 * side, and the rate above its effective time on the other. The rate has two to four decimals: in
 * an English locale 1.5 reads 1.50 and 1.23456 reads 1.2346.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { flagOf, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitItem } from '@tx-q7700/kit';
import type { SecurityExchange } from '../../gateway';

/** The currency of a foreign security, with its exchange rate. */
@Component({
  selector: 'cx3-security-details-currency-card',
  imports: [DecimalPipe, KitAvatar, KitCard, KitItem, TimeOrDatePipe],
  template: `
    @let exchange = this.exchange();
    <kit-card>
      <kit-item>
        <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(exchange.countryCode)" />
        <h3>{{ exchange.currency.currencyCode }}</h3>
        <p>{{ exchange.country }}</p>
        <div slot="end" class="kit-amount">
          <div class="kit-text-sm">{{ exchange.currency.amount | number: '1.2-4' }}</div>
          <div class="kit-text-xs kit-muted">{{ exchange.rateEffectiveAt | timeOrDate }}</div>
        </div>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrencyCardComponent {
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly flagOf = flagOf;
  readonly exchange = input.required<SecurityExchange>();
}

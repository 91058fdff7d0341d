/*
 * Shows the name and quote of a holding at the start of a row, and its market value with today's
 * change at the end. The change is left out when it is missing or 0, because the template tests
 * the number itself. The icon for trades comes with a hidden text, so that screen readers announce
 * it too. Selecting only affects how the row looks and behaves as an item; there is no output, so
 * a parent listens for clicks.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import { FormatAmountPipe, InvestmentReturnComponent } from '../../kit';
import type { SecurityInHolding } from '../../gateway';

/** A holding and its value in one row. */
@Component({
  selector: 'cx3-securities-in-holding-list-item-simple',
  imports: [FormatAmountPipe, InvestmentReturnComponent, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-item [selectable]="selectable()" [disclosure]="selectable() ? 'arrow-more' : undefined">
      <h3>
        @if (security().hasTrades) {
          <kit-icon class="trades" name="swap" size="xs" />
          <span class="kit-hidden">{{ 'investment.security-row.trades' | translate }}</span>
        }
        {{ security().name }}
      </h3>
      <p>{{ security().quote | formatAmount: 'isSecurityQuote' : 'showCurrencySuffix' }}</p>
      <div slot="end">
        <div class="kit-amount">{{ security().marketValue | formatAmount }}</div>
        @if (security().deltaQuotePercent; as percentage) {
          <cx3-investment-return size="sm" [percentage]="percentage" />&ngsp;<small>{{
            'account-list-item-descriptions.today' | translate
          }}</small>
        }
      </div>
    </kit-item>
  `,
  styleUrl: './trades.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesInHoldingListItemSimpleComponent {
  readonly security = input.required<SecurityInHolding>();
  /** Set to false if the row is part of a card that can be pressed. */
  readonly selectable = input(true);
}

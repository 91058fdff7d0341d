import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, flagOf, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitItem } from '@tx-q7700/kit';
import { InvestmentReturnComponent } from '../../kit';
import type { MarketIndexDetail } from '../../gateway';

/** An index with its value today. The parent handles its `click` event. */
@Component({
  selector: 'cx3-market-indices-section-item',
  imports: [AmountPipe, InvestmentReturnComponent, KitAvatar, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    @let quote = item().quote | amount;
    <kit-item [selectable]="listMode()" [disclosure]="listMode() ? 'arrow-more' : undefined">
      <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(item().exchangeCountry)" />
      <h3 [class.kit-bold]="!listMode()">{{ item().name }}</h3>
      <p>{{ item().quoteTimestamp | timeOrDate }}</p>
      <div slot="end">
        <cx3-investment-return size="xs" [percentage]="item().deltaQuotePercent" />
        <p class="kit-amount kit-text-xs" aria-hidden="true">{{ quote }}</p>
        <p class="kit-hidden">{{ 'investment.security-row.todays-price-aria' | translate: { amount: quote } }}</p>
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketIndicesSectionItemComponent {
  readonly item = input.required<MarketIndexDetail>();
  /** Shows the index as a row that can be pressed, for lists. Otherwise it has a card of its own. */
  readonly listMode = input(false, { transform: booleanAttribute });

  protected readonly flagOf = flagOf;
}

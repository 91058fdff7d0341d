/*
 * Lists the orders in a card under a title and their count, and reports a click on a row with the
 * trade itself. For an empty list the content is not rendered and the host is hidden. The display
 * rule excludes a hidden host on purpose, because a plain display of block would override the
 * browser's own style for hidden.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { OngoingTrade } from '../../gateway';
import { OngoingTradeItemComponent } from './ongoing-trade-item.component';

/** The customer's open orders for the security. Hidden if there are none. */
@Component({
  selector: 'cx3-security-ongoing-trades',
  imports: [KitCard, KitSectionHeader, OngoingTradeItemComponent, TranslatePipe],
  host: { '[hidden]': 'trades().length === 0' },
  template: `
    @if (trades().length > 0) {
      <kit-section-header [title]="'investment.securities.security-details.ongoing-trade.title' | translate" />
      <kit-card>
        <p slot="header" class="kit-muted kit-text-sm">
          {{ 'investment.securities.security-details.ongoing-trade.header' | translate: { count: trades().length } }}
        </p>
        @for (trade of trades(); track trade.id) {
          <cx3-ongoing-trade-item [ongoingTrade]="trade" (click)="ongoingTradeSelected.emit(trade)" />
        }
      </kit-card>
    }
  `,
  styles: `
    :host:not([hidden]) {
      display: block;
    }
    [slot='header'] {
      padding: 12px var(--kit-inset) 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OngoingTradesComponent {
  /**
   * Rows are tracked by the trade's id, so the ids have to be unique. A refreshed list with new
   * objects then reuses the existing rows.
   */
  readonly trades = input<readonly OngoingTrade[]>([]);
  readonly ongoingTradeSelected = output<OngoingTrade>();
}

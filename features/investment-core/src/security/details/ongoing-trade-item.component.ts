/*
 * Renders one order as a selectable row from texts that arrive finished, and leaves out the price
 * line if there is no price text.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';
import type { OngoingTrade } from '../../gateway';

/** An open order in a list. The parent handles its `click` event. */
@Component({
  selector: 'cx3-ongoing-trade-item, cx3-security-details-ongoing-trade',
  imports: [KitItem],
  template: `
    @let trade = ongoingTrade();
    <kit-item selectable disclosure="arrow-more">
      <h3 class="kit-bold">{{ trade.amountText }}</h3>
      <p>{{ trade.typeText }}</p>
      @if (trade.priceText) {
        <p>{{ trade.priceText }}</p>
      }
      <p data-testid="status">{{ trade.statusText }}</p>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OngoingTradeItemComponent {
  /**
   * The row has no output for its selection: native clicks inside it bubble up to the host
   * element, where the parent listens.
   */
  readonly ongoingTrade = input.required<OngoingTrade>();
}

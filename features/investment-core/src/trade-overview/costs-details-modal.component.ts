/*
 * Puts a heading that depends on the direction of the trade above the cost panel. 'SELL' selects
 * the title for a sale, and any other value, including a missing one, selects the title for a
 * purchase.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { TradeCosts, TradeFlowType } from '../contract';
import { CostsDetailsComponent } from './costs-details.component';

/** The detailed costs of a new order. */
@Component({
  selector: 'cx3-costs-details-modal',
  imports: [CostsDetailsComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>
      {{
        (tradeFlowType() === 'SELL'
          ? 'investment.costs.details-modal.title.sell'
          : 'investment.costs.details-modal.title.buy'
        ) | translate
      }}
    </kit-title>
    @if (costs(); as costs) {
      <cx3-costs-details-panel [costs]="costs" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CostsDetailsModalComponent {
  /**
   * While this is null or undefined, the title is shown without the panel.
   */
  readonly costs = input<TradeCosts | null>();
  readonly tradeFlowType = input<TradeFlowType>();
}

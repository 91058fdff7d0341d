/*
 * Shows a section card with a translated title and subtitle, and at its end a flag with the number
 * of ongoing trades once that number is known.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag } from '@tx-q7700/kit';
import { SectionCardComponent } from '../kit/section-card.component';

/** A card that leads to the trade overview. The page must handle its `click` event. */
@Component({
  selector: 'cx3-trade-overview-section-card',
  imports: [KitFlag, SectionCardComponent, TranslatePipe],
  template: `
    <cx3-section-card
      [title]="'trade-overview.section-card.title' | translate"
      [subtitle]="'trade-overview.section-card.subtitle' | translate"
      [icon]="{ name: 'swap' }"
    >
      @if (noOfOngoingTrades() !== undefined) {
        <kit-flag slot="end" [themeColor]="noOfOngoingTrades() ? 'warning' : 'semi-light'">
          {{ noOfOngoingTrades() }}
        </kit-flag>
      }
    </cx3-section-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeOverviewSectionCardComponent {
  /**
   * Undefined shows no flag. 0 does show one, in `semi-light`, because the template checks for
   * undefined and not for a falsy number; 2 shows it in `warning`.
   */
  readonly noOfOngoingTrades = input<number>();
}

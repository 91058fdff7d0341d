/*
 * Shows a public valuation as a card that can be pressed, or a flat card with a notice when there
 * is none. The component keeps no state and changes no value itself: it only reports the press,
 * and the parent decides what to do with it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';
import type { Valuation } from './contract';

/** Shows the public valuation of a home. The customer presses it to use that value again. */
@Component({
  selector: 'qzl-public-valuation-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitIcon, KitItem, NumberDecimalSeparatorPipe, TranslatePipe],
  template: `
    @if (valuation(); as valuation) {
      <kit-card pressable data-testid="public-valuation" (click)="cardClicked.emit()">
        <kit-item>
          <h3>{{ 'livingSite_valueAdjustment_modal_valuationDate' | translate }}</h3>
          @if (valuation.date; as date) {
            <p>{{ 'livingSite_valueAdjustment_modal_updateDate' | translate: { date } }}</p>
          }
          <span slot="end" class="kit-amount">{{ valuation.value | numberDecimalSeparator }}</span>
        </kit-item>
      </kit-card>
    } @else {
      <kit-card flat data-testid="no-public-valuation">
        <kit-item>
          <kit-avatar slot="start"><kit-icon name="information" /></kit-avatar>
          <p>{{ 'livingSite_valueAdjustment_modal_noData' | translate }}</p>
        </kit-item>
      </kit-card>
    }
  `,
})
export class PublicValuationCardComponent {
  /**
   * The check is on the object and not on the amount, so a valuation of 0 is still shown and can
   * be pressed.
   */
  readonly valuation = input<Valuation>();
  /**
   * Carries no value, so the parent must take the amount from the valuation it passed in. The card
   * without a valuation doesn't emit.
   */
  readonly cardClicked = output<void>();
}

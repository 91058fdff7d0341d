/*
 * Shows a card for the orders with an optional count in a flag at its end. A click on the card
 * only emits, so the parent does the navigation.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag } from '@tx-q7700/kit';
import { SectionCardComponent } from '../../kit';

/** Shows the number of open orders, and leads to them. */
@Component({
  selector: 'cx3-your-orders-section',
  imports: [KitFlag, SectionCardComponent, TranslatePipe],
  template: `
    <cx3-section-card
      [title]="'investment.overview.your-orders.title' | translate"
      [subtitle]="'investment.overview.your-orders.subtitle' | translate"
      [icon]="{ name: 'swap' }"
      (click)="cardClicked.emit()"
    >
      @if (quantity() !== undefined) {
        <kit-flag slot="end" [themeColor]="quantity() ? 'warning' : 'semi-light'">{{ quantity() }}</kit-flag>
      }
    </cx3-section-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YourOrdersSectionComponent {
  /**
   * Undefined hides the flag, so a count that is not known does not appear as 0. A count of 0 is
   * shown in 'semi-light', a count of 3 in 'warning'.
   */
  readonly quantity = input<number>();
  readonly cardClicked = output();
}

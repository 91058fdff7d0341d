/*
 * Fills a card for the vehicle category: the items come in through an input, the rest are
 * constants that the shared template and `AddValueCardBase` work with.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WealthCategory, type WealthItem } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { AddValueCardBase } from './add-value-card-base';
import { CardItemsComponent } from './card-items.component';
import type { CardTexts } from './value-debt-card-base';

@Component({
  selector: 'my-finances-vehicle-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VehicleCardComponent extends AddValueCardBase {
  readonly vehicles = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.VEHICLE;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.vehicle.title',
    empty: 'wealth.my-finances.error.no-vehicle-added',
    failed: 'wealth.my-finances.error.vehicle',
    add: 'wealth.my-finances.overview.vehicle.add',
  };
  /**
   * Passes on the signal itself, not its current value, so that a later change of the input still
   * gets through. `vehicles` has to be declared above this line, because field initialisers run in
   * order.
   */
  protected readonly givenItems = this.vehicles;
  protected readonly addAddress = '/add-remote-vehicle-intro';
}

/*
 * Fits business items into the value and debt card by supplying the items, category and
 * translation keys that `ValueDebtCardBase` works with. The template is the one the account card
 * uses.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WealthCategory, type WealthItem } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemsComponent } from './card-items.component';
import { type CardTexts, ValueDebtCardBase } from './value-debt-card-base';

@Component({
  selector: 'my-finances-business-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusinessCardComponent extends ValueDebtCardBase {
  readonly businessItems = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.BUSINESS;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.business.title',
    empty: 'wealth.my-finances.error.no-business-added',
    failed: 'wealth.my-finances.error.business',
  };
  /**
   * The input signal is passed on unread, so the card follows new items. It has to stay below
   * `businessItems`, which must be initialised first.
   */
  protected readonly givenItems = this.businessItems;
}

/*
 * Supplies what the shared value and debt card needs for investments: the items, their category
 * and the translation keys. The items go from the input through `givenItems` into the base
 * classes, which split and sum them for the shared template.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WealthCategory, type WealthItem } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemsComponent } from './card-items.component';
import { type CardTexts, ValueDebtCardBase } from './value-debt-card-base';

@Component({
  selector: 'my-finances-investment-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentCardComponent extends ValueDebtCardBase {
  readonly investments = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.INVESTMENT;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.investment.title',
    empty: 'wealth.my-finances.error.no-investment-added',
    failed: 'wealth.my-finances.error.investment',
  };
  /**
   * Must stay below the input, because fields are initialized in order and `investments` would
   * still be undefined above it.
   */
  protected readonly givenItems = this.investments;
}

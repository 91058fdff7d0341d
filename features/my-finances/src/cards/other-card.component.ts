/*
 * Feeds the items of the category `OTHER` into the shared value and debt card. The base classes
 * keep the last list, split it into values and debts and sum both; the class itself only sets the
 * inputs of that calculation.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WealthCategory, type WealthItem } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemsComponent } from './card-items.component';
import { type CardTexts, ValueDebtCardBase } from './value-debt-card-base';

@Component({
  selector: 'my-finances-other-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtherCardComponent extends ValueDebtCardBase {
  readonly otherItems = input<readonly WealthItem[]>();

  /**
   * The base classes read this field only inside computed signals, so it may be set after their
   * own fields.
   */
  protected readonly category = WealthCategory.OTHER;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.other.title',
    empty: 'wealth.my-finances.error.no-other-added',
    failed: 'wealth.my-finances.error.other',
  };
  protected readonly givenItems = this.otherItems;
}

/*
 * Fits accounts into the value and debt card: it supplies the items, category and texts, while
 * `ValueDebtCardBase` and the shared template do the rest.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { WealthCategory, type WealthItem } from '../contract';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemsComponent } from './card-items.component';
import { type CardTexts, ValueDebtCardBase } from './value-debt-card-base';

@Component({
  selector: 'my-finances-account-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountCardComponent extends ValueDebtCardBase {
  readonly accounts = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.ACCOUNT;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.account.title',
    empty: 'wealth.my-finances.error.no-account-added',
  };
  /**
   * Hands over the signal itself, not its present value, so later changes get through. `accounts`
   * must be declared above, since fields are initialised in order.
   */
  protected readonly givenItems = this.accounts;
  /** This card never fails alone: without the accounts the whole overview can't be loaded. */
  protected override readonly hasError = computed(() => false);
}

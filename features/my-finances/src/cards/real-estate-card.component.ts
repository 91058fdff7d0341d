/*
 * Sets up the shared value and debt card for real estate and splits its messages in two. Messages
 * about mortgages lead to a warning at the debts, and the remaining ones decide whether the whole
 * card shows an error.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { WealthCategory, type WealthItem, type WealthMessage } from '../contract';
import { ValueDebtUtil } from '../model';
import { AccordionCardComponent } from './accordion-card.component';
import { AddValueCardBase } from './add-value-card-base';
import { CardItemsComponent } from './card-items.component';
import type { CardTexts } from './value-debt-card-base';

/**
 * Both signals below use this one test, so a message counts either for the card or for the debts,
 * never for both.
 */
const isAboutMortgages = ({ messageCode }: WealthMessage) => messageCode === 'MORTGAGE_UNAVAILABLE';

/** If the mortgages can't be loaded, the card still shows the homes. */
@Component({
  selector: 'my-finances-real-estate-card',
  imports: [AccordionCardComponent, CardItemsComponent],
  templateUrl: './value-debt-card.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealEstateCardComponent extends AddValueCardBase {
  readonly wealthItems = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.REAL_ESTATE;
  protected readonly texts: CardTexts = {
    title: 'wealth.my-finances.overview.real-estate.title',
    empty: 'wealth.my-finances.error.no-real-estate-added',
    failed: 'wealth.my-finances.error.real-estate',
    add: 'wealth.my-finances.overview.real-estate.add',
  };
  protected readonly givenItems = this.wealthItems;
  protected readonly addAddress = '/add-real-estate-item';
  /**
   * Replaces the check of the base class, including its part about missing data. If the only
   * message is 'MORTGAGE_UNAVAILABLE', the filter leaves an empty list here, while `debtWarning`
   * gets that message.
   */
  protected override readonly hasError = computed(() =>
    ValueDebtUtil.hasError(this.messages().filter((message) => !isAboutMortgages(message))),
  );
  protected override readonly debtWarning = computed(() =>
    ValueDebtUtil.hasError(this.messages().filter(isAboutMortgages))
      ? 'wealth.my-finances.error.not-available'
      : undefined,
  );
}

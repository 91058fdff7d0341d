/*
 * Turns a payment card into two translated rows, the holder first. An absent holder name becomes
 * an empty string, so its row stays in place.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { KeyValueListItem } from '../../../../core/contract';
import type { PaymentCard } from '../../../data/contract';

/** Returns the name and number that the customer compares with his new card. */
@Pipe({ name: 'activatecard' })
export class ActivateCardPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ cardHolderName = '', maskedPanNumber }: PaymentCard): readonly KeyValueListItem[] {
    // instant reads the texts loaded at the time of the call, and a pure pipe like this runs again
    // only for another card object.
    return [
      { key: this.translate.instant('activate-card.card-owner') as string, values: [cardHolderName] },
      { key: this.translate.instant('activate-card.card-no') as string, values: [maskedPanNumber] },
    ];
  }
}

import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isBank1 } from '@tx-q7700/config';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { ENVIRONMENT, type KeyValueListItem } from '../../../core/contract';
import type { PaymentCard } from '../../data/contract';

const LABELS = [
  'card-details.detail-list.card-owner',
  'card-details.detail-list.masked-pan-number',
  'card-details.detail-list.mastercard-masked-pan-number',
  'card-details.detail-list.dankort-masked-pan-number',
  'card-details.detail-list.expiry-date',
  'card-details.detail-list.card-type',
  'card-details.detail-list.account',
  'card-details.detail-list.reg-account-no',
];

/** The facts of a payment card as rows, in the language of the moment. */
@Pipe({ name: 'details' })
export class PaymentCardDetailsPipe implements PipeTransform {
  private readonly dates = new DateOnlyPipe();
  private readonly translate = inject(TranslateService);
  private readonly isBank1 = isBank1(inject(ENVIRONMENT).bank);

  transform(card: PaymentCard): Observable<readonly KeyValueListItem[]> {
    return this.translate
      .get(LABELS)
      .pipe(map((labels: Record<string, string>) => this.rowsOf(card, (name) => labels[name])));
  }

  private rowsOf(card: PaymentCard, label: (name: string) => string): KeyValueListItem[] {
    const { account } = card;
    const row = (name: string, value = '') => ({ key: label(name), values: [value] });
    const dankortNumber = this.isBank1 ? card.dualCardInfo?.maskedPanNumber : undefined;
    return [
      row('card-details.detail-list.card-owner', card.cardHolderName),
      ...(dankortNumber
        ? [
            row('card-details.detail-list.mastercard-masked-pan-number', card.maskedPanNumber),
            row('card-details.detail-list.dankort-masked-pan-number', dankortNumber),
          ]
        : [row('card-details.detail-list.masked-pan-number', card.maskedPanNumber)]),
      row('card-details.detail-list.expiry-date', this.formatDate(card.expiryDate)),
      row('card-details.detail-list.card-type', card.cardTypeText),
      row('card-details.detail-list.account', [account?.name, account?.shadowAccountName].filter(Boolean).join(' - ')),
      row('card-details.detail-list.reg-account-no', [account?.regNo, account?.accountNo].filter(Boolean).join(' ')),
    ];
  }

  /** What is no date stays as it came. */
  private formatDate(date: string | undefined): string | undefined {
    try {
      return this.dates.transform(date);
    } catch {
      return date;
    }
  }
}

/*
 * Builds label and value pairs from the card first, then has all labels translated in one call and
 * joins them to the values in the same order. A row without a value stays in the list with an
 * empty text.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isBank1 } from '@tx-q7700/config';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { ENVIRONMENT, type KeyValueListItem } from '../../../core/contract';
import type { PaymentCard } from '../../data/contract';

/**
 * Tests only the start of the text, so `2027-05-31T00:00` is formatted as a date, while `05/27` is
 * shown as it came.
 */
const ISO_DATE = /^\d{4}-\d\d-\d\d/;

/** Returns the data of a payment card as rows, in the current language. */
@Pipe({ name: 'details' })
export class PaymentCardDetailsPipe implements PipeTransform {
  private readonly dates = new DateOnlyPipe();
  private readonly translate = inject(TranslateService);
  private readonly isBank1 = isBank1(inject(ENVIRONMENT).bank);

  transform(card: PaymentCard): Observable<readonly KeyValueListItem[]> {
    const { account, expiryDate } = card;
    // Only for bank 1, and only if the card has a second number, are there two rows with numbers.
    // Otherwise a single row has the main number.
    const dankortNumber = this.isBank1 ? card.dualCardInfo?.maskedPanNumber : undefined;
    const rows: readonly (readonly [label: string, value?: string])[] = [
      ['card-details.detail-list.card-owner', card.cardHolderName],
      ...(dankortNumber
        ? ([
            ['card-details.detail-list.mastercard-masked-pan-number', card.maskedPanNumber],
            ['card-details.detail-list.dankort-masked-pan-number', dankortNumber],
          ] as const)
        : ([['card-details.detail-list.masked-pan-number', card.maskedPanNumber]] as const)),
      [
        'card-details.detail-list.expiry-date',
        ISO_DATE.test(expiryDate ?? '') ? this.dates.transform(expiryDate) : expiryDate,
      ],
      ['card-details.detail-list.card-type', card.cardTypeText],
      ['card-details.detail-list.account', join(' - ', account?.name, account?.shadowAccountName)],
      ['card-details.detail-list.reg-account-no', join(' ', account?.regNo, account?.accountNo)],
    ];
    return this.translate
      .get(rows.map(([label]) => label))
      .pipe(
        map((labels: Record<string, string>) =>
          rows.map(([label, value]) => ({ key: labels[label], values: [value ?? ''] })),
        ),
      );
  }
}

/**
 * Leaves out missing and empty parts, so no separator is left over: `1234` without an account
 * number gives `1234`, with no space behind it.
 */
const join = (by: string, ...parts: readonly (string | null | undefined)[]) => parts.filter(Boolean).join(by);

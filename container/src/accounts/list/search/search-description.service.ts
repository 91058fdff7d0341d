/*
 * Builds one line of text from a search, such as "label: value · label: value". Each field is
 * first turned into text or an empty value, then the empty ones are dropped and the rest get a
 * translated label.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import type { CategoryMap, TransactionSearchInput } from '../../contract';

@Injectable({ providedIn: 'root' })
export class SearchDescriptionService {
  private readonly numbers = inject(FormatNumberService);
  private readonly translate = inject(TranslateService);

  /** Returns what the customer has searched for, with the names of the search page's fields. Empty without a search. */
  describe(input: TransactionSearchInput, categories: CategoryMap): string {
    const { query, amountRange, periodFrom, periodTo, categoryIds } = input;
    // Null becomes false and is dropped below, while 0 is formatted and stays in the description.
    const toAmount = (amount: number | null) => amount !== null && this.numbers.formatNumber(amount, '1.2-2');
    // Turns "2024-03-05" into "05.03.2024"; null gives undefined.
    const toDay = (day: string | null) => day?.split('-').reverse().join('.');
    const fields = {
      text: query,
      'amount-from': toAmount(amountRange.min),
      'amount-to': toAmount(amountRange.max),
      'period-from': toDay(periodFrom),
      'period-to': toDay(periodTo),
      categories: categoryIds
        .map((id) => categories[id]?.name)
        .filter(Boolean)
        .join(', '),
    };
    // The keys above are also the last part of the translation keys, and their order is the order
    // in the text.
    return Object.entries(fields)
      .filter(([, value]) => value)
      .map(([name, value]) => `${this.translate.instant(`micro.transactions.searching.${name}`)}: ${value}`)
      .join(' · ');
  }
}

import { linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import type { PageHeaderData, SecurityDetails } from '../shared';

/** The name and the price of a security or an index. When it can't be loaded again, its name stays. */
export function pageHeaderOf(security: Signal<SecurityDetails | null>): WritableSignal<PageHeaderData | null> {
  return linkedSignal<SecurityDetails | null, PageHeaderData | null>({
    source: security,
    computation: (details, previous) => {
      if (!details) return previous?.value ? { title: previous.value.title } : null;
      const { name, isin, quote, quoteTimestamp, isFavorite = false } = details;
      const price = quoteTimestamp ? { value: quote.amount, valueUnit: quote.currencyCode } : {};
      return { title: name || isin || '', ...price, isFavorite };
    },
  });
}

import { linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import type { PageHeaderData, SecurityDetails } from '../gateway';
import type { StockMarketChartComponent } from './chart/stock-market-chart.component';

/** The name and the price of a security or an index; its chart may know the name alone. */
export function pageHeaderOf(
  security: Signal<SecurityDetails | null | undefined>,
  chart: Signal<StockMarketChartComponent | undefined>,
): WritableSignal<PageHeaderData | null> {
  return linkedSignal({
    source: security,
    computation: (details): PageHeaderData | null => {
      if (!details) return null;
      const { name, isin, quote, isFavorite = false } = details;
      // What has no price yet is quoted at 0.
      const price = quote.amount ? { value: quote.amount, valueUnit: quote.currencyCode } : {};
      return { title: name || chart()?.securityName() || isin || '', ...price, isFavorite };
    },
  });
}

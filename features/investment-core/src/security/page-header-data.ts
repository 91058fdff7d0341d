import { linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import type { PageHeaderData, SecurityDetails } from '../gateway';
import type { StockMarketChartComponent } from './chart/stock-market-chart.component';

/** The name and the price of a security or an index. If its own answer has no name, uses the one from the chart. */
export function pageHeaderOf(
  security: Signal<SecurityDetails | null | undefined>,
  chart: Signal<StockMarketChartComponent | undefined>,
): WritableSignal<PageHeaderData | null> {
  return linkedSignal({
    source: security,
    computation: (details): PageHeaderData | null => {
      if (!details) return null;
      const { name, isin, quote, isFavorite = false } = details;
      // A price of 0 means that there is no price yet.
      const price = quote.amount ? { value: quote.amount, valueUnit: quote.currencyCode } : {};
      return { title: name || chart()?.securityName() || isin || '', ...price, isFavorite };
    },
  });
}

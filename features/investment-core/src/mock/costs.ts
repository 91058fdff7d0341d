import type { CostItem, TradeCosts, TradeRequest } from '../contract';
import { SecurityType } from '../contract/trading';
import { exchangeRateOf, kroner, type MockSecurity, quoteOf, round } from './market';

/** What such an order costs, in kroner. Without a price the last one counts. */
export function costsOf(
  security: MockSecurity,
  { buySell, price, quantity }: Pick<TradeRequest, 'buySell' | 'price' | 'quantity'>,
  now: number,
): TradeCosts {
  const units = security.type === SecurityType.Bond ? quantity / 100 : quantity;
  const exchangeRate = exchangeRateOf(security.currencyCode);
  const marketValue = round(units * (Number(price) || quoteOf(security, now).quote.amount) * exchangeRate);
  const percentageOf = (amount: number) => (marketValue ? round((amount / marketValue) * 100) : 0);
  const item = (title: string, amount: number): Required<CostItem> => ({
    title,
    value: kroner(amount),
    percentage: percentageOf(amount),
  });

  const commission = Math.max(29, round(marketValue * 0.001));
  const exchange = exchangeRate === 1 ? 0 : round(marketValue * 0.0025);
  const product = security.type === SecurityType.Fund ? round(marketValue * 0.0042) : 0;
  const service = commission + exchange;
  const firstYear = service + product;
  const total = (costs: CostItem[], amount: number) => ({
    subCategories: [{ title: 'Engangsomkostninger', hasFootnotes: exchange > 0, costs }],
    value: kroner(amount),
    percentage: percentageOf(amount),
  });
  return {
    orderDetails: {
      marketValue: kroner(marketValue),
      netValue: kroner(buySell === 'BUY' ? marketValue + service : marketValue - service),
      buySell,
      quantity,
    },
    firstYearCosts: item('Omkostninger det første år', firstYear),
    serviceCosts: item('Serviceomkostninger', service),
    productCosts: item('Produktomkostninger', product),
    commissionCosts: item('Kurtage', commission),
    costCategories: [
      {
        title: 'Serviceomkostninger',
        description: 'Det, du betaler banken for at handle.',
        ...total([item('Kurtage', commission), ...(exchange ? [item('Valutaveksling', exchange)] : [])], service),
        ...(exchange > 0 && { footnotes: ['Vekslingen er lagt oven i dagens valutakurs.'] }),
      },
      ...(product > 0
        ? [
            {
              title: 'Produktomkostninger',
              description: 'Det, fonden selv trækker fra afkastet.',
              subCategories: [{ title: 'Årlige omkostninger', costs: [item('Administration', product)] }],
              value: kroner(product),
              percentage: percentageOf(product),
            },
          ]
        : []),
    ],
    overTimeCosts: {
      costs: [1, 3, 5].map((years) =>
        item(years === 1 ? 'Efter 1 år' : `Efter ${years} år`, service + product * years),
      ),
      averageAnnualPercentageRate: { title: 'Gennemsnit om året over 5 år', percentage: percentageOf(firstYear / 5) },
      disclaimerText: 'Beregnet ud fra en uændret kurs.',
    },
  };
}

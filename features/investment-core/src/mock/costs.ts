/*
 * Calculates what an order costs and lays the result out as the cost summary of the contract. The
 * market value in kroner comes first, since the fees are derived from it and the percentages are
 * measured against it. The fees fall in two groups: service costs, paid once for the trade, and
 * product costs, which recur each year for funds. The same few amounts then feed the headline
 * items, the categories and the development over time, so a changed rate shows in all of them.
 */
import type { CostItem, TradeCosts, TradeRequest } from '../contract';
import { isBond, SecurityType } from '../contract/trading';
import { exchangeRateOf, kroner, type MockSecurity, quoteOf, round } from './market';
import type { Translate } from './translate';

/** The costs of an order in kroner. Without a price, the latest quote is used. */
export function costsOf(
  security: MockSecurity,
  { buySell, price, quantity }: Pick<TradeRequest, 'buySell' | 'price' | 'quantity'>,
  now: number,
  t: Translate,
): TradeCosts {
  // Bonds are quoted per 100 of their nominal value, so a quantity of 20,000 makes 200 units.
  const units = isBond(security.type) ? quantity / 100 : quantity;
  const exchangeRate = exchangeRateOf(security.currencyCode);
  // A price that Number turns into 0 or NaN falls through to the quote at the given time.
  const marketValue = round(units * (Number(price) || quoteOf(security, now).quote.amount) * exchangeRate);
  // A market value of zero gives 0 percent, which avoids a division by zero.
  const percentageOf = (amount: number) => (marketValue ? round((amount / marketValue) * 100) : 0);
  const item = (title: string, amount: number): Required<CostItem> => ({
    title,
    value: kroner(amount),
    percentage: percentageOf(amount),
  });

  // The minimum of 29 applies up to a market value of 29,000. An order of 10,000 would give 10 and
  // is lifted to 29; one of 100,000 costs 100.
  const commission = Math.max(29, round(marketValue * 0.001));
  // A rate of exactly 1 is taken to mean kroner, where nothing is exchanged. Otherwise 100,000
  // costs 250.
  const exchange = exchangeRate === 1 ? 0 : round(marketValue * 0.0025);
  // Only funds have a yearly cost: 420 on 100,000.
  const product = security.type === SecurityType.Fund ? round(marketValue * 0.0042) : 0;
  const service = commission + exchange;
  // For a foreign fund worth 100,000 this is 100 + 250 + 420 = 770, or 0.77 percent.
  const firstYear = service + product;
  // hasFootnotes follows the same condition as the footnotes added by the caller, so the mark and
  // the note appear together.
  const total = (costs: CostItem[], amount: number) => ({
    subCategories: [{ title: t('Engangsomkostninger', 'One-off costs'), hasFootnotes: exchange > 0, costs }],
    value: kroner(amount),
    percentage: percentageOf(amount),
  });
  // Service costs are added to what a buyer pays and taken from what a seller receives: with 350
  // in service on 100,000, that is 100,350 or 99,650. Product costs stay out of the net value. In
  // overTimeCosts the service counts once and the product per year, so with 420 a year the totals
  // are 770, 1,610 and 2,450 after 1, 3 and 5 years.
  return {
    orderDetails: {
      marketValue: kroner(marketValue),
      netValue: kroner(buySell === 'BUY' ? marketValue + service : marketValue - service),
      buySell,
      quantity,
    },
    firstYearCosts: item(t('Omkostninger det første år', 'Costs in the first year'), firstYear),
    serviceCosts: item(t('Serviceomkostninger', 'Service costs'), service),
    productCosts: item(t('Produktomkostninger', 'Product costs'), product),
    commissionCosts: item(t('Kurtage', 'Brokerage'), commission),
    costCategories: [
      {
        title: t('Serviceomkostninger', 'Service costs'),
        description: t('Det, du betaler banken for at handle.', 'What you pay the bank for trading.'),
        ...total(
          [
            item(t('Kurtage', 'Brokerage'), commission),
            ...(exchange ? [item(t('Valutaveksling', 'Currency exchange'), exchange)] : []),
          ],
          service,
        ),
        ...(exchange > 0 && {
          footnotes: [
            t('Vekslingen er lagt oven i dagens valutakurs.', 'The exchange is added to today’s exchange rate.'),
          ],
        }),
      },
      ...(product > 0
        ? [
            {
              title: t('Produktomkostninger', 'Product costs'),
              description: t('Det, fonden selv trækker fra afkastet.', 'What the fund takes from the return itself.'),
              subCategories: [
                { title: t('Årlige omkostninger', 'Yearly costs'), costs: [item('Administration', product)] },
              ],
              value: kroner(product),
              percentage: percentageOf(product),
            },
          ]
        : []),
    ],
    overTimeCosts: {
      costs: [1, 3, 5].map((years) =>
        item(
          years === 1 ? t('Efter 1 år', 'After 1 year') : t(`Efter ${years} år`, `After ${years} years`),
          service + product * years,
        ),
      ),
      averageAnnualPercentageRate: {
        title: t('Gennemsnit om året over 5 år', 'Average a year over 5 years'),
        percentage: percentageOf(firstYear / 5),
      },
      disclaimerText: t('Beregnet ud fra en uændret kurs.', 'Calculated with an unchanged price.'),
    },
  };
}

/*
 * Tests the cost views from the outside, by the texts they render, the requests they send and the
 * modals they open. A test first calls setUp with the bank's answers, keyed by method and path,
 * and then opens a component. A request without an answer fails, which the tests use to reach the
 * error states; they then add the answer and try again. Later answers are set by replacing the
 * entry in gateway.answers before the action that sends the next request.
 */
import { expect, test } from 'vitest';
import type { TradeCosts } from '../contract';
import { CostInquiriesComponent } from './cost-inquiries.component';
import { CostsDetailsModalComponent } from './costs-details-modal.component';
import { HistoricOrderCostsComponent } from './historic-order-costs.component';
import { open, setUp } from './testing';

const BASE = 'cvx/investment/trade-costs/inquiries';
const SEARCH = `POST ${BASE}`;
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const item = (title: string, amount: number) => ({ title, value: dkk(amount), percentage: 1 });
/**
 * The two categories cover different cases: Service has a cost with a footnote, and Product has no
 * costs at all but must still show its total of 0.
 */
const costs: TradeCosts = {
  orderDetails: { marketValue: dkk(5000), netValue: dkk(5029), buySell: 'SELL', quantity: 12.5, isin: 'DK0010' },
  firstYearCosts: item('First year', 29),
  costCategories: [
    {
      title: 'Service',
      subCategories: [{ title: 'Once', hasFootnotes: true, costs: [item('Brokerage', 29)] }],
      footnotes: ['At least 29.'],
      value: dkk(29),
      percentage: 0.58,
    },
    { title: 'Product', subCategories: [], value: dkk(0), percentage: 0 },
  ],
  overTimeCosts: {
    costs: [item('After 1 year', 29)],
    averageAnnualPercentageRate: { title: 'A year', percentage: 0.12 },
    disclaimerText: 'At the same price.',
  },
};

test('the costs of an order are shown with notes, sums and the costs over the years', async () => {
  // No answers are needed, since this modal gets its costs as an input.
  setUp({});
  const modal = await open(CostsDetailsModalComponent, { costs, tradeFlowType: 'SELL' });
  // Amounts can contain non-breaking spaces, which are replaced so that the expected texts can be
  // typed normally.
  expect(modal.texts('kit-item').map((text) => text.replaceAll('\u00a0', ' '))).toEqual([
    'Market value Sell 12.5 pcs./nom. 5.000,00 DKK',
    'Brokerage 29,00 DKK',
    'Total 0,58% of the market value 29,00 DKK',
    'Total 0,00% of the market value 0,00 DKK',
    'After 1 year 29,00 DKK',
    'A year 0,12%',
  ]);
  // The asterisk links the heading Once to its footnote. The disclaimer has none, as it belongs to
  // the costs over the years.
  expect(modal.texts('.part, .note')).toEqual(['Once*', '*At least 29.', 'At the same price.']);
  // Only a sum of several costs is shown in bold.
  expect(modal.texts('span.kit-bold')).toEqual(['Total', '29,00 DKK']);
  // A new object is passed, as a change inside the old one would not be noticed. Missing
  // categories must give an explanation instead of an empty panel.
  await modal.set({ costs: { ...costs, costCategories: undefined } });
  expect(modal.read()).toContain('We can’t show what the costs consist of.');
});

const DAY = 86_400_000;
/**
 * The offset is written out, so the instant doesn't depend on the time zone of the machine. The
 * time is in the middle of the day to show that the search extends the period to whole days.
 */
const end = Date.parse('2026-03-10T15:00+01:00');
const setup = {
  accountOwners: [
    { id: 'karla', name: 'Karla' },
    { id: 'villads', name: 'Villads' },
  ],
  minDate: { epochMilli: end - 90 * DAY },
  endDate: { epochMilli: end },
};
/**
 * The number appears in the id, the name and the amount, so a result can be recognised in any of
 * them.
 */
const found = (no: number) => ({
  inquiryId: `i${no}`,
  assetName: `Share ${no}`,
  inquiryTime: { epochMilli: end },
  marketValue: dkk(no),
  buySell: 'BUY',
});

test('earlier costs can be searched by owner and period, and are loaded page by page', async () => {
  const { gateway, overlays, asked } = setUp({
    [`GET ${BASE}-setup`]: setup,
    [SEARCH]: { results: [found(1)], hasAdditionalResults: true },
  });
  const modal = await open(CostInquiriesComponent);
  // The first owner is the default. The minDate lies 90 days before the end, less than a year, and
  // therefore sets the start, moved from 15:00 back to midnight. The end moves forward to the last
  // millisecond of its day.
  expect(asked(SEARCH)[0]!.body).toEqual({
    accountOwnerId: 'karla',
    periodStart: Date.parse('2025-12-10T00:00+01:00'),
    periodEnd: Date.parse('2026-03-10T23:59:59.999+01:00'),
    page: 0,
  });
  // Replaced before scrolling, because reaching the end of the list requests the next page. False
  // then ends the paging.
  gateway.answers[SEARCH] = { results: [found(2)], hasAdditionalResults: false };
  await modal.scrollToEnd();
  // The second page is added to the first rather than replacing it.
  expect(modal.texts('kit-item h2')).toEqual(['Share 1', 'Share 2']);
  // Four characters are enough to compare the amounts without the space and the currency.
  expect(modal.texts('kit-item .kit-amount').map((text) => text.slice(0, 4))).toEqual(['1,00', '2,00']);
  // Places count from 0, so this presses Share 2 and the modal must get the id i2.
  await modal.press('kit-item', 1);
  await expect.poll(() => overlays.modals[0]?.config.componentProps).toEqual({ inquiryId: 'i2' });

  gateway.answers[SEARCH] = { results: [], hasAdditionalResults: false };
  await modal.change('owner', 'villads');
  // Another owner starts again at page 0, and the old results give way to the empty answer.
  expect(asked(SEARCH).at(-1)!.body).toMatchObject({ accountOwnerId: 'villads', page: 0 });
  expect(modal.read()).toContain('We have no calculations');
});

// A missing list makes the setup unreadable, so no search is sent. An empty list is valid and
// leads to one search. The searches are compared as a whole array, so a surplus request would fail
// the test too.
test.each([
  ['shows an error if the owners can’t be read', undefined, 'We can’t load the costs', []],
  ['works without an owner if there is none', [], 'Share 1', [{ page: 0 }]],
])('the search for earlier costs %s', async (_, accountOwners, text, searches) => {
  const { asked } = setUp({ [`GET ${BASE}-setup`]: { ...setup, accountOwners }, [SEARCH]: { results: [found(1)] } });
  const modal = await open(CostInquiriesComponent);
  expect(modal.read()).toContain(text);
  expect(asked(SEARCH).map(({ body }) => body)).toMatchObject(searches);
});

test('a failed search can be repeated', async () => {
  // The setup has an answer but the search has none, so the error comes from the result list and
  // its own retry is tested.
  const { gateway } = setUp({ [`GET ${BASE}-setup`]: setup });
  const modal = await open(CostInquiriesComponent);
  expect(modal.read()).toContain('We can’t load the costs');
  gateway.answers[SEARCH] = { results: [found(1)], hasAdditionalResults: false };
  await modal.click('try-again');
  expect(modal.texts('kit-item h2')).toEqual(['Share 1']);
});

test('the costs of an earlier order are shown with the details of the order', async () => {
  const { gateway } = setUp({});
  // Opened without an answer first, so that one test covers both the error and the successful
  // retry.
  const modal = await open(HistoricOrderCostsComponent, { inquiryId: 'i1' });
  expect(modal.read()).toContain('We can’t load the costs');
  const accountOf = (accountNo: string) => ({ regNo: '4217', accountNo });
  gateway.answers[`GET ${BASE}/i1`] = {
    ...costs,
    orderDetails: { ...costs.orderDetails, price: dkk(400), custodyAccount: accountOf('21'), account: accountOf('34') },
  };
  await modal.click('try-again');
  const values = modal.texts('dd').map((text) => text.replaceAll('\u00a0', ' '));
  // Labels and values are separate elements and are paired by position, so a missing value would
  // shift the ones after it and be noticed.
  expect(modal.texts('dt').map((label, no) => `${label}: ${values[no]}`)).toEqual([
    'ISIN: DK0010',
    'Trade: investment.trade-flow-type.sell',
    'Quantity: 12,5',
    'Price: 400,00 DKK',
    'Market value: 5.000,00 DKK',
    'Including costs: 5.029,00 DKK',
    'Custody account: 4217 21',
    'Account: 4217 34',
  ]);
  expect(modal.texts('cx3-costs-details-panel')).toHaveLength(1);
});

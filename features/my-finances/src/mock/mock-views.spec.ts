/*
 * Calls the providers and the item factory directly, without the request handlers. `read` creates
 * a new provider for each call, so the view cases share no state. The history test keeps one
 * provider instead, because it compares the history with the items of that same instance.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { WealthSumUtil } from '../base/wealth-sum.util';
import type { BffResponse } from '../contract/views';
import { mockCustomers } from './mock-customers';
import { MockViewProvider } from './mock-view-provider';
import { MockWealthItemFactory, ownedBy, pension } from './mock-wealth-item-factory';
import { SharingMockViewProvider } from './sharing-mock-view-provider';

/**
 * The provider finds these two customers by reference number, but the tests take them by position,
 * so a new order of `mockCustomers` breaks the expectations.
 */
const main = mockCustomers[3].customerId;
const partner = mockCustomers[4].customerId;
const reader = { role: 'customer' } as const;
const read = (viewId?: string) => new SharingMockViewProvider().getEnrichedResponse(viewId, reader);
const ownersOf = ({ wealthItemResponse }: BffResponse) =>
  wealthItemResponse.data.map(({ ownership }) => ownership.shares.map(({ customerId }) => customerId));

afterEach(() => vi.useRealTimers());

test('the base class has no answers', () => {
  expect(() => new MockViewProvider().getEnrichedResponse(undefined, reader)).toThrow('Method not implemented.');
});

// An empty string is not undefined, so it goes to `getMockedResponse` and ends in the default
// branch, as an unknown id does. Only undefined leads to the shared default view.
test.each([
  [undefined, 'sharing-mock-view-id', main, 'SHARING_CREATED'],
  ['', 'single-mock-view-id', main, 'CREATE_SHARING'],
  ['unknown', 'single-mock-view-id', main, 'CREATE_SHARING'],
  ['bank-mock-view-id', 'bank-mock-view-id', main, 'SHARING_CREATED'],
  ['invitation-sent-mock-view-id', 'invitation-sent-mock-view-id', main, 'AWAITS_PERMISSION'],
  ['invitation-received-mock-view-id', 'invitation-received-mock-view-id', partner, 'ADD_PERMISSION_TO_OTHER_CREATED'],
])('a request for the view %s returns the view %s', (asked, viewId, customerId, sharingStatus) => {
  const answer = read(asked);
  expect(answer).toMatchObject({ viewId, customerId, viewSharing: { sharingStatus } });
  // If the view is not in the list, the result is undefined, which equals neither true nor false,
  // so the check fails.
  expect(answer.views.find(({ id }) => id === viewId)?.hasActiveBankConsent).toBe(asked === 'bank-mock-view-id');
  if (sharingStatus === 'SHARING_CREATED')
    expect(ownersOf(answer).flat()).toEqual(expect.arrayContaining([main, partner]));
  else expect(ownersOf(answer).every((owners) => owners.includes(customerId))).toBe(true);
});

test('invents a history of three years for each customer, and for both together', () => {
  // Months count from zero, so this is noon on 20 June. The newest data point lies one week
  // earlier.
  vi.useFakeTimers({ now: new Date(2026, 5, 20, 12), toFake: ['Date'] });
  const provider = new SharingMockViewProvider();
  const items = provider.getDefaultResponse().wealthItemResponse.data;
  const { historicalWealth } = provider.getHistoricalData();
  expect(historicalWealth.map(({ owners }) => owners)).toEqual([[main], [main, partner], [partner]]);

  for (const { dataPoints } of historicalWealth) {
    expect(dataPoints).toHaveLength(150);
    expect(dataPoints.slice(0, 2).map(({ date }) => date)).toEqual(['Sat Jun 13 2026', 'Sat Jun 06 2026']);
    const has = dataPoints.map(({ values }) => values.some(({ wealthCategory }) => wealthCategory === 'OTHER'));
    // Half of the 150 weeks are without a gap, which is 75, so the last index with a value for
    // OTHER is 74.
    expect(has.lastIndexOf(true)).toBe(74);
    const loans = dataPoints.map(({ values }) => values.find((one) => one.wealthCategory === 'REAL_ESTATE')!.debt);
    // The points run from new to old, so a later index must not have a smaller debt.
    expect(loans.every((debt, week) => week === 0 || debt >= loans[week - 1])).toBe(true);
  }

  const other = ({ dataPoints }: (typeof historicalWealth)[number]) =>
    dataPoints[0].values.find(({ wealthCategory }) => wealthCategory === 'OTHER')?.value;
  // Adds the values of the named items of this provider, so a changed amount in the sample data
  // needs no change here.
  const sum = (...names: string[]) =>
    items
      .filter(({ description = '' }) => names.includes(description))
      .reduce((all, item) => all + WealthSumUtil.getValue(item).amount, 0);
  // The jewellery is hidden in the shared view.
  expect(historicalWealth.map(other)).toEqual([sum('Smykker'), sum('Sejlbåd'), sum('Sejlbåd')]);
});

test('each item gets a random id, unless a fixed one is requested', () => {
  expect(pension().id).not.toBe(pension().id);
  // A given id is ignored as long as `hasFreshId` has its default, true.
  expect(pension({ id: 'mine' }).id).not.toBe('mine');
  expect(pension({ id: 'mine', hasFreshId: false }).id).toBe('mine');
  expect(pension({ hasFreshId: false }).id).toBe('pensionId1');
});

test('has a sample item for each category', () => {
  const samples = MockWealthItemFactory.categories.map((category) => MockWealthItemFactory.sample(category));
  expect(samples.map(({ category }) => category)).toEqual(MockWealthItemFactory.categories);
  // Equal amounts would collapse in the set, so this proves that the amounts differ.
  expect(new Set(samples.map((item) => WealthSumUtil.getValue(item).amount)).size).toBe(samples.length);
});

test('all owners get equal shares, including owners outside the view', () => {
  expect(ownedBy('a', 'b', undefined).shares).toEqual([
    { customerId: 'a', share: 1 / 3 },
    { customerId: 'b', share: 1 / 3 },
    { share: 1 / 3 },
  ]);
});

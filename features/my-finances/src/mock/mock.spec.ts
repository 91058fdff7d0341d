/*
 * Sends requests to the handlers of mock mode without a network. `openBank` collects the resolvers
 * that `mockHandlers` registers, and `ask` finds the one that fits a path. Most tests make a
 * change with one request and look for its effect in the overview that the next one returns, so
 * the order of the requests matters.
 */
import type { MockResolver } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { afterEach, expect, test, vi } from 'vitest';
import type { BffResponse, HistoricalWealth } from '../contract/views';
import type { WealthItem } from '../contract/wealth-items';
import { mockHandlers } from '../mock';
import { findMockCustomer, findMockCustomerByCpr, mockCustomers } from './mock-customers';

type Method = 'get' | 'post' | 'put' | 'patch' | 'delete';

// `openBank` only overwrites the selected user, so anything else in the storage would otherwise
// reach the next test.
afterEach(() => sessionStorage.clear());

/** Starts a session of mock mode, and returns functions to send requests to it. */
function openBank({ user = '', role = 'customer', consents = {} as Record<string, boolean> } = {}) {
  sessionStorage.setItem('selectedMockUserId', user);
  // Kept in the order of registration, because `ask` uses the first one that fits.
  const answers: { method: string; address: string; resolver: MockResolver }[] = [];
  // Stands in for the object on which handlers are registered: each method only records its
  // address and resolver.
  const rest = Object.fromEntries(
    ['get', 'post', 'put', 'patch', 'delete'].map((method) => [
      method,
      (address: string, resolver: MockResolver) => answers.push({ method, address, resolver }),
    ]),
  );
  const fetchStrategy = vi.fn(async (address: string) => {
    // The last part of the address is the key. It is looked up at each request, so a test can
    // change `consents` after the start. A missing key gives undefined, which JSON leaves out.
    const answer = consents[address.split('/').pop()!];
    // The time lies one second ahead, so it is later than anything the test did before this
    // request.
    return Response.json([{ answer: { answer, latestUpdate: Date.now() + 1000 } }]);
  });
  // Only a part of the real props, hence the cast through unknown.
  const props = { baseUrl: 'https://bank/', role, fetchStrategy, mockApi: { rest } };
  mockHandlers(props as unknown as Parameters<typeof mockHandlers>[0]);

  async function ask<T>(method: Method, path: string, body?: object): Promise<{ status: number; body: T }> {
    // The query is ignored when matching, but stays in the request, where a resolver can read
    // `viewId`.
    const parts = path.split('?')[0].split('/');
    for (const { address, resolver, ...answer } of answers) {
      const pattern = address.replace('https://bank/wea/my-finances/v1/', '').split('/');
      // Both paths need the same number of parts. A part with a colon fits anything, and the
      // others must be equal.
      const fits =
        pattern.length === parts.length && pattern.every((one, i) => one.startsWith(':') || one === parts[i]);
      if (answer.method !== method || !fits) continue;
      // Pairs each name with its value: `items/:id`, asked as `items/42`, gives `{ id: '42' }`.
      const names = pattern.flatMap((one, i) => (one.startsWith(':') ? [[one.slice(1), parts[i]]] : []));
      // The upper case matters for patch, which Request does not convert itself. Without a body
      // the field stays undefined, since a GET request with a body throws.
      const request = new Request(`https://bank/${path}`, {
        method: method.toUpperCase(),
        body: body && JSON.stringify(body),
      });
      const response = await resolver({ request, params: Object.fromEntries(names) });
      // Only a 200 is parsed. For any other status the body is undefined, whatever the declared
      // type says, so tests of failures must look at the status.
      return { status: response.status, body: (response.status === 200 ? await response.json() : undefined) as T };
    }
    // Distinguishes a path that no handler has from a handler that answers with 404.
    throw new Error(`Nothing answers ${method} ${path}.`);
  }
  const read = async (viewId?: string) =>
    (await ask<BffResponse>('get', viewId ? `overview?viewId=${viewId}` : 'overview')).body;
  return { ask, read, consents };
}
const idsOf = ({ wealthItemResponse }: BffResponse) => wealthItemResponse.data.map(({ id }) => id);

// An unknown id falls back to the first customer, but an unknown identity number gives undefined.
test('finds customers by their id or identity number', () => {
  expect(findMockCustomer(mockCustomers[2].customerId)).toBe(mockCustomers[2]);
  expect(findMockCustomer('nobody')).toBe(mockCustomers[0]);
  expect(findMockCustomerByCpr(mockCustomers[4].cprNumber)).toBe(mockCustomers[4]);
  expect(findMockCustomerByCpr('0000000000')).toBeUndefined();
});

test('two customers can share a view without any items', async () => {
  const { read } = openBank();
  const { views, wealthItemResponse } = await read('shared-empty-mock-view-id');
  expect(views).toMatchObject([{ type: 'SHARED', sharedWith: [{ identifier: mockCustomers[1].customerName }] }]);
  expect(wealthItemResponse).toEqual({
    data: [],
    messages: [],
    pensionInfoReportDateList: [
      { customerId: mockCustomers[0].customerId },
      { customerId: mockCustomers[1].customerId },
    ],
  });
});

test.each([
  ['My finances - empty', 200],
  ['My finances - fails', 500],
  ['My finances - no access', 403],
])('each mock user gets his own overview: %s', async (user, status) => {
  const { ask, read } = openBank({ user });
  expect((await ask('get', 'overview')).status).toBe(status);
  // After a failure there is no body, so reading `viewId` from it would throw.
  if (status === 200) expect((await read()).viewId).toBe('empty-mock-view-id');
});

// `SharingMockViewProvider` itself would answer an unknown id with its single view, so the refusal
// has to come from the handlers.
test('the answer for an unknown view is 404', async () => {
  expect((await openBank().ask('get', 'overview?viewId=gone')).status).toBe(404);
});

test('stores the items that the customer adds, changes and deletes', async () => {
  const { ask, read } = openBank();
  const [first] = (await read()).wealthItemResponse.data;
  const { body: added } = await ask<WealthItem>('post', 'items', { item: { ...first, description: 'New' } });
  expect(idsOf(await read())).toContain(added.id);

  // Only the category is sent. The description must survive, so a patch merges its fields into the
  // stored item.
  await ask('patch', `items/${added.id}`, { item: { category: 'OTHER' } });
  const { viewId, wealthItemResponse } = await read();
  expect(wealthItemResponse.data.find(({ id }) => id === added.id)).toMatchObject({
    category: 'OTHER',
    description: 'New',
  });

  await ask('delete', `items/${added.id}`);
  // Asks for the view by its id this time, so the deletion must also hold for an explicit request.
  expect(idsOf(await read(viewId))).not.toContain(added.id);
  expect((await ask('put', `items/${added.id}`, { item: added })).status).toBe(404);
});

test('returns the history of the current customer', async () => {
  const { ask, read } = openBank();
  const { customerId } = await read();
  const { body } = await ask<HistoricalWealth>('get', 'history');
  expect(body.historicalWealth.map(({ owners }) => owners)).toContainEqual([customerId]);
});

test('an invitation waits for an answer, and can be withdrawn', async () => {
  const { ask, read } = openBank();
  const { customerId, viewId } = await read();
  const own = findMockCustomer(customerId!);
  // Customers cannot share with themselves.
  expect((await ask('post', 'sharing/check', { cprNumber: own.cprNumber })).body).toEqual({ canShare: false });
  // No mock customer has this number.
  expect((await ask('post', 'sharing', { cprNumber: '0000000000' })).status).toBe(404);
  await ask('post', 'sharing', { cprNumber: mockCustomers[4].cprNumber });
  expect((await read()).viewSharing).toMatchObject({ sharingStatus: 'AWAITS_PERMISSION' });
  await ask('delete', 'sharing');
  // Withdrawing leads back to the view and status from before the invitation.
  expect(await read()).toMatchObject({ viewId, viewSharing: { sharingStatus: 'CREATE_SHARING' } });
});

test('after the sharing has ended, only the items of the customer himself are left', async () => {
  const { ask, read } = openBank({ user: 'My finances - shared' });
  const { customerId } = await read();
  await ask('delete', 'sharing');
  const { views, wealthItemResponse } = await read();
  expect(views).toMatchObject([{ type: 'PERSONAL', sharedWith: [] }]);
  // One matching share is enough, so items owned together with someone else may stay.
  const isOwn = ({ ownership }: WealthItem) => ownership.shares.some((share) => share.customerId === customerId);
  expect(wealthItemResponse.data.every(isOwn)).toBe(true);
});

test('uses the consent that the customer has given to the bank', async () => {
  const { ask, read, consents } = openBank();
  expect((await read()).hasActiveBankConsent).toBe(false);
  consents['customer-bank-sharing'] = true;
  expect((await read()).views[0].hasActiveBankConsent).toBe(true);
  // The faked bank does not notice the deletion in the next request, so its answer is changed by
  // hand.
  consents['customer-bank-sharing'] = false;
  await ask('delete', 'bank-consent');
  expect((await read()).hasActiveBankConsent).toBe(false);
});

test('a draft does not change the view of the customer until he accepts it', async () => {
  const { ask, read, consents } = openBank({ role: 'advisor' });
  const before = await read();
  const { body } = await ask<{ viewId: string }>('post', 'drafts', {});
  const draft = await read(body.viewId);
  // The query directs the deletion to the draft. Without it, the request would not name the draft
  // at all.
  await ask('delete', `items/${idsOf(draft)[0]}?viewId=${body.viewId}`);
  expect(idsOf(await read())).toEqual(idsOf(before));

  // Offers the draft to the customer. He keeps his old view, while `viewSharing` already names the
  // draft.
  await ask('post', `drafts/${body.viewId}/current`, {});
  expect(await read()).toMatchObject({
    viewId: before.viewId,
    viewSharing: { viewId: body.viewId, sharingStatus: 'ADD_PERMISSION_TO_ADVISOR_DRAFT' },
  });
  // The customer accepts through this consent, and the next overview takes it into account.
  consents['customer-customer-sharing'] = true;
  const accepted = await read();
  // The first item was deleted in the draft, so the accepted view has the old ids in the old order
  // without the first.
  expect(idsOf(accepted)).toEqual(idsOf(before).slice(1));
  expect(accepted.views).toMatchObject([{ id: accepted.viewId, type: 'PERSONAL' }]);
});

test('a draft can be deleted', async () => {
  const { ask, read } = openBank({ role: 'advisor' });
  const { body } = await ask<{ viewId: string; numOfViewOwners: number }>('post', 'drafts', {
    cprNumber: mockCustomers[4].cprNumber,
  });
  // The customer and the one with the given identity number.
  expect(body.numOfViewOwners).toBe(2);
  // The draft is listed beside the existing view until it is deleted.
  expect((await read()).views).toHaveLength(2);
  await ask('delete', `views/${body.viewId}`);
  expect((await read()).views).toHaveLength(1);
});

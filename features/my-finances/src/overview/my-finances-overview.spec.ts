/*
 * Runs the overview page with the real store and effects against a fake gateway, and checks which
 * requests it sends and what it shows. `start()` sets up the test bed, gives the gateway its first
 * answer and returns helpers to read the page and simulate a return to it. Tests about a later
 * session call `start()` twice with a reset of the test bed between; what was remembered survives
 * in the browser storage. Tests that need a pending request hold its answer back before they let
 * the page settle.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { afterEach, expect, test, vi } from 'vitest';
import {
  type BffResponse,
  LoadingStatus,
  ViewFilter,
  WealthActions,
  WealthStateActions,
  selectManipulatedItem,
} from '../contract';
import { PubSubNotificationService } from '../live';
import { store as storeFeature } from '../store/feature';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { MyFinancesOverviewComponent } from './my-finances-overview.component';

const OVERVIEW = 'GET wea/my-finances/v1/overview';
const HISTORY = 'GET wea/my-finances/v1/history';
const ADVISOR = { staticProps: { role: 'advisor' } } as const;

/**
 * The changes replace whole top-level properties. A test that changes the items must therefore
 * supply a complete `wealthItemResponse`.
 */
const answer = (viewId: string, changes: Partial<BffResponse> = {}): BffResponse => ({
  viewId,
  customerId: 'anna',
  customerName: 'Anna Holm',
  refNo: 7,
  allowedValueCategories: [],
  allowedDebtCategories: [],
  hasActiveBankConsent: false,
  pendingBankConsentNotification: 'NONE',
  nudgeBankConsentOnCustomerAction: false,
  views: [{ id: viewId, type: 'PERSONAL', sharedWith: [], status: 'COMPLETED', hasActiveBankConsent: false }],
  viewSharing: { viewId, sharingStatus: 'CREATE_SHARING' },
  wealthItemResponse: {
    data: [
      {
        id: 'boat',
        classType: 'OtherWealthItem',
        category: 'OTHER',
        externalSource: false,
        ownership: { shares: [] },
        value: { amount: 1234.5, currencyCode: 'DKK' },
      },
    ],
    pensionInfoReportDateList: [],
  },
  ...changes,
});

// Resetting the test bed doesn't empty the browser storage, so a remembered view or a selected
// mock user would leak into the next test.
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/**
 * Before a second call in the same test, reset the test bed: it can't be configured again once it
 * has created something.
 */
function start(options: MyFinancesTestingOptions = {}, first: unknown = answer('own'), isWhole = false) {
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting(options),
      provideEffects(...storeFeature.effects!),
      provideApi(PERMISSIONS_API, { checkPermission: () => undefined }),
    ],
  });
  // The components of the page have their own tests.
  if (!isWhole)
    TestBed.overrideTemplate(
      MyFinancesOverviewComponent,
      `<p id="total">{{ hasAnswer() ? state().wealth.sums.total.amount : '' }}</p>
       <p id="layer">{{ state().status.loadingStatus }}</p>
       <p id="error">{{ state().status.error }}</p>
       <p id="filter">{{ state().viewFilter }}</p>
       <p id="changed">{{ changedCategory() }}</p>`,
    );
  const gateway = TestBed.inject(FakeGateway);
  // The answer must be in place before the component can send its first request.
  gateway.answers = { [OVERVIEW]: first };
  const store = TestBed.inject(Store);
  const fixture = TestBed.createComponent(MyFinancesOverviewComponent);
  const element = fixture.nativeElement as HTMLElement;
  return {
    element,
    gateway,
    store,
    // The ids belong to the short template above, so the test of the whole page queries `element`
    // instead.
    text: (id: string) => element.querySelector(`#${id}`)!.textContent,
    // The three events together cause one more request, not two: the first visit has already
    // loaded its data.
    comeBack: () => {
      for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
        element.dispatchEvent(new CustomEvent(name));
      return fixture.whenStable();
    },
    settle: () => fixture.whenStable(),
    // Lists the view ids in the order of the requests; `undefined` stands for the default view.
    asked: () => gateway.requests.filter(({ request }) => request === OVERVIEW).map(({ query }) => query['viewId']),
  };
}

test('reloads the overview at each visit, and shows the old data meanwhile', async () => {
  const page = start();
  // Holding the answer makes the loading state visible. Without it, the page would settle with the
  // data already there.
  const answerFirst = page.gateway.hold(OVERVIEW);
  await page.settle();
  expect([page.text('total'), page.text('layer')]).toEqual(['', `${LoadingStatus.FULL}`]);
  await answerFirst(answer('own'));
  expect([page.text('total'), page.text('layer')]).toEqual(['1234.5', '']);

  page.store.dispatch(WealthStateActions.changeViewFilter({ viewFilter: ViewFilter.SELF }));
  const answerSecond = page.gateway.hold(OVERVIEW);
  await page.comeBack();
  // A customer's view isn't remembered, so the second request names no view either.
  expect(page.asked()).toEqual([undefined, undefined]);
  // A reload behind existing data sets no loading status, so no layer covers the old total.
  expect([page.text('total'), page.text('layer')]).toEqual(['1234.5', '']);
  await answerSecond(new Response(null, { status: 500 }));
  expect([page.text('total'), page.text('error')]).toEqual(['1234.5', 'true']);
  await page.comeBack();
  // The reload clears the error but keeps the filter that was chosen before it.
  expect([page.text('error'), page.text('filter')]).toEqual(['false', `${ViewFilter.SELF}`]);
});

test('the header shows the total sum after all debts', async () => {
  const { data, ...response } = answer('own').wealthItemResponse;
  // The loan turns the total into 1234.5 - 234.5 = 1000, which the page formats as '1.000'.
  const loan = { ...data[0], id: 'loan', value: { amount: -234.5, currencyCode: 'DKK' } };
  const page = start({}, answer('own', { wealthItemResponse: { ...response, data: [...data, loan] } }), true);
  await page.settle();
  expect(page.element.querySelector('kit-page-header kit-balance')!.textContent).toContain('1.000');
});

test('loads the history only if it is enabled', async () => {
  const page = start();
  await page.settle();
  expect(page.gateway.requests.some(({ request }) => request === HISTORY)).toBe(false);
  TestBed.resetTestingModule();

  const other = start({ toggles: { 'wea.historical-development': true } });
  await other.settle();
  expect(other.gateway.requests.some(({ request }) => request === HISTORY)).toBe(true);
});

test.each([
  ['an adviser', ADVISOR, true],
  ['mock mode', { staticProps: { mockEnabled: true } }, true],
  ['a customer', {}, false],
])('remembers the last view: %s', async (_, options, isKept) => {
  const page = start(options, answer('draft'));
  await page.settle();
  page.store.dispatch(WealthActions.bffRequest({ viewId: 'draft', viewFilter: ViewFilter.SELF }));
  await page.settle();
  TestBed.resetTestingModule();

  const later = start(options, answer('draft'));
  await later.settle();
  // One request is enough here: the remembered customer 'anna' matches the answer, so the page
  // doesn't fall back to the default view.
  expect(later.asked()).toEqual([isKept ? 'draft' : undefined]);
  // Repeated answers overwrite the same key, so there is one entry at most.
  expect(localStorage.length).toBe(isKept ? 1 : 0);
});

test.each([
  ['no longer exists', new Response(null, { status: 404 })],
  ['belongs to another customer', answer('old', { customerId: 'bo' })],
])('opens the default view if the remembered one %s', async (_, second) => {
  const page = start(ADVISOR, answer('old'));
  await page.settle();
  TestBed.resetTestingModule();

  // Both requests of this session get the same unsuitable answer. The page still stops after the
  // second, because the restored view is used up by then.
  const later = start(ADVISOR, second);
  await later.settle();
  expect(later.asked()).toEqual(['old', undefined]);
});

test('another mock user starts with his own view', async () => {
  const mockMode = { staticProps: { mockEnabled: true } };
  await start(mockMode, answer('old')).settle();
  TestBed.resetTestingModule();

  // The customer id is the same for both mock users, so the stored mock user has to tell them
  // apart.
  sessionStorage.setItem('selectedMockUserId', 'My finances - empty');
  const later = start(mockMode);
  await later.settle();
  expect(later.asked()).toEqual([undefined]);
});

test('ignores a stored view that cannot be read', async () => {
  // The JSON is cut off, so parsing throws and `read()` returns `undefined`. The key must match
  // the one in the service.
  localStorage.setItem('wea.my-finances.last-view', '{"id":');
  const page = start(ADVISOR);
  await page.settle();
  expect(page.asked()).toEqual([undefined]);
});

test('subscribes to the changes of other users if the answer contains an address', async () => {
  const clientNotification = { url: 'wss://live.example/', currentUserIdentifier: 'anna', groups: ['own'] };
  const page = start({ toggles: { 'wea.client-sync': true } }, answer('own', { clientNotification }));
  // The answer is processed while the page settles, so the spy has to be in place before that. It
  // also prevents a real connection.
  const subscribe = vi.spyOn(TestBed.inject(PubSubNotificationService), 'subscribe').mockReturnValue();
  await page.settle();
  expect(subscribe).toHaveBeenCalledWith(clientNotification);

  subscribe.mockClear();
  page.gateway.answers = { [OVERVIEW]: answer('own', { clientNotification: { ...clientNotification, groups: [] } }) };
  page.store.dispatch(WealthActions.bffRequest({}));
  await page.settle();
  // Drops calls from states that still held the old address while the new answer was loading.
  subscribe.mockClear();
  // Changes the state once more, so `follow()` runs with the empty list of groups and must not
  // subscribe.
  page.store.dispatch(WealthActions.patchWealthItem({ item: answer('own').wealthItemResponse.data[0] }));
  expect(subscribe).not.toHaveBeenCalled();
  await page.settle();
});

test('knows the category of the item that is being saved', async () => {
  const page = start();
  await page.settle();
  const answerChange = page.gateway.hold('POST wea/my-finances/v1/items');
  // The category differs from that of the loaded item, so 'VEHICLE' can only come from the item
  // being saved.
  const item = { ...answer('own').wealthItemResponse.data[0], category: 'VEHICLE' as const };
  page.store.dispatch(WealthActions.postWealthItem({ item, isDebt: false }));
  await page.settle();
  expect(page.text('changed')).toBe('VEHICLE');
  await answerChange({ ...item, id: 'car' });
  // The store clears the item some time after the answer, so the test polls for it before it reads
  // the page.
  await vi.waitFor(() => expect(page.store.selectSignal(selectManipulatedItem)()).toBeNull());
  await page.settle();
  expect(page.text('changed')).toBe('');
});

import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  type BffResponse,
  ConsentActions,
  DraftViewActions,
  LoadingStatus,
  selectWealthState,
  ViewFilter,
  type ViewInfo,
  WealthActions,
  type WealthItem,
  WealthStateActions,
} from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { store as feature } from './feature';
import en from './texts/en.json';

const API = 'wea/my-finances/v1';
const [anna, bo] = ['anna', 'bo'];

const item = (id: string, amount: number, owners: string[] = [anna], more: Partial<WealthItem> = {}): WealthItem => ({
  id,
  classType: 'AccountWealthItem',
  category: 'ACCOUNT',
  externalSource: false,
  ownership: { shares: owners.map((customerId) => ({ customerId, share: 1 / owners.length })) },
  description: id,
  value: { amount, currencyCode: 'DKK' },
  ...more,
});
const view = (id: string, type: ViewInfo['type'] = 'PERSONAL', sharers: string[] = []): ViewInfo => ({
  id,
  type,
  sharedWith: sharers.map((customerId) => ({ customerId, identifier: customerId })),
  status: 'COMPLETED',
  hasActiveBankConsent: false,
});
const shared = view('shared', 'SHARED', [bo]);

const answer = (data: WealthItem[], more: Partial<BffResponse> = {}): BffResponse => ({
  viewId: 'shared',
  customerId: anna,
  customerName: 'Anna',
  refNo: 7,
  allowedValueCategories: [],
  allowedDebtCategories: [],
  hasActiveBankConsent: false,
  pendingBankConsentNotification: 'NONE',
  nudgeBankConsentOnCustomerAction: false,
  views: [shared],
  viewSharing: { viewId: 'shared', sharingStatus: 'SHARING_CREATED' },
  wealthItemResponse: { data, pensionInfoReportDateList: [] },
  ...more,
});

let gateway: FakeGateway;
let overlays: FakeOverlays;
let store: Store;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting({ staticProps: { locale: 'en' } }),
      provideEffects(...(feature.effects ?? [])),
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
});

const state = () => store.selectSignal(selectWealthState)();
const dispatch = async (...actions: Action[]) => {
  for (const action of actions) store.dispatch(action);
  await TestBed.inject(ApplicationRef).whenStable();
  // An order needs another moment after its answer.
  await new Promise((done) => setTimeout(done));
  await TestBed.inject(ApplicationRef).whenStable();
};
const refused = () => new Response(null, { status: 422 });
/** Loads the overview, which the gateway answers with this response. */
const read = (response: BffResponse, request: { viewId?: string; viewFilter?: ViewFilter } = {}) => {
  gateway.answers[`GET ${API}/overview`] = response;
  return dispatch(WealthActions.bffRequest(request));
};
const shownItems = () => state().wealth.items.ACCOUNT.map(({ id }) => id);
const total = () => state().wealth.sums.total.amount;
const toasts = () => overlays.toasts.map(({ message, messageType }) => [messageType, message]);

describe('the overview', () => {
  test('is requested with the id of the view, and the views are sorted', async () => {
    const views = [view('draft', 'ADVISOR', [bo]), view('own draft', 'ADVISOR'), shared, view('own')];
    const viewSharing = { viewId: 'own', sharingStatus: 'AWAITS_PERMISSION' } as const;
    await read(answer([item('a', 1)], { views, viewSharing, customerAge: 0 }), {
      viewId: 'shared',
      viewFilter: ViewFilter.SELF,
    });
    expect(gateway.requests[0].query).toEqual({ viewId: 'shared' });
    expect(state().allViews.map(({ id }) => id)).toEqual(['own', 'shared', 'own draft', 'draft']);
    expect(state()).toMatchObject({ currentView: shared, viewFilter: ViewFilter.SELF, customerAge: undefined });
    expect(state().viewWithSharingDetails?.id).toBe('own');
    await read(answer([], { viewId: 'gone', customerName: 'Anne', viewSharing: null! }));
    expect(state()).toMatchObject({ currentView: undefined, viewFilter: ViewFilter.NONE, customerName: 'Anne' });
    await read(answer([], { viewSharing: { sharingStatus: 'CREATE_SHARING', viewId: null! } }));
    expect(state().viewSharing.sharingStatus).toBe('CREATE_SHARING');
  });

  test('uses its own messages for the sum, and includes a debt of an unknown kind', async () => {
    const pension = item('p', 500, [anna], { classType: 'PensionWealthItem', calculatedAsSavings: true });
    const classType = 'BoatLoanWealthItem' as WealthItem['classType'];
    const unknown = item('x', -7, [anna], { classType, category: 'BOAT' as WealthItem['category'] });
    const home = item('h', 0, [anna], { classType: 'RealEstateWealthItem', address: 'Elm 1', value: undefined });
    const partial = {
      message: '',
      category: 'PENSION',
      type: 'WARNING',
      messageCode: 'PENSION_PARTIAL_CONTENT',
      reference: 'p',
    } as const;
    const data = [
      item('a', 100),
      item('debt', -30),
      item('out', 9, [anna], { excludeValueFromTotal: true }),
      pension,
      unknown,
      home,
      null as unknown as WealthItem,
    ];
    await read(answer(data, { wealthItemResponse: { data, messages: [partial], pensionInfoReportDateList: [] } }));
    expect([total(), shownItems()]).toEqual([63, ['a', 'debt', 'out', 'p', 'h']]);
    expect(state().wealth.items.OTHER.map(({ id }) => id)).toEqual(['x', 'unread']);
  });

  test.each([
    { messageId: 'NO_HOB_AGREEMENTS', status: 400 },
    { messageId: 'wealth.error', status: 400, detail: 'Error [NO_HOB_AGREEMENTS] in system' },
  ])('finds the reason for a failure in %j', async (error) => {
    gateway.answers[`GET ${API}/overview`] = Response.json(error, { status: 400 });
    await dispatch(WealthActions.bffRequest({}));
    expect(state().status.errorMessageId).toBe('NO_HOB_AGREEMENTS');
  });

  test('keeps the reason for a failure until the overview is reloaded', async () => {
    gateway.answers[`GET ${API}/overview`] = new Response('Error [NO_HOB_AGREEMENTS] in system', { status: 500 });
    await dispatch(WealthActions.bffRequest({}));
    expect(state().status).toEqual({ error: true, errorMessageId: 'NO_HOB_AGREEMENTS', loadingStatus: null });

    const isAnswered = gateway.hold(`GET ${API}/overview`);
    store.dispatch(WealthActions.bffRequest({}));
    expect(state().status).toMatchObject({ error: true, loadingStatus: LoadingStatus.FULL });
    await isAnswered(new Response(null, { status: 500 }));
    expect(state().status).toEqual({ error: true, loadingStatus: null });

    const blocking = {
      message: '',
      category: 'ACCOUNT',
      type: 'ERROR',
      messageCode: 'UNKNOWN_ERROR',
      reference: '',
    } as const;
    await read(answer([], { wealthItemResponse: { data: [], messages: [blocking], pensionInfoReportDateList: [] } }));
    expect(state().status.error).toBe(true);
    await read(answer([]));
    expect(state().status).toEqual({ error: false, loadingStatus: null });
  });

  test('shows the items of each customer in a shared view, and hidden items only to their owner', async () => {
    const secret = { excludeFromSharedView: true };
    const items = [
      item('mine', 1),
      item('secret', 2, [anna], secret),
      item('ours', 4, [anna, bo]),
      item('his', 8, [bo]),
      null as unknown as WealthItem,
    ];
    await read(answer(items));
    const seen = [ViewFilter.NONE, ViewFilter.SELF, ViewFilter.OTHER].map((viewFilter) => {
      store.dispatch(WealthStateActions.changeViewFilter({ viewFilter }));
      return [total(), ...shownItems(), ...state().wealth.items.OTHER.map(({ id }) => id)];
    });
    expect(seen).toEqual([
      [13, 'mine', 'ours', 'his', 'unread'],
      [7, 'mine', 'secret', 'ours', 'unread'],
      [12, 'ours', 'his', 'unread'],
    ]);
  });

  test('has no history, rather than an empty one, if the answer contains none', async () => {
    gateway.answers[`GET ${API}/history`] = {};
    await read(answer([]));
    await dispatch(WealthActions.getHistoricalData());
    expect(state().historical).toEqual({ data: null, isLoading: false, dataForCurrentView: null });
  });

  test('shows the history of the selected customers, whichever answer comes first', async () => {
    const series = (...owners: string[]) => ({
      owners,
      dataPoints: [{ groupId: owners.join(), date: '2026-01-31', values: [] }],
    });
    const isAnswered = gateway.hold(`GET ${API}/history`);
    store.dispatch(WealthActions.getHistoricalData());
    await read(answer([]));
    expect(state().historical).toEqual({ data: null, isLoading: true, dataForCurrentView: null });
    await isAnswered({ historicalWealth: [series(anna), series(bo, anna)] });
    const shown = () => state().historical.dataForCurrentView?.map(({ groupId }) => groupId);
    expect(shown()).toEqual(['bo,anna']);
    store.dispatch(WealthStateActions.changeViewFilter({ viewFilter: ViewFilter.SELF }));
    expect(shown()).toEqual(['anna']);
    store.dispatch(WealthStateActions.changeViewFilter({ viewFilter: ViewFilter.OTHER }));
    expect(shown()).toEqual([]);
  });
});

describe('a change by the customer', () => {
  beforeEach(() => read(answer([item('a', 1), item('b', 2)])));

  test('is saved in the current view, and shown as the gateway has saved it', async () => {
    gateway.answers[`POST ${API}/items`] = item('new', 10);
    gateway.answers[`PUT ${API}/items/a`] = item('a', 5);
    gateway.answers[`DELETE ${API}/items/b`] = new Response(null, { status: 204 });
    const { id: _, ...unsaved } = item('', 10);
    store.dispatch(WealthActions.postWealthItem({ item: unsaved, isDebt: false }));
    expect(state().currentlyManipulatedWealthItem).toEqual(unsaved);
    await dispatch(
      WealthActions.updateWealthItem({ item: item('a', 5), isDebt: false, delta: ['value'] }),
      WealthActions.deleteWealthItem({ item: item('b', 2), isDebt: false }),
    );
    expect([total(), shownItems()]).toEqual([15, ['a', 'new']]);
    expect(state()).toMatchObject({
      currentlyManipulatedWealthItem: null,
      flags: { performedBankConsentNudgableAction: true },
    });
    expect(gateway.requests.slice(1).map(({ query }) => query)).toEqual(Array(3).fill({ viewId: 'shared' }));
    expect(gateway.requests[2].body).toEqual({ item: item('a', 5), delta: ['value'] });
  });

  test('that fails changes nothing, and shows a message', async () => {
    gateway.answers[`PATCH ${API}/items/a`] = refused();
    await dispatch(WealthActions.patchWealthItem({ item: item('a', 5) }));
    expect([total(), state().currentlyManipulatedWealthItem]).toEqual([3, null]);
    expect(toasts()).toEqual([['warning', en['wealth.my-finances.change-failed']]]);
  });

  test('of the exclusions is sent as it was chosen', async () => {
    gateway.answers[`PATCH ${API}/items/a`] = item('a', 1);
    const hidden = { excludeFromSharedView: true, excludeValueFromTotal: false };
    await dispatch(WealthActions.patchWealthItem({ item: item('a', 1, [anna], hidden) }));
    expect(gateway.requests.at(-1)!.body).toEqual({ item: { category: 'ACCOUNT', ...hidden } });
  });

  const { id: _, ...unsaved } = item('', 10);
  test.each([
    ['lost', `POST ${API}/items`, WealthActions.postWealthItem({ item: unsaved, isDebt: false })],
    ['empty', `PUT ${API}/items/a`, WealthActions.updateWealthItem({ item: item('a', 5), isDebt: false, delta: [] })],
    ['empty', `PATCH ${API}/items/a`, WealthActions.patchWealthItem({ item: item('a', 5) })],
  ])('with a %s answer may have been saved, so the overview is reloaded (%s)', async (how, request, change) => {
    gateway.answers[request] = how === 'lost' ? new Response(null, { status: 504 }) : {};
    gateway.answers[`GET ${API}/overview`] = answer([item('a', 5), item('b', 2), item('new', 10)]);
    await dispatch(change);
    expect([total(), shownItems()]).toEqual([17, ['a', 'b', 'new']]);
    expect(toasts()).toEqual([['warning', en['wealth.my-finances.change-unknown']]]);
  });

  test('to an item that the other customer no longer shares opens the view of the customer himself', async () => {
    gateway.answers[`DELETE ${API}/items/b`] = new Response(null, { status: 404 });
    gateway.answers[`GET ${API}/overview`] = answer([item('a', 1)], { viewId: 'personal' });
    await dispatch(WealthActions.deleteWealthItem({ item: item('b', 2), isDebt: false }));
    expect([state().viewId, shownItems()]).toEqual(['personal', ['a']]);
  });

  test('of an item of an unknown kind keeps it as "other", which the cards can show', async () => {
    const boat = item('b', 7, [anna], { classType: 'BoatWealthItem' as WealthItem['classType'] });
    gateway.answers[`PUT ${API}/items/b`] = boat;
    await dispatch(WealthActions.updateWealthItem({ item: boat, isDebt: false, delta: ['category'] }));
    expect(state().allWealthItems.find(({ id }) => id === 'b')?.classType).toBe('OtherWealthItem');
  });

  test('is not overwritten by an overview that was requested earlier', async () => {
    const [before, after] = [5, 9].map((amount) => answer([item('a', amount)]));
    const isAnswered = gateway.hold(`GET ${API}/overview`);
    store.dispatch(WealthActions.readAgain());
    gateway.answers = { [`PUT ${API}/items/a`]: item('a', 9), [`GET ${API}/overview`]: after };
    await dispatch(WealthActions.updateWealthItem({ item: item('a', 9), isDebt: false, delta: ['value'] }));
    await isAnswered(before);
    expect(total()).toBe(9);
  });

  test('does not affect another view that was opened meanwhile', async () => {
    const isAnswered = gateway.hold(`PUT ${API}/items/a`);
    store.dispatch(WealthActions.updateWealthItem({ item: item('a', 5), isDebt: false, delta: ['value'] }));
    store.dispatch(WealthActions.updateWealthItem({ item: item('b', 6), isDebt: false, delta: ['value'] }));
    await read(answer([item('a', 70)], { viewId: 'draft' }));
    await isAnswered(item('a', 5));
    expect([total(), state().currentlyManipulatedWealthItem]).toEqual([70, null]);
    const changes = gateway.requests.filter(({ request }) => request.startsWith('PUT'));
    expect(changes.map(({ query }) => query)).toEqual([{ viewId: 'shared' }, { viewId: 'shared' }]);
  });
});

describe('a change by another user', () => {
  beforeEach(async () => {
    await TestBed.inject(Router).navigateByUrl('/');
    await read(answer([item('a', 1)]));
  });

  test('is loaded and shown, with a message for each item', async () => {
    gateway.answers = { [`GET ${API}/items/b`]: item('b', 2, [bo]), [`GET ${API}/items/c`]: item('c', 4, [bo]) };
    await dispatch(
      WealthStateActions.addWealthItem({ createdItemId: 'b' }),
      WealthStateActions.addWealthItem({ createdItemId: 'c' }),
    );
    await dispatch(WealthStateActions.removeWealthItem({ wealthItem: item('a', 1) }));
    expect([total(), shownItems()]).toEqual([6, ['b', 'c']]);
    const place = 'wealth.my-finances.categories.account-title';
    expect(toasts()).toEqual([
      ['success', `b has been added under ${place}`],
      ['success', `c has been added under ${place}`],
      ['success', `a has been deleted from ${place}`],
    ]);
  });

  test('adds no item twice, and only the latest change of an item counts', async () => {
    const isAnswered = gateway.hold(`GET ${API}/items/a`);
    store.dispatch(WealthStateActions.addWealthItem({ createdItemId: 'a' }));
    gateway.answers[`GET ${API}/items/a`] = item('a', 9);
    await dispatch(WealthStateActions.updateWealthItem({ updatedItemId: 'a' }));
    await isAnswered(item('a', 3));
    expect([total(), shownItems()]).toEqual([9, ['a']]);
  });

  test('that cannot be loaded changes nothing', async () => {
    await dispatch(WealthStateActions.updateWealthItem({ updatedItemId: 'a' }));
    expect([total(), toasts()]).toEqual([1, []]);
  });
});

describe('sharing', () => {
  const invitation = { viewId: 'shared', sharingStatus: 'ADD_PERMISSION_TO_OTHER_CREATED' } as const;
  const done = () => new Response(null, { status: 204 });
  const reject = () =>
    dispatch(
      ConsentActions.rejectSharingInvitation(),
      WealthStateActions.updateViewSharing({ viewSharing: { viewId: 'own', sharingStatus: 'CREATE_SHARING' } }),
    );
  const isRejected = () => state().flags.performedRejectSharingInvitationAction;

  test('a declined invitation stays hidden, but another one can be answered', async () => {
    gateway.answers[`POST ${API}/sharing/reject`] = done();
    await read(answer([], { viewSharing: invitation }));
    await reject();
    expect([state().viewSharing.sharingStatus, isRejected()]).toEqual(['CREATE_SHARING', true]);
    for (const another of [{ viewId: 'another' }, { sharedWith: [{ customerId: 'cleo', identifier: 'Cleo' }] }]) {
      await read(answer([], { viewSharing: { ...invitation, ...another } }));
      expect(isRejected()).toBe(false);
    }
    await read(answer([], { viewSharing: invitation }));
    expect(isRejected()).toBe(true);
  });

  test('an invitation comes back if it could not be declined', async () => {
    gateway.answers[`POST ${API}/sharing/reject`] = refused();
    await read(answer([], { viewSharing: invitation }));
    await reject();
    expect([state().viewSharing, isRejected()]).toEqual([invitation, false]);
    expect(toasts()).toEqual([['warning', en['wealth.my-finances.settings.reject-failed']]]);
  });

  test('can be ended with or without reloading the overview', async () => {
    gateway.answers[`DELETE ${API}/sharing`] = done();
    await read(answer([item('his', 1, [bo])]));
    await dispatch(ConsentActions.withdrawCustomerCustomerConsent({ reload: false }));
    expect([state().viewSharing.sharingStatus, gateway.requests.length]).toEqual(['CREATE_SHARING', 2]);
    gateway.answers[`GET ${API}/overview`] = answer([], { viewId: 'own', views: [view('own')] });
    await dispatch(ConsentActions.withdrawCustomerCustomerConsent({ reload: true }));
    expect([shownItems(), state().status.loadingStatus]).toEqual([[], null]);
    expect(toasts().map(([type]) => type)).toEqual(['success', 'success']);

    await read(answer([item('his', 1, [bo])]));
    gateway.answers[`GET ${API}/overview`] = new Response(null, { status: 500 });
    await dispatch(ConsentActions.withdrawCustomerCustomerConsent({ reload: true }));
    expect([state().viewId, state().status.error]).toEqual([undefined, true]);
  });

  test.each([
    [403, en['wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.failed-message']],
    [504, en['wealth.my-finances.change-unknown']],
  ])('if ending the sharing fails (%d), the overview is reloaded', async (status, message) => {
    gateway.answers[`DELETE ${API}/sharing`] = new Response(null, { status });
    await read(answer([item('his', 1, [bo])]));
    gateway.answers[`GET ${API}/overview`] = answer([item('his', 2, [bo])]);
    await dispatch(ConsentActions.withdrawCustomerCustomerConsent({ reload: true }));
    expect([total(), state().status]).toEqual([2, { error: false, loadingStatus: null }]);
    expect(toasts()).toEqual([['warning', message]]);
  });

  test('after an adviser’s draft was declined, the customer still sees that he shares his overview', async () => {
    gateway.answers[`POST ${API}/drafts/draft/reject`] = done();
    gateway.answers[`GET ${API}/overview`] = answer([]);
    await dispatch(DraftViewActions.rejectAdvisorDraft({ draftViewId: 'draft' }));
    expect(state().viewSharing.sharingStatus).toBe('SHARING_CREATED');
  });

  test('the consent to the bank changes the current view and the first one', async () => {
    gateway.answers[`DELETE ${API}/bank-consent`] = done();
    await read(answer([], { views: [shared, view('own')], pendingBankConsentNotification: 'X' }));
    const consents = () => [state().currentView, ...state().allViews].map((one) => one?.hasActiveBankConsent);
    store.dispatch(ConsentActions.giveBankConsentInLocalStore());
    expect([consents(), state().pendingBankConsentNotification]).toEqual([[true, true, false], 'NONE']);
    const isAnswered = gateway.hold(`GET ${API}/overview`);
    store.dispatch(WealthActions.readAgain());
    gateway.answers[`GET ${API}/overview`] = answer([], { views: [shared, view('own')] });
    await dispatch(ConsentActions.withdrawBankConsent());
    await isAnswered(answer([], { views: [{ ...shared, hasActiveBankConsent: true }, view('own')] }));
    expect(consents()).toEqual([false, false, false]);
  });
});

test('opens the new draft of an adviser, and removes the spinner if the next step fails', async () => {
  gateway.answers[`POST ${API}/drafts`] = { viewId: 'draft', numOfViewOwners: 2 };
  gateway.answers[`GET ${API}/overview`] = answer([], { viewId: 'draft' });
  const isAnswered = gateway.hold(`GET ${API}/overview`);
  store.dispatch(DraftViewActions.createDraft({ cprNumber: '0101010001' }));
  await vi.waitFor(() => expect(state().flags.closeDraftModal).toBe(true));
  await isAnswered(answer([], { viewId: 'draft' }));
  expect(gateway.requests.map(({ request, query, body }) => [request, query, body])).toEqual([
    [`POST ${API}/drafts`, {}, { cprNumber: '0101010001' }],
    [`GET ${API}/overview`, { viewId: 'draft' }, undefined],
  ]);
  // The adviser may create the next draft in the same modal.
  expect(state().flags.closeDraftModal).toBe(false);

  gateway.answers[`POST ${API}/drafts/draft/current`] = refused();
  await dispatch(DraftViewActions.makeToCurrentView({ viewId: 'draft' }));
  expect([state().status.loadingStatus, toasts()]).toEqual([
    null,
    [['warning', en['wealth.my-finances.overview.draft.failed']]],
  ]);
});

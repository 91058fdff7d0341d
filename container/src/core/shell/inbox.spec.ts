/*
 * Runs the inbox services in a real store with real effects and a real router; only the gateway's
 * HTTP calls and the APIs of the inbox are faked. Dispatched actions pass through the reducers and
 * are also recorded in `dispatched`, so tests can check both the resulting count and the actions
 * behind it. `beacon$` and `hint$` play the part of the inbox.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, combineReducers, provideState, provideStore, Store } from '@ngrx/store';
import { API_ACQUISITION_STRATEGY } from '@tx-q7700/corvelle-sdk';
import type { InboxState } from '@tx-q7700/corvelle-sdk/host-apis';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { type FeatureHint, featureHintsKey, InboxDocumentsMarkAllAsRead } from '../../start-page/contract';
import { provideGatewayTesting } from '../gateway/testing';
import { generalKey } from '../settings/contract';
import { GetUnreadBeacon, selectUnreadCount } from './contract';
import { InboxBeaconEffects } from './inbox-beacon.effects';
import { InboxStateService } from './inbox-state.service';
import { unreadReducer } from './unread.reducer';

@Component({ template: '' })
class PageComponent {}

/**
 * An action known only to these tests; the reducer for feature hints below stores its `hint`.
 */
const setHint = (hint: Partial<FeatureHint>) => ({ type: 'set hint', hint });
const counts = (numberOfUnreadMessages: number, numberOfUnreadDocuments: number) => ({
  numberOfUnreadMessages,
  numberOfUnreadDocuments,
});

let dispatched: Action[];
/**
 * Being `BehaviorSubject`s, these two replay their current value to a new subscriber. They outlive
 * a single test and keep their last value.
 */
const beacon$ = new BehaviorSubject(counts(0, 0));
const hint$ = new BehaviorSubject({ shown: false });
const getApi = vi.fn(async ({ id }: { id: string }) =>
  id === 'beacon' ? { getBeacon: () => beacon$ } : { getHintStatus: () => hint$ },
);

beforeEach(() => {
  dispatched = [];
  // The mock is shared by all tests, so calls from an earlier one would spoil the counts.
  getApi.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideRouter([{ path: '**', component: PageComponent }]),
      provideStore({ record: (state = 0, action: Action) => (dispatched.push(action), state) }),
      provideState(
        generalKey,
        combineReducers({ unread: unreadReducer, userProfile: (state = { firstName: 'Karla' }) => state }),
      ),
      provideState(featureHintsKey, (state = {}, action: Action & Partial<ReturnType<typeof setHint>>) =>
        action.hint ? { [InboxDocumentsMarkAllAsRead]: action.hint } : state,
      ),
      provideEffects(InboxBeaconEffects),
      { provide: API_ACQUISITION_STRATEGY, useValue: { getApi } },
    ],
  });
});

// The count is the sum of both numbers, 2 + 6 = 8. A success without a body counts as zeros, and
// after a failure the count stays at its initial 0.
test.each([
  [200, counts(2, 6), 8],
  [200, null, 0],
  [204, null, 0],
  [503, '', 0],
])("the gateway's answer %i %j means %i unread", (status, body, expected) => {
  const store = TestBed.inject(Store);
  const unread = store.selectSignal(selectUnreadCount);
  store.dispatch(GetUnreadBeacon());
  // The second request comes while the first is still pending and must be dropped; `expectOne`
  // fails if it finds two.
  store.dispatch(GetUnreadBeacon());
  const request = TestBed.inject(HttpTestingController).expectOne('cvx/general/inbox/common/beacon');
  expect(request.request.headers.get('Accept')).toBe('application/vnd.corvelle-v1.0+json');
  request.flush(body, { status, statusText: `${status}` });
  expect(unread()).toBe(expected);
  expect(dispatched.at(-1)?.type).toBe(`[Inbox] Get Unread Beacon ${status < 300 ? 'Success' : 'Failure'}`);
});

test('once the customer has opened the inbox, it reports the unread items itself', async () => {
  const store = TestBed.inject(Store);
  const unread = store.selectSignal(selectUnreadCount);
  const router = TestBed.inject(Router);
  // A page below the inbox isn't enough: the service compares the whole address with `/tmq/inbox`.
  await router.navigateByUrl('/tmq/inbox/letters');
  expect(getApi).not.toHaveBeenCalled();

  // Set before anyone subscribes, so this is the replayed value that the service has to skip.
  beacon$.next(counts(9, 9));
  // The inbox is visited twice, yet `getApi` may be called only twice, once for each API, because
  // the service reacts to the first visit alone.
  for (const url of ['/tmq/inbox', '/tmq/for-you', '/tmq/inbox']) await router.navigateByUrl(url);
  // `getApi` is asynchronous, so the subscriptions appear some time after the navigation.
  await vi.waitFor(() => expect(beacon$.observed && hint$.observed).toBe(true));
  expect(getApi).toHaveBeenCalledTimes(2);
  expect(unread()).toBe(0); // the first value of the inbox is ignored

  beacon$.next(counts(1, 2));
  expect(unread()).toBe(3);

  const marks = () => dispatched.filter(({ type }) => type === '[FeatureHint] Mark Feature Hint Shown');
  // The initial `shown: false` must not mark the hint.
  expect(marks()).toEqual([]);
  hint$.next({ shown: true });
  expect(marks()).toEqual([expect.objectContaining({ featureHintId: 'INBOX_DOCUMENTS_MARK_ALL_AS_READ' })]);
});

test("the inbox gets the customer's name when it is known whether he has seen its hint", () => {
  const states: InboxState[] = [];
  TestBed.inject(InboxStateService)
    .getInboxState()
    .subscribe((state) => states.push(state));
  // The profile is already in the store, but the hint isn't, so there is no state yet.
  expect(states).toEqual([]);
  const store = TestBed.inject(Store);
  const due = { showFeatureHint: true, featureHintComplete: false, featurePageShown: false };
  // Only the first hint is still to be shown: the second isn't due, and the page of the third has
  // been shown already.
  const hints = [due, { ...due, showFeatureHint: false }, { ...due, featurePageShown: true }];
  for (const hint of hints) store.dispatch(setHint(hint));
  expect(states).toEqual(
    [true, false, false].map((showFeatureHint) => ({ firstName: 'Karla', lastName: '', showFeatureHint })),
  );
});

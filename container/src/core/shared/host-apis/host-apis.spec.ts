/*
 * Tests the host APIs from the side of a feature application: through their tokens, with a map in
 * place of the real registration. `start` builds the container's store, registers the APIs and
 * records the store's actions, so a test can call an API and then compare which actions came out,
 * and in which order. The profile's reducer is real, but no effects are registered, so a request
 * such as loading the profile gets no answer unless the test dispatches one.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideState, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { API_REGISTRATION_STRATEGY, type ApiIdentifier } from '@tx-q7700/corvelle-sdk';
import {
  ACCOUNTS_API,
  APP_SWITCH_API,
  APP_UPDATE_URL_API,
  NAVIGATION_API,
  RECURRING_PAYMENTS_API,
  TRANSFER_PAY_BILL_API,
  USER_PROFILE_API,
} from '@tx-q7700/corvelle-sdk/host-apis';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, it, test, vi } from 'vitest';
import { TransactionsListActions } from '../../../accounts/contract';
import { generalKey, GetUserProfile, GetUserProfileSuccess } from '../../settings/contract';
import { userProfileReducer } from '../../settings/user-profile.store';
import { ENVIRONMENT } from '../../app-state/contract';
import { provideGatewayTesting } from '../../testing';
import { recurringPaymentsChanged, startTransfer } from '../contract';
import { SHARED_PLUGINS } from '../plugins';
import { AccountsApiModule } from './accounts-api';
import { GeneralApisModule } from './general-apis';

/**
 * Shared by the tests. Nothing here resets the recorded calls, so they add up; the last test is
 * the one that looks at them.
 */
const AppSwitch = { isAppAvailable: vi.fn(), startAppSwitch: vi.fn() };

/** Returns the APIs as a feature application gets them. */
function start(...platforms: string[]) {
  // Filled by the registration strategy below, with the id of the token as key.
  const apis = new Map<string, object>();
  TestBed.configureTestingModule({
    imports: [AccountsApiModule, GeneralApisModule],
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideStore(),
      provideState(generalKey, combineReducers({ userProfile: userProfileReducer })),
      provideEffects(),
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: SHARED_PLUGINS, useValue: { AppSwitch } },
      {
        provide: API_REGISTRATION_STRATEGY,
        useValue: { registerApi: ({ id }: ApiIdentifier, api: object) => apis.set(id, api) },
      },
    ],
  });
  // The first `inject` creates the test module and with it the imported API modules, whose
  // constructors register the APIs. Before this line `apis` is empty.
  const store = TestBed.inject(Store);
  const actions: object[] = [];
  // Emits an action after the reducers have handled it. It doesn't replay, so actions from the
  // start of the store and the effects are missing from the list.
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  // The token carries the type of its API. The cast hides that an id which nobody registered gives
  // undefined.
  const get = <T extends object>({ id }: ApiIdentifier<T>) => apis.get(id) as T;
  return { actions, get, store };
}

it('emits that accounts have changed, and makes the container load them again', () => {
  const { actions, get } = start();
  const accounts = get(ACCOUNTS_API);
  accounts.emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
  // Events go into the same list as the actions, which makes their order testable. The first
  // event, ACCOUNT_INFO, was emitted before this subscription and isn't replayed, so it leaves
  // just its action in the list.
  accounts.getAccountsChangedEvent().subscribe((event) => actions.push(event));
  accounts.emitAccountsChangedEvent({ type: 'TRANSFER' });
  const changed = TransactionsListActions.accountsChanged();
  expect(actions).toEqual([changed, { type: 'TRANSFER' }, changed]);
});

it('reports changes of recurring payments, and starts a transfer', () => {
  const { actions, get, store } = start();
  const heard = vi.fn();
  get(RECURRING_PAYMENTS_API).recurringPaymentsHasChanged().subscribe(heard);
  get(RECURRING_PAYMENTS_API).recurringPaymentsChanged();
  // A change that the container reports by itself must be heard as well, hence two calls: one
  // through the API, one through the store.
  store.dispatch(recurringPaymentsChanged());
  expect(heard).toHaveBeenCalledTimes(2);
  const parameters = { transferDateType: 'date' } as const;
  get(TRANSFER_PAY_BILL_API).startTransfer(parameters);
  expect(actions.at(-1)).toEqual(startTransfer({ transferAndPayBillParameters: parameters }));
});

it('returns the known name, and requests it', async () => {
  const { actions, get, store } = start();
  // The store has no profile yet, and the API answers without waiting for the request.
  expect(await get(USER_PROFILE_API).getUserName()).toEqual({ userName: '' });
  expect(actions.at(-1)).toEqual(GetUserProfile());
  const profile = { name: 'Ida Holm', firstName: 'Ida', lastName: 'Holm', userPersonalId: '1' };
  // Plays the part of the server's answer; the real reducer puts the profile into the store.
  store.dispatch(GetUserProfileSuccess({ profile }));
  expect(await get(USER_PROFILE_API).getUserName()).toEqual({ userName: 'Ida Holm' });
});

it('opens the start page, with or without reloading the app', async () => {
  const { actions, get } = start();
  await get(NAVIGATION_API).navigateToForYou();
  await get(NAVIGATION_API).reloadPageForYou();
  // Written out instead of built with the action creators, so that the test also fixes the type
  // texts and the path.
  expect(actions.slice(-2)).toEqual([
    { type: '[Routing] Go', payload: { commands: ['/tmq/for-you'], extras: undefined } },
    { type: '[Login Page] Reload page from path', pagePath: '/tmq/for-you' },
  ]);
});

// The third row is the browser of an iPhone: "ios" is true there, but without "hybrid" there is no
// address.
test.each([
  [['hybrid', 'ios'], bank.resources.appUpdateUrl.ios],
  [['hybrid', 'android'], bank.resources.appUpdateUrl.android],
  [['ios', 'mobileweb'], null],
  [[], null],
])('on %j the address for updates is %s', (platforms, address) => {
  const api = start(...platforms).get(APP_UPDATE_URL_API);
  // An address is expected exactly where the platform is native, so `!!address` serves as the
  // second expected value.
  expect([api.getAppUpdateUrl(), api.isNativePlatform()]).toEqual([address, !!address]);
});

it('passes only the name of the other app to the phone', async () => {
  // A variable, because TypeScript would reject the unknown property `token` in an object literal
  // passed directly.
  const request = { target: 'other-bank://', token: 'secret' };
  await start().get(APP_SWITCH_API).isAppAvailable(request);
  expect(AppSwitch.isAppAvailable).toHaveBeenCalledWith({ target: 'other-bank://' });
});

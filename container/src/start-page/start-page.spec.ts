/*
 * Tests the account list card and the store behind the dashboard cards, with the test itself
 * answering the requests. The account tests share one setup, which puts an answer into the fake
 * gateway and then creates the component; for a reload they swap that answer first. The dashboard
 * test needs no component: it dispatches actions and flushes the HTTP requests one by one, so the
 * order of its lines is the order in which the server answers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { AccountsChangedService, ContactService, GlobalErrorHandler } from '../core';
import { ENVIRONMENT, MICRO_FRONTENDS, settingsKey } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import { AccountListCardComponent } from './account-list/account-list-card.component';
import { DashboardActions, dashboardKey, selectDashboardConfig } from './contract';
import { DashboardEffects } from './dashboard/dashboard.effects';
import { dashboardReducer } from './dashboard/dashboard.reducer';

const amount = (value: number) => ({ amount: value, currencyCode: 'DKK' });
/**
 * The balance and the amount at disposal differ by 10,000, so the tests can tell which of them is
 * shown or passed on.
 */
const salary = {
  type: 'ACCOUNT',
  accountNumber: { publicId: 'salary' },
  name: 'Lønkonto',
  accountNumberForDisplay: '1234 0001234567',
  balance: amount(18642.75),
  disposalAmount: amount(28642.75),
  showAmountAtDisposal: true,
  isOwnAccount: true,
  isVisible: true,
  transfersFromAllowed: true,
  shadowAccounts: [{ accountNumber: { publicId: 'holiday' }, name: 'Ferie', balance: amount(500), isVisible: true }],
};
/**
 * Differs in isVisible, so it must stay off the page until all accounts are asked for. It has no
 * parts, which leaves 'Ferie' to the salary account alone.
 */
const hidden = {
  ...salary,
  accountNumber: { publicId: 'old' },
  name: 'Gammel konto',
  isVisible: false,
  shadowAccounts: [],
};

/**
 * Says nothing about visibility or transfers: the list has to show it all the same, and the state
 * passed on has to say that transfers from it are not allowed.
 */
const external = {
  type: 'EXTERNAL_ACCOUNT',
  accountNumber: { publicId: 'abroad' },
  name: 'Feriekonto',
  bankName: 'Havnebank',
  status: 'ACTIVE',
  balance: amount(8120.5),
};

/**
 * The answer is either a list of accounts or a Response, with which a test plays a failed request.
 */
async function openAccounts(answer: unknown) {
  const navigateToTransactions = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideApi(TRANSACTIONS_API, {
        navigateToTransactions,
      }),
      provideRouter([]),
      provideStore({ [settingsKey]: (state = null) => state }),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: MICRO_FRONTENDS, useValue: [] },
      { provide: ContactService, useValue: { phoneNumber: '85124000', openPhone: vi.fn() } },
      { provide: GlobalErrorHandler, useValue: { handleError: vi.fn() } },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  // Set before the component exists, so that its first request finds it.
  gateway.answers['GET cvx/micro/accounts/frontpage/accountlist'] = answer;
  const fixture = TestBed.createComponent(AccountListCardComponent);
  const page = fixture.nativeElement as HTMLElement;
  // Each try runs change detection first, so that whatever has arrived since the last one is on
  // the page. Text that never comes fails the test once waitFor gives up.
  const shows = (text: string) => vi.waitFor(() => (fixture.detectChanges(), expect(page.textContent).toContain(text)));
  // No translations are loaded, so buttons are found by their translation key. The first match in
  // page order is clicked; without a match nothing happens, and the test fails only at the
  // expectation that follows.
  const press = (text: string) =>
    [...page.querySelectorAll<HTMLElement>('kit-item, button')]
      .find((each) => each.textContent.includes(text))
      ?.click();
  const transfer = () => TestBed.inject(AccountsChangedService).emitAccountsChangedEvent({ type: 'TRANSFER' });
  return { gateway, navigateToTransactions, page, press, shows, transfer };
}

test('shows accounts with their parts, and opens their transactions', async () => {
  const { navigateToTransactions, page, press, shows } = await openAccounts([salary, hidden, external]);
  await shows('18.642,75');
  // The s flag lets the dots run across line breaks, so this checks the order too: the account,
  // its part, then the external account.
  expect(page.textContent).toMatch(/disposal\s+28\.642,75.*Ferie\s+500,00.*Feriekonto.*8\.120,50/s);
  expect(page.textContent).not.toContain('Gammel konto');
  press('account-list-card.show-all-btn');
  await shows('Gammel konto');
  // 'Feriekonto' contains this text as well; the part is pressed because it comes first on the
  // page.
  press('Ferie');
  await vi.waitFor(() => expect(navigateToTransactions).toHaveBeenCalledOnce());
  const [id, back, state] = navigateToTransactions.mock.lastCall ?? [];
  // The id is that of the part, while the state below describes the account it belongs to and
  // marks the part as selected.
  expect([id, back]).toEqual(['holiday', 'tmq/for-you']);
  expect(state).toEqual({
    accountId: { publicId: 'salary' },
    name: 'Lønkonto',
    balance: amount(18642.75),
    isOverdraft: false,
    disposalAmount: amount(28642.75),
    showDisposalAmount: true,
    selected: false,
    transferFromAllowed: true,
    shadowAccounts: [{ publicId: 'holiday', name: 'Ferie', balance: amount(500), selected: true }],
    externalAccount: false,
  });
  press('Feriekonto');
  await vi.waitFor(() => expect(navigateToTransactions).toHaveBeenCalledTimes(2));
  expect(navigateToTransactions.mock.lastCall).toMatchObject([
    'abroad',
    'tmq/for-you',
    { name: 'Feriekonto', balance: amount(8120.5), externalAccount: true, transferFromAllowed: false },
  ]);
});

test('offers a retry if the accounts cannot be loaded, but shows no error if there are none', async () => {
  const { gateway, press, shows } = await openAccounts(new Response(null, { status: 500 }));
  await shows('account-list-card.error-empty-state.title');
  // Swapped before the press, as the reload asks for it. An empty list is a proper answer and has
  // its own message, not the one for errors.
  gateway.answers['GET cvx/micro/accounts/frontpage/accountlist'] = [];
  press('account-list-card.error-empty-state.reload-btn');
  await shows('account-list-card.no-accounts-empty-state.title');
});

test('loads the accounts again after a transfer, and keeps them if that fails', async () => {
  const { gateway, page, press, shows, transfer } = await openAccounts([salary]);
  await shows('18.642');
  gateway.answers['GET cvx/micro/accounts/frontpage/accountlist'] = new Response(null, { status: 500 });
  transfer();
  await shows('account-list-card.error-empty-state.title');
  // The error stands beside the old list and does not replace it.
  expect(page.textContent).toContain('Lønkonto');
  gateway.answers['GET cvx/micro/accounts/frontpage/accountlist'] = [{ ...salary, balance: amount(12) }];
  press('account-list-card.error-empty-state.reload-btn');
  await shows('12,00');
  expect(page.textContent).not.toContain('account-list-card.error-empty-state.title');
});

test('loads the accounts again if a transfer is made while they are loading', async () => {
  // The transfer is announced without waiting for the first balance, so the answer with 12 has to
  // win even if the older one is still on its way.
  const { gateway, shows, transfer } = await openAccounts([salary]);
  gateway.answers['GET cvx/micro/accounts/frontpage/accountlist'] = [{ ...salary, balance: amount(12) }];
  transfer();
  await shows('12,00');
});

test('cards that are dismissed one after the other stay dismissed, and each change sends the newest version', () => {
  const CARDS = 'cvx/general/settings/dashboard/cards';
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideStore(),
      provideState(dashboardKey, dashboardReducer),
      provideEffects(DashboardEffects),
      provideTranslateService(),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(Store);
  // Each flag sets both available and visible: config(2, false, true) gives card 0 of type T0
  // hidden and card 1 of type T1 shown.
  const config = (version: number, ...visible: boolean[]) => ({
    version,
    cards: visible.map((shown, index) => ({ cardId: `${index}`, type: `T${index}`, available: shown, visible: shown })),
  });
  store.dispatch(DashboardActions.getCards());
  http.expectOne({ method: 'GET', url: CARDS }).flush(config(1, true, true));

  store.dispatch(DashboardActions.getCards());
  const fromBefore = http.expectOne({ method: 'GET', url: CARDS });
  store.dispatch(DashboardActions.dismiss({ cardId: '0' }));
  // A read that began before the dismissal still holds the card as visible and would bring it
  // back, so it has to be cancelled.
  expect(fromBefore.cancelled).toBe(true);
  // The write answers with nothing; the new version comes with the read that follows.
  http.expectOne({ method: 'PUT', url: CARDS }).flush(null);
  http.expectOne({ method: 'GET', url: CARDS }).flush(config(2, false, true));
  store.dispatch(DashboardActions.dismiss({ cardId: '1' }));
  const write = http.expectOne({ method: 'PUT', url: CARDS });
  // Version 2 is the one just read, and the card dismissed earlier stays hidden in what is sent.
  // The configuration had no nestedCards, yet the body names them as null.
  expect(write.request.body).toMatchObject({
    version: 2,
    cards: [{ visible: false, nestedCards: null }, { visible: false }],
  });
  const shown = () =>
    store
      .selectSignal(selectDashboardConfig)()
      ?.cards.map(({ visible }) => visible);
  expect(shown()).toEqual([false, false]);
  write.flush(null);

  // The second change waits for the version of the first, and no card comes back meanwhile.
  http.expectOne({ method: 'GET', url: CARDS }).flush(config(3, true, true, true));
  store.dispatch(DashboardActions.dismiss({ cardId: '0' }));
  store.dispatch(DashboardActions.dismiss({ cardId: '1' }));
  // expectOne fails if two requests match, so this also proves that the second dismissal is still
  // held back.
  http.expectOne({ method: 'PUT', url: CARDS }).flush(null);
  http.expectOne({ method: 'GET', url: CARDS }).flush(config(4, false, true, true));
  // Version 4 still has card 1 as visible, but its dismissal is waiting to be written and has to
  // win over what was read.
  expect(shown()).toEqual([false, false, true]);
  const second = http.expectOne({ method: 'PUT', url: CARDS });
  expect(second.request.body).toMatchObject({ version: 4, cards: [{ visible: false }, { visible: false }, {}] });
  // If the bank refuses to dismiss a card, it is shown again.
  second.flush(null, { status: 409, statusText: 'Conflict' });
  http.expectOne({ method: 'GET', url: CARDS }).flush(config(5, false, true, true));
  // Only card 1 comes back: the dismissal of card 0 was accepted and is part of version 5.
  expect(shown()).toEqual([false, true, true]);

  // A second update for the same card is dropped, but the one for another card is sent.
  for (const [cardType, available] of [
    ['T0', true],
    ['T0', true],
    ['T1', false],
  ] as const)
    store.dispatch(DashboardActions.updateAvailability({ cardType, available }));
  // In version 5 T0 is unavailable and T1 available, so all three updates ask for a real change.
  // The second one for T0 is dropped because the first has no answer yet.
  expect(http.match(({ method }) => method === 'PATCH').map(({ request }) => request.url)).toEqual([
    `${CARDS}/T0`,
    `${CARDS}/T1`,
  ]);
});

/*
 * Runs the page with its store against a fake gateway, whose answers are set per request by method
 * and path. A test opens the page with an answer for the accounts and, if it sends a change, sets
 * the answer for that too. An answer that is replaced after opening affects only later requests,
 * which is how the bank's state can change during a test.
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { mockNemkonto } from '../mock';
import { setUp } from '../testing';
import { AccountNemkontoComponent } from './account-nemkonto.component';

/**
 * The path ends with the publicId of the chosen account, so this key also proves which account was
 * sent.
 */
const CHANGE = 'PATCH cvx/micro/accounts/nemkonto/public_id_2';
const chosen = mockNemkonto({}).eligibleNemkontoAccounts![0];

async function openNemkonto(accounts: unknown) {
  const app = setUp();
  app.gateway.answers['GET cvx/micro/accounts/nemkonto'] = accounts;
  const fixture = TestBed.createComponent(AccountNemkontoComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  return {
    ...app,
    ...kitHarness(fixture),
    page,
    fixture,
    modal,
    has: (id: string) => !!page.querySelector(`[data-testid=${id}]`),
  };
}

test('the customer can choose another account', async () => {
  const { change, click, gateway, get, modal, overlays, page } = await openNemkonto(
    mockNemkonto({ withCurrentAccount: true }),
  );
  gateway.answers[CHANGE] = {};
  // The current account comes first, then the one that can be chosen.
  expect(Array.from(page.querySelectorAll('.kit-amount'), (each) => each.textContent)).toEqual(['100,00', '50,00']);
  expect((get('change') as HTMLButtonElement).disabled).toBe(true);
  await change('accounts', chosen);
  await click('change');
  // The change is the last request, so a success doesn't load the accounts again.
  expect(gateway.requests.at(-1)).toMatchObject({ request: CHANGE, body: {} });
  expect(overlays.toasts).toEqual([
    { message: "Secondary account registered as 'NemKonto'", messageType: 'success', durationInMs: 3000 },
  ]);
  expect(modal.isClosed).toBe(true);
});

// 400 counts as a refusal. 503 leaves the outcome open, and the check then still finds the old
// account, so the text must not claim that nothing has changed.
test.each([
  [400, "'NemKonto' has not been changed"],
  [503, 'We don’t know whether your ‘NemKonto’ has been changed'],
])("a change that fails with %i is reported, and can't be sent again", async (status, title) => {
  const { change, click, gateway, get, modal, page } = await openNemkonto(mockNemkonto({ withCurrentAccount: true }));
  await change('accounts', chosen);
  // The bank still returns the previous account.
  gateway.answers[CHANGE] = new Response(null, { status });
  await click('change');
  expect(page.textContent).toContain(title);
  // The account is still selected; the error alone disables the button.
  expect((get('change') as HTMLButtonElement).disabled).toBe(true);
  expect(modal.isClosed).toBe(false);
});

test('if the answer to a change is lost, checks whether the bank has made it', async () => {
  const { change, click, gateway, modal } = await openNemkonto(mockNemkonto({ withCurrentAccount: true }));
  gateway.answers[CHANGE] = new Response(null, { status: 504 });
  await change('accounts', chosen);
  // Replaced only after the page has loaded, so that the check is the first to see the new
  // account.
  gateway.answers['GET cvx/micro/accounts/nemkonto'] = { currentNemkontoAccount: chosen };
  await click('change');
  // The check adds further asynchronous steps after the click, so this polls until the modal
  // closes.
  await vi.waitFor(() => expect(modal.isClosed).toBe(true));
});

test('a double press sends the change only once', async () => {
  const { change, gateway, get } = await openNemkonto(mockNemkonto({ withCurrentAccount: true }));
  gateway.answers[CHANGE] = {};
  await change('accounts', chosen);
  // Nothing is awaited between the presses, so the second one comes before the answer to the first
  // is handled.
  for (let press = 0; press < 2; press++) get('change').click();
  expect(gateway.requests.filter(({ request }) => request === CHANGE)).toHaveLength(1);
});

test('a page that is opened during a change shows the new account', async () => {
  const { change, click, fixture, gateway } = await openNemkonto(mockNemkonto({ withCurrentAccount: true }));
  // Holds the answer back until answer() is called, so that the change is still under way when the
  // page is replaced.
  const answer = gateway.hold(CHANGE);
  await change('accounts', chosen);
  await click('change');
  // Destroys the first store too, so the new page can't get the result from it.
  fixture.destroy();
  const next = TestBed.createComponent(AccountNemkontoComponent);
  next.detectChanges();
  gateway.answers['GET cvx/micro/accounts/nemkonto'] = { currentNemkontoAccount: chosen };
  await answer({});
  await next.whenStable();
  expect(kitHarness(next).text('current-nemkonto')).toContain(chosen.name);
});

test.each([
  ['an empty list', mockNemkonto({ withCurrentAccount: true, withEmptyEligibleList: true })],
  ['no list', { currentNemkontoAccount: chosen }],
])('with %s, the current account is the only one', async (_, accounts) => {
  const { has, text } = await openNemkonto(accounts);
  expect(text('only-possible')).toContain('is the only account that you can use');
  expect([has('accounts'), has('change'), has('register')]).toEqual([false, false, false]);
});

test('a customer without accounts gets a link to the register', async () => {
  const { has, page } = await openNemkonto({});
  expect(page.textContent).toContain('No accounts');
  expect(has('register')).toBe(true);
});

test('the only account can become the first NemKonto', async () => {
  const { has, text } = await openNemkonto(mockNemkonto({ withOneEligibleAccount: true }));
  expect(text('only-possible')).toContain('Secondary account is the only');
  // The footer depends only on the list, so it also appears without a current account.
  expect(has('change')).toBe(true);
});

test("shows an error if the accounts can't be loaded", async () => {
  const { has, page } = await openNemkonto(undefined);
  expect(page.textContent).toContain('Accounts cannot be retrieved');
  // The answer undefined makes the load fail. No list has arrived then, which must not look like
  // an empty one.
  expect(page.textContent).not.toContain('No accounts');
  expect([has('change'), has('register')]).toEqual([false, true]);
});

import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import type { Account, AccountDetails } from '../gateway';
import { setUp } from '../testing';
import { AccountDetailsComponent } from './account-details.component';
import { AccountDetailsMapper } from './account-details.mapper';

const ID = 'a+b/c=';
const READING = `GET cvx/micro/accounts/${ID}`;
const CREATION = `POST cvx/micro/accounts/shadowaccount/${ID}/create`;
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const parts = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ publicId: `part-${index}`, name: `Part ${index}` }));
const account: Account = {
  publicId: ID,
  name: 'Salary',
  shadowAccounts: parts(2),
  transfersFromAllowed: true,
  isOverdraft: false,
  balance: dkk(1234.5),
  showAmountAtDisposal: true,
  disposalAmount: dkk(2000),
  ownerName: 'Karla',
  reservedAmount: dkk(10),
  accountNumberForDisplay: '7065 1',
  iban: 'DK1',
  swift: 'EX',
};
const details: AccountDetails = { accountUsages: { canHaveShadowAccounts: true }, drawRight: dkk(500) };

async function openDetails(own: Partial<Account> = {}, canHaveShadowAccounts = true) {
  const app = setUp();
  Object.assign(app.gateway.answers, {
    [READING]: { ...account, ...own },
    [`${READING}/details`]: { ...details, accountUsages: { canHaveShadowAccounts } },
  });
  const fixture = TestBed.createComponent(AccountDetailsComponent);
  fixture.componentRef.setInput('publicId', ID);
  await fixture.whenStable();
  return {
    ...app,
    ...kitHarness(fixture),
    fixture,
    page: fixture.nativeElement as HTMLElement,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
  };
}

test('shows the details of the account, without empty amounts', () => {
  setUp();
  const mapper = TestBed.inject(AccountDetailsMapper);
  const rows = (own: Partial<Account>, drawRight = 500) =>
    mapper
      .mapAccountDetailsToKeyItemList({ ...account, ...own }, { ...details, drawRight: dkk(drawRight) })
      .items.map(({ key, values }) => `${key}: ${values.join()}`);
  const always = ['Account No.: 7065 1', 'IBAN: DK1', 'BIC/SWIFT: EX'];
  expect(rows({})).toEqual([
    expect.stringMatching(/^Balance: 1.234.50$/),
    expect.stringMatching(/^Available: 2.000.00$/),
    'Account holder: Karla',
    'Currency: DKK',
    expect.stringMatching(/^Overdraft facility: 500.00$/),
    expect.stringMatching(/^Reserved: 10.00$/),
    ...always,
  ]);
  const empty = { balance: { amount: null, currencyCode: 'DKK' }, disposalAmount: dkk(0), reservedAmount: dkk(-1) };
  expect(rows(empty, 0)).toEqual(['Account holder: Karla', 'Currency: DKK', ...always]);
  expect(rows({ iban: undefined })).not.toContain('IBAN: ');
  expect(rows({ balance: dkk(0), showAmountAtDisposal: false })[1]).toBe('Account holder: Karla');
});

test('an account without shadow accounts has no tabs', async () => {
  const { page } = await openDetails({}, false);
  expect(page.querySelector('kit-segments')).toBeNull();
  expect(page.textContent).toContain('Account holder');
});

test('shows the new name of the account', async () => {
  const { click, overlays, text } = await openDetails();
  await click('account-name');
  const { onSaveCallback } = overlays.modals[0]!.config.componentProps as { onSaveCallback(result: object): void };
  onSaveCallback({ renameSuccessful: true, accountPublicId: ID, accountNewName: 'Wages' });
  await vi.waitFor(() => expect(text('account-name')).toBe('Wages'));
  expect(overlays.toasts).toEqual([{ message: 'Name updated', messageType: 'success', durationInMs: 2000 }]);
});

test('lists a new shadow account, and tells other pages about it after this page has closed', async () => {
  const { change, click, emitAccountsChangedEvent, fixture, gateway, modal, overlays, page } = await openDetails();
  await change('tabs', 'shadow-accounts-tab');
  await click('add');
  expect(overlays.modals[0]!.config.componentProps).toMatchObject({
    title: 'Create sub-balance',
    currentShadowAccounts: ['Part 0', 'Part 1'],
  });
  // The customer returns to this page, which loads the account again. The answer arrives after the change.
  const answerLate = gateway.hold(READING);
  for (const event of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(event));
  await fixture.whenStable();
  const answer = gateway.hold(CREATION);
  await overlays.modals[0]!.ref.close('Car');
  await vi.waitFor(() => expect(gateway.requests.at(-1)).toMatchObject({ body: { shadowAccountName: 'Car' } }));
  gateway.answers[READING] = { ...account, shadowAccounts: parts(3) };
  await modal.close();
  expect(emitAccountsChangedEvent).not.toHaveBeenCalled();
  await answer({});
  await vi.waitFor(() => expect(emitAccountsChangedEvent).toHaveBeenCalledExactlyOnceWith({ type: 'ACCOUNT_INFO' }));
  await answerLate(account);
  expect(page.querySelectorAll('[data-testid=shadow-account]')).toHaveLength(3);
});

test('renames a shadow account by its id; without an id it is only shown', async () => {
  const shadowAccounts = [{ name: 'Car', accountNumber: { publicId: 'part-car' } }, { name: 'Holidays' }];
  const { change, overlays, page, gateway } = await openDetails({ shadowAccounts });
  await change('tabs', 'shadow-accounts-tab');
  const rows = [...page.querySelectorAll('[data-testid=shadow-account]')];
  expect(rows.map((row) => !!row.querySelector('button'))).toEqual([true, false]);
  rows[0]!.querySelector('button')!.click();
  await overlays.modals[0]!.ref.close('Bike');
  await vi.waitFor(() => expect(gateway.requests.map(({ request }) => request).join()).toContain('part-car/rename'));
});

test('reports an unknown outcome, and sends nothing if the customer closes the drawer', async () => {
  const { change, click, fixture, gateway, overlays } = await openDetails({ shadowAccounts: [] });
  await change('tabs', 'shadow-accounts-tab');
  await click('add');
  await overlays.modals[0]!.ref.close();
  await fixture.whenStable();
  expect(gateway.requests).toHaveLength(2);
  await click('add');
  for (const request of [CREATION, READING]) gateway.answers[request] = new Response(null, { status: 503 });
  await overlays.modals[1]!.ref.close('Car');
  await vi.waitFor(() =>
    expect(overlays.toasts).toMatchObject([
      { message: 'We don’t know whether the change was saved. Check your sub-balances before you try again.' },
    ]),
  );
});

test.each([
  [3, 'Sub-balance created'],
  [2, 'We don’t know whether the change was saved. Check your sub-balances before you try again.'],
])('if the answer is lost, a list of %i shows whether the shadow account was created', async (count, message) => {
  const { change, click, gateway, overlays, page } = await openDetails();
  await change('tabs', 'shadow-accounts-tab');
  await click('add');
  gateway.answers[CREATION] = new Response(null, { status: 504 });
  gateway.answers[READING] = { ...account, shadowAccounts: parts(count) };
  await overlays.modals[0]!.ref.close('Part 2');
  await vi.waitFor(() => expect(overlays.toasts).toMatchObject([{ message }]));
  expect(page.querySelectorAll('[data-testid=shadow-account]')).toHaveLength(count);
});

test.each([
  ['the account has the maximum number', { shadowAccounts: parts(10) }, 10, true],
  ['transfers from the account are not allowed', { transfersFromAllowed: false }, 0, false],
])('no button for a new shadow account: %s', async (_, own, renameButtons, saysWhy) => {
  const { change, page } = await openDetails(own);
  await change('tabs', 'shadow-accounts-tab');
  expect(page.querySelector('[data-testid=add]')).toBeNull();
  expect(page.querySelectorAll('[data-testid=shadow-account] button')).toHaveLength(renameButtons);
  expect(page.textContent.includes('You cannot create more sub-balances')).toBe(saysWhy);
});

test.each([
  ['no answer', {}, 'Details cannot be retrieved'],
  ['only the account', { [READING]: account }, 'Vi kan ikke hente all details.*Sub-balances.*Account holderKarla'],
])('shows what it can if the bank returns %s', async (_, answers, text) => {
  const app = setUp();
  app.gateway.answers = answers;
  const fixture = TestBed.createComponent(AccountDetailsComponent);
  fixture.componentRef.setInput('publicId', ID);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toMatch(new RegExp(text, 's'));
});

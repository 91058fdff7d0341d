/*
 * Renders the account picker with the test providers of the SDK and the kit, and checks it through
 * the DOM. The first table compares the text of a single card, the second clicks a heading and
 * compares what select has emitted. Both rely on the helper show, which sets the inputs before it
 * waits for the first rendering.
 */
import { TestBed } from '@angular/core/testing';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { AccountPickerComponent, type PickedAccount, type PickerAccount } from './account-picker.component';

const salary: PickerAccount = {
  publicId: 'salary',
  name: 'Lønkonto',
  currency: 'DKK',
  balance: { balanceAccount: 500, availableBalance: 500 },
};
const holiday = { publicId: 'holiday', name: 'Ferie', balance: 200 };
/**
 * Has the same balance as salary, but its shadow account disables its own row.
 */
const budget: PickerAccount = { ...salary, publicId: 'budget', name: 'Budgetkonto', shadowAccounts: [holiday] };

const show = async (accounts: PickerAccount[], willSelect?: (picked: PickedAccount) => Promise<boolean>) => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), provideKitTesting()] });
  const fixture = TestBed.createComponent(AccountPickerComponent);
  fixture.componentRef.setInput('accounts', accounts);
  fixture.componentRef.setInput('willSelect', willSelect);
  await fixture.whenStable();
  return fixture;
};

test.each([
  [500, 500, /^Lønkonto500,00$/],
  [500, 900, /^Lønkonto500,00Tilrådighed900,00$/],
  [500, NaN, /^Lønkonto500,00$/],
  [null, 900, /^Lønkonto$/],
  [NaN, 900, /^Lønkonto$/],
])('shows the balances that are known: %s, and %s available', async (balanceAccount, availableBalance, expected) => {
  const fixture = await show([{ ...salary, balance: { balanceAccount, availableBalance } }]);
  // The pattern \s also matches the non-breaking space after the label, so the available amount is
  // compared as Tilrådighed900,00.
  expect((fixture.nativeElement as HTMLElement).textContent.replace(/\s/g, '')).toMatch(expected);
});

test.each<[string, string, PickedAccount[]]>([
  ['an account', 'Lønkonto', [{ selectedAccount: salary }]],
  ['a part of one', 'Ferie', [{ selectedAccount: budget, selectedShadowAccount: holiday }]],
  ['no account that has parts', 'Budgetkonto', []],
  ['none that is refused', 'Afvist', []],
])('the customer picks %s', async (_name, pressed, expected) => {
  const fixture = await show(
    [salary, budget, { ...salary, name: 'Afvist' }],
    async ({ selectedAccount }) => selectedAccount.name !== 'Afvist',
  );
  const picked: PickedAccount[] = [];
  // Subscribes before the click, because an output doesn't replay earlier values.
  fixture.componentInstance.select.subscribe((each) => picked.push(each));
  const names = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h3')];
  // The handler is bound to the row, and the click on its heading bubbles up to it.
  names.find(({ textContent }) => textContent === pressed)!.click();
  // The guard answers asynchronously, so a choice hasn't been emitted yet when click returns.
  await fixture.whenStable();
  expect(picked).toEqual(expected);
});

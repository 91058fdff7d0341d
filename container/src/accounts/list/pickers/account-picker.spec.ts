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
const budget: PickerAccount = { ...salary, publicId: 'budget', name: 'Budgetkonto', shadowAccounts: [holiday] };

test.each<[string, string, PickedAccount[]]>([
  ['an account', 'Lønkonto', [{ selectedAccount: salary }]],
  ['a part of one', 'Ferie', [{ selectedAccount: budget, selectedShadowAccount: holiday }]],
  ['no account that has parts', 'Budgetkonto', []],
  ['none that is refused', 'Afvist', []],
])('the customer picks %s', async (_name, pressed, expected) => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), provideKitTesting()] });
  const fixture = TestBed.createComponent(AccountPickerComponent);
  fixture.componentRef.setInput('accounts', [salary, budget, { ...salary, name: 'Afvist' }]);
  fixture.componentRef.setInput(
    'willSelect',
    async ({ selectedAccount }: PickedAccount) => selectedAccount.name !== 'Afvist',
  );
  const picked: PickedAccount[] = [];
  fixture.componentInstance.select.subscribe((each) => picked.push(each));
  await fixture.whenStable();
  const names = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h3')];
  names.find(({ textContent }) => textContent === pressed)!.click();
  await fixture.whenStable();
  expect(picked).toEqual(expected);
});

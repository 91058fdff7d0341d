/*
 * Supplies the mock record of the products that a customer can bind to a profile: custody
 * accounts, accounts and a pension insurance. `productBindingMock` is the full record, and
 * `adjustProductBindingMock` derives a variant of it for a bank. Some accounts are written out
 * here, others are looked up in the SDK's mock data so that number and balance agree with it.
 */
import { accountsOfKarla, inKroner } from '@tx-q7700/corvelle-sdk/mock';
import type { BindableAccount, ProductBinding } from '../../contract/profiles';

type State = 'disabled' | 'selected' | 'free';

/**
 * One `state` sets both flags, so an account is never disabled and selected at once; 'free' sets
 * neither.
 */
const account = (accountNo: string, name: string, subTitle: string, state: State, regNo = '4217'): BindableAccount => ({
  regNo,
  accountNo,
  disabled: state === 'disabled',
  selected: state === 'selected',
  data: { label: { title: name }, value: { title: `${regNo} ${accountNo}`, subTitle } },
});
/**
 * The name has to match an account in the SDK's mock data exactly. Otherwise `find` gives
 * undefined, and the destructuring throws while this module loads.
 */
const everydayAccount = (name: string, state: State) => {
  const { regNo, accountNo, balance } = accountsOfKarla.find((each) => each.name === name)!;
  return account(accountNo, name, `Saldo ${inKroner(balance)}`, state, regNo);
};

export const productBindingMock: ProductBinding = {
  title: 'Produkter i profilen',
  buttonText: 'Gem',
  showCustodyAccounts: true,
  showAccounts: true,
  showPension: true,
  custodyAccounts: {
    hasFailure: false,
    description: 'Vælg de depoter, som profilen skal gælde for.',
    accounts: [
      account('1002003074', 'Ratepension', 'Konto 4217 1002001992', 'disabled'),
      account('1002003037', 'Frie midler', 'Konto 7065 0001035364', 'selected'),
      account('1002003111', 'Aktiesparekonto', 'Konto 4217 1002002018', 'free'),
    ],
  },
  accounts: {
    hasFailure: false,
    description: 'Vælg de konti, som du vil investere fra.',
    accounts: [
      everydayAccount('Opsparingskonto', 'free'),
      account('1002001992', 'Ratepension, kontant', 'Saldo 8.940,00 kr.', 'disabled'),
      everydayAccount('Lønkonto', 'selected'),
    ],
  },
  pensionInsurance: {
    hasFailure: false,
    insuranceNo: '12345678',
    description: 'Har du en pensionsforsikring, der hører til profilen?',
    inputPlaceholder: 'Policenummer på 8 cifre',
    minValue: 8,
    maxValue: 8,
  },
};

/** Returns the products that a bank offers. `bank` is any text that contains the bank's name. */
export function adjustProductBindingMock(bank: string): ProductBinding {
  // A deep copy, so a caller that changes the result leaves the shared mock as it is.
  const record = structuredClone(productBindingMock);
  // This match wins over the ones below: the pension part is hidden and the accounts stay.
  if (bank.includes('orvl')) return { ...record, showPension: false };

  // Both banks below get empty lists. `hasFailure` tells them apart: true for 'mirenta', false for
  // 'kelvorabank', which simply has no accounts.
  const isFailing = bank.includes('mirenta');
  if (!isFailing && !bank.includes('kelvorabank')) return record;
  // Removes the key itself instead of setting it to undefined.
  const { insuranceNo: _, ...pensionInsurance } = record.pensionInsurance;
  return {
    ...record,
    custodyAccounts: { ...record.custodyAccounts, accounts: [], hasFailure: isFailing },
    accounts: { ...record.accounts, accounts: [], hasFailure: isFailing },
    pensionInsurance: { ...pensionInsurance, hasFailure: isFailing },
  };
}

import type { BindableAccount, ProductBinding } from '../../contract/profiles';

type State = 'disabled' | 'selected' | 'free';

const account = (accountNo: string, name: string, subTitle: string, state: State): BindableAccount => ({
  regNo: '4217',
  accountNo,
  disabled: state === 'disabled',
  selected: state === 'selected',
  data: { label: { title: name }, value: { title: `4217 ${accountNo}`, subTitle } },
});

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
      account('1002003037', 'Frie midler', 'Konto 4217 1002001984', 'selected'),
      account('1002003111', 'Aktiesparekonto', 'Konto 4217 1002002018', 'free'),
    ],
  },
  accounts: {
    hasFailure: false,
    description: 'Vælg de konti, som du vil investere fra.',
    accounts: [
      account('1002001976', 'Opsparing', 'Saldo 84.300,00 DKK', 'free'),
      account('1002001992', 'Ratepension, kontant', 'Saldo 8.940,00 DKK', 'disabled'),
      account('1002001984', 'Lønkonto', 'Saldo 238.215,40 DKK', 'selected'),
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

/** What the banks can bind differs; `bank` is any text that names one. */
export function adjustProductBindingMock(bank: string): ProductBinding {
  const record = structuredClone(productBindingMock);
  if (bank.includes('orvl')) return { ...record, showPension: false };

  const isFailing = bank.includes('mirenta');
  if (!isFailing && !bank.includes('kelvorabank')) return record;
  const { insuranceNo: _, ...pensionInsurance } = record.pensionInsurance;
  return {
    ...record,
    custodyAccounts: { ...record.custodyAccounts, accounts: [], hasFailure: isFailing },
    accounts: { ...record.accounts, accounts: [], hasFailure: isFailing },
    pensionInsurance: { ...pensionInsurance, hasFailure: isFailing },
  };
}

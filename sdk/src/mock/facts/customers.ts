import { dayFromToday } from './days';
import {
  accountsOfJonas,
  accountsOfKarla,
  externalAccountsOfKarla,
  type MockAccount,
  type MockExternalAccount,
} from './accounts';
import {
  attorneyAccountsOfKarla,
  custodyAccountsOfJonas,
  custodyAccountsOfKarla,
  goalOfKarla,
  isPension,
  marketValueOf,
  type MockCustodyAccount,
  type MockPoolAccount,
  poolAccountsOfKarla,
} from './holdings';
import { homesOfKarla, type MockHome } from './homes';

export interface MockPension {
  id: string;
  provider: string;
  product: string;
  /** The savings so far. Missing for schemes that pay for life, because they have none. */
  saved?: number;
  /** True for an account with the bank. It is then also one of the customer's investments. */
  isOfBank?: boolean;
}

/** A customer of mock mode and of the simulated bank. All that the app shows about him is made from these facts. */
export interface MockCustomer {
  name: string;
  customerId: string;
  refNo: number;
  /** His ids in the user profile. */
  user: { userPersonalId: string; refNo: number };
  cprNumber: string;
  age: number;
  email: string;
  phoneNumber: string;
  /** The customer's home. `addressOf` formats its address. */
  home: Pick<MockHome, 'street' | 'houseNo' | 'postalCode' | 'city'>;
  accounts: readonly MockAccount[];
  externalAccounts: readonly MockExternalAccount[];
  homes: readonly MockHome[];
  custodyAccounts: readonly MockCustodyAccount[];
  attorneyAccounts: readonly MockCustodyAccount[];
  poolAccounts: readonly MockPoolAccount[];
  /** Pensions with other companies. `pensionsOf` also returns those with the bank. */
  pensions: readonly MockPension[];
  studentLoan: number;
  /** The remaining debt of the loan that the budget account pays off. */
  carLoan: number;
}

/** Makes an account for money that the bank invests together with that of other customers. */
const toAccount = ({ accountNumber, name, ownerName, value }: MockPoolAccount): MockAccount => ({
  ...accountNumber,
  name,
  ownerName,
  balance: value,
  currencyCode: 'DKK',
  isVisible: false,
  transferFromAllowed: false,
  shadowAccounts: [],
});

const { street, houseNo, postalCode, city } = homesOfKarla[0]!;
const home = { street, houseNo, postalCode, city };

export const mockCustomers: readonly [MockCustomer, ...MockCustomer[]] = [
  {
    name: 'Karla Vestermark',
    customerId: '2009-01-19-15.12.58.430029',
    refNo: 112_096,
    user: { userPersonalId: '123', refNo: 666 },
    cprNumber: '1204810002',
    age: 41,
    email: 'karla.vestermark@mail.example',
    phoneNumber: '20304050',
    home,
    accounts: [...accountsOfKarla, ...poolAccountsOfKarla.map(toAccount)],
    externalAccounts: externalAccountsOfKarla,
    homes: homesOfKarla,
    custodyAccounts: custodyAccountsOfKarla,
    attorneyAccounts: attorneyAccountsOfKarla,
    poolAccounts: poolAccountsOfKarla,
    pensions: [
      { id: 'quillmar-2207-418', provider: 'Quillmar', product: 'Ratepension', saved: 1_284_650 },
      { id: 'quillmar-5130-077', provider: 'Quillmar Erhverv', product: 'Aldersopsparing', saved: 218_300 },
      { id: 'halmora-88120', provider: 'Halmora Pension', product: 'Livrente', saved: 402_900 },
      { id: 'tjenestemand-1', provider: 'Tjenestemandspension', product: 'Livsvarig pension' },
    ],
    studentLoan: 84_000,
    carLoan: 96_500,
  },
  {
    name: 'Jonas Vestermark',
    customerId: '2012-08-30-09.33.27.618451',
    refNo: 146_512,
    user: { userPersonalId: '124', refNo: 667 },
    cprNumber: '3009790001',
    age: 43,
    email: 'jonas.vestermark@mail.example',
    phoneNumber: '20654321',
    home,
    accounts: accountsOfJonas,
    externalAccounts: [],
    homes: [],
    custodyAccounts: custodyAccountsOfJonas,
    attorneyAccounts: [],
    poolAccounts: [],
    pensions: [{ id: 'halmora-90377', provider: 'Halmora Pension', product: 'Ratepension', saved: 733_450 }],
    studentLoan: 0,
    carLoan: 0,
  },
];

const KELVORA = 51;

/** The customer's custody accounts at a bank. At Kelvora Bank he saves for a goal. */
export const custodyAccountsAt = (
  { custodyAccounts }: MockCustomer,
  bankNumber: number,
): readonly MockCustodyAccount[] =>
  custodyAccounts.map((account) =>
    bankNumber === KELVORA && account === custodyAccountsOfKarla[2] ? goalOfKarla : account,
  );

/** All pensions of the customer, with the bank and elsewhere. The value of invested pensions changes. */
export const pensionsOf = (
  { custodyAccounts, poolAccounts, pensions }: MockCustomer,
  now: number,
): readonly MockPension[] => [
  ...[
    ...custodyAccounts.map((account) => ({ ...account, value: marketValueOf(account.lots, now) })),
    ...poolAccounts.filter(({ ownerName }) => !ownerName),
  ]
    .filter(isPension)
    .map(({ accountNumber, name, value }) => ({
      id: accountNumber.publicId,
      provider: 'Banken',
      product: name,
      saved: value,
      isOfBank: true,
    })),
  ...pensions,
];

/** The birthday is the last day of the year, so that the customer's age stays the same all year. */
export const birthdayOf = ({ age }: MockCustomer): string => `${dayFromToday(0).getUTCFullYear() - age - 1}-12-31`;

/** Returns the customer as the bank's partners know him. */
export const toContact = ({ name, home: address, email, phoneNumber }: MockCustomer) => {
  const [firstName = '', lastName = ''] = name.split(' ');
  return { firstName, lastName, address: { ...address, floor: '', door: '' }, email, phoneNumber };
};

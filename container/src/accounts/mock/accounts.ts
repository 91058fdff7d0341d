import type { Account, Amount } from '../contract';

/** A part of an account with a balance of its own. */
export interface MockShadowAccount {
  publicId: string;
  name: string;
  balance: number;
  isVisible: boolean;
  defaultShadowAccount: boolean;
}

export interface MockAccount {
  publicId: string;
  regNo: string;
  accountNo: string;
  name: string;
  balance: number;
  currencyCode: string;
  /** Another owner than the customer. */
  ownerName?: string;
  isVisible: boolean;
  transferFromAllowed: boolean;
  /** How much the account may be overdrawn. */
  credit?: number;
  shadowAccounts: readonly MockShadowAccount[];
}

export interface MockExternalAccount {
  publicId: string;
  accountNo: string;
  name: string;
  bankName: string;
  status: string;
  balance?: number;
}

const account = (own: Partial<MockAccount> & Pick<MockAccount, 'publicId' | 'accountNo' | 'name' | 'balance'>) => ({
  regNo: '7065',
  currencyCode: 'DKK',
  isVisible: true,
  transferFromAllowed: true,
  shadowAccounts: [],
  ...own,
});
const part = (publicId: string, name: string, balance: number, own: Partial<MockShadowAccount> = {}) => ({
  publicId,
  name,
  balance,
  isVisible: true,
  defaultShadowAccount: false,
  ...own,
});

/** The customer's accounts; whoever answers for accounts takes them from here. */
export const mockAccounts: readonly MockAccount[] = [
  account({ publicId: 'q3V+Lkd81wZrTn0a/Ye5Pg==', accountNo: '0001035364', name: 'Lønkonto', balance: 24318.65 }),
  account({
    publicId: 'Zb7MsX20+hRuQ9Kc4dWvEA==',
    accountNo: '0001035372',
    name: 'Budgetkonto',
    balance: 18942.1,
    shadowAccounts: [
      part('n5GtY/83oPqLx1Rj7kUcVw==', 'Faste udgifter', 9442.1, { defaultShadowAccount: true }),
      part('W0cHe6Ds+2iMf94BvTzNyg==', 'Ferie', 6500),
      part('aK9pJu1Xr/5CbLg3OqEmSQ==', 'Bil', 3000),
      part('t8FnIl4Ah7YvDx0PwRoGkQ==', 'Gaver', 0, { isVisible: false }),
    ],
  }),
  account({
    publicId: 'skjDu4HuXaqkiEQUt+S0eQ==',
    accountNo: '0000824611',
    name: 'Madkonto',
    balance: -412.35,
    credit: 0,
    ownerName: 'Freja Holm',
  }),
  account({ publicId: 'Lm2VbQ8xJf6Ud/ZpR0sTnA==', accountNo: '0002210487', name: 'Opsparingskonto', balance: 186400 }),
  account({
    publicId: 'Hy7EoC3wKr+1Ga9XtIvBlg==',
    accountNo: '0003300128',
    name: 'Valutakonto',
    balance: 1275.4,
    currencyCode: 'EUR',
    transferFromAllowed: false,
  }),
  account({ publicId: 'Pd5NzS0mUq4Wj/8HbYkFxQ==', accountNo: '0004100012', name: 'Foreningskonto', balance: 73250.25 }),
  account({ publicId: 'Re1TgA6vLc9+Mi3OoXuZpw==', accountNo: '0004100020', name: 'Skattekonto', balance: 23456.78 }),
  account({ publicId: 'Bs4KhD7yQn2Ef/0JrVwCag==', accountNo: '0004100039', name: 'Bilag', balance: 0 }),
  account({
    publicId: 'Ux8PiG5zTl+3Yo6NmSdHjQ==',
    accountNo: '0004100047',
    name: 'Gammel børneopsparing',
    balance: 512,
    isVisible: false,
  }),
];

export const mockExternalAccounts: readonly MockExternalAccount[] = [
  {
    publicId: 'Cf6RjW1aOx9+Kb2VtLyQeg==',
    accountNo: '5479 0002381190',
    name: 'Feriekonto',
    bankName: 'Sundmark Sparekasse',
    status: 'ACTIVE',
    balance: 8120.5,
  },
  {
    publicId: 'Dg3SkX7bPy0/Lc4WuMzRfw==',
    accountNo: '5479 0002381204',
    name: 'Opsparing',
    bankName: 'Sundmark Sparekasse',
    status: 'LOGIN_RENEWAL_REQUIRED',
  },
];

const amount = (value: number, currencyCode: string): Amount => ({ amount: value, currencyCode });
const keyOf = ({ publicId, regNo, accountNo }: MockAccount) => ({ publicId, regNo, accountNo });

function findAccount(publicId: string) {
  const isIt = (each: { publicId: string }) => each.publicId === publicId;
  const main = mockAccounts.find((each) => isIt(each) || each.shadowAccounts.some(isIt));
  return { main, shadow: main?.shadowAccounts.find(isIt), external: mockExternalAccounts.find(isIt) };
}

/** Balance and currency of an account or of a part of one. */
export function mockBalanceOf(publicId: string): Amount | undefined {
  const { main, shadow, external } = findAccount(publicId);
  if (external) return amount(external.balance ?? 0, 'DKK');
  return main && amount((shadow ?? main).balance, main.currencyCode);
}

export function mockAccountRecord(publicId: string): Account | undefined {
  const { main, shadow, external } = findAccount(publicId);
  if (external) {
    const { name, accountNo, balance = 0 } = external;
    return { publicId, name, accountNo, balance: amount(balance, 'DKK'), isExternalAccount: true };
  }
  if (!main) return undefined;
  const isOverdraft = !shadow && isOverdrawn(main);
  return {
    ...keyOf(main),
    publicId,
    name: (shadow ?? main).name,
    ownerName: main.ownerName,
    balance: amount((shadow ?? main).balance, main.currencyCode),
    isOverdraft,
    transferFromAllowed: main.transferFromAllowed,
    isExternalAccount: false,
    hasShadowAccounts: main.shadowAccounts.length > 0,
    shadowAccounts: main.shadowAccounts.map(({ balance, ...each }) => ({
      ...each,
      balance: amount(balance, main.currencyCode),
    })),
    ...(shadow && {
      isShadowAccount: true,
      mainAccountName: main.name,
      defaultShadowAccount: shadow.defaultShadowAccount,
    }),
  };
}

const isOverdrawn = ({ balance, credit = 0 }: MockAccount) => balance < -credit;

/** What the start page lists. */
export const mockAccountList = [
  ...mockAccounts.map((each) => ({
    type: 'ACCOUNT',
    accountNumber: keyOf(each),
    name: each.name,
    accountNumberForDisplay: `${each.regNo} ${each.accountNo}`,
    balance: amount(each.balance, each.currencyCode),
    isOwnAccount: !each.ownerName,
    ownerName: each.ownerName,
    isOverdraft: isOverdrawn(each),
    showAmountAtDisposal: false,
    transfersFromAllowed: each.transferFromAllowed,
    isVisible: each.isVisible,
    shadowAccounts: each.shadowAccounts.map(({ publicId, balance, ...shadow }) => ({
      ...shadow,
      accountNumber: { publicId },
      balance: amount(balance, each.currencyCode),
    })),
  })),
  ...mockExternalAccounts.map(({ publicId, accountNo, name, bankName }) => ({
    type: 'EXTERNAL_ACCOUNT',
    accountNumber: { publicId },
    accountNumberForDisplay: accountNo,
    name,
    bankName,
    isVisible: true,
  })),
];

/** Status and balance of accounts in other banks come on their own, and later. */
export const mockExternalAccountDetails = mockExternalAccounts.map(
  ({ publicId, accountNo, name, bankName, status, balance }) => ({
    type: 'EXTERNAL_ACCOUNT',
    accountNumber: { publicId },
    accountNumberForDisplay: accountNo,
    name,
    bankName,
    status,
    balance: balance === undefined ? undefined : amount(balance, 'DKK'),
  }),
);

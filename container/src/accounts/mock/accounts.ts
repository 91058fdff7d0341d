/*
 * Holds the initial accounts as plain data and looks up balances in it. Small builder functions
 * fill in what the accounts have in common, so an entry states only what differs. Shadow accounts
 * live inside their account and have no currency of their own, which is why the lookup of a part
 * goes through the account that holds it.
 */
import type { Amount } from '../contract';

/** A part of an account with a balance of its own. */
interface MockShadowAccount {
  publicId: string;
  name: string;
  /**
   * In the data below the parts add up to the balance of their account: 9442.1 + 6500 + 3000 + 0 =
   * 18942.1.
   */
  balance: number;
  isVisible: boolean;
  defaultShadowAccount: boolean;
}

export interface MockAccount {
  publicId: string;
  regNo: string;
  /**
   * Text and not a number, because the leading zeros belong to it.
   */
  accountNo: string;
  name: string;
  /**
   * Negative when the account is overdrawn.
   */
  balance: number;
  currencyCode: string;
  /** Another owner than the customer. */
  ownerName?: string;
  isVisible: boolean;
  transferFromAllowed: boolean;
  /** How much the account may be overdrawn. */
  credit?: number;
  shadowAccounts: MockShadowAccount[];
}

export interface MockExternalAccount {
  publicId: string;
  accountNo: string;
  name: string;
  bankName: string;
  status: string;
  /**
   * Left out for the account whose status is LOGIN_RENEWAL_REQUIRED; mockBalanceOf then gives 0.
   */
  balance?: number;
  isVisible: boolean;
}

/**
 * The type demands the four fields that have no default. The own fields are spread last to
 * override the defaults, so a key passed as undefined replaces its default as well. The empty
 * shadowAccounts array is created anew in each call, so accounts don't share one.
 */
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

/**
 * The account number follows from the running number: 2005001000 + 1 * 53 gives 2005001053 for the
 * first. These accounts are hidden and allow no transfers from them.
 */
const poolAccount = (no: number, name: string, balance: number, ownerName?: string) =>
  account({
    publicId: `pool-${no}`,
    regNo: '4217',
    accountNo: `${2_005_001_000 + no * 53}`,
    name,
    balance,
    ownerName,
    isVisible: false,
    transferFromAllowed: false,
  });

/** The customer's accounts; whoever answers for accounts takes them from here. */
export const mockAccounts: readonly MockAccount[] = [
  account({
    publicId: 'q3V+Lkd81wZrTn0a/Ye5Pg==',
    accountNo: '0001035364',
    name: 'Lønkonto',
    balance: 24318.65,
    credit: 10_000,
  }),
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
  // The investments lead to these.
  poolAccount(1, 'Puljepension', 612_480.2),
  poolAccount(2, 'Børneopsparing i puljer', 48_911.6),
  poolAccount(3, 'Kapitalpension i puljer', 204_300, 'Ingrid Vestergaard'),
];

export const mockExternalAccounts: readonly MockExternalAccount[] = [
  {
    publicId: 'Cf6RjW1aOx9+Kb2VtLyQeg==',
    accountNo: '5479 0002381190',
    name: 'Feriekonto',
    bankName: 'Sundmark Sparekasse',
    status: 'ACTIVE',
    balance: 8120.5,
    isVisible: true,
  },
  {
    publicId: 'Dg3SkX7bPy0/Lc4WuMzRfw==',
    accountNo: '5479 0002381204',
    name: 'Opsparing',
    bankName: 'Sundmark Sparekasse',
    status: 'LOGIN_RENEWAL_REQUIRED',
    isVisible: true,
  },
];

/** Balance and currency of an account or of a part of one. */
export function mockBalanceOf(publicId: string): Amount | undefined {
  const isIt = (each: { publicId: string }) => each.publicId === publicId;
  const external = mockExternalAccounts.find(isIt);
  // External accounts carry no currency, so DKK is filled in.
  if (external) return { amount: external.balance ?? 0, currencyCode: 'DKK' };
  // Finds the account itself or the one that holds the part.
  const main = mockAccounts.find((each) => isIt(each) || each.shadowAccounts.some(isIt));
  // A part gives its own balance with the currency of its account, such as 6500 DKK for "Ferie".
  // An unknown id gives undefined.
  return main && { amount: (main.shadowAccounts.find(isIt) ?? main).balance, currencyCode: main.currencyCode };
}

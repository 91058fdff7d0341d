/** A shadow account: a part of an account with its own balance. */
export interface MockShadowAccount {
  /**
   * `findAccount` looks for accounts and shadow accounts with the same id, so an id must be unique
   * across both.
   */
  publicId: string;
  name: string;
  /**
   * Included in the balance of the account around it. In the data below, 9,442.10 + 6,500 + 3,000
   * + 0 gives the 18,942.10 of the whole account. `pay` with a shadow account's id changes both
   * balances.
   */
  balance: number;
  isVisible: boolean;
  defaultShadowAccount: boolean;
}

export interface MockAccount {
  publicId: string;
  regNo: string;
  accountNo: string;
  /**
   * `accountIdsOf` finds accounts by this name, as it is in the facts. Renaming one here makes
   * such a lookup return fewer ids, without an error.
   */
  name: string;
  /**
   * In the account's own currency, so `pay` converts kroner before it adds them. Negative if the
   * account is overdrawn.
   */
  balance: number;
  currencyCode: string;
  /** Set if the customer isn't the owner. */
  ownerName?: string;
  isVisible: boolean;
  transferFromAllowed: boolean;
  /** How much the account may be overdrawn. */
  credit?: number;
  /** Card payments that aren't booked yet. */
  reserved?: number;
  shadowAccounts: MockShadowAccount[];
}
/** The amount that can be spent. */
export const disposalOf = ({ balance, credit = 0, reserved = 0 }: MockAccount): number =>
  Math.round((balance + credit - reserved) * 100) / 100;

export interface MockExternalAccount {
  publicId: string;
  /**
   * Contains the registration number too, which `MockAccount` keeps apart in `regNo`.
   */
  accountNo: string;
  name: string;
  /**
   * `isExternal` recognises these accounts by the presence of this field, so `MockAccount` must
   * not get one with the same name.
   */
  bankName: string;
  status: string;
  /**
   * In the data below, only the account with the status "ACTIVE" has one.
   */
  balance?: number;
  isVisible: boolean;
}

/**
 * `own` is spread last, so it can replace any default, such as the currency or the empty list of
 * shadow accounts.
 */
const account = (
  publicId: string,
  accountNo: string,
  name: string,
  balance: number,
  own: Partial<MockAccount> = {},
): MockAccount => ({
  publicId,
  regNo: '7065',
  accountNo,
  name,
  balance,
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
 * For the first account, `disposalOf` gives 24,318.65 + 10,000 − 3,184 = 31,134.65. The list also
 * covers the special cases: an overdrawn account with another owner, one in euros that can't be
 * transferred from, an empty one and a hidden one.
 */
export const accountsOfKarla: readonly MockAccount[] = [
  account('q3V+Lkd81wZrTn0a/Ye5Pg==', '0001035364', 'Lønkonto', 24_318.65, { credit: 10_000, reserved: 3_184 }),
  account('Zb7MsX20+hRuQ9Kc4dWvEA==', '0001035372', 'Budgetkonto', 18_942.1, {
    shadowAccounts: [
      part('n5GtY/83oPqLx1Rj7kUcVw==', 'Faste udgifter', 9_442.1, { defaultShadowAccount: true }),
      part('W0cHe6Ds+2iMf94BvTzNyg==', 'Ferie', 6_500),
      part('aK9pJu1Xr/5CbLg3OqEmSQ==', 'Bil', 3_000),
      part('t8FnIl4Ah7YvDx0PwRoGkQ==', 'Gaver', 0, { isVisible: false }),
    ],
  }),
  account('skjDu4HuXaqkiEQUt+S0eQ==', '0000824611', 'Madkonto', -412.35, { credit: 0, ownerName: 'Freja Holm' }),
  account('Lm2VbQ8xJf6Ud/ZpR0sTnA==', '0002210487', 'Opsparingskonto', 186_400),
  account('Hy7EoC3wKr+1Ga9XtIvBlg==', '0003300128', 'Valutakonto', 1_275.4, {
    currencyCode: 'EUR',
    transferFromAllowed: false,
  }),
  account('Pd5NzS0mUq4Wj/8HbYkFxQ==', '0004100012', 'Foreningskonto', 73_250.25),
  account('Re1TgA6vLc9+Mi3OoXuZpw==', '0004100020', 'Skattekonto', 23_456.78),
  account('Bs4KhD7yQn2Ef/0JrVwCag==', '0004100039', 'Bilag', 0),
  account('Ux8PiG5zTl+3Yo6NmSdHjQ==', '0004100047', 'Gammel børneopsparing', 512, { isVisible: false }),
];

export const externalAccount = (
  publicId: string,
  accountNo: string,
  bankName: string,
  name: string,
  status: string,
  balance?: number,
): MockExternalAccount => ({ publicId, accountNo, name, bankName, status, balance, isVisible: true });

/**
 * `externalAccount` makes accounts visible, so the hidden one has to set `isVisible` after the
 * spread.
 */
export const externalAccountsOfKarla: readonly MockExternalAccount[] = [
  externalAccount('Cf6RjW1aOx9+Kb2VtLyQeg==', '5479 0002381190', 'Havnebank', 'Feriekonto', 'ACTIVE', 8_120.5),
  externalAccount('Dg3SkX7bPy0/Lc4WuMzRfw==', '5612 0004470015', 'Lyngbanken', 'Opsparing', 'LOGIN_RENEWAL_REQUIRED'),
  {
    ...externalAccount(
      'Eh9TlY2cQz4+Md6XvNaSgA==',
      '5833 0007719026',
      'Østerbæk Andelskasse',
      'Lån',
      'COMMUNICATION_ERROR',
    ),
    isVisible: false,
  },
];

export const accountsOfJonas: readonly MockAccount[] = [
  account('Jv2LoN7eRb4+Xa1KdYpMtQ==', '0005720018', 'Lønkonto', 31_905.2, { credit: 5_000, reserved: 3_184 }),
  account('Jw8BuD3gTc6/Zf5HsVqNyA==', '0005720026', 'Budgetkonto', 7_644.9, {
    shadowAccounts: [
      part('Jx1FaU9rKm0+Qd7EtCwPzg==', 'Faste udgifter', 5_144.9, { defaultShadowAccount: true }),
      part('Jy4CyK6sWn8/Lb3GvOxRhQ==', 'Cykel', 2_500),
    ],
  }),
  account('Jz5OpS1tHj2+Mi9XuFyTkw==', '0005720034', 'Opsparingskonto', 64_250),
];

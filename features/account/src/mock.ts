import { currentMockUser, kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { Account, AccountDetails, AccountSetting, NemkontoAccount, NemkontoAccounts } from './gateway/contract';

const nemkontoAccounts: readonly [NemkontoAccount, ...NemkontoAccount[]] = [
  { publicId: 'public_id_1', name: 'Primary account', balance: kroner(100) },
  { publicId: 'public_id_2', name: 'Secondary account', balance: kroner(50) },
];

interface NemkontoScenario {
  withCurrentAccount?: boolean;
  withEmptyEligibleList?: boolean;
  withOneEligibleAccount?: boolean;
}

export function mockNemkonto(scenario: NemkontoScenario): NemkontoAccounts {
  const { withCurrentAccount, withEmptyEligibleList, withOneEligibleAccount } = scenario;
  const [current, ...others] = nemkontoAccounts;
  const listed = withEmptyEligibleList ? [] : others;
  const eligibleNemkontoAccounts = withOneEligibleAccount ? others.slice(0, 1) : listed;
  return withCurrentAccount
    ? { currentNemkontoAccount: current, eligibleNemkontoAccounts }
    : { eligibleNemkontoAccounts };
}

const setting = (id: string, name: string, more: Partial<AccountSetting> = {}): AccountSetting => ({
  id,
  name,
  isVisible: true,
  isOwnAccount: true,
  ...more,
});

const settings: readonly AccountSetting[] = [
  setting('salary', 'Lønkonto'),
  setting('budget', 'Budgetkonto', {
    shadowAccounts: [
      setting('budget-fixed', 'Faste udgifter'),
      setting('budget-holidays', 'Ferie'),
      setting('budget-car', 'Bil'),
      setting('budget-presents', 'Gaver', { isVisible: false }),
    ],
  }),
  setting('food', 'Madkonto', { isOwnAccount: false, ownerName: 'Freja Holm' }),
  setting('savings', 'Opsparingskonto'),
  setting('child', 'Gammel børneopsparing', { isVisible: false }),
  setting('other-bank', 'Feriekonto', { externalAccount: { bankName: 'Sundmark Sparekasse' } }),
];

const account: Account = {
  publicId: 'q3V+Lkd81wZrTn0a/Ye5Pg==',
  name: 'Lønkonto',
  shadowAccounts: [],
  transfersFromAllowed: true,
  isOverdraft: false,
  balance: kroner(24318.65),
  showAmountAtDisposal: true,
  disposalAmount: kroner(34318.65),
  ownerName: 'Karla Vestermark',
  reservedAmount: kroner(245.5),
  accountNumberForDisplay: '7065 0001035364',
  iban: 'DK48 7065 0001 0353 64',
  swift: 'EXMPDK22',
};
const accountOf = (publicId: string, name: string, number: string, iban: string, amount: number): Account => ({
  ...account,
  publicId,
  name,
  accountNumberForDisplay: number,
  iban,
  balance: kroner(amount),
  showAmountAtDisposal: false,
  reservedAmount: null,
});
const [budget, food, currency, ...others] = [
  accountOf('Zb7MsX20+hRuQ9Kc4dWvEA==', 'Budgetkonto', '7065 0001035372', 'DK26 7065 0001 0353 72', 18942.1),
  accountOf('skjDu4HuXaqkiEQUt+S0eQ==', 'Madkonto', '7065 0000824611', 'DK68 7065 0000 8246 11', -412.35),
  accountOf('Hy7EoC3wKr+1Ga9XtIvBlg==', 'Valutakonto', '7065 0003300128', 'DK26 7065 0003 3001 28', 1275.4),
  accountOf('Lm2VbQ8xJf6Ud/ZpR0sTnA==', 'Opsparingskonto', '7065 0002210487', 'DK39 7065 0002 2104 87', 186400),
  accountOf('Pd5NzS0mUq4Wj/8HbYkFxQ==', 'Foreningskonto', '7065 0004100012', 'DK14 7065 0004 1000 12', 73250.25),
  accountOf('Re1TgA6vLc9+Mi3OoXuZpw==', 'Skattekonto', '7065 0004100020', 'DK89 7065 0004 1000 20', 23456.78),
  accountOf('Bs4KhD7yQn2Ef/0JrVwCag==', 'Bilag', '7065 0004100039', 'DK61 7065 0004 1000 39', 0),
] as const;
const accountRecords: readonly Account[] = [
  account,
  {
    ...budget,
    shadowAccounts: [
      { publicId: 'n5GtY/83oPqLx1Rj7kUcVw==', name: 'Faste udgifter' },
      { publicId: 'W0cHe6Ds+2iMf94BvTzNyg==', name: 'Ferie' },
      { publicId: 'aK9pJu1Xr/5CbLg3OqEmSQ==', name: 'Bil' },
    ],
  },
  // Overdrawn, and somebody else's: the customer gives it no other name.
  { ...food, isOverdraft: true, ownerName: 'Freja Holm' },
  { ...currency, balance: { amount: 1275.4, currencyCode: 'EUR' }, transfersFromAllowed: false },
  ...others,
];
const findAccount = ({ encodedPublicId, publicId = encodedPublicId }: Record<string, string>): Account =>
  accountRecords.find((each) => each.publicId === decodeURIComponent(publicId ?? '')) ?? account;

const detailsOf = ({ publicId }: Account): AccountDetails => ({
  accountUsages: { canHaveShadowAccounts: true },
  drawRight: publicId === account.publicId ? kroner(10000) : null,
});

/** Who has no NemKonto yet chooses the first; who has but one account cannot change it. */
const readNemkonto = () =>
  mockNemkonto({
    withCurrentAccount: currentMockUser() !== 'Accounts - no NemKonto',
    withEmptyEligibleList: currentMockUser() === 'Accounts - only the NemKonto',
  });

export const mockHandlers: MockHandlers = ({ baseUrl, environmentId, mockApi: { rest } }) => {
  const accounts = `${baseUrl}cvx/micro/accounts`;
  const done = () => new Response(null, { status: 204 });
  return [
    rest.get(`${accounts}/nemkonto`, () => Response.json(readNemkonto())),
    rest.patch(`${accounts}/nemkonto/:publicId`, done),
    rest.get(`${accounts}/orderandvisibility`, () => Response.json(settings)),
    rest.post(`${accounts}/orderandvisibility`, () => Response.json(settings)),
    // The simulated bank tells the whole app of each account by itself.
    ...(environmentId === 'mock'
      ? [rest.get(`${accounts}/:encodedPublicId`, ({ params }) => Response.json(findAccount(params)))]
      : []),
    rest.get(`${accounts}/:encodedPublicId/details`, ({ params }) => Response.json(detailsOf(findAccount(params)))),
    rest.post(`${accounts}/shadowaccount/:accountPublicId/create`, () =>
      Response.json({ publicId: 'new-sub-balance' }),
    ),
    rest.post(`${accounts}/shadowaccount/:shadowAccountPublicId/rename`, () => Response.json({})),
    rest.get(`${accounts}/:publicId/editNameAllowed`, ({ params }) =>
      Response.json({ editNameAllowed: !findAccount(params).isOverdraft }),
    ),
    rest.patch(`${accounts}/:publicId`, done),
  ];
};

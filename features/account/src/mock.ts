import { kroner } from '@tx-q7700/corvelle-sdk/mock';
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
  shadowAccounts: [
    { publicId: 'n5GtY/83oPqLx1Rj7kUcVw==', name: 'Faste udgifter' },
    { publicId: 'W0cHe6Ds+2iMf94BvTzNyg==', name: 'Ferie' },
    { publicId: 'aK9pJu1Xr/5CbLg3OqEmSQ==', name: 'Bil' },
  ],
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

const details: AccountDetails = { accountUsages: { canHaveShadowAccounts: true }, drawRight: kroner(10000) };

export const mockHandlers: MockHandlers = ({ baseUrl, environmentId, mockApi: { rest } }) => {
  const accounts = `${baseUrl}cvx/micro/accounts`;
  const done = () => new Response(null, { status: 204 });
  return [
    rest.get(`${accounts}/nemkonto`, () => Response.json(mockNemkonto({ withCurrentAccount: true }))),
    rest.patch(`${accounts}/nemkonto/:publicId`, done),
    rest.get(`${accounts}/orderandvisibility`, () => Response.json(settings)),
    rest.post(`${accounts}/orderandvisibility`, () => Response.json(settings)),
    // The simulated bank tells the whole app of each account by itself.
    ...(environmentId === 'mock' ? [rest.get(`${accounts}/:encodedPublicId`, () => Response.json(account))] : []),
    rest.get(`${accounts}/:encodedPublicId/details`, () => Response.json(details)),
    rest.post(`${accounts}/shadowaccount/:accountPublicId/create`, () =>
      Response.json({ publicId: 'new-sub-balance' }),
    ),
    rest.post(`${accounts}/shadowaccount/:shadowAccountPublicId/rename`, () => Response.json({})),
    rest.get(`${accounts}/:publicId/editNameAllowed`, () => Response.json({ editNameAllowed: true })),
    rest.patch(`${accounts}/:publicId`, done),
  ];
};

import { currentMockUser, kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { NemkontoAccount, NemkontoAccounts } from './gateway/contract';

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

/**
 * There are mock users without a NemKonto, and with a NemKonto that can't be changed because it is their only account.
 */
function readNemkonto(chosenId?: string): NemkontoAccounts {
  const current = nemkontoAccounts.find(({ publicId }) => publicId === chosenId);
  if (current)
    return {
      currentNemkontoAccount: current,
      eligibleNemkontoAccounts: nemkontoAccounts.filter((account) => account !== current),
    };
  return mockNemkonto({
    withCurrentAccount: currentMockUser() !== 'Accounts - no NemKonto',
    withEmptyEligibleList: currentMockUser() === 'Accounts - only the NemKonto',
  });
}

/**
 * Answers only requests about the NemKonto. The accounts come from the container's mock data, so that all pages show
 * the same.
 */
export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  let chosenId: string | undefined;
  return [
    rest.get(`${baseUrl}cvx/micro/accounts/nemkonto`, () => Response.json(readNemkonto(chosenId))),
    rest.patch(`${baseUrl}cvx/micro/accounts/nemkonto/:publicId`, ({ params }) => {
      chosenId = params['publicId'];
      return new Response(null, { status: 204 });
    }),
  ];
};

/*
 * Plays the server for external accounts, working on the account list that the SDK's mock holds.
 * Providers aren't stored: each answer derives them from the accounts, so linking, renewing and
 * removing just change accounts. The login address request notes whether a bank is being renewed,
 * and the later enroll request depends on that note.
 */
import {
  allAccountsOf,
  arrangeAccounts,
  externalAccount,
  isExternal,
  type MockExternalAccount,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { EXTERNAL_ACCOUNTS_PATH } from './external-accounts-path';
import type { ExternalAccountProvider } from './overview/provider.service';

const logo = `data:image/svg+xml,${encodeURIComponent(`
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 170 32">
    <path d="M2 26c6-14 12-20 18-20s8 8 14 8" fill="none" stroke="#0b6e69" stroke-width="5" stroke-linecap="round"/>
    <text x="44" y="23" font-family="sans-serif" font-size="20" font-weight="700" fill="#0b6e69">Havnebank</text>
  </svg>`)}`;

const LOGIN_PAGE = '/assets/mock/external-bank/external-bank.mock.html';
/**
 * Delays the answers by one second, so loading states can be seen.
 */
const wait = () => new Promise((resolve) => setTimeout(resolve, 1000));

/** This bank has one more account that can be added. */
const BANK_WITH_MORE = 'Havnebank';
const NEW_BANK = 'Birkebanken';

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, mockApi } = props;
  const { rest } = mockApi;
  const address = baseUrl + EXTERNAL_ACCOUNTS_PATH;
  // Only ever goes up, so an account linked after a removal doesn't reuse an earlier id or number.
  let linked = 0;
  /** The bank whose login is being renewed. Undefined while a new bank is being added. */
  let renewed: string | undefined;

  // Without a name it matches no account that has a bank name, so the renewal loop then leaves
  // those alone.
  const accountsAt = (bankName?: string) =>
    allAccountsOf(props).filter((each): each is MockExternalAccount => isExternal(each) && each.bankName === bankName);
  const link = (bankName: string, name: string, balance: number) => {
    // The counter is raised here, before the id is built, so both share it: the first link gives
    // 'external-1' and the number '5901 3300400101'.
    const accountNo = `5901 ${3_300_400_100 + ++linked}`;
    allAccountsOf(props).push(externalAccount(`external-${linked}`, accountNo, bankName, name, 'ACTIVE', balance));
  };
  const toProvider = (providerName: string): ExternalAccountProvider => {
    const accounts = accountsAt(providerName);
    // True while the bank has exactly one account. Once activation has linked a second, the length
    // is 2 and nothing more is offered.
    const hasMore = providerName === BANK_WITH_MORE && accounts.length === 1;
    // The first status other than ACTIVE decides for the whole bank and takes precedence over
    // available accounts.
    const broken = accounts.find(({ status }) => status !== 'ACTIVE')?.status;
    return {
      providerId: providerName,
      providerName,
      providerLogoUrl: providerName === 'Havnebank' ? logo : '',
      providerStatus: broken ?? (hasMore ? 'MORE_ACCOUNTS_AVAILABLE' : 'ALL_ACCOUNTS_ACTIVE'),
      externalAccounts: [...accounts.map(() => ({ active: true })), ...(hasMore ? [{ active: false }] : [])],
    };
  };
  const logIn = async (request: Request, providerId?: string) => {
    const { clientRedirectUrl } = (await request.json()) as { clientRedirectUrl: string };
    // Set on each login request; a new link passes no id and so clears the mark of an earlier
    // renewal.
    renewed = providerId;
    await wait();
    return Response.json({ enrollmentUrl: LOGIN_PAGE, redirectUrl: clientRedirectUrl });
  };

  return [
    rest.post(`${address}/enrollment/enrollment-url`, ({ request }) => logIn(request)),
    rest.post(`${address}/enrollment/enrollment-url/:providerId`, ({ request, params }) =>
      logIn(request, params['providerId']),
    ),
    rest.post(`${address}/enrollment/enroll-provider`, async () => {
      await wait();
      // A renewal makes all the bank's accounts active. A balance that is already there stays,
      // even 0; a missing one becomes 41,300.
      for (const account of accountsAt(renewed))
        Object.assign(account, { status: 'ACTIVE', balance: account.balance ?? 41_300 });
      // Runs for a new link, and just while the bank has no accounts, so repeating the enrollment
      // adds no duplicates.
      if (!renewed && accountsAt(NEW_BANK).length === 0) {
        link(NEW_BANK, 'Lønkonto', 6_204.75);
        link(NEW_BANK, 'Opsparing', 58_000);
      }
      return Response.json({});
    }),
    rest.get(`${address}/providers`, async () => {
      await wait();
      // The Set leaves one entry per bank, in the order of their first accounts; other accounts
      // contribute an empty array, which flatMap drops.
      const banks = new Set(allAccountsOf(props).flatMap((each) => (isExternal(each) ? each.bankName : [])));
      return Response.json({ providers: [...banks].map(toProvider) });
    }),
    rest.delete(`${address}/provider/:providerId`, async ({ params }) => {
      await wait();
      // Collected before the list is rearranged and compared by identity. An unknown id gives an
      // empty array, so no account is removed.
      const removed = accountsAt(params['providerId']) as unknown[];
      arrangeAccounts(
        props,
        allAccountsOf(props).filter((account) => !removed.includes(account)),
      );
      return new Response(null, { status: 200 });
    }),
    rest.post(`${address}/provider/activate-new-accounts`, async ({ request }) => {
      const { providerId } = (await request.json()) as { providerId: string };
      await wait();
      // Counts the inactive entries before linking, as the new account changes the result. With
      // one Havnebank account it is 1 and 'Rejsekonto' is added; with two it is 0.
      const numberOfNewAccountsAdded = toProvider(providerId).externalAccounts!.filter(({ active }) => !active).length;
      if (numberOfNewAccountsAdded) link(providerId, 'Rejsekonto', 2_350);
      return Response.json({ numberOfNewAccountsAdded });
    }),
  ];
};

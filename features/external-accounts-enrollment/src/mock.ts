import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { EXTERNAL_ACCOUNTS_PATH } from './external-accounts-path';
import type { ExternalAccountProvider, ProviderStatus } from './overview/provider.service';

const bank = (
  providerId: string,
  providerName: string,
  providerStatus: ProviderStatus,
  active: number,
  more = 0,
  providerLogoUrl = '',
): ExternalAccountProvider => ({
  providerId,
  providerName,
  providerLogoUrl,
  providerStatus,
  externalAccounts: Array.from({ length: active + more }, (_, index) => ({ active: index < active })),
});

const logo = `data:image/svg+xml,${encodeURIComponent(`
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 170 32">
    <path d="M2 26c6-14 12-20 18-20s8 8 14 8" fill="none" stroke="#0b6e69" stroke-width="5" stroke-linecap="round"/>
    <text x="44" y="23" font-family="sans-serif" font-size="20" font-weight="700" fill="#0b6e69">Havnebank</text>
  </svg>`)}`;

const LOGIN_PAGE = '/assets/mock/external-bank/external-bank.mock.html';
const wait = () => new Promise((resolve) => setTimeout(resolve, 1000));

export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  const address = baseUrl + EXTERNAL_ACCOUNTS_PATH;
  let linked = 0;
  /** Whose login is being renewed. */
  let renewed: string | undefined;
  let providers = [
    bank('havnebank', 'Havnebank', 'ALL_ACCOUNTS_ACTIVE', 2, 0, logo),
    bank('fjordby', 'Fjordby Sparekasse', 'MORE_ACCOUNTS_AVAILABLE', 3, 1),
    bank('lyngbank', 'Lyngbanken', 'LOGIN_RENEWAL_REQUIRED', 1),
    bank('oester', 'Østerbæk Andelskasse', 'COMMUNICATION_ERROR', 1),
  ];
  const activate = (id?: string) => {
    providers = providers.map((provider) =>
      provider.providerId === id
        ? bank(id, provider.providerName, 'ALL_ACCOUNTS_ACTIVE', provider.externalAccounts.length)
        : provider,
    );
  };
  const logIn = async (request: Request, providerId?: string) => {
    const { clientRedirectUrl } = (await request.json()) as { clientRedirectUrl: string };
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
      if (renewed) activate(renewed);
      else providers = [...providers, bank(`new-${++linked}`, 'Birkebanken', 'ALL_ACCOUNTS_ACTIVE', 2)];
      return Response.json({});
    }),
    rest.get(`${address}/providers`, async () => {
      await wait();
      return Response.json({ providers });
    }),
    rest.delete(`${address}/provider/:providerId`, async ({ params }) => {
      await wait();
      providers = providers.filter(({ providerId }) => providerId !== params['providerId']);
      return new Response(null, { status: 200 });
    }),
    rest.post(`${address}/provider/activate-new-accounts`, async ({ request }) => {
      const { providerId } = (await request.json()) as { providerId: string };
      await wait();
      const accounts = providers.find((provider) => provider.providerId === providerId)?.externalAccounts ?? [];
      activate(providerId);
      return Response.json({ numberOfNewAccountsAdded: accounts.filter(({ active }) => !active).length });
    }),
  ];
};

import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { inspiration, market, overview, overviewV8, summary } from '../mock/fixtures';

export const mockHandlers: MockHandlers = ({ baseUrl, piBaseUrl, mockApi: { rest } }) => {
  const investment = `${baseUrl}cvx/investment`;
  const preferences: Record<string, unknown> = { ...overview.data.preferences };
  const save = (changes: object) => {
    Object.assign(preferences, changes);
    return Response.json({});
  };
  const asked = (request: Request) => {
    const keys = new URL(request.url).searchParams.get('key')?.split(',');
    return Object.entries(preferences).filter(([key]) => !keys || keys.includes(key));
  };

  return [
    rest.get(`${investment}/info/inspiration`, () => Response.json(inspiration)),
    rest.get(`${investment}/accounts/overview`, ({ request }) =>
      Response.json(
        request.headers.get('Accept') === 'application/vnd.corvelle-v8+json'
          ? { ...overviewV8, data: { ...overviewV8.data, preferences } }
          : { ...overview, data: { ...overview.data, preferences } },
      ),
    ),
    rest.get(`${investment}/accounts/summary`, () => Response.json(summary)),
    rest.get(`${investment}/info/market`, () => Response.json(market)),
    ...(piBaseUrl
      ? [rest.get(`${piBaseUrl}cvx/general/advisor`, () => Response.json({ name: 'Astrid Holmgaard' }))]
      : []),

    rest.get(`${investment}/user/preferences/list`, ({ request }) =>
      Response.json(asked(request).map(([key, value]) => ({ key, value }))),
    ),
    rest.put(`${investment}/user/preferences/list`, async ({ request }) => {
      const items = (await request.json()) as { key: string; value: unknown }[];
      return save(Object.fromEntries(items.map(({ key, value }) => [key, value])));
    }),
    rest.get(`${investment}/user/preferences`, ({ request }) => Response.json(Object.fromEntries(asked(request)))),
    rest.put(`${investment}/user/preferences`, async ({ request }) => save((await request.json()) as object)),

    rest.get(`${investment}/trade-setup/agreements`, () =>
      Response.json({ agreements: [{ agreementType: 'TRADING' }, { agreementType: 'REAL_TIME' }] }),
    ),
  ];
};

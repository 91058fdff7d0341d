/*
 * Serves the session's settings in two shapes, a list of key and value pairs and a plain record,
 * through one shared reader and one shared writer.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { InvestmentPreferences, PreferenceItem } from '../contract';
import type { MockSession } from './session';

/** Answers about the customer's settings, in all versions of the request. */
export function preferenceHandlers({ address, rest, preferences }: MockSession): ReturnType<MockHandlers> {
  const all = address('cvx/investment/user/preferences');
  const save = (changes: InvestmentPreferences) => {
    // Changes the session's object in place, so that every reader of it sees the new values. Keys
    // that were not sent keep theirs.
    Object.assign(preferences, changes);
    return Response.json({});
  };
  const asked = (request: Request) => {
    // `?key=a,b` limits the answer to those two settings. Without the parameter, `keys` is
    // undefined and all settings are returned.
    const keys = new URL(request.url).searchParams.get('key')?.split(',');
    return Object.entries(preferences).filter(([key]) => !keys || keys.includes(key));
  };
  return [
    rest.get(`${all}/list`, ({ request }) => Response.json(asked(request).map(([key, value]) => ({ key, value })))),
    rest.put(`${all}/list`, async ({ request }) => {
      const items = (await request.json()) as PreferenceItem[];
      return save(Object.fromEntries(items.map(({ key, value }) => [key, value])));
    }),
    rest.get(all, ({ request }) => Response.json(Object.fromEntries(asked(request)))),
    rest.put(all, async ({ request }) => save((await request.json()) as InvestmentPreferences)),
  ];
}

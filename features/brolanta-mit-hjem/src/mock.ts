/*
 * Answers the requests for the adviser and the portal link, for baseUrl and also for piBaseUrl if
 * it is set. The mock user with the id unavailable gets status 500, and the one with the id slow
 * gets the link after 3 seconds.
 */
import { currentMockUser, mockAdviser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { basePathOf } from './base-path';

const isMockUser = (id: string) => currentMockUser() === `Mit Hjem - ${id}`;

export const mockHandlers: MockHandlers = ({ baseUrl, piBaseUrl, mockApi: { rest } }) =>
  [baseUrl, ...(piBaseUrl ? [piBaseUrl] : [])].flatMap((gateway) => [
    rest.get(`${gateway}cvx/general/advisor`, () => Response.json({ name: mockAdviser.name })),
    rest.post(`${basePathOf(gateway)}/mit-hjem/redirect-url`, async () => {
      if (isMockUser('unavailable')) return Response.json({}, { status: 500 });
      if (isMockUser('slow')) await new Promise((done) => setTimeout(done, 3000));
      return Response.json({ url: 'https://mithjem.brolanta.example/velkommen?adgang=7f3c' });
    }),
  ]);

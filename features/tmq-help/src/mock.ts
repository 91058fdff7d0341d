import { mockAdviser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** Answers the request for the adviser at the second gateway. The container answers it at the first one. */
export const mockHandlers: MockHandlers = ({ piBaseUrl, mockApi: { rest } }) =>
  piBaseUrl ? [rest.get(`${piBaseUrl}cvx/general/advisor`, () => Response.json({ name: mockAdviser.name }))] : [];

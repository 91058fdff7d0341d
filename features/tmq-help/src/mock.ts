import { mockAdviser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The adviser of the second gateway; the first one has its answer from the container. */
export const mockHandlers: MockHandlers = ({ piBaseUrl, mockApi: { rest } }) =>
  piBaseUrl ? [rest.get(`${piBaseUrl}cvx/general/advisor`, () => Response.json({ name: mockAdviser.name }))] : [];

import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { later } from '../mock-delay';

// eslint-disable-next-line no-restricted-properties -- the simulated bank, which has no tab, gives these answers too
const { sessionStorage: tab } = globalThis as { sessionStorage?: Storage };

export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  const receive = () =>
    tab?.getItem('selectedMockUserId') === 'Inbox - nothing sent' ? Response.json({}, { status: 500 }) : later(500, {});
  const contact = `${baseUrl}cvx/general/inbox/contact/`;
  return [rest.post(`${contact}feedback`, receive), rest.post(`${contact}support`, receive)];
};

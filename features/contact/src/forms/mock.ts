/*
 * Simulates both contact addresses. The mock user is looked up at each request: one gets a 400,
 * the others the result of `later(500, {})`.
 */
import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { later } from '../mock-delay';

export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  const receive = () =>
    currentMockUser() === 'Inbox - nothing sent' ? Response.json({}, { status: 400 }) : later(500, {});
  const contact = `${baseUrl}cvx/general/inbox/contact/`;
  return [rest.post(`${contact}feedback`, receive), rest.post(`${contact}support`, receive)];
};

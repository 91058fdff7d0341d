/*
 * Mock data in which a GET to the session refresh address gets a 401 by default and a 200 for one
 * listed userid.
 */
import type { MockData } from '../mock/contract';

export const sessionMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/session/refresh$',
      defaultResponse: { body: '', status: 401, delayInMs: 100 },
      specificResponses: [{ userid: 'Logged in to the web bank', response: { status: 200 } }],
    },
  ],
};

import {
  type CreatedMockResponse,
  type MockDataEntity,
  type MockRequestInfo,
  mockState,
  type SpecificMockResponse,
} from '../../../mock/contract';

/** Milliseconds. Delays each answer as the bank does, because the app repeats the request at once. */
const ANSWER_DELAY = 300;
const NOT_READY = 202;

const pulls = mockState(() => new Map<string, number>());

/**
 * Mocks the address where the app fetches the result of a calculation. There is a mock user for each problem: "NAME -
 * slow", "- never ready", "- error 500" and "- out of hours".
 */
export function pullOf(
  urlPatternRegEx: string,
  name: string,
  create: (info: MockRequestInfo) => CreatedMockResponse,
  users: SpecificMockResponse[] = [],
): MockDataEntity {
  const slowly = (info: MockRequestInfo): CreatedMockResponse => {
    const count = (pulls(info).get(info.url) ?? 0) + 1;
    pulls(info).set(info.url, count);
    return count > 3 ? create(info) : { status: NOT_READY, body: null };
  };
  const user = (what: string, response: SpecificMockResponse['response']): SpecificMockResponse => ({
    userid: `${name} - ${what}`,
    response: { delayInMs: ANSWER_DELAY, mockInfo: { description: `${name}: ${what}` }, ...response },
  });
  return {
    urlPatternRegEx,
    defaultResponse: { create, delayInMs: ANSWER_DELAY, mockInfo: { description: name } },
    specificResponses: [
      user('slow', { create: slowly }),
      user('never ready', { status: NOT_READY, body: null }),
      user('error 500', { status: 500, body: 'The calculation has failed' }),
      user('out of hours', { status: 503, body: 'Out of hours' }),
      ...users,
    ],
  };
}

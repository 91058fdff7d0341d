/**
 * Answers to the app's requests in mock mode. They must not use Angular, because the bank simulator, a Node.js server,
 * uses them, too.
 *
 * Each folder has its answers in `mock.ts`, and `mock/mock-data.ts` lists them all. An address must not match two
 * entries for the same method in one `MockData`. If it matches entries in several `MockData`, the first in the list
 * answers.
 *
 *   export const cardsMockData: MockData = {
 *     GET: [
 *       {
 *         urlPatternRegEx: 'cvx/micro/paymentcards$',
 *         defaultResponse: { body: [{ id: '1', name: 'Mastercard' }], mockInfo: { description: 'One card' } },
 *         specificResponses: [{ userid: 'No cards', response: { body: [] } }],
 *       },
 *     ],
 *     PUT: [{ urlPatternRegEx: 'cvx/micro/paymentcards/\\d+$', defaultResponse: { create: renameCard } }],
 *   };
 */
export interface MockData {
  GET?: MockDataEntity[];
  POST?: MockDataEntity[];
  PUT?: MockDataEntity[];
  PATCH?: MockDataEntity[];
  DELETE?: MockDataEntity[];
}
export type MockMethod = keyof MockData;

/** One address and its answers. */
export interface MockDataEntity {
  /** Matched against the whole address with its query. Without "^" and "$" it may match any part. */
  urlPatternRegEx: string | RegExp;
  /** The answer for all mock users without their own one. */
  defaultResponse?: MockResponse;
  specificResponses?: SpecificMockResponse[];
}

/** These fields override those of the default response. A `body` also replaces its `create`. */
export interface SpecificMockResponse {
  /** The mock user's name, as shown at `/mock`. */
  userid: string;
  response: MockResponse;
}

/** Every answer needs a `body` or `create`. An empty text is a valid `body`. */
export interface MockResponse {
  body?: unknown;
  /** Computes the answer. Its fields override the others. */
  create?: (info: MockRequestInfo) => CreatedMockResponse;
  /** The HTTP status. The default is 200. */
  status?: number;
  headers?: Readonly<Record<string, string | string[]>>;
  /** The delay of the answer. The default is 750. */
  delayInMs?: number;
  mockInfo?: MockInfo;
}
export type CreatedMockResponse = Pick<MockResponse, 'body' | 'status' | 'headers' | 'delayInMs'>;

/** What `/mock` shows about an answer. */
export interface MockInfo {
  description: string;
}

/** The request to answer. */
export interface MockRequestInfo {
  /** The full address with its query. */
  url: string;
  /** The request's method in lower case. */
  method: string;
  query: Map<string, string[]>;
  /** `body` is the parsed JSON. */
  req: { url: string; body?: unknown; headers?: { get(name: string): string | null } };
  /** The key for `mockState`. The bank simulator passes one object for each session. */
  session?: object;
}

/** A function if the whole record depends on the request, otherwise plain data. */
export type MockDataSource = MockData | ((info: MockRequestInfo) => MockData);

const page = {};

/**
 * Creates data that the answers can change, such as the names of cards. It is kept until the page is closed, or until
 * the session with the bank simulator ends.
 *
 *   const cardNames = mockState(() => new Map<string, string>());
 *   const renameCard = (info: MockRequestInfo) => { cardNames(info).set(...); return { body: '' }; };
 */
export function mockState<State>(
  create: (info?: Pick<MockRequestInfo, 'session'>) => State,
): (info?: Pick<MockRequestInfo, 'session'>) => State {
  const states = new WeakMap<object, State>();
  return (info) => {
    const session = info?.session ?? page;
    if (!states.has(session)) states.set(session, create(info));
    return states.get(session) as State;
  };
}

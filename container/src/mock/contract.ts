/**
 * What mock mode answers in place of the bank: plain data and plain functions, so that the bank simulator, a Node.js
 * server, serves the same ones over HTTP.
 *
 * Each folder has its answers in its `mock.ts`, and `mock/mock-data.ts` names them once, in the order in which they are
 * asked. Within one `MockData` and method no address may match two entries; of two `MockData` the earlier one answers.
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
  /** Tested against the whole address with its query, anywhere in it unless it has "^" or "$". */
  urlPatternRegEx: string | RegExp;
  /** The answer for every mock user without a row of their own. */
  defaultResponse?: MockResponse;
  specificResponses?: SpecificMockResponse[];
}

/** The fields given here are laid over those of the default response; a `body` also takes the place of its `create`. */
export interface SpecificMockResponse {
  /** The mock user's name, as the picker shows it. */
  userid: string;
  response: MockResponse;
}

/** Every answer needs a `body`, given or created; the empty text counts as one. */
export interface MockResponse {
  body?: unknown;
  /** Computes the answer; what it gives wins over the other fields. */
  create?: (info: MockRequestInfo) => CreatedMockResponse;
  /** The HTTP status; 200 unless given. */
  status?: number;
  headers?: Readonly<Record<string, string | string[]>>;
  /** How long the answer takes; 750 unless given. */
  delayInMs?: number;
  mockInfo?: MockInfo;
}
export type CreatedMockResponse = Pick<MockResponse, 'body' | 'status' | 'headers' | 'delayInMs'>;

/** What the picker tells about an answer. */
export interface MockInfo {
  description: string;
}

/** The request to answer. */
export interface MockRequestInfo {
  /** The whole address with its query. */
  url: string;
  /** The request's method in lower case. */
  method: string;
  query: Map<string, string[]>;
  /** `body` is the JSON value that was sent. */
  req: { url: string; body?: unknown; headers?: { get(name: string): string | null } };
  /** Whose `mockState` counts; the bank simulator gives one object for each session. */
  session?: object;
}

/** Answers that differ from request to request as a whole are a function, all others plain data. */
export type MockDataSource = MockData | ((info: MockRequestInfo) => MockData);

const page = {};

/**
 * What answers remember, such as a renamed card: made when first asked for, and kept as long as the page, or the session
 * with the bank simulator.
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

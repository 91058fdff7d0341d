/*
 * Picks the one entry of a folder's mock data whose pattern fits the address, and builds the
 * answer in layers: the general defaults, then the entry's default response, then the response for
 * the current mock user. A later layer wins field by field. The data itself is not changed,
 * because each layer is copied into a new object.
 */
import type {
  MockData,
  MockDataEntity,
  MockMethod,
  MockRequestInfo,
  MockResponse,
  SpecificMockResponse,
} from './contract';

/** The default values of every answer. */
export const initialMockResponse = { delayInMs: 750, status: 200 } satisfies MockResponse;

/** Finds the answer to a request in a folder's mock data, for the current mock user. */
export class MockDataEntityFinderService {
  /**
   * A function instead of a fixed id, so that the user is asked for at each lookup and a change of
   * user takes effect without a new finder.
   */
  constructor(private readonly getActiveMockUserId: () => string | null) {}

  findMockResponse(method: MockMethod, info: MockRequestInfo, mockData: MockData): MockResponse | null {
    const entity = this.find(info, mockData[method] ?? []);
    if (!entity) return null;
    // An entry states only what differs: { status: 404 } gives a delay of 750 and status 404.
    const forAll = { ...initialMockResponse, ...entity.defaultResponse };
    const forUser = this.findMockResponseByUser(entity.specificResponses ?? []);
    return forUser ? this.mergeMockResponses(forAll, forUser) : forAll;
  }

  private find(info: MockRequestInfo, entities: readonly MockDataEntity[]): MockDataEntity | undefined {
    // search takes patterns given as strings as well as RegExp objects, and ignores lastIndex. A
    // match anywhere in the address counts, so a pattern needs its own ^ or $ where it must not
    // fit longer addresses.
    const [entity, another] = entities.filter(({ urlPatternRegEx }) => info.url.search(urlPatternRegEx) >= 0);
    // Patterns within one list must not overlap for a requested address. The order of the entries
    // never decides; a second match is an error, even if both would give the same answer.
    if (another) {
      console.error('[mock-data] duplicate match on:', info.url, 'throwing error!');
      throw new Error(`ERROR! Duplicate mockdataentities found: ${info.url}`);
    }
    return entity;
  }

  private findMockResponseByUser(responses: readonly SpecificMockResponse[]): MockResponse | undefined {
    const userid = this.getActiveMockUserId();
    // The first response with this user's id counts. Without one the result is undefined, and the
    // entry's default answer stands.
    return responses.find((specific) => specific.userid === userid)?.response;
  }

  private mergeMockResponses(first: MockResponse, second: MockResponse): MockResponse {
    // Merges the top level only: a user's body replaces the default body as a whole and is not
    // combined with it.
    const merged = { ...first, ...second };
    // A user's own body must not stand beside a create that comes from the default response, so
    // that one is dropped. With create in the default and only body for the user, body alone
    // remains; if the user's response has both, both stay. The in check looks for the field, so a
    // body of null counts too.
    if ('body' in second && !second.create) delete merged.create;
    return merged;
  }
}

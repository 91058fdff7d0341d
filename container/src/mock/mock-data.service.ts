import { isInEnglish } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData, MockDataSource, MockMethod, MockRequestInfo, MockResponse } from './contract';
import { inEnglish } from './english';
import { initialMockResponse, type MockDataEntityFinderService } from './mock-data-entity-finder.service';

/** An answer ready to be sent. The receiver may change its `body`. */
export type MockAnswer = Required<Pick<MockResponse, 'body' | 'status' | 'headers' | 'delayInMs'>>;

/** Answers requests from one folder's mock data. */
export class MockDataService {
  constructor(
    private readonly finder: MockDataEntityFinderService,
    private readonly source: MockDataSource,
  ) {}

  getMockData(info: MockRequestInfo): MockData {
    return typeof this.source === 'function' ? this.source(info) : this.source;
  }

  /** Returns null if the data don't have the address. */
  getMockedRequest(method: MockMethod, info: MockRequestInfo): MockAnswer | null {
    const response = this.finder.findMockResponse(method, info, this.getMockData(info));
    return response && this.createResponseData(info, response);
  }

  private createResponseData(info: MockRequestInfo, response: MockResponse): MockAnswer {
    const created = response.create?.(info) ?? {};
    const body = created.body ?? response.body;
    if (body === undefined) throw new Error(`The mock answer to ${info.url} has no body`);
    return {
      body: body instanceof Blob ? body : JSON.parse(JSON.stringify(body), isInEnglish(info) ? translate : undefined),
      status: created.status ?? response.status ?? initialMockResponse.status,
      headers: created.headers ?? response.headers ?? {},
      delayInMs: created.delayInMs ?? response.delayInMs ?? initialMockResponse.delayInMs,
    };
  }
}

const translate = (_key: string, value: unknown) => (typeof value === 'string' ? inEnglish(value) : value);

/** Returns the answer of the first service that knows the address. HEAD is answered like GET, without the body. */
export function findMockAnswer(services: Iterable<MockDataService>, info: MockRequestInfo): MockAnswer | null {
  const isHead = info.method === 'head';
  const method = (isHead ? 'GET' : info.method.toUpperCase()) as MockMethod;
  for (const service of services) {
    const answer = service.getMockedRequest(method, info);
    if (answer) return isHead ? { ...answer, body: null } : answer;
  }
  return null;
}

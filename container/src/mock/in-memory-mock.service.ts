import type { MockRequestInfo } from './contract';
import { keepSettings } from './kept-settings';
import { findMockAnswer, type MockAnswer, type MockDataService } from './mock-data.service';

/** Collects the mock data of all folders. */
export class InMemoryMockService {
  private static readonly mockDataServiceMap = new Map<string, MockDataService[]>();

  /** If two services know an address, the first one answers. */
  static registerMockDataService(feature: string, service: MockDataService): void {
    this.mockDataServiceMap.set(feature, [...(this.mockDataServiceMap.get(feature) ?? []), service]);
  }

  static getMockDataServicemap(): ReadonlyMap<string, readonly MockDataService[]> {
    return this.mockDataServiceMap;
  }

  /** Returns the answer of the registered services. Warns on the console if none knows the address. */
  static findAnswer(info: MockRequestInfo): MockAnswer | null {
    keepSettings(info);
    const answer = findMockAnswer([...this.mockDataServiceMap.values()].flat(), info);
    if (!answer && /^https?:/.test(info.url))
      console.warn(`[mock-data] no mock found for url: ${info.url} (${info.method.toUpperCase()})`);
    return answer;
  }
}

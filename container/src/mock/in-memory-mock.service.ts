import type { MockRequestInfo } from './contract';
import { keepSettings } from './kept-settings';
import { findMockAnswer, type MockAnswer, type MockDataService } from './mock-data.service';

/** Knows everybody's mock data. */
export class InMemoryMockService {
  private static readonly mockDataServiceMap = new Map<string, MockDataService[]>();

  /** The service registered first answers first. */
  static registerMockDataService(feature: string, service: MockDataService): void {
    this.mockDataServiceMap.set(feature, [...(this.mockDataServiceMap.get(feature) ?? []), service]);
  }

  static getMockDataServicemap(): ReadonlyMap<string, readonly MockDataService[]> {
    return this.mockDataServiceMap;
  }

  /** What the registered services answer; an address outside the app that none of them knows is named on the console. */
  static findAnswer(info: MockRequestInfo): MockAnswer | null {
    keepSettings(info);
    const answer = findMockAnswer([...this.mockDataServiceMap.values()].flat(), info);
    if (!answer && /^https?:/.test(info.url))
      console.warn(`[mock-data] no mock found for url: ${info.url} (${info.method.toUpperCase()})`);
    return answer;
  }
}

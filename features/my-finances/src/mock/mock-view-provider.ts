import type { BffResponse, HistoricalWealth } from '../contract/views';
import type { MockCustomer } from './mock-customers';
import { type MockReader, MockViewEnrichment } from './mock-view-enrichment';

const missing = (): never => {
  throw new Error('Method not implemented.');
};

/** The answers of mock mode for a few views, which are identified by their ids. */
export class MockViewProvider {
  /** The changes that were made in these views. */
  readonly enrichment = new MockViewEnrichment();

  isSupportedViewId(_viewId: string): boolean {
    return missing();
  }

  getMockedResponse(_viewId: string): BffResponse {
    return missing();
  }

  /** The answer if no view is requested. */
  getDefaultResponse(): BffResponse {
    return missing();
  }

  getMainCustomer(): MockCustomer {
    return missing();
  }

  getHistoricalData(): HistoricalWealth {
    return missing();
  }

  getEnrichedResponse(viewId: string | undefined, reader: MockReader): BffResponse {
    const { enrichment } = this;
    if (viewId !== undefined && enrichment.hasViewWithId(viewId))
      return enrichment.enrich(enrichment.getBffResponse(viewId, this, reader));
    return enrichment.enrich(viewId === undefined ? this.getDefaultResponse() : this.getMockedResponse(viewId));
  }
}

import type { BffResponse, HistoricalWealth } from '../contract/views';
import type { MockCustomer } from './mock-customers';
import { type MockReader, MockViewEnrichment } from './mock-view-enrichment';

const missing = (): never => {
  throw new Error('Method not implemented.');
};

/** Answers in mock mode for a few views, each known by its id. */
export class MockViewProvider {
  /** What was changed in these views. */
  readonly enrichment = new MockViewEnrichment();

  isSupportedViewId(_viewId: string): boolean {
    return missing();
  }

  getMockedResponse(_viewId: string): BffResponse {
    return missing();
  }

  /** When no view is asked for. */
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

import type { FetchStrategy } from './fetch-strategy';
import type { MockHandler } from './mock-api';

/** Answers requests with mock handlers, inside the page. Requests wait until handlers are registered. */
export class NativeMockFetchStrategy implements FetchStrategy {
  private handlers: MockHandler[] = [];
  private markReady!: () => void;
  private readonly ready = new Promise<void>((resolve) => (this.markReady = resolve));

  constructor(private readonly console: Pick<Console, 'log'>) {}

  start(): void {
    // Nothing to start: the page itself answers.
  }

  use(...handlers: MockHandler[]): void {
    this.handlers = [...handlers, ...this.handlers];
    this.markReady();
  }

  async fetch(address: string | URL, options?: RequestInit): Promise<Response> {
    await this.ready;
    const request = new Request(address, options);
    // Only mock mode loads this library.
    const { getResponse } = await import('msw');
    const response = await getResponse(this.handlers, request);
    this.console.log(`[MOCK] Returned mock response for ${request.url}`);
    return response ?? new Response(null);
  }
}

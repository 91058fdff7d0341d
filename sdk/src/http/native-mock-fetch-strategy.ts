import type { FetchStrategy } from './fetch-strategy';
import type { MockHandler } from './mock-api';

/** Answers from mock handlers in the page itself; requests wait for the first `use`. */
export class NativeMockFetchStrategy implements FetchStrategy {
  private handlers: MockHandler[] = [];
  private markReady!: () => void;
  private readonly ready = new Promise<void>((resolve) => (this.markReady = resolve));

  constructor(private readonly console: Pick<Console, 'log'>) {}

  start(): void {
    // There is nothing to start: the answers come from the page itself.
  }

  use(...handlers: MockHandler[]): void {
    this.handlers = [...handlers, ...this.handlers];
    this.markReady();
  }

  async fetch(address: string | URL, options?: RequestInit): Promise<Response> {
    await this.ready;
    const request = new Request(address, options);
    // Only mock mode loads the library.
    const { getResponse } = await import('msw');
    const response = await getResponse(this.handlers, request);
    this.console.log(`[MOCK] Returned mock response for ${request.url}`);
    return response ?? new Response(null);
  }
}

import type { FetchStrategy } from './fetch-strategy';

/** Sends requests with the browser's `fetch`. */
export class WindowFetchStrategy implements FetchStrategy {
  constructor(private readonly window: Window) {}

  start(): void {
    // Nothing to start: a browser can always send.
  }

  use(): never {
    throw new Error('Can only be called in mock mode');
  }

  fetch(address: string | URL, options?: RequestInit): Promise<Response> {
    return this.window.fetch(address, options);
  }
}

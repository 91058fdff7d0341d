import type { MockHandler } from './mock-api';

/** Sends requests, after all interceptors. */
export interface FetchStrategy {
  fetch(address: string | URL, options?: RequestInit): Promise<Response>;
  /** Registers mock handlers. Handlers of later calls come first. */
  use(...handlers: MockHandler[]): void;
  /** Called once, right after the strategy was created. */
  start(): void;
}

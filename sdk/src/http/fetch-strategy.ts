import type { MockHandler } from './mock-api';

/** Sends the requests at the end of every handler chain. */
export interface FetchStrategy {
  fetch(address: string | URL, options?: RequestInit): Promise<Response>;
  /** Registers mock handlers; a later call wins. */
  use(...handlers: MockHandler[]): void;
  /** Called once, right after the strategy is made. */
  start(): void;
}

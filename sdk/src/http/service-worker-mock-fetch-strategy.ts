import type { setupWorker } from 'msw/browser';
import type { FetchStrategy } from './fetch-strategy';
import type { MockHandler } from './mock-api';

/** Answers requests with mock handlers in a service worker, so that the browser's tools show the requests. */
export class ServiceWorkerMockFetchStrategy implements FetchStrategy {
  private readonly worker: ReturnType<typeof setupWorker>;
  private started?: Promise<unknown>;
  private markInitialized!: () => void;
  private readonly mockInitialized = new Promise<void>((resolve) => (this.markInitialized = resolve));

  constructor(
    private readonly window: Window & { readonly console: Pick<Console, 'warn'> },
    setUpWorker: typeof setupWorker,
  ) {
    this.worker = setUpWorker();
  }

  start(): void {
    const { document, console } = this.window;
    const baseAddress = document.head.querySelector('base')?.href ?? '/';
    this.started = this.worker.start({
      serviceWorker: { url: `${baseAddress}mockServiceWorker.js` },
      onUnhandledRequest: ({ method, url }) => {
        // The app's own files come from the server.
        if (!url.startsWith(document.baseURI)) console.warn('Found an unhandled %s request to %s', method, url);
      },
    });
  }

  use(...handlers: MockHandler[]): void {
    this.worker.use(...handlers);
    this.markInitialized();
  }

  async fetch(address: string | URL, options?: RequestInit): Promise<Response> {
    await Promise.all([this.mockInitialized, this.started]);
    await this.activate();
    return this.window.fetch(address.toString(), options);
  }

  /** The browser stops an idle service worker. The next one doesn't know this page any more. */
  private async activate(): Promise<void> {
    const { serviceWorker } = this.window.navigator;
    const worker = serviceWorker.controller;
    if (!worker) return;
    await new Promise<void>((resolve) => {
      const listen = ({ data }: MessageEvent<{ type?: string } | null>) => {
        if (data?.type !== 'MOCKING_ENABLED') return;
        serviceWorker.removeEventListener('message', listen);
        resolve();
      };
      serviceWorker.addEventListener('message', listen);
      worker.postMessage('MOCK_ACTIVATE');
    });
  }
}

import type { LocationChangeListener } from '@angular/common';

/** Lets a feature application use the container's router and page stack. */
export interface HostRoutingApi {
  /** Resolves when the container has first shown the application. */
  readonly ready: Promise<void>;
  getPath(): string;
  /** Returns the container's address for one of the application's addresses, so that a link also opens in a new tab. */
  getHostUrl(url: string): string;
  pushState(state: unknown, title: string, url: string): void;
  replaceState(state: unknown, title: string, url: string): void;
  forward(): void;
  back(): void;
  onPopState(listener: LocationChangeListener): void;
  /** Whether the container's page stack can go back. */
  canGoBack(): boolean;
  /** Removes the top page from the container's page stack. */
  popStack(): void;
  /** Whether the container has a parent page for the application's first page. */
  hasPageAbove(): boolean;
  openPageAbove(): void;
  /** The address that the container shows, or is navigating to. */
  getPage(): string;
  /**
   * Tells the customer that some of the application's code could not be loaded. `isPage` means that the code belongs to
   * the page that was being opened.
   */
  reportNotLoaded(error: unknown, isPage?: boolean): void;
}

import type { LocationChangeListener } from '@angular/common';

/** The container's side of a feature application's address. */
export interface HostRoutingApi {
  /** Settles when the container has first given the application a place. */
  readonly ready: Promise<void>;
  getPath(): string;
  /** The container's address for one of the application's, so that a link also opens in a new tab. */
  getHostUrl(url: string): string;
  pushState(state: unknown, title: string, url: string): void;
  replaceState(state: unknown, title: string, url: string): void;
  forward(): void;
  back(): void;
  onPopState(listener: LocationChangeListener): void;
  /** Whether the container's page stack can go back. */
  canGoBack(): boolean;
  /** Takes the top page off the container's page stack. */
  popStack(): void;
  /** Whether the container has a page above that of the application's first page. */
  hasPageAbove(): boolean;
  openPageAbove(): void;
  /** The address that the container shows, or is on its way to. */
  getPage(): string;
  /**
   * Some of the application's code did not come: the container tells the customer. With `isPage` it is that of the page to
   * which the application's router was on its way.
   */
  reportNotLoaded(error: unknown, isPage?: boolean): void;
}

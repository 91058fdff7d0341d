import type { Location, LocationChangeListener } from '@angular/common';
import type { NgZone } from '@angular/core';
import { NavigationEnd, type Router } from '@angular/router';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import type { HostRoutingApi as SdkHostRoutingApi } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BehaviorSubject } from 'rxjs';
import type { PagePlaces } from '@tx-q7700/kit';
import type { GlobalErrorHandler } from '../core';
import { featureAddress } from './contract';
import { unavailablePage } from './unavailable-page';

/** Gives one feature application access to the container's address, history and page stack. */
export class HostRoutingApi implements SdkHostRoutingApi {
  /** Whether the container shows one of the application's addresses. */
  readonly isVisible = new BehaviorSubject(true);
  readonly ready: Promise<void>;
  private markReady!: () => void;
  /** Set while the application's router opens the page for the container's new address. */
  private markSettled?: () => void;
  /**
   * The reason why that page could not be shown. The router then returns to its previous address, which must be
   * ignored.
   */
  private failure?: unknown;
  private readonly basePaths: string[] = [];
  private basePath = '';
  private path = '';
  private state: unknown;
  private hasAnswered = false;
  private readonly listeners: LocationChangeListener[] = [];
  private outlet?: IonRouterOutlet;
  /** The application's page in the container's page stack, by base path. */
  private readonly pages = new Map<string, { url: string }>();

  constructor(
    private readonly router: Router,
    private readonly zone: NgZone,
    private readonly location: Location,
    private readonly errors: Pick<GlobalErrorHandler, 'handleError'>,
    private readonly places: PagePlaces,
    private readonly nav: Pick<NavController, 'navigateBack'>,
  ) {
    this.ready = new Promise((done) => (this.markReady = done));
    router.events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      this.hostNavigated(event.urlAfterRedirects);
      // A tab of the container opens the address of its last page.
      if (this.isVisible.value) this.setPageUrl(withoutModal(event.urlAfterRedirects));
    });
  }

  static normalizeUrl(url: string): string {
    return url.endsWith('/') ? url.slice(0, -1) : url.replace('/?', '?');
  }

  /** Makes the application's router open the address that the container will show. */
  async prepare(basePath: string, url: string): Promise<void> {
    const isFirst = this.basePaths.length === 0;
    const before = this.path;
    const hasFailed = this.failure !== undefined;
    this.failure = undefined;
    const mustNotifyAgain = !isFirst && (this.basePath !== basePath || hasFailed);
    const settled = new Promise<void>((done) => (this.markSettled = done));
    this.setBasePath(basePath);
    this.hostNavigated(url);
    // The application may already be at this address, but it has another page stack for each base path.
    if (mustNotifyAgain && this.path === before) this.notifyListeners(before);
    // The page stack finds the page by this address.
    this.setPageUrl(basePath);
    if (isFirst || hasFailed || this.path !== before) await settled;
    else this.markSettled = undefined;
  }

  setBasePath(path: string): void {
    this.basePath = path;
    if (this.basePaths.includes(path)) return;
    this.basePaths.push(path);
    this.hostNavigated(this.destination());
    this.markReady();
  }

  setHostRouterOutlet(outlet: IonRouterOutlet): void {
    this.outlet = outlet;
    const page = outlet.getLastRouteView(outlet.getActiveStackId());
    if (page) this.pages.set(this.basePath, page);
  }

  getHostRouterOutlet(): IonRouterOutlet | undefined {
    return this.outlet;
  }

  canGoBack(): boolean {
    return this.outlet?.canGoBack() ?? false;
  }

  popStack(): void {
    void this.zone.run(() => this.outlet?.pop());
  }

  hasPageAbove(): boolean {
    return this.places.above(this.basePath) !== undefined;
  }

  openPageAbove(): void {
    const above = this.places.above(this.basePath);
    if (above) this.zone.run(() => void this.nav.navigateBack(above));
  }

  getPage(): string {
    return this.destination();
  }

  reportNotLoaded(error: unknown, isPage = false): void {
    // The application's router also throws the errors that it has reported. They arrive here a second time without
    // `isPage`.
    if (error === this.failure || (isPage && !this.markSettled)) return;
    this.zone.run(() => {
      this.errors.handleError(error, { showNotification: !isPage });
      if (!isPage) return;
      this.failure = error;
      this.markSettled = undefined;
      const page = this.destination();
      const { extras = { replaceUrl: true } } = this.router.getCurrentNavigation() ?? {};
      void this.router.navigateByUrl(unavailablePage(page), { browserUrl: page, replaceUrl: extras.replaceUrl });
    });
  }

  getPath(): string {
    return this.path;
  }

  getHostUrl(url: string): string {
    return this.basePath ? this.microToHost(url) : url;
  }

  pushState(state: unknown, _title: string, url: string): void {
    this.navigate(url, state, false);
  }

  replaceState(state: unknown, _title: string, url: string): void {
    this.navigate(url, state, true);
  }

  back(): void {
    this.zone.run(() => this.location.back());
  }

  forward(): void {
    this.zone.run(() => this.location.forward());
  }

  onPopState(listener: LocationChangeListener): void {
    this.listeners.push(listener);
  }

  microToHost(url: string): string {
    if (!this.basePath) throw new Error('cannot convert micro frontend URL to host URL because base path is not set');
    return featureAddress(this.basePath, url);
  }

  hostToMicro(url: string): string {
    if (!this.basePath) throw new Error('Cannot convert host url to micro frontend url because base path is not set');
    const basePath = this.getCurrentBasePath(url);
    if (basePath === undefined) {
      throw new Error(
        'cannot convert host url to micro frontend url if the host url is not a subpath of micro frontend basePath',
      );
    }
    const rest = withoutModal(url).slice(basePath.length).replace(/^\//, '');
    // An address that was typed by hand is not encoded as a whole. A query or fragment that a link has added isn't
    // either.
    return /^%2F/i.test(rest) ? rest.replace(/^[^?#]+/, decodeURIComponent) : rest || '/';
  }

  /** Returns the first base path that contains the address. "/tmq/budget-help" is not below "/tmq/budget". */
  getCurrentBasePath(url: string): string | undefined {
    return this.basePaths.find((base) => url.startsWith(base) && /^([/?#(;]|$)/.test(url.slice(base.length)));
  }

  isMicroFrontendUrl(url: string): boolean {
    return this.getCurrentBasePath(url) !== undefined;
  }

  private navigate(url: string, state: unknown, replaceUrl: boolean): void {
    const path = HostRoutingApi.normalizeUrl(url);
    const isUnchanged = path === this.path;
    if (this.failure) {
      this.path = path;
      return;
    }
    // If the router can't open its first address, it goes to its root, but opens that only after another call.
    if (!this.hasAnswered && !isUnchanged && path === '') this.notifyListeners(path);
    this.hasAnswered = true;
    this.path = path;
    this.state = state;
    this.markSettled?.();
    this.markSettled = undefined;
    if (!this.isMicroFrontendUrl(this.destination())) return;
    // Navigating to the same address would cancel a navigation that the customer has started meanwhile.
    if (isUnchanged) return this.remember();
    // While the container is still navigating, the current history entry is that of the previous page.
    const { extras = { replaceUrl } } = this.router.getCurrentNavigation() ?? {};
    const options = { replaceUrl: replaceUrl && extras.replaceUrl, state: { feature: state } };
    this.zone.run(() => void this.router.navigateByUrl(this.microToHost(url), options));
  }

  /**
   * Stores the application's state in the history entry, so that its pages slide in the right direction on "back" and
   * "forward".
   */
  private remember(): void {
    if (this.router.getCurrentNavigation()) return;
    const entry = this.location.getState() as object;
    this.location.replaceState(this.location.path(true), '', { ...entry, feature: this.state });
  }

  /** The address that the container shows, or is navigating to. */
  private destination(): string {
    const underway = this.router.getCurrentNavigation();
    return underway ? this.router.serializeUrl(underway.finalUrl ?? underway.extractedUrl) : this.router.url;
  }

  private hostNavigated(url: string): void {
    const basePath = this.getCurrentBasePath(url);
    if (basePath !== undefined) {
      this.basePath = basePath;
      const path = HostRoutingApi.normalizeUrl(this.hostToMicro(url));
      if (path !== this.path) this.notifyListeners(path);
      // A navigation by the application itself has already set the state.
      else if (!this.router.getCurrentNavigation()?.extras.state?.['feature']) setTimeout(() => this.remember());
    }
    this.isVisible.next(basePath !== undefined);
  }

  private setPageUrl(url: string): void {
    const page = this.pages.get(this.basePath);
    if (page) page.url = url;
  }

  private notifyListeners(path: string): void {
    this.path = path;
    const state = (this.location.getState() as { feature?: unknown } | null)?.feature;
    const event = new PopStateEvent('popstate', { state });
    this.zone.runOutsideAngular(() => this.listeners.forEach((listener) => listener(event)));
  }
}

/** "(modal:...)" is handled by the container. */
const withoutModal = (url: string) => url.replace(/^([^?(]*)\([^?]*\)/, '$1');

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

/** Address bar, history and page stack of the container, as one feature application sees them. */
export class HostRoutingApi implements SdkHostRoutingApi {
  /** Whether the container shows an address of the application. */
  readonly isVisible = new BehaviorSubject(true);
  readonly ready: Promise<void>;
  private markReady!: () => void;
  /** Set while the application looks for the page that the container is opening. */
  private markSettled?: () => void;
  /** Why that page could not be shown. The application's router then tells where it was before, which is no answer. */
  private failure?: unknown;
  private readonly basePaths: string[] = [];
  private basePath = '';
  private path = '';
  private state: unknown;
  private hasAnswered = false;
  private readonly listeners: LocationChangeListener[] = [];
  private outlet?: IonRouterOutlet;
  /** The application's page in the container's stack, by base path. */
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

  /** Brings the application's router to the address that the container is about to show. */
  async prepare(basePath: string, url: string): Promise<void> {
    const isFirst = this.basePaths.length === 0;
    const before = this.path;
    const hasFailed = this.failure !== undefined;
    this.failure = undefined;
    const isToldAgain = !isFirst && (this.basePath !== basePath || hasFailed);
    const settled = new Promise<void>((done) => (this.markSettled = done));
    this.setBasePath(basePath);
    this.hostNavigated(url);
    // The application may be at that page already, but has another page stack in each place.
    if (isToldAgain && this.path === before) this.tell(before);
    // The page stack finds the page again by this address.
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
    // An error that the application's router has reported is also thrown, and comes here a second time without `isPage`.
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
    // An address that somebody wrote by hand is not encoded as a whole, nor is what a link has put behind it.
    return /^%2F/i.test(rest) ? rest.replace(/^[^?#]+/, decodeURIComponent) : rest || '/';
  }

  /** The first base path that the address lies under: "/tmq/budget-help" is not below "/tmq/budget". */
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
    // A router that can't open its first address falls back to its root, but opens that only when told to.
    if (!this.hasAnswered && !isUnchanged && path === '') this.tell(path);
    this.hasAnswered = true;
    this.path = path;
    this.state = state;
    this.markSettled?.();
    this.markSettled = undefined;
    if (!this.isMicroFrontendUrl(this.destination())) return;
    // The same address again would cancel a navigation that the customer has begun meanwhile.
    if (isUnchanged) return this.remember();
    // What the container is still opening has no history entry yet: there is only that of the page before it.
    const { extras = { replaceUrl } } = this.router.getCurrentNavigation() ?? {};
    const options = { replaceUrl: replaceUrl && extras.replaceUrl, state: { feature: state } };
    this.zone.run(() => void this.router.navigateByUrl(this.microToHost(url), options));
  }

  /** Keeps the application's state in the history entry, so that its pages slide the right way on back and forward. */
  private remember(): void {
    if (this.router.getCurrentNavigation()) return;
    const entry = this.location.getState() as object;
    this.location.replaceState(this.location.path(true), '', { ...entry, feature: this.state });
  }

  /** The address that the container shows or is on its way to. */
  private destination(): string {
    const underway = this.router.getCurrentNavigation();
    return underway ? this.router.serializeUrl(underway.finalUrl ?? underway.extractedUrl) : this.router.url;
  }

  private hostNavigated(url: string): void {
    const basePath = this.getCurrentBasePath(url);
    if (basePath !== undefined) {
      this.basePath = basePath;
      const path = HostRoutingApi.normalizeUrl(this.hostToMicro(url));
      if (path !== this.path) this.tell(path);
      // A navigation of the application's own has brought its state along.
      else if (!this.router.getCurrentNavigation()?.extras.state?.['feature']) setTimeout(() => this.remember());
    }
    this.isVisible.next(basePath !== undefined);
  }

  private setPageUrl(url: string): void {
    const page = this.pages.get(this.basePath);
    if (page) page.url = url;
  }

  private tell(path: string): void {
    this.path = path;
    const state = (this.location.getState() as { feature?: unknown } | null)?.feature;
    const event = new PopStateEvent('popstate', { state });
    this.zone.runOutsideAngular(() => this.listeners.forEach((listener) => listener(event)));
  }
}

/** "(modal:...)" belongs to the container. */
const withoutModal = (url: string) => url.replace(/^([^?(]*)\([^?]*\)/, '$1');

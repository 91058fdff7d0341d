/*
 * Connects Angular's router to the container: reading the address, building links and navigating
 * all go through the routing API from the module properties. Only the state of the last push or
 * replace is kept here, because that API has no call that returns it. Without a routing API the
 * strategy can't be created.
 */
import { type LocationChangeListener, LocationStrategy } from '@angular/common';
import { inject, Injectable, NgZone } from '@angular/core';
import { STATIC_MODULE_PROPS } from './module-props';

/** Gives the application's router only the application's part of the container's address. */
@Injectable()
export class MicroFrontendLocationStrategy extends LocationStrategy {
  private readonly zone = inject(NgZone);
  private readonly host = hostRouting();
  private state: unknown;

  override path(): string {
    return this.host.getPath();
  }

  override prepareExternalUrl(url: string): string {
    return this.host.getHostUrl(url);
  }

  override getState(): unknown {
    return this.state;
  }

  override getBaseHref(): string {
    return '';
  }

  override pushState(state: unknown, title: string, url: string, query: string): void {
    this.state = state;
    this.host.pushState(state, title, url + query);
  }

  override replaceState(state: unknown, title: string, url: string, query: string): void {
    this.state = state;
    this.host.replaceState(state, title, url + query);
  }

  override forward(): void {
    this.host.forward();
  }

  override back(): void {
    this.host.back();
  }

  override onPopState(listener: LocationChangeListener): void {
    // Registering outside Angular's zone keeps the container's own event handling from starting
    // change detection here. The listener enters the zone again, so that the views follow what the
    // router does.
    this.zone.runOutsideAngular(() => this.host.onPopState((event) => this.zone.run(() => listener(event))));
  }
}

function hostRouting() {
  const { routingApi } = inject(STATIC_MODULE_PROPS);
  if (!routingApi) throw new Error('Cannot create micro frontend location strategy without routing API');
  return routingApi;
}

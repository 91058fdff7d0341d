/*
 * Translates a navigation id and its parameters into an address and opens it with a forward
 * transition. The address functions come from the injected table and get the base path from here.
 * An unknown id is reported to the console and telemetry, and the user stays on the current page.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { CONSOLE_TOKEN, type NavigateApi } from '@tx-q7700/corvelle-sdk';
import { RoutingFallbackService } from '../core';
import { ContainerTelemetryStrategy } from '../core/contract';
import { NAVIGATION_IDS } from './contract';

/** Opens pages of other applications by their ids. */
@Injectable({ providedIn: 'root' })
export class NavigationService implements NavigateApi {
  private readonly addresses = inject(NAVIGATION_IDS);
  private readonly basePath = inject(RoutingFallbackService).fallbackBase;
  private readonly console = inject(CONSOLE_TOKEN);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly zone = inject(NgZone);

  /** The current address is passed on as `backUrl`, for pages that are opened from several others. */
  navigateToId(id: string, params: object = {}): void {
    // Checks own keys only, so that inherited names such as `toString` do not count as pages.
    if (!Object.hasOwn(this.addresses, id)) {
      const error = new Error(`No page has the navigation id "${id}"`);
      this.console.error(error);
      this.telemetry.trackError(error);
      return;
    }
    // `params` is spread last, so a `backUrl` from the caller replaces the current address.
    const address = this.addresses[id]({ backUrl: this.router.url, ...params }, this.basePath);
    // Applications run outside the Angular zone, and without `run` their calls would not trigger
    // change detection here.
    void this.zone.run(() => this.nav.navigateForward(address));
  }
}

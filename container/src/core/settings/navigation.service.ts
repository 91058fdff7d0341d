/*
 * Asks the gateway which task is pending, and sends back a new state for it. The request carries
 * headers that describe the platform and the app. They build on each other: the version depends on
 * the device type, and the device type on the app platform. The platform name comes from a
 * promise, so the request starts only after that has settled.
 */
import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { DeviceInfoService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { from, type Observable, switchMap, timeout } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../gateway/contract';
import { APP_VERSION, DEFAULT_TIMEOUT } from '../app-state/contract';
import type { NavigationStatus, NavigationType, PendingNavigation } from './contract';

const PATH = 'cvx/general/navigation';

/** Loads the task that the bank sets before the customer can use the app, and reports that it is done. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly app = inject(APP_VERSION).app;
  private readonly device = inject(DeviceInfoService);
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly platform = inject(Platform);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly window = inject(WINDOW_TOKEN);

  getNavigation(): Observable<HttpResponse<PendingNavigation | null>> {
    // The timeout stands after the switchMap, so it also covers the wait for the platform name.
    // When it expires the observable fails, and callers must catch that.
    return from(this.getPlatform()).pipe(
      switchMap((platform) =>
        this.gateway.get<HttpResponse<PendingNavigation | null>>(PATH, {
          headers: this.headers.getVersionHeader('1.0', 'json', {
            'x-os-platform': platform,
            'x-app-platform': this.getAppPlatform(),
            'x-app-device': this.getDeviceType(),
            'x-app-version': this.getVersion(),
          }),
          observe: 'response',
        }),
      ),
      // The app opens only after this request.
      timeout(this.timeoutMs),
    );
  }

  updateNavigation(navigationType: NavigationType, state: NavigationStatus): Observable<unknown> {
    return this.gateway.patch(PATH, { navigationType, state });
  }

  getAppPlatform(): 'APP' | 'WEB' {
    return this.platform.is('hybrid') ? 'APP' : 'WEB';
  }

  getDeviceType(): 'MOBILE' | 'DESKTOP' {
    // In the app the width doesn't matter, so a tablet 1024 pixels wide is still MOBILE. In a
    // browser, 767 gives MOBILE and 768 gives DESKTOP.
    return this.window.innerWidth < 768 || this.getAppPlatform() === 'APP' ? 'MOBILE' : 'DESKTOP';
  }

  getVersion(): string {
    // A narrow browser window therefore sends the version too, although its app platform is WEB.
    return this.getDeviceType() === 'DESKTOP' ? '' : this.app;
  }

  private async getPlatform(): Promise<string> {
    // A failed lookup becomes a fixed text, so that it can't stop the navigation request.
    return this.device.getDeviceInfo().then(
      ({ platform }) => platform,
      () => 'Unknown platform',
    );
  }
}

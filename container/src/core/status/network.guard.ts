/*
 * Stops a navigation only if the phone reports that it is offline. A browser or a failing plugin
 * lets it pass.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { inTime } from '@tx-q7700/corvelle-sdk';
import { isOffline } from '../app-state/contract';
import { START_PLUGINS } from '../app-state/native-plugins';

/** If a phone has no connection, opens the page that explains it. */
@Injectable({ providedIn: 'root' })
export class NetworkGuard implements CanActivate {
  private readonly network = inject(START_PLUGINS).Network;
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);

  async canActivate(): Promise<GuardResult> {
    if (!this.platform.is('hybrid')) return true;
    try {
      // `inTime` limits the wait for the plugin. The result is `true` or the address to open
      // instead, not a plain `false`, which would leave the customer without a page.
      return !isOffline(await inTime(this.network.getStatus())) || this.router.parseUrl('/login/disconnected');
    } catch {
      return true;
    }
  }
}

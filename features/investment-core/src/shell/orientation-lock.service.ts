import { inject, Injectable } from '@angular/core';
import { SCREEN_ORIENTATION_PLUGIN, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { EnvironmentService } from './environment.service';

/** Windows that are narrower than this belong to phones. */
export const MOBILE_BREAK_POINT = 768;

/** Locks phones to portrait, except on pages that are better in landscape. Does nothing on other devices. */
@Injectable({ providedIn: 'root' })
export class OrientationLockService {
  private readonly plugin = inject(SCREEN_ORIENTATION_PLUGIN);
  private readonly isPhone =
    inject(WINDOW_TOKEN).innerWidth < MOBILE_BREAK_POINT && inject(EnvironmentService).isPlatform('ios', 'android');

  lockMobileToPortrait(): void {
    if (this.isPhone) this.plugin.lock({ orientation: 'portrait-primary' }).catch(() => undefined);
  }

  unlockMobile(): void {
    if (this.isPhone) this.plugin.unlock().catch(() => undefined);
  }
}

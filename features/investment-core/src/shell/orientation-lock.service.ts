import { inject, Injectable } from '@angular/core';
import { SCREEN_ORIENTATION_PLUGIN, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { EnvironmentService } from './environment.service';

/** Narrower windows are those of phones. */
export const MOBILE_BREAK_POINT = 768;

/** Holds phones upright, but for the screens that are better read sideways. Elsewhere it does nothing. */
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

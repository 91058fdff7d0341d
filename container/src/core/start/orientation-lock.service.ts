/*
 * Locks and unlocks the screen's rotation through the native plugin. Both calls are handed as
 * functions to one helper, which runs them on phones only and reports failures.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { START_PLUGINS } from './native-plugins';

/** Keeps phones upright; tablets and computers turn as they like. */
@Injectable({ providedIn: 'root' })
export class OrientationLockService {
  private readonly platform = inject(Platform);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly orientation = inject(START_PLUGINS).ScreenOrientation;

  lock(): Promise<void> {
    return this.onPhone('lock', () => this.orientation.lock({ orientation: 'portrait-primary' }));
  }

  unlock(): Promise<void> {
    return this.onPhone('unlock', () => this.orientation.unlock());
  }

  /**
   * A rejected plugin call is tracked and then swallowed, so a screen that can't be locked doesn't
   * stop the caller.
   */
  private async onPhone(name: 'lock' | 'unlock', act: () => Promise<void>): Promise<void> {
    // Tablets need their own check, because they match `ios` or `android` as well.
    const phone = (this.platform.is('ios') || this.platform.is('android')) && !this.platform.is('tablet');
    if (!phone) return;
    await act().catch((error: unknown) => this.telemetry.trackError(error, { tag: `cxn_failed_to_${name}_screen` }));
  }
}

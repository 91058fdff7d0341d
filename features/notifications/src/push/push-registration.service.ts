/*
 * Gets a push token from the phone and passes it to DeviceApi. Both public methods end in the
 * plugin's register(), which doesn't return the token: it arrives in the "registration" listener,
 * and that listener saves it. One method only uses a permission that is already there, while the
 * other may ask the customer or explain a refusal.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { DEVICE_PLUGIN } from '@tx-q7700/corvelle-sdk';
import type { NotificationApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, exhaustMap, filter, Subject, switchMap, take } from 'rxjs';
import { NotificationSettingsSelectors } from '../settings/notification-settings.store';
import { DeviceApi } from './device.api';
import { PushPermissionModalComponent } from './push-permission-modal.component';
import { PushPluginService } from './push-plugin.service';

/**
 * Registers the phone for push messages, and sends its token to the bank. Failures are ignored: the next call tries
 * again.
 */
@Injectable({ providedIn: 'root' })
export class PushRegistrationService implements NotificationApi {
  private readonly device = inject(DEVICE_PLUGIN);
  private readonly devices = inject(DeviceApi);
  private readonly overlays = inject(Overlays);
  private readonly push = inject(PushPluginService);
  private readonly pushRecord$ = inject(Store).select(NotificationSettingsSelectors.getPushModal);
  private readonly permissionNeeds = new Subject<void>();

  constructor() {
    // The listener must be there before register() runs, or its event could be missed. The inner
    // catch covers saving the token, the outer one adding the listener.
    this.push.addListener('registration', ({ value }) => void this.saveDevice(value).catch(ignore)).catch(ignore);
    // The first record that isn't undefined decides: null or a record that isn't enabled ends the
    // attempt. catchError sits inside exhaustMap, so a failure ends only this attempt and later
    // calls still work.
    this.permissionNeeds
      .pipe(
        // If several pages ask while the settings can't be loaded, the customer is asked only once.
        exhaustMap(() =>
          this.pushRecord$.pipe(
            filter((record) => record !== undefined),
            take(1),
            filter((record) => !!record?.enabled),
            switchMap(() => this.registerWithPermission()),
            catchError(() => EMPTY),
          ),
        ),
      )
      .subscribe();
  }

  /**
   * Never asks the customer, so it can run without interrupting them.
   */
  syncToken(): void {
    void this.registerIfGranted().catch(ignore);
  }

  requestPermissionAndSaveTokenIfNeeded(): void {
    this.permissionNeeds.next();
  }

  private async registerIfGranted(): Promise<void> {
    const { receive } = await this.push.checkPermissions();
    if (receive === 'granted') await this.push.register();
  }

  private async registerWithPermission(): Promise<void> {
    let { receive } = await this.push.checkPermissions();
    // Only an undecided state leads to the question. For example, "prompt" asks; if the answer is
    // "denied", register() is skipped and the modal opens.
    if (receive !== 'granted' && receive !== 'denied') ({ receive } = await this.push.requestPermissions());
    if (receive === 'granted') await this.push.register();
    if (receive === 'denied') this.overlays.showModal({ component: PushPermissionModalComponent, flavor: 'compact' });
  }

  private async saveDevice(deviceToken: string): Promise<void> {
    const [{ identifier }, { name }] = await Promise.all([this.device.getId(), this.device.getInfo()]);
    // A missing or empty name is sent as "UNKNOWN".
    await this.devices.register({ deviceId: identifier, deviceName: name || 'UNKNOWN', deviceToken });
  }
}

const ignore = () => {};

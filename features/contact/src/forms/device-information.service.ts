import { inject, Injectable } from '@angular/core';
import { DEVICE_PLUGIN, type DeviceInfo } from '@tx-q7700/corvelle-sdk';

@Injectable({ providedIn: 'root' })
export class DeviceInformationService {
  private readonly device = inject(DEVICE_PLUGIN);

  /** Asks the device at each call, so that one failure does not affect later calls. */
  getDeviceInfo(): Promise<DeviceInfo> {
    return this.device.getInfo();
  }
}

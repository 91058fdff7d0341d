import { inject, Injectable } from '@angular/core';
import type { DeviceInfo } from '@capacitor/device';
import { DEVICE_PLUGIN } from '../tokens';
import { inTime } from './in-time';

export type { DeviceInfo };

/** Returns information about the device that the app runs on. */
@Injectable({ providedIn: 'root' })
export class DeviceInfoService {
  private readonly info = inTime(inject(DEVICE_PLUGIN).getInfo());
  private known?: DeviceInfo;

  constructor() {
    this.info.then(
      (info) => (this.known = info),
      () => undefined,
    );
  }

  /** Returns the same promise at each call. */
  getDeviceInfo(): Promise<DeviceInfo> {
    return this.info;
  }

  /** Throws if the information has not been loaded yet. */
  getDeviceInfoSync(): DeviceInfo {
    if (!this.known) throw new Error('Device info not ready yet');
    return this.known;
  }
}

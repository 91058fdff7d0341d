import { inject, Injectable } from '@angular/core';
import type { DeviceInfo } from '@capacitor/device';
import { DEVICE_PLUGIN } from '../tokens';
import { inTime } from './in-time';

export type { DeviceInfo };

/** Tells which device the app runs on. */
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

  /** The device; every call gives the same promise. */
  getDeviceInfo(): Promise<DeviceInfo> {
    return this.info;
  }

  /** The device at once; throws until it is known. */
  getDeviceInfoSync(): DeviceInfo {
    if (!this.known) throw new Error('Device info not ready yet');
    return this.known;
  }
}

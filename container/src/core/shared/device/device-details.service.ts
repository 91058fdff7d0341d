import { inject, Injectable } from '@angular/core';
import { type DeviceInfo, DeviceInfoService } from '@tx-q7700/corvelle-sdk';

/** Returns what is already known about the device, without waiting. */
@Injectable({ providedIn: 'root' })
export class DeviceDetailsService {
  private info?: DeviceInfo;

  constructor() {
    inject(DeviceInfoService)
      .getDeviceInfo()
      .then((info) => (this.info = info))
      .catch(() => undefined); // the default names stay
  }

  getModel(): string {
    return this.info?.model || 'Unknown model';
  }

  getPlatform(): string {
    return this.info?.platform || 'Unknown platform';
  }

  getOsVersion(): string {
    return this.info?.osVersion || 'Unknown OS version';
  }

  appName(): string {
    return 'Corvelle';
  }
}

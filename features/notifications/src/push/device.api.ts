/*
 * Sends the phone's ID, name and push token to the bank in one PUT request to DEVICE_PATH.
 */
import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { DEVICE_PATH } from '../settings/paths';

interface DeviceRecord {
  readonly deviceId: string;
  readonly deviceName: string;
  /** The bank sends push messages for this phone to this token. */
  readonly deviceToken: string;
}

@Injectable({ providedIn: 'root' })
export class DeviceApi {
  private readonly gateway = inject(ParameterizedBffClient);

  register(device: DeviceRecord): Promise<unknown> {
    // firstValueFrom subscribes at once. An error rejects the promise, and so does a stream that
    // ends without a value.
    return firstValueFrom(this.gateway.put(DEVICE_PATH, device));
  }
}

import { Injectable } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';

const KEY = 'login.usage-counter';

/** Each login and each signature that leaves this phone has a number of its own, counted from its enrolment. */
@Injectable({ providedIn: 'root' })
export class UsageCounterService {
  getCurrentUsageCounter(): string {
    return deviceStorage.getItem(KEY) ?? '1';
  }

  incrementUsageCounter(): void {
    deviceStorage.setItem(KEY, String(Number(this.getCurrentUsageCounter()) + 1));
  }

  resetUsageCounter(): void {
    deviceStorage.removeItem(KEY);
  }
}

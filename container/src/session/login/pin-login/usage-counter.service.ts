import { Injectable } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';

const KEY = 'login.usage-counter';

/** Counts the logins and signatures that this phone has sent since its enrolment. Each of them needs its own number. */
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

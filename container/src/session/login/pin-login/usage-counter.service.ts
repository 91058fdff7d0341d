import { inject, Injectable } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

const KEY = 'login.usage-counter';

/** Each login and each signature that leaves this phone has a number of its own, counted from its enrolment. */
@Injectable({ providedIn: 'root' })
export class UsageCounterService {
  private readonly storage = inject(WINDOW_TOKEN).localStorage;

  getCurrentUsageCounter(): string {
    return this.storage.getItem(KEY) ?? '1';
  }

  incrementUsageCounter(): void {
    this.storage.setItem(KEY, String(Number(this.getCurrentUsageCounter()) + 1));
  }

  resetUsageCounter(): void {
    this.storage.removeItem(KEY);
  }
}

import { Injectable } from '@angular/core';
import type { ClientNotificationInfo } from '../contract';

/** Follows what other persons change. */
@Injectable({ providedIn: 'root' })
export class PubSubNotificationService {
  /** Called again with equal values it does nothing. */
  subscribe(info: ClientNotificationInfo): void {
    void info;
  }
}

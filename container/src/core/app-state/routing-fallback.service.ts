import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';

/** Where the pages of features lie when their route does not say. */
@Injectable({ providedIn: 'root' })
export class RoutingFallbackService {
  readonly fallbackBase = inject(Platform).is('hybrid') ? '/tmq/menu' : '/tmq';
}

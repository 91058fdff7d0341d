import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';

/** Names the parent of the pages of features when their route does not say it. */
@Injectable({ providedIn: 'root' })
export class RoutingFallbackService {
  readonly fallbackBase = inject(Platform).is('hybrid') ? '/tmq/menu' : '/tmq';
}

import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';

/** Returns the parent of a feature's page if its route doesn't name one. */
@Injectable({ providedIn: 'root' })
export class RoutingFallbackService {
  readonly fallbackBase = inject(Platform).is('hybrid') ? '/tmq/menu' : '/tmq';
}

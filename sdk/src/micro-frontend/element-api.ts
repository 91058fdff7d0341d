import { InjectionToken } from '@angular/core';
import type { IonRouterOutlet } from '@ionic/angular';
import type { Unsubscribable } from 'rxjs';

/** Connects an element of another application with the container. */
export interface MicroFrontendElementApi {
  /**
   * Loads the application of the element, and keeps the element's `visible` up to date until the subscription ends.
   * Rejects if there is no such application, or if it can't be loaded now. `mountPath` is the address of the route
   * around the element. Pass `outlet` if the element is that route's page.
   */
  onElementInit(element: HTMLElement, mountPath?: string, outlet?: IonRouterOutlet): Promise<Unsubscribable>;
}

export const MICRO_FRONTEND_ELEMENT_API = new InjectionToken<MicroFrontendElementApi>('MicroFrontendElementApi');

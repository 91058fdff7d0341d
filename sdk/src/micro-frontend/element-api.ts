import { InjectionToken } from '@angular/core';
import type { IonRouterOutlet } from '@ionic/angular';
import type { Unsubscribable } from 'rxjs';

/** How the container learns of an element that another application defines. */
export interface MicroFrontendElementApi {
  /**
   * Loads the application behind the element and keeps the element's `visible` up to date until the subscription ends;
   * rejects when there is no such application, or when it can't be had now.
   * The mount path is the address of the route around the element; the outlet is given when the element is that route's page.
   */
  onElementInit(element: HTMLElement, mountPath?: string, outlet?: IonRouterOutlet): Promise<Unsubscribable>;
}

export const MICRO_FRONTEND_ELEMENT_API = new InjectionToken<MicroFrontendElementApi>('MicroFrontendElementApi');

import { inject, Injectable, Injector } from '@angular/core';
import type { IonRouterOutlet } from '@ionic/angular';
import type { MicroFrontendElementApi } from '@tx-q7700/corvelle-sdk';
import { pageVisibility } from '@tx-q7700/kit';
import { startWith, type Subscription } from 'rxjs';
import { MicroFrontendContainerService } from './micro-frontend-container.service';

/** Starts the application of an element, and tells the element whether it is visible. */
@Injectable({ providedIn: 'root' })
export class ContainerElementApi implements MicroFrontendElementApi {
  private readonly injector = inject(Injector);

  async onElementInit(element: HTMLElement, mountPath?: string, outlet?: IonRouterOutlet): Promise<Subscription> {
    const applications = this.injector.get(MicroFrontendContainerService);
    const { isVisible } = await applications.onElementInit(element.localName, mountPath, outlet);
    // The address only says whether a whole page is visible. For an element inside a page, the page's visibility
    // counts.
    const visibility = outlet ? isVisible : pageVisibility(element).pipe(startWith(true));
    return visibility.subscribe((visible) => Object.assign(element, { visible }));
  }
}

import { inject, Injectable, Injector } from '@angular/core';
import type { IonRouterOutlet } from '@ionic/angular';
import type { MicroFrontendElementApi } from '@tx-q7700/corvelle-sdk';
import { pageVisibility } from '@tx-q7700/kit';
import { startWith, type Subscription } from 'rxjs';
import { MicroFrontendContainerService } from './micro-frontend-container.service';

/** Brings elements of feature applications to life, wherever on the page they stand. */
@Injectable({ providedIn: 'root' })
export class ContainerElementApi implements MicroFrontendElementApi {
  private readonly injector = inject(Injector);

  async onElementInit(element: HTMLElement, mountPath?: string, outlet?: IonRouterOutlet): Promise<Subscription> {
    const applications = this.injector.get(MicroFrontendContainerService);
    const { isVisible } = await applications.onElementInit(element.localName, mountPath, outlet);
    // The address tells nothing about an element inside a page.
    const visibility = outlet ? isVisible : pageVisibility(element).pipe(startWith(true));
    return visibility.subscribe((visible) => Object.assign(element, { visible }));
  }
}

import { inject, Injectable } from '@angular/core';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import { BackButtonOverride } from '@tx-q7700/kit';
import { STATIC_MODULE_PROPS } from './module-props';

/** Goes back in the application's own page stack, else in the container's, else to the page's default address. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendBackButtonOverride extends BackButtonOverride {
  private readonly host = inject(STATIC_MODULE_PROPS).routingApi;

  override navigateBack(outlet: IonRouterOutlet | undefined, nav: NavController, defaultBackHref?: string): void {
    if (outlet?.canGoBack()) {
      nav.setDirection('back');
      void outlet.pop();
    } else if (this.host?.canGoBack()) {
      this.host.popStack();
    } else if (defaultBackHref) {
      void nav.navigateBack(defaultBackHref);
    }
  }
}

import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import { addressAbove, BackButtonOverride, PagePlaces } from '@tx-q7700/kit';
import { STATIC_MODULE_PROPS } from './module-props';

/** Stands for the container's page above the application. */
const OUTSIDE = '..';

/** Finds the page above another one. Above the application's first page is a page of the container. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendPagePlaces extends PagePlaces {
  private readonly host = inject(STATIC_MODULE_PROPS).routingApi;
  private readonly router = inject(Router);

  override above(address: string): string | undefined {
    return addressAbove(this.router, address) ?? (this.host?.hasPageAbove() ? OUTSIDE : undefined);
  }
}

/** Goes back in the application's own page stack, otherwise in the container's, otherwise to the parent page. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendBackButtonOverride extends BackButtonOverride {
  private readonly host = inject(STATIC_MODULE_PROPS).routingApi;

  override navigateBack(outlet: IonRouterOutlet | undefined, nav: NavController, defaultBackHref?: string): void {
    if (outlet?.canGoBack()) {
      nav.setDirection('back');
      void outlet.pop();
    } else if (this.host?.canGoBack()) {
      this.host.popStack();
    } else if (defaultBackHref === OUTSIDE) {
      this.host?.openPageAbove();
    } else if (defaultBackHref) {
      void nav.navigateBack(defaultBackHref);
    }
  }
}

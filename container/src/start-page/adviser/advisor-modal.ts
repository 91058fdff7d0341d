/*
 * Registers a service under ADVISOR_MODAL_API when the module is constructed; that service opens
 * and closes a single drawer. The root service keeps the reference to the open drawer, which is
 * what stops a second one from opening.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API, type AdvisorModalApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { AdvisorDrawerComponent } from './advisor-drawer.component';

/** Opens a drawer with the customer's adviser. Applications call it from any page. */
@Injectable({ providedIn: 'root' })
export class AdvisorModalService implements AdvisorModalApi {
  private readonly overlays = inject(Overlays);
  private drawer?: ModalRef;

  showAdvisorModal(show: boolean): void {
    if (!show) return void this.drawer?.close();
    if (this.drawer) return;
    const drawer = this.overlays.showModal({ component: AdvisorDrawerComponent, flavor: 'drawer' });
    this.drawer = drawer;
    const forget = () => (this.drawer = undefined);
    // Both outcomes of closed clear the field. If it stayed set after a rejection, later requests
    // to show the drawer would return early.
    drawer.closed.then(forget, forget);
  }
}

@NgModule()
export class AdvisorModalModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(ADVISOR_MODAL_API, inject(AdvisorModalService));
  }
}

import { inject, Injectable } from '@angular/core';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { BackButtonOverride } from '@tx-q7700/kit';
import { RiskInsuranceNavigationService } from './risk-insurance-navigation.service';

/** Leads from the first page back to the one that opened the analysis; without one it goes back as everywhere. */
@Injectable()
export class OriginBackButton extends BackButtonOverride {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly navigation = inject(RiskInsuranceNavigationService);
  private readonly usual = inject(BackButtonOverride, { skipSelf: true, optional: true });

  override navigateBack(outlet: IonRouterOutlet | undefined, nav: NavController, defaultBackHref?: string): void {
    const target = this.navigation.backButtonTarget;
    if (target) this.apis.getApiSync(NAVIGATE_API).navigateToId(target);
    else this.usual?.navigateBack(outlet, nav, defaultBackHref);
  }
}

import { inject, Injectable } from '@angular/core';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { BackButtonOverride } from '@tx-q7700/kit';
import { RiskInsuranceNavigationService } from './risk-insurance-navigation.service';

/** The back button of the first page. Returns to the page that opened the analysis, if that is known. */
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

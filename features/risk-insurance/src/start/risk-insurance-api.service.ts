/*
 * Opens the analysis from another application unless an ops toggle blocks it. The toggle is
 * checked first, and the steps that follow wait in a callback. A blocked attempt therefore neither
 * navigates nor changes the page that the back button leads to.
 */
import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, NAVIGATE_API, OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import type { RiskInsuranceApi, RiskInsuranceFromPage } from '@tx-q7700/corvelle-sdk/host-apis';
import { RiskInsuranceNavigationService } from './risk-insurance-navigation.service';

/** Lets other applications open the analysis. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceApiService implements RiskInsuranceApi {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly navigation = inject(RiskInsuranceNavigationService);
  private readonly opsToggles = inject(OpsTogglingService);

  openRiskInsurance(fromPage?: RiskInsuranceFromPage): void {
    this.blockIfOpsToggleIsEnabledOrElse(() => {
      // Set before the navigation, so that the back button has its target when the page opens. A
      // call without a page clears the earlier one.
      this.navigation.fromPage = fromPage;
      this.apis.getApiSync(NAVIGATE_API).navigateToId('risk-insurance');
    });
  }

  private blockIfOpsToggleIsEnabledOrElse(action: () => void): void {
    this.opsToggles.checkWithModal({ featureKey: 'tmq.risk-insurance' }).subscribe(({ blocking }) => {
      if (!blocking) action();
    });
  }
}

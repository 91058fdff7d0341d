/*
 * Opens the host's pensions modal, waits for its answer, requests the insurances again if
 * something was updated, and then reports the action. The reminder card and the settings modal
 * both go through it, each with its own location.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { RiskInsuranceActions } from '../contract';
import { RiskInsuranceTelemetryService } from '../data';

/** Lets the customer fetch his pensions with other providers. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(RiskInsuranceTelemetryService);

  /** `location` names the place of the button, for telemetry. */
  async openPensionsInfoModal(location: string, eventType = 'prg_risk_insurance_update_pensioninfo'): Promise<void> {
    const api = await this.apis.getApi(PENSIONS_INFO_MODAL_API);
    const updated = await api.openPensionsInfoModal(false);
    // New pensions can change the coverage, so it is loaded again. Without an update the store
    // stays as it is.
    if (updated) this.store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    // Comes last because the event carries the modal's answer.
    this.telemetry.trackUserAction({ type: eventType, location, updated });
  }
}

/*
 * Opens the host's modal, asks the store to load the pensions again if the modal reports a change,
 * and then tracks the outcome.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { PensionSavingsActions } from '../data';
import { PensionTrackingService } from './pension-tracking.service';

/** Lets the customer fetch his pensions with other providers. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoModalService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly store = inject(Store);
  private readonly tracking = inject(PensionTrackingService);

  /** `telemetryLocation` names the button that was clicked. */
  async openPensionsInfoModal(telemetryLocation: string): Promise<void> {
    const api = await this.apis.getApi(PENSIONS_INFO_MODAL_API);
    // The event below is sent with either result, so a visit without an update is counted too. If
    // this call or the one before it rejects, neither the reload nor the event happens.
    const updated = await api.openPensionsInfoModal();
    if (updated) this.store.dispatch(PensionSavingsActions.pensionSavingsRequest());
    this.tracking.trackUserAction({ type: 'prg_pension_savings_update_pensioninfo', telemetryLocation, updated });
  }
}

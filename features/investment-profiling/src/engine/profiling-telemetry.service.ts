/*
 * Sends one tracking event per call, with the ids that the store holds at that moment. The four
 * selectors are combined, and only their first common value is used, so later changes in the store
 * send nothing more. An id that isn't set is reported as a fixed "unknown" text.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { combineLatest, firstValueFrom } from 'rxjs';
import { selectCurrentPage, selectFlowId, selectFlowModuleId, selectInvestmentProfileId } from '../contract';

/** Reports what the customer does, with the ids of the flow, the module, the page and the profile. */
@Injectable({ providedIn: 'root' })
export class ProfilingTelemetryService {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  trackUserAction(type: string): void {
    const place = combineLatest([
      this.store.select(selectFlowId),
      this.store.select(selectFlowModuleId),
      this.store.select(selectCurrentPage),
      this.store.select(selectInvestmentProfileId),
    ]);
    // The values are taken during the call and only the sending comes a little later, so a reset
    // of the store right after the call doesn't change the report.
    void firstValueFrom(place).then(([flowId, flowModuleId, page, investmentProfileId]) =>
      this.telemetry.trackUserAction({
        type,
        inpFlowId: flowId ?? 'unknown-flow-id',
        inpFlowModuleId: flowModuleId ?? 'unknown-flow-module-id',
        inpPageTag: page?.pageTag ?? 'unknown-page-tag',
        inpInvestmentProfileId: investmentProfileId ?? 'unknown-investment-profile-id',
      }),
    );
  }
}

/*
 * Opens calculations by handing their address to the host, and shows the modals in which a
 * calculation is started or a shared one is read. A new calculation travels as an encoded `create`
 * parameter, whether the caller supplies its input or the customer enters it in the modal.
 */
import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import type {
  CreateCalculationScenarioInput,
  MortgageCalculationApi,
  StartMortgageCalculationInput,
} from '@tx-q7700/corvelle-sdk/host-apis';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { defer, filter, from, map, type Observable, switchMap } from 'rxjs';
import { StartMortgageCalculationComponent } from '../start/start-mortgage-calculation.component';
import { encodeCreateInput } from './create-input';
import { MortgageCalculationPermissionService } from './mortgage-calculation-permission.service';
import { SharedCalculationComponent } from './shared-calculation.component';

/** The API through which other feature applications open calculations. */
@Injectable({ providedIn: 'root' })
export class MortgageCalculationApiService implements MortgageCalculationApi {
  private readonly permission = inject(MortgageCalculationPermissionService);
  private readonly overlays = inject(Overlays);
  private readonly apis = inject(ApiAcquisitionService);
  /**
   * Asks for the host's API on subscription, so creating this service doesn't request it.
   */
  private readonly navigateApi = defer(() => this.apis.getApi(NAVIGATE_API));

  navigateToMortgageCalculation(input: CreateCalculationScenarioInput): Observable<unknown> {
    // If the customer refuses, the observable completes without a value and nothing opens.
    return this.permission.ensureMortgageCalculationPermission().pipe(
      filter((isGiven) => isGiven),
      switchMap(() => this.navigate(input)),
    );
  }

  /**
   * Doesn't ask for the consent itself: `CalculationScenarioGuard` checks it when the address
   * opens.
   */
  showStartMortgageCalculationModal(input: StartMortgageCalculationInput): Observable<unknown> {
    const modal = this.overlays.showModal<CreateCalculationScenarioInput>({
      component: StartMortgageCalculationComponent,
      componentProps: { startMortgageCalculationInput: input },
      flavor: 'modal',
      size: 'full-height',
    });
    // Opens the new calculation, even if the caller doesn't subscribe.
    void modal.closed.then((created) => created && this.navigate(created).subscribe());
    // Emits undefined if the customer closes the modal without a result.
    return answerOf(modal);
  }

  showSharedCalculationModal(input: string): Observable<unknown> {
    const modal = this.overlays.showModal({
      component: SharedCalculationComponent,
      componentProps: { sharedCalculationInput: input },
      flavor: 'modal',
      size: 'full-height',
    });
    return answerOf(modal);
  }

  private navigate(input: CreateCalculationScenarioInput): Observable<true> {
    // The Base64 isn't percent-encoded, so a "+" reaches the router as it is. `decodeCreateInput`
    // allows for that.
    const url = `/calculation-scenarios?create=${encodeCreateInput(input)}`;
    return this.navigateApi.pipe(
      map((api) => {
        // The result `true` means that the host has been given the address, not that the
        // calculation is on screen.
        api.navigateToId('brolanta-mortgage-calculation', { url });
        return true;
      }),
    );
  }
}

/** Emits the result of the modal. Fails if it can't open. */
const answerOf = (modal: ModalRef) => from(modal.presented.then(() => modal.closed));

/*
 * Opens the question about the fee in a modal and waits until it is closed.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { ServiceFeeAlertComponent } from './service-fee-alert.component';

@Injectable({ providedIn: 'root' })
export class ServiceFeeAlertService {
  private readonly overlays = inject(Overlays);

  /** `acceptedFee` is undefined if the customer closed the question without an answer. */
  async showServiceFeeAlert(serviceFeeUrl: string): Promise<{ acceptedFee?: boolean }> {
    const modal = this.overlays.showModal<boolean>({
      component: ServiceFeeAlertComponent,
      flavor: 'compact',
      componentProps: { serviceFeeUrl },
    });
    // The promise stays pending while the modal is open, which holds up `startDisputeFlow` before
    // it dispatches anything.
    return { acceptedFee: await modal.closed };
  }
}

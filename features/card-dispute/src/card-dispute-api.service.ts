import { inject, Injectable } from '@angular/core';
import type { CardDisputeApi, CardDisputeOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { ViewControllerComponent } from './screens/view-controller.component';

@Injectable({ providedIn: 'root' })
export class CardDisputeApiService implements CardDisputeApi {
  private readonly overlays = inject(Overlays);
  private open?: Promise<unknown>;

  /** Settles when the customer has closed the modal. A second press before that opens no second one: there is one dispute at a time. */
  openModal(props: CardDisputeOptions): Promise<unknown> {
    this.open ??= this.overlays
      .showModal({ component: ViewControllerComponent, size: 'large', componentProps: props })
      .closed.finally(() => (this.open = undefined));
    return this.open;
  }
}

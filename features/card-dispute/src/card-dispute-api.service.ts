import { inject, Injectable } from '@angular/core';
import type { CardDisputeApi, CardDisputeOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { ViewControllerComponent } from './screens/view-controller.component';

@Injectable({ providedIn: 'root' })
export class CardDisputeApiService implements CardDisputeApi {
  private readonly overlays = inject(Overlays);
  private open?: Promise<unknown>;

  /** Opens the modal, unless a dispute is already open. Resolves when the modal has closed. */
  openModal(props: CardDisputeOptions): Promise<unknown> {
    this.open ??= this.overlays
      .showModal({ component: ViewControllerComponent, size: 'large', componentProps: props })
      .closed.finally(() => (this.open = undefined));
    return this.open;
  }
}

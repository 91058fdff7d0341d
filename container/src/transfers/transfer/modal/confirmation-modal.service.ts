import { inject, Injectable } from '@angular/core';
import type { OrderSteps } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { from } from 'rxjs';
import type { KeyValueListItem } from '../../../core/contract';

const load = () => import('./transfer-and-pay-bill-summary.component');

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  protected readonly overlays = inject(Overlays);

  /**
   * Asks the customer to confirm an order. If he leaves while the code of the drawer is loading, the drawer doesn't
   * open.
   */
  async confirm({ prepare, need }: OrderSteps, summary: readonly KeyValueListItem[]): Promise<void> {
    await prepare(from(load()));
    await need(this.showConfirmationModal(summary));
  }

  /** Resolves to true if the customer confirms, and to undefined if he closes the drawer. */
  async showConfirmationModal(summary: readonly KeyValueListItem[]): Promise<boolean | undefined> {
    const { TransferAndPayBillSummaryComponent: component } = await load();
    return this.overlays.showModal<boolean>({
      flavor: 'drawer',
      size: 'small',
      customHeight: '690px',
      component,
      componentProps: { summary },
    }).closed;
  }
}

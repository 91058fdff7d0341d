import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import type { KeyValueListItem } from '../../core/contract';

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  protected readonly overlays = inject(Overlays);

  /** True once the customer has confirmed; nothing when he has closed the drawer. */
  async showConfirmationModal(summary: readonly KeyValueListItem[]): Promise<boolean | undefined> {
    const { TransferAndPayBillSummaryComponent } =
      await import('../wizard-steps/transfer-and-pay-bill-summary.component');
    return this.overlays.showModal<boolean>({
      flavor: 'drawer',
      size: 'small',
      customHeight: '690px',
      component: TransferAndPayBillSummaryComponent,
      componentProps: { summary },
    }).closed;
  }
}

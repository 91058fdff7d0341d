import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { GeneralErrorHandlerService } from '../../core';
import type { KeyValueListItem } from '../../core/contract';

@Injectable({ providedIn: 'root' })
export class ConfirmationModalService {
  private readonly errors = inject(GeneralErrorHandlerService);
  protected readonly overlays = inject(Overlays);

  /** True once the customer has confirmed; nothing when he has closed the drawer, or has heard that it can't open. */
  async showConfirmationModal(summary: readonly KeyValueListItem[]): Promise<boolean | undefined> {
    const loaded = await import('../wizard-steps/transfer-and-pay-bill-summary.component').catch((error: unknown) =>
      this.errors.showGeneralToast(error),
    );
    if (!loaded) return undefined;
    return this.overlays.showModal<boolean>({
      flavor: 'drawer',
      size: 'small',
      customHeight: '690px',
      component: loaded.TransferAndPayBillSummaryComponent,
      componentProps: { summary },
    }).closed;
  }
}

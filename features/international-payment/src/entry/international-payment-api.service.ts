import { inject, Injectable } from '@angular/core';
import { OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import type { InternationalPaymentApi, InternationalPaymentOutcome } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom, lastValueFrom, switchMap } from 'rxjs';
import { PERMISSION_SERVICE, type StepperOutcome } from '../contract';
import { type CreatePaymentModalOptions, CreatePaymentModalService } from './create-payment-modal.service';

const outcomes = {
  COMPLETED: 'PAYMENT_SUCCEEDED',
  CANCELLED: 'PAYMENT_CANCELLED',
  ERROR: 'PAYMENT_FAILED',
} as const satisfies Record<StepperOutcome, InternationalPaymentOutcome['type']>;

/** Lets the customer pay to an account abroad. */
@Injectable({ providedIn: 'root' })
export class InternationalPaymentApiService implements InternationalPaymentApi {
  private readonly modals = inject(CreatePaymentModalService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly permissions = inject(PERMISSION_SERVICE);

  async openInternationalPaymentModal(options: CreatePaymentModalOptions): Promise<InternationalPaymentOutcome> {
    const check = await lastValueFrom(this.opsToggles.checkWithModal({ featureKey: 'ipf.international-payment' }));
    if (check.blocking) return { type: 'PAYMENT_FAILED' };
    if (!(await firstValueFrom(this.permissions.validatePermission('transfers'))))
      return { type: 'MISSING_PERMISSION', permissionGroup: 'transfers' };

    const outcome = this.modals.showCreatePaymentModal(options).pipe(switchMap((stepper) => stepper.observeOutcome()));
    // Without an outcome the app has closed the modal, as at the end of a session.
    return { type: outcomes[await lastValueFrom(outcome, { defaultValue: 'CANCELLED' as const })] };
  }
}

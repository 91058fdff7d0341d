import { inject, Injectable } from '@angular/core';
import { OpsTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import type { InternationalPaymentApi, InternationalPaymentOutcome } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom, lastValueFrom, switchMap } from 'rxjs';
import { PERMISSION_SERVICE, type StepperOutcome } from '../contract';
import { type CreatePaymentModalOptions, CreatePaymentModalService } from './create-payment-modal.service';

const outcomes = {
  COMPLETED: 'PAYMENT_SUCCEEDED',
  CANCELLED: 'PAYMENT_CANCELLED',
  ERROR: 'PAYMENT_FAILED',
} as const satisfies Record<StepperOutcome, InternationalPaymentOutcome['type']>;

/** Opens the payment to a foreign account. */
@Injectable({ providedIn: 'root' })
export class InternationalPaymentApiService implements InternationalPaymentApi {
  private readonly modals = inject(CreatePaymentModalService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly permissions = inject(PERMISSION_SERVICE);
  private readonly presses = inject(PressService);

  async openInternationalPaymentModal(options: CreatePaymentModalOptions): Promise<InternationalPaymentOutcome> {
    const check = await lastValueFrom(this.opsToggles.checkWithModal({ featureKey: 'ipf.international-payment' }));
    if (check.blocking) return { type: 'PAYMENT_FAILED' };
    // After a failure the container asks the bank again, and offers a retry.
    const answer = firstValueFrom(this.permissions.validatePermission('transfers')).catch(() => false);
    const isPermitted = await this.presses.unlessCustomerLeft(answer);
    if (isPermitted === undefined) return { type: 'PAYMENT_CANCELLED' };
    if (!isPermitted) return { type: 'MISSING_PERMISSION', permissionGroup: 'transfers' };

    const outcome = this.modals.showCreatePaymentModal(options).pipe(switchMap((stepper) => stepper.observeOutcome()));
    // There is no outcome if the app itself has closed the modal, for example at the end of the session.
    return { type: outcomes[await lastValueFrom(outcome, { defaultValue: 'CANCELLED' as const })] };
  }
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import type { KeyValueListItem } from '../../core/contract';
import {
  type ApprovalStatus,
  type HeldPayment,
  selectSuspiciousPaymentApprovalStatus,
  SuspiciousPaymentActions,
  type SuspiciousPaymentContext,
} from './contract';

/** The payment to approve, and what the modal shows about it. */
interface SmsApproval {
  readonly context: SuspiciousPaymentContext;
  readonly detailsRequest: HeldPayment;
  readonly items: readonly KeyValueListItem[];
  /** The bank's phone number for such payments, without country code. */
  readonly bankPhoneNumber?: string;
}

@Injectable({ providedIn: 'root' })
export class SmsApprovalService {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  private approval?: Promise<ApprovalStatus | null>;

  /**
   * Lets the customer approve a payment, and returns the result of his last code. If the modal is already open, returns
   * the same result instead of opening a second one.
   */
  approve(componentProps: SmsApproval): Promise<ApprovalStatus | null> {
    return (this.approval ??= this.ask(componentProps).finally(() => (this.approval = undefined)));
  }

  private async ask(componentProps: SmsApproval): Promise<ApprovalStatus | null> {
    const { SmsVerificationComponent: component } = await import('./suspicious-payment-sms.module');
    await this.overlays.showModal({ flavor: 'drawer', size: 'large', component, componentProps }).closed;
    const status = await firstValueFrom(this.store.select(selectSuspiciousPaymentApprovalStatus));
    this.store.dispatch(SuspiciousPaymentActions.completed());
    return status;
  }
}

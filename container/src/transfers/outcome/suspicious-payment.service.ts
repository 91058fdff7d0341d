/*
 * Posts the requests about a held payment and turns each untyped answer into a typed one. The
 * public methods differ in the last part of the path and in the description of the answer that
 * they give to `understand`; the private `post` adds the shared path and the version header.
 */
import { inject, Injectable } from '@angular/core';
import { given, id, maybe, oneOf, orEmpty, record, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import {
  ApprovalStatus,
  type ApproveRequest,
  type ApproveResponse,
  type ResendSmsRequest,
  type ResendSmsResponse,
  type SuspiciousPaymentDetails,
  type SuspiciousPaymentDetailsRequest,
} from './contract';

/** Sends the requests about a held payment. They are never retried. */
@Injectable({ providedIn: 'root' })
export class SuspiciousPaymentService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getDetails(request: SuspiciousPaymentDetailsRequest): Observable<SuspiciousPaymentDetails> {
    // `orderId` is required, because a code can't approve anything without it.
    const details = record<SuspiciousPaymentDetails>({ orderId: given, mobileNumber: maybe(id) });
    return this.post('details', request).pipe(understand(details));
  }

  resendSms(request: ResendSmsRequest): Observable<ResendSmsResponse> {
    return this.post('resend-sms', request).pipe(understand(orEmpty(record<ResendSmsResponse>({}))));
  }

  approve(request: ApproveRequest): Observable<ApproveResponse> {
    // `Unknown` is the fallback for a status that isn't in `ApprovalStatus`, so an unfamiliar
    // answer is not taken for an approval.
    const answer = record<ApproveResponse>({
      approvalStatus: oneOf(Object.values(ApprovalStatus), ApprovalStatus.Unknown),
    });
    return this.post('approve', request).pipe(understand(answer));
  }

  /**
   * Returns `unknown`, so a caller has to describe the answer before it can use its fields. The
   * call 'approve' goes to `cvx/micro/suspicious-payment/approve`.
   */
  private post(call: string, request: object): Observable<unknown> {
    return this.gateway.post(
      `cvx/micro/suspicious-payment/${call}`,
      request,
      this.headers.getVersionHeaderAsObject('1.0'),
    );
  }
}

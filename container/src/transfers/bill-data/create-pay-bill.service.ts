import { Injectable } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';
import type {
  PayBillStatusRequest,
  PayBillStatusResponse,
  PreparePayBillRequest,
  PreparePayBillResponse,
  ValidatePayBillRequest,
  ValidatePayBillResponse,
} from './contract';

/** The steps of a payment, each as one question and its answer; take the first value. */
@Injectable({ providedIn: 'root' })
export class CreatePayBillService {
  paybillValidateService_validate(_request: ValidatePayBillRequest): Observable<ValidatePayBillResponse> {
    return NEVER;
  }

  paybillPaymentAndSigningService_initiatePaymentAndSigning(
    _request: PreparePayBillRequest,
  ): Observable<PreparePayBillResponse> {
    return NEVER;
  }

  paybillStatusService_getStatus(_request: PayBillStatusRequest): Observable<PayBillStatusResponse> {
    return NEVER;
  }
}

import { inject, Injectable } from '@angular/core';
import { type Action, type MemoizedSelector, Store } from '@ngrx/store';
import { filter, map, type Observable } from 'rxjs';
import {
  type PayBillStatusRequest,
  payBillStatusRequest,
  type PayBillStatusResponse,
  type PaymentStep,
  type PreparePayBillRequest,
  preparePayBillRequest,
  type PreparePayBillResponse,
  selectPrepareStep,
  selectStatusStep,
  selectValidateStep,
  type ValidatePayBillRequest,
  validatePayBillRequest,
  type ValidatePayBillResponse,
} from './contract';

/** The steps of a payment. Each method sends a request and emits its answer; take only the first value. */
@Injectable({ providedIn: 'root' })
export class CreatePayBillService {
  private readonly store = inject(Store);

  paybillValidateService_validate(request: ValidatePayBillRequest): Observable<ValidatePayBillResponse> {
    return this.ask(validatePayBillRequest({ request }), selectValidateStep);
  }

  paybillPaymentAndSigningService_initiatePaymentAndSigning(
    request: PreparePayBillRequest,
  ): Observable<PreparePayBillResponse> {
    return this.ask(preparePayBillRequest({ request }), selectPrepareStep);
  }

  paybillStatusService_getStatus(request: PayBillStatusRequest): Observable<PayBillStatusResponse> {
    return this.ask(payBillStatusRequest({ request }), selectStatusStep);
  }

  /** The reducer clears the step when it handles the request, so an older answer is never returned. */
  private ask<T>(request: Action, selectStep: MemoizedSelector<object, PaymentStep<T> | undefined>): Observable<T> {
    this.store.dispatch(request);
    return this.store.select(selectStep).pipe(
      filter((step) => !!step?.answer || !!step?.failure),
      map((step) => {
        if (step?.failure) throw step.failure.httpErrorResponse;
        return step!.answer!.response;
      }),
    );
  }
}

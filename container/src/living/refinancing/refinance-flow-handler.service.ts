import { Injectable } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { type ApproveAgreementResult, RefinanceFlowHandler } from './contract';

/** What the customer sees of each step of a refinancing. */
@Injectable()
export class RefinanceFlowHandlerService extends RefinanceFlowHandler {
  approveAgreementHandler(): Observable<ApproveAgreementResult> {
    return EMPTY;
  }

  recalculationDifferencesHandler(): Observable<unknown> {
    return EMPTY;
  }

  guidedCalculationHandler(): Observable<unknown> {
    return EMPTY;
  }

  refinanceStartErrorHandler(): Observable<unknown> {
    return EMPTY;
  }

  greenFlowErrorHandler(): Observable<unknown> {
    return EMPTY;
  }

  yellowFlowErrorHandler(): Observable<unknown> {
    return EMPTY;
  }
}

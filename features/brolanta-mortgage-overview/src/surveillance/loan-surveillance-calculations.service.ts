import { inject, Injectable } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';
import { MortgageCustomerService } from '../customer/mortgage-customer.service';
import { LoanSurveillanceApi } from '../gateway/apis';
import type { BqId, CalculationsOfLoan, LoanSurveillanceAnswer } from '../gateway/records';
import { RequestCache } from '../gateway/request-cache';

/**
 * Loads the results of the loan surveillance: the partner regularly checks whether another loan would suit the customer
 * better.
 */
@Injectable({ providedIn: 'root' })
export class LoanSurveillanceCalculationsService {
  private readonly api = inject(LoanSurveillanceApi);
  private readonly customers = inject(MortgageCustomerService);
  private readonly cache = new RequestCache<LoanSurveillanceAnswer>();

  /** Loads the results for one loan, or for all loans of the customer. Without any id it never emits. */
  getLoansSurveillanceCalculations$(
    customerId: BqId | null | undefined,
    loanId?: BqId,
  ): Observable<LoanSurveillanceAnswer> {
    if ((customerId ?? loanId ?? undefined) === undefined) return NEVER;
    return this.cache.getByKey(`${customerId ?? 'customerId'}${loanId ?? 'loanId'}`, () =>
      this.api.getLoanSurveillanceCalculations(this.customers.getCustomerRef(), loanId),
    );
  }
}

/** Compares the ids as texts, because the gateway may use numbers. */
export function findCalculationsOfLoan(
  calculationsByLoan: readonly CalculationsOfLoan[] | undefined,
  loanId: BqId,
): CalculationsOfLoan | undefined {
  return calculationsByLoan?.find(({ effectiveBqLoanId }) => String(effectiveBqLoanId) === String(loanId));
}

import { inject, Injectable } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';
import { MortgageCustomerService } from '../customer/mortgage-customer.service';
import { LoanSurveillanceApi } from '../gateway/apis';
import type { BqId, CalculationsOfLoan, LoanSurveillanceAnswer } from '../gateway/records';
import { RequestCache } from '../gateway/request-cache';

/** What the partner has found by watching the customer's loans. */
@Injectable({ providedIn: 'root' })
export class LoanSurveillanceCalculationsService {
  private readonly api = inject(LoanSurveillanceApi);
  private readonly customers = inject(MortgageCustomerService);
  private readonly cache = new RequestCache<LoanSurveillanceAnswer>();

  /** For all loans of a customer or for one loan; without either there is no answer. */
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

/** The id of an address is a text, also where the gateway has a number. */
export function findCalculationsOfLoan(
  calculationsByLoan: readonly CalculationsOfLoan[] | undefined,
  loanId: BqId,
): CalculationsOfLoan | undefined {
  return calculationsByLoan?.find(({ effectiveBqLoanId }) => String(effectiveBqLoanId) === String(loanId));
}

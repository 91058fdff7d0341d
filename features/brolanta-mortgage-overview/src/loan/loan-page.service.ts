import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { OPTIONAL_ANSWER_MS } from '@tx-q7700/corvelle-sdk';
import { catchError, distinctUntilChanged, map, type Observable, of, switchMap, take, timeout } from 'rxjs';
import { MortgageCustomerService } from '../customer/mortgage-customer.service';
import { MortgageLoansService } from '../gateway/mortgage-loans.service';
import type { BqId, LoanAnswer } from '../gateway/records';
import {
  findCalculationsOfLoan,
  LoanSurveillanceCalculationsService,
} from '../surveillance/loan-surveillance-calculations.service';
import { findInterestingCalculation } from '../surveillance/loan-surveillance-flag.service';

/** The loan that the current page shows. */
@Injectable()
export class LoanPageService {
  private readonly route = inject(ActivatedRoute);
  private readonly customers = inject(MortgageCustomerService);
  private readonly loans = inject(MortgageLoansService);
  private readonly surveillance = inject(LoanSurveillanceCalculationsService);

  getBqLoanId$(): Observable<string> {
    return this.route.paramMap.pipe(
      map((params) => params.get('bqLoanId')!),
      distinctUntilChanged(),
    );
  }

  getLoanById$(bqLoanId: BqId): Observable<LoanAnswer> {
    return this.loans.getLoanById$(bqLoanId);
  }

  /**
   * Returns the id in the form that the partner uses, which may be a number; in the address it is a text. If the loans
   * can't be loaded in time, returns the text.
   */
  getGivenLoanId$(bqLoanId: string): Observable<BqId> {
    return this.customers.getCurrentCustomer$().pipe(
      switchMap(({ bqCustomerId }) => this.loans.getLoansForCustomerId$(bqCustomerId!)),
      map(({ loans }) => loans.find((loan) => `${loan.bqLoanId}` === bqLoanId)?.bqLoanId ?? bqLoanId),
      timeout(OPTIONAL_ANSWER_MS),
      catchError(() => of(bqLoanId)),
      take(1),
    );
  }

  /** Whether the partner suggests an interesting loan. */
  getHasLoanSurveillanceResults$(bqLoanId: BqId): Observable<boolean> {
    return this.customers.getCurrentCustomer$().pipe(
      map(({ bqCustomerId }) => bqCustomerId),
      distinctUntilChanged(), // The customer is emitted twice: from the cache, and then from the gateway.
      switchMap((bqCustomerId) => this.surveillance.getLoansSurveillanceCalculations$(bqCustomerId, bqLoanId)),
      map(
        ({ calculationsByLoan }) =>
          findInterestingCalculation(findCalculationsOfLoan(calculationsByLoan, bqLoanId)) !== undefined,
      ),
    );
  }

  /** Whether the address is that of a loan. */
  isLoanRoute(urlSegments: readonly string[]): boolean {
    return urlSegments.find(Boolean) === 'loans';
  }

  findSegmentIndex(id: string | undefined, segments: readonly { readonly id: string }[]): number {
    return segments.findIndex((segment) => segment.id === id);
  }
}

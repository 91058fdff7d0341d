/*
 * Turns the current customer into the streams that the overview page needs. Every public method
 * first goes through the customer lookup, and the homes and instalments are both derived from the
 * same loans answer. Addresses and instalments are handed out as deferred observables inside the
 * lists, so the lists arrive without waiting for them, and a failure in one leaves the others
 * alone.
 */
import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, of, switchMap } from 'rxjs';
import { type MortgageCustomer, MortgageCustomerService } from '../customer/mortgage-customer.service';
import { MortgageLoansService } from '../gateway/mortgage-loans.service';
import { RealPropertyService } from '../gateway/real-property.service';
import type { BqId, CalculationsOfLoan, InstalmentsAnswer, LoansAnswer, RealPropertyAddress } from '../gateway/records';
import { LoanSurveillanceCalculationsService } from '../surveillance/loan-surveillance-calculations.service';

interface PropertyEntry {
  readonly bqRealPropertyId: BqId;
  /**
   * Requests nothing until it is subscribed to, and may fail without affecting the list it is in.
   */
  readonly address: Observable<RealPropertyAddress>;
}

/**
 * Pairs a loan's id with its deferred instalments, so that the home block can find the entry for
 * each card.
 */
export interface InstalmentsEntry {
  readonly bqLoanId: BqId;
  readonly instalments: Observable<InstalmentsAnswer>;
}

/**
 * Loads the loans, homes and surveillance results of the overview. A customer without loans from the partner gets empty
 * lists. Each call returns new observables for addresses and instalments, so that failed requests are repeated.
 */
@Injectable()
export class MortgageOverviewService {
  private readonly customers = inject(MortgageCustomerService);
  private readonly loans = inject(MortgageLoansService);
  private readonly properties = inject(RealPropertyService);
  private readonly surveillance = inject(LoanSurveillanceCalculationsService);

  getLoansForCurrentCustomer$(): Observable<LoansAnswer> {
    return this.forCustomer({ loans: [] }, (customerId) => this.loans.getLoansForCustomerId$(customerId));
  }

  /** Returns the homes in the order of their first loan. */
  getRealPropertiesForCustomer$(): Observable<PropertyEntry[]> {
    // A Set keeps the order of first insertion and drops repeats: loans in the homes A, B, A give
    // the entries A, B. A home without a loan in the answer is therefore not listed.
    return this.getLoansForCurrentCustomer$().pipe(
      map(({ loans }) =>
        [...new Set(loans.map(({ bqRealPropertyId }) => bqRealPropertyId))].map((bqRealPropertyId) => ({
          bqRealPropertyId,
          address: defer(() => this.properties.getAddressForRealPropertyId$(bqRealPropertyId)),
        })),
      ),
    );
  }

  getInstalmentsForCustomer$(): Observable<InstalmentsEntry[]> {
    // Gives one entry per loan. Because of defer, the gateway method is called at each
    // subscription and not when the list is built.
    return this.getLoansForCurrentCustomer$().pipe(
      map(({ loans }) =>
        loans.map(({ bqLoanId }) => ({
          bqLoanId,
          instalments: defer(() => this.loans.getInstalmentsForLoanId$(bqLoanId)),
        })),
      ),
    );
  }

  /**
   * Unwraps the list from the answer. Errors are passed on, and the page decides that they should
   * not stop it.
   */
  getLoanSurveillanceCalculations$(): Observable<readonly CalculationsOfLoan[]> {
    return this.forCustomer([], (customerId) =>
      this.surveillance
        .getLoansSurveillanceCalculations$(customerId)
        .pipe(map(({ calculationsByLoan }) => calculationsByLoan)),
    );
  }

  /**
   * Shared path of the public methods. If no customer is found, it emits the given fallback
   * without calling read. The non-null assertion relies on isCustomerFound being true only when
   * there is an id. If the customer changes, switchMap drops the read for the previous one.
   */
  private forCustomer<T>(otherwise: T, read: (customerId: BqId) => Observable<T>): Observable<T> {
    return this.customers
      .getCurrentCustomer$()
      .pipe(
        switchMap((customer: MortgageCustomer) =>
          customer.isCustomerFound() ? read(customer.bqCustomerId!) : of(otherwise),
        ),
      );
  }
}

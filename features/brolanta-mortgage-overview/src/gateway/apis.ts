/*
 * Sends the requests to the partner's gateway and checks the answers before the rest of the
 * feature sees them. The readers at the top describe the fields to check; the API classes build an
 * address, mostly through getById, and pipe the answer through understand with the matching
 * reader. Fields that a reader doesn't name pass through unchecked, as bqCustomerId does in
 * searchBqCustomer. Nothing is cached here; that is left to the services.
 */
import { Injectable } from '@angular/core';
import { given, list, maybe, needed, number, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { day, PartnerApi } from '@tx-q7700/mortgage';
import { type Observable, throwError } from 'rxjs';
import type {
  BqId,
  CalculationsOfLoan,
  CustomerSearchAnswer,
  FundingAnswer,
  InstalmentsAnswer,
  InterestExpense,
  LoanAnswer,
  LoanProductAnswer,
  LoansAnswer,
  LoanSummary,
  LoanSurveillanceAnswer,
  LoanSurveillanceCalculation,
  PartnerAmount,
  RealPropertyAddress,
  YearsAndMonths,
} from './records';

type OptionalId = BqId | null | undefined;

/**
 * Leaves a missing amount undefined, for fields where the views must tell "absent" from a number.
 * Only value is checked, not currency.
 */
const knownAmount = maybe(record<PartnerAmount>({ value: number }));
/** An unknown amount becomes `NaN`, which is shown as "–". */
const amount: Read<PartnerAmount> = (value, place) => knownAmount(value, place) ?? { value: NaN, currency: '' };

/** `null` means that there is no such date; undefined means that it is unknown. */
const dayOrNone: Read<string | null | undefined> = (value, place) => (value === null ? null : maybe(day)(value, place));

/**
 * Only the id and the amount are checked. The id is needed for all further requests about the
 * loan, whereas an unknown amount doesn't spoil the list.
 */
const loans = record<LoansAnswer>({
  loans: needed(list(record<LoanSummary>({ bqLoanId: given, principalAmountOutstanding: amount }))),
});
/**
 * The date keeps null apart from undefined: null stays null, and a missing field is undefined.
 */
const loan = record<LoanAnswer>({ principalAmountOutstanding: amount, latestInstalmentDate: dayOrNone });
/**
 * Only interestOnlyEndDate uses dayOrNone, since null has a meaning of its own there: the loan has
 * no interest-only period.
 */
const product = record<LoanProductAnswer>({
  interestRate: maybe(number),
  nextInterestRateResetDate: maybe(day),
  remainingTenor: maybe(record<YearsAndMonths>({ years: number, months: number })),
  interestOnlyEndDate: dayOrNone,
});
const funding = record<FundingAnswer>({
  displayName: maybe(text),
  isinCode: maybe(text),
  price: maybe(number),
  priceDate: maybe(day),
});
/**
 * A missing payment becomes NaN, because the type requires an amount, while a missing repayment or
 * interest stays undefined.
 */
const instalments = record<InstalmentsAnswer>({
  currentInstalment: maybe(
    record<NonNullable<InstalmentsAnswer['currentInstalment']>>({
      payment: amount,
      dueDate: maybe(day),
      repayment: knownAmount,
    }),
  ),
  expectedInterestExpense: maybe(record<InterestExpense>({ interest: knownAmount, interestMargin: knownAmount })),
});
/**
 * Each entry must name its loan, so that the results can be assigned to it. The messages and the
 * suggested loans are read as records without checks of their fields.
 */
const surveillance = record<LoanSurveillanceAnswer>({
  calculationsByLoan: list(
    record<CalculationsOfLoan>({
      effectiveBqLoanId: given,
      latestCreatedDate: maybe(day),
      informationMessages: maybe(list(record<{ displayText: string }>({}))),
      loanSurveillanceCalculations: maybe(list(record<LoanSurveillanceCalculation>({}))),
    }),
  ),
});

/**
 * Base of the API classes below. It returns unknown on purpose, so that a subclass has to apply a
 * reader to get a typed answer.
 */
abstract class OverviewApi extends PartnerApi {
  /** Fails without a request if the id is missing. `path` contains "{id}". */
  protected getById(path: string, id: OptionalId, parameter: string, operation: string): Observable<unknown> {
    // An id of 0 passes, as only null and undefined count as missing.
    if (id === null || id === undefined) {
      const message = `Required parameter ${parameter} was null or undefined when calling ${operation}.`;
      // The error arrives through the Observable and isn't thrown at the call, so catchError and
      // the caches treat it like a failed request.
      return throwError(() => new Error(message));
    }
    // Encoding keeps an id with a slash in one segment: "a/b" in "bq-real-properties/{id}/address"
    // gives "bq-real-properties/a%2Fb/address".
    return this.client.get(this.address(path.replace('{id}', () => encodeURIComponent(id))));
  }
}

@Injectable({ providedIn: 'root' })
export class CustomerApi extends OverviewApi {
  /**
   * No field is checked, because an answer without an id is valid: it means that the user isn't a
   * customer of the partner.
   */
  searchBqCustomer(): Observable<CustomerSearchAnswer> {
    return this.client.get(this.address('bq-customers')).pipe(understand(record<CustomerSearchAnswer>({})));
  }
}

@Injectable({ providedIn: 'root' })
export class FundingApi extends OverviewApi {
  getBqFundingById(bqFundingId: OptionalId): Observable<FundingAnswer> {
    // The two names are used only in the message about a missing id, so they must be kept in step
    // with the method by hand.
    return this.getById('bq-fundings/{id}', bqFundingId, 'bqFundingId', 'getBqFundingById').pipe(understand(funding));
  }
}

@Injectable({ providedIn: 'root' })
export class RealPropertyApi extends OverviewApi {
  /**
   * All fields of an address are optional, so even an empty object is accepted as an answer.
   */
  getBqRealPropertyAddress(bqRealPropertyId: OptionalId): Observable<RealPropertyAddress> {
    const path = 'bq-real-properties/{id}/address';
    return this.getById(path, bqRealPropertyId, 'bqRealPropertyId', 'getBqRealPropertyAddress').pipe(
      understand(record<RealPropertyAddress>({})),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class LoanSurveillanceApi extends OverviewApi {
  /**
   * Doesn't fail if an id is missing, unlike the requests through getById: both values are
   * optional query parameters.
   */
  getLoanSurveillanceCalculations(refnr?: number, bqLoanId?: BqId): Observable<LoanSurveillanceAnswer> {
    return this.client
      .get(this.address('loan-surveillance-calculations', { refnr, bqLoanId }))
      .pipe(understand(surveillance));
  }
}

@Injectable({ providedIn: 'root' })
export class LoanApi extends OverviewApi {
  getBqLoansByCustomerId(bqCustomerId: OptionalId): Observable<LoansAnswer> {
    return this.getById('bq-customers/{id}/bq-loans', bqCustomerId, 'bqCustomerId', 'getBqLoansByCustomerId').pipe(
      understand(loans),
    );
  }

  getBqLoanById(bqLoanId: OptionalId): Observable<LoanAnswer> {
    return this.getById('bq-loans/{id}', bqLoanId, 'bqLoanId', 'getBqLoanById').pipe(understand(loan));
  }

  /**
   * The product is a resource of its own below the loan, so it takes the loan's id and not one of
   * a product.
   */
  getBqLoanProductByLoanId(bqLoanId: OptionalId): Observable<LoanProductAnswer> {
    return this.getById('bq-loans/{id}/bq-loan-product', bqLoanId, 'bqLoanId', 'getBqLoanProductByLoanId').pipe(
      understand(product),
    );
  }

  getBqInstalmentsByLoanId(bqLoanId: OptionalId): Observable<InstalmentsAnswer> {
    return this.getById('bq-loans/{id}/bq-instalments', bqLoanId, 'bqLoanId', 'getBqInstalmentsByLoanId').pipe(
      understand(instalments),
    );
  }
}

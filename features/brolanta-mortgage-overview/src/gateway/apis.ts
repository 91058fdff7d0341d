import { Injectable } from '@angular/core';
import { PartnerApi } from '@tx-q7700/mortgage';
import { type Observable, throwError } from 'rxjs';
import type {
  BqId,
  CustomerSearchAnswer,
  FundingAnswer,
  InstalmentsAnswer,
  LoanAnswer,
  LoanProductAnswer,
  LoansAnswer,
  LoanSurveillanceAnswer,
  RealPropertyAddress,
} from './records';

type OptionalId = BqId | null | undefined;

abstract class OverviewApi extends PartnerApi {
  /** Refuses a missing id before anything is sent. The path has "{id}" where the id belongs. */
  protected getById<T>(path: string, id: OptionalId, parameter: string, operation: string): Observable<T> {
    if (id === null || id === undefined) {
      const message = `Required parameter ${parameter} was null or undefined when calling ${operation}.`;
      return throwError(() => new Error(message));
    }
    return this.client.get(this.address(path.replace('{id}', () => encodeURIComponent(id))));
  }
}

@Injectable({ providedIn: 'root' })
export class CustomerApi extends OverviewApi {
  searchBqCustomer(): Observable<CustomerSearchAnswer> {
    return this.client.get(this.address('bq-customers'));
  }
}

@Injectable({ providedIn: 'root' })
export class FundingApi extends OverviewApi {
  getBqFundingById(bqFundingId: OptionalId): Observable<FundingAnswer> {
    return this.getById('bq-fundings/{id}', bqFundingId, 'bqFundingId', 'getBqFundingById');
  }
}

@Injectable({ providedIn: 'root' })
export class RealPropertyApi extends OverviewApi {
  getBqRealPropertyAddress(bqRealPropertyId: OptionalId): Observable<RealPropertyAddress> {
    const path = 'bq-real-properties/{id}/address';
    return this.getById(path, bqRealPropertyId, 'bqRealPropertyId', 'getBqRealPropertyAddress');
  }
}

@Injectable({ providedIn: 'root' })
export class LoanSurveillanceApi extends OverviewApi {
  getLoanSurveillanceCalculations(refnr?: number, bqLoanId?: BqId): Observable<LoanSurveillanceAnswer> {
    return this.client.get(this.address('loan-surveillance-calculations', { refnr, bqLoanId }));
  }
}

@Injectable({ providedIn: 'root' })
export class LoanApi extends OverviewApi {
  getBqLoansByCustomerId(bqCustomerId: OptionalId): Observable<Partial<LoansAnswer>> {
    return this.getById('bq-customers/{id}/bq-loans', bqCustomerId, 'bqCustomerId', 'getBqLoansByCustomerId');
  }

  getBqLoanById(bqLoanId: OptionalId): Observable<LoanAnswer> {
    return this.getById('bq-loans/{id}', bqLoanId, 'bqLoanId', 'getBqLoanById');
  }

  getBqLoanProductByLoanId(bqLoanId: OptionalId): Observable<LoanProductAnswer> {
    return this.getById('bq-loans/{id}/bq-loan-product', bqLoanId, 'bqLoanId', 'getBqLoanProductByLoanId');
  }

  getBqInstalmentsByLoanId(bqLoanId: OptionalId): Observable<InstalmentsAnswer> {
    return this.getById('bq-loans/{id}/bq-instalments', bqLoanId, 'bqLoanId', 'getBqInstalmentsByLoanId');
  }
}

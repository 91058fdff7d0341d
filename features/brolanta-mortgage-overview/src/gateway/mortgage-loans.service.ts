/*
 * Provides the loans of a customer and the details of each loan, with one cache for each kind of
 * answer. A method passes its id as the key and a function that sends the request, which the cache
 * calls only if it has to load.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { LoanApi } from './apis';
import type { BqId, InstalmentsAnswer, LoanAnswer, LoanProductAnswer, LoansAnswer } from './records';
import { RequestCache } from './request-cache';

@Injectable({ providedIn: 'root' })
export class MortgageLoansService {
  private readonly api = inject(LoanApi);
  /**
   * The caches must stay separate: the three for details use the same loan id as their key and
   * would otherwise mix up their answers.
   */
  private readonly loans = new RequestCache<LoansAnswer>();
  private readonly loansById = new RequestCache<LoanAnswer>();
  private readonly products = new RequestCache<LoanProductAnswer>();
  /**
   * Once loaded, instalments are not requested again on later visits, unlike the loans and
   * products above.
   */
  private readonly instalments = new RequestCache<InstalmentsAnswer>({ keepsAnswers: true });

  getLoansForCustomerId$(bqCustomerId: BqId): Observable<LoansAnswer> {
    return this.loans.getByKey(bqCustomerId, () => this.api.getBqLoansByCustomerId(bqCustomerId));
  }

  getLoanById$(bqLoanId: BqId): Observable<LoanAnswer> {
    return this.loansById.getByKey(bqLoanId, () => this.api.getBqLoanById(bqLoanId));
  }

  getProductForLoanId$(bqLoanId: BqId): Observable<LoanProductAnswer> {
    return this.products.getByKey(bqLoanId, () => this.api.getBqLoanProductByLoanId(bqLoanId));
  }

  getInstalmentsForLoanId$(bqLoanId: BqId): Observable<InstalmentsAnswer> {
    return this.instalments.getByKey(bqLoanId, () => this.api.getBqInstalmentsByLoanId(bqLoanId));
  }
}

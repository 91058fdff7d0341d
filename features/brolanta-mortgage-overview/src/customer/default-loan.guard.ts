/*
 * Decides where the customer lands by loading him, then his loans, and turning the first loan into
 * a redirect. Meanwhile isLoading$ is true, so that a view can show the progress. Failures on the
 * way become false and don't reach the router.
 */
import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { BehaviorSubject, catchError, defer, finalize, map, type Observable, of, switchMap, take } from 'rxjs';
import { MortgageLoansService } from '../gateway/mortgage-loans.service';
import { MortgageCustomerService } from './mortgage-customer.service';

/** Redirects to the customer's first loan. */
@Injectable({ providedIn: 'root' })
export class DefaultLoanGuard {
  private readonly customers = inject(MortgageCustomerService);
  private readonly loans = inject(MortgageLoansService);
  private readonly router = inject(Router);
  private readonly isLoading = new BehaviorSubject(false);
  readonly isLoading$ = this.isLoading.asObservable();

  /** Emits false if there are no loans, or if they can't be loaded. */
  canActivateDefaultLoan(): Observable<UrlTree | false> {
    // Nothing starts before the subscription, and each subscription sets the loading state anew. A
    // customer without an id gets an empty list without a request. The caches can emit an old
    // answer and then a new one, so take(1) lets the first decide. finalize resets the state after
    // a result as well as after a cancelled navigation.
    return defer(() => {
      this.isLoading.next(true);
      return this.customers.getCurrentCustomer$();
    }).pipe(
      switchMap(({ bqCustomerId }) =>
        bqCustomerId ? this.loans.getLoansForCustomerId$(bqCustomerId) : of({ loans: [] }),
      ),
      map(({ loans: [first] }) => first !== undefined && this.router.createUrlTree(['/loans', first.bqLoanId])),
      catchError(() => of<false>(false)),
      take(1),
      finalize(() => this.isLoading.next(false)),
    );
  }
}

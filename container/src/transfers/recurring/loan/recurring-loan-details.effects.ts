/*
 * Answers each request for a loan's details with either a response or a failure action. What the
 * service returns is completed with the number, name and amount of the payment already in the
 * store, so the overview has to be loaded first.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, defer, map, mergeMap, of } from 'rxjs';
import { toGatewayError } from '../../../core/contract';
import * as actions from '../contract';
import { RecurringLoanDetailsService } from '../recurring-payments-gateway';

@Injectable()
export class RecurringLoanDetailsEffects {
  private readonly actions$ = inject(Actions);
  private readonly details = inject(RecurringLoanDetailsService);
  private readonly store = inject(Store);

  /**
   * mergeMap lets requests for different loans run side by side without cancelling each other.
   */
  readonly loadRecurringPaymentsLoanDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadRecurringPaymentsLoanDetails),
      mergeMap(({ payload: loan }) =>
        defer(() => {
          // Read inside defer, so the payment is looked up per request and a throw becomes a
          // stream error. The inner catchError then handles it, and the effect keeps listening.
          const payment = this.store.selectSignal(actions.getPaymentIntoLoan(loan))();
          if (!payment) throw new Error('No payment into this loan is known');
          const { toRegNo: regNo, toAccountNo, toAccountName: name, amount } = payment;
          return this.details
            .getDetails(loan)
            .pipe(map((details) => ({ ...details, regNo, accountNo: `${toAccountNo}`, amount, name })));
        }).pipe(
          map((payload) => actions.loadRecurringPaymentsLoanDetailsResponse({ payload })),
          catchError((error: unknown) =>
            of(actions.getRecurringLoanDetailsFailed({ loan, error: toGatewayError(error) })),
          ),
        ),
      ),
    ),
  );
}

/*
 * Answers a request for the details of a recurring transfer by joining the bank's answer with the
 * transfer's entry in the store's list. For each request two streams run side by side: one waits
 * for a list with entries and then asks the bank, the other has the list loaded if it is empty at
 * that moment. A newer request ends the streams of the one before.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, filter, first, map, merge, of, switchMap, take } from 'rxjs';
import * as actions from '../contract';
import { RecurringTransferDetailsService } from '../recurring-payments-gateway';

@Injectable()
export class RecurringTransferDetailsEffects {
  private readonly actions$ = inject(Actions);
  private readonly details = inject(RecurringTransferDetailsService);
  private readonly transfers$ = inject(Store).select(actions.getTransfers);

  /**
   * Waits for the list of transfers, which has the amount and the receiver. If the page was opened by its address,
   * loads that list first.
   */
  readonly getRecurringTransferDetailsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.getRecurringTransferDetailsRequest),
      switchMap(({ paymentNo }) =>
        merge(
          this.transfers$.pipe(
            first(({ length }) => length > 0),
            switchMap((transfers) => {
              const transfer = transfers.find((each) => each.paymentNo === paymentNo);
              // Becomes a failed action through `catchError` below. That sits inside the outer
              // `switchMap`, so the effect goes on listening and a retry works.
              if (!transfer) throw new Error('Payment no did not match any transfer in list');
              const { amount, receiver: name } = transfer;
              // The values from the list are spread last and so win over fields of the same name
              // in the details.
              return this.details
                .getDetails(paymentNo)
                .pipe(map((details) => ({ ...details, amount, paymentNo, name })));
            }),
            map((payload) => actions.getRecurringTransferDetailsResponse({ payload })),
            catchError((error: unknown) => of(actions.getRecurringTransferDetailsFailed({ error }))),
          ),
          this.transfers$.pipe(
            take(1),
            filter(({ length }) => !length),
            map(() => actions.overviewLoadRecurringPayments()),
          ),
        ),
      ),
    ),
  );
}

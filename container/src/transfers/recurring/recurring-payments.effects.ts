/*
 * Connects the store with the services for recurring payments, in addition to the effects
 * inherited from DirectDebitEffects, which also supplies orders and translate. The two loads use
 * switchMap, so a newer request drops the answer to the former one. Deletions run side by side as
 * orders, and their result comes back as a response or failure action that names the transfer.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { whole } from '@tx-q7700/corvelle-sdk';
import { catchError, map, mergeMap, of, switchMap } from 'rxjs';
import { DirectDebitEffects } from '../direct-debit/direct-debit.effects';
import * as actions from './contract';
import {
  RecurringPaymentsOverviewService,
  RecurringPaymentsOwnersService,
  RecurringTransferDeleteService,
} from './recurring-payments-gateway';

@Injectable()
export class RecurringPaymentsEffects extends DirectDebitEffects {
  private readonly actions$ = inject(Actions);
  private readonly overview = inject(RecurringPaymentsOverviewService);
  private readonly owners = inject(RecurringPaymentsOwnersService);
  private readonly deletion = inject(RecurringTransferDeleteService);

  /**
   * The error is caught inside the inner stream. Caught outside, the first failure would complete
   * the whole effect, and later requests would load nothing.
   */
  readonly loadOverview$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.overviewLoadRecurringPayments),
      switchMap(() =>
        this.overview.loadOverview$().pipe(
          map((overview) => actions.overviewLoadRecurringPaymentsResponse({ overview })),
          catchError((error: unknown) => of(actions.overviewLoadRecurringPaymentsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * The response action doesn't say which account it belongs to. The reducer relies on switchMap
   * to drop the late answer for a former account.
   */
  readonly loadOwners$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.ownersLoadRecurringPayments),
      switchMap(({ payload }) =>
        this.owners.loadOwners$(payload).pipe(
          map((owners) => actions.ownersLoadRecurringPaymentsResponse({ owners })),
          catchError((error: unknown) => of(actions.ownersLoadRecurringPaymentsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * With switchMap, a second deletion would discard the result of the first, which may already
   * have happened at the bank.
   */
  readonly deleteTransfer$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.recurringTransferDelete),
      mergeMap(async ({ transferId }) => {
        // An empty list counts as gone too, since `every` is true for it. That makes the strict
        // reading below necessary: a skipped row would look like a deleted transfer.
        const isGone = map(({ transfers }: actions.RecurringPaymentsOverview) =>
          transfers.every(({ paymentNo }) => paymentNo !== transferId),
        );
        const { outcome, answer, error } = await this.orders.place(
          {
            name: this.translate.instant('recurring-payments.deletion.order') as string,
            about: `recurring transfer ${transferId}`,
            checkIfDone: () => this.overview.loadOverview$(whole).pipe(isGone),
            showsOwnOutcome: true,
          },
          ({ send }) =>
            send(this.deletion.deleteTransfer(transferId), (said) => (said.messageEnum ? 'refused' : 'done')),
        );
        // A returned answer goes into the response action whatever the outcome is, including a
        // messageEnum with which the bank refuses. So this action means that the bank has
        // answered, not that the transfer is deleted.
        return answer || outcome === 'done'
          ? actions.recurringTransferDeleteResponse({ transferId, transferDeletion: answer ?? {} })
          : actions.recurringTransferDeleteFailed({ transferId, error });
      }),
    ),
  );
}

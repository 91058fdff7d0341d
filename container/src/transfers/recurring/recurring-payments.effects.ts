import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, map, of, switchMap } from 'rxjs';
import { DirectDebitEffects } from '../direct-debit/direct-debit.effects';
import { overviewLoadRecurringPayments } from '../transfer-data/contract';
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

  readonly loadOverview$ = createEffect(() =>
    this.actions$.pipe(
      ofType(overviewLoadRecurringPayments),
      switchMap(() =>
        this.overview.loadOverview$().pipe(
          map((overview) => actions.overviewLoadRecurringPaymentsResponse({ overview })),
          catchError((error: unknown) => of(actions.overviewLoadRecurringPaymentsFailed({ error }))),
        ),
      ),
    ),
  );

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

  readonly deleteTransfer$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.recurringTransferDelete),
      concatMap(({ transferId }) =>
        this.deletion.deleteTransfer(transferId).pipe(
          map((transferDeletion) => actions.recurringTransferDeleteResponse({ transferDeletion })),
          catchError((error: unknown) => of(actions.recurringTransferDeleteFailed({ error }))),
        ),
      ),
    ),
  );
}

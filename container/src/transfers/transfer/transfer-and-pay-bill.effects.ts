/*
 * Connects the actions of the transfer modal to its lazily loaded code, the account requests and
 * the toasts. A recurring transfer starts with `createRecurringTransfer`, which fetches the
 * interval types and then dispatches `startTransfer`, so both kinds of transfer open the modal
 * through the same effect. Once the modal is open, the load requests name a `transferDateType`
 * that decides which service answers, and the results go back to the store as response or failed
 * actions. `setOpen` has to come before the load requests of a new modal, because it ends those
 * already running.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, exhaustMap, filter, map, merge, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { failIfLate } from '../../core';
import { overviewLoadRecurringPayments } from '../recurring/contract';
import * as actions from './contract';
import type { AccountRecord, SourceAccounts, TransferAndPayBillParameters } from './records';
import {
  RecurringTransferAccountsService,
  RecurringTransferIntervalTypesService,
  TransferAccountsService,
} from './transfer-gateway';

/** Opens the transfer modal and loads its accounts. */
@Injectable()
export class TransferAndPayBillEffects {
  /**
   * Must stay above the effects: `createEffect` calls its function at once, while the fields are
   * still being set up in order.
   */
  private readonly actions$ = inject(Actions);
  private readonly injector = inject(Injector);
  private readonly accounts = inject(TransferAccountsService);
  private readonly recurringAccounts = inject(RecurringTransferAccountsService);
  private readonly intervalTypes = inject(RecurringTransferIntervalTypesService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** A double press opens only one modal. */
  readonly openTransferModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(actions.startTransfer),
        exhaustMap(async ({ transferAndPayBillParameters }) => {
          // The modal's code is loaded on the first start, so its service can't be a field here
          // and is taken from the injector after the import.
          const { TransferAndPayBillModalService } = await import('./modal/transfer-and-pay-bill-modal.service');
          const modals = this.injector.get(TransferAndPayBillModalService);
          await modals.openTransferModal(transferAndPayBillParameters as TransferAndPayBillParameters);
        }),
      ),
    { dispatch: false },
  );

  /**
   * Loads the interval types for a recurring transfer first. If there are none, or the request fails, the modal doesn't
   * open.
   */
  readonly startTransferWithIntervalTypes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.createRecurringTransfer),
      switchMap(({ transferAndPayBillParameters }) =>
        this.intervalTypes.getIntervalTypes().pipe(
          switchMap(({ intervalTypes, disabledDates }) => {
            const first = intervalTypes.at(0);
            // Completes without a `startTransfer`. The `catchError` below sits inside the outer
            // `switchMap` for a similar reason: a failed request ends only this attempt, and the
            // next press is still heard.
            if (!first) return EMPTY;
            const parameters: TransferAndPayBillParameters = {
              ...(transferAndPayBillParameters as TransferAndPayBillParameters),
              transferDateType: 'interval',
              transferIntervalModel: {
                transferIntervalTypes: intervalTypes,
                selectedTransferIntervalType: first,
                selectedTransferIntervalOption: first.intervalOptions?.at(0),
                disabledDates,
              },
            };
            return of(actions.startTransfer({ transferAndPayBillParameters: { ...parameters } }));
          }),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  readonly recurringPaymentsChanged$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.recurringPaymentsChanged),
      map(() => overviewLoadRecurringPayments()),
    ),
  );

  /** A recurring transfer has other accounts, so a new modal cancels the requests of the previous one. */
  private readonly opened$ = this.actions$.pipe(
    ofType(actions.setOpen),
    filter(({ isOpen }) => isOpen),
  );

  /** A retry doesn't cancel the late request before it: the first successful answer counts and ends both. */
  readonly sourceAccountsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadSourceAccountsRequest),
      mergeMap(({ transferDateType }) => {
        // The two services answer differently: for "date" the answer already has the shape of
        // `SourceAccounts`, otherwise it is a plain list that needs a default added.
        const sourceAccounts$ =
          transferDateType === 'date'
            ? this.accounts.getSourceAccounts()
            : this.recurringAccounts.getSourceAccounts().pipe(map(withFirstAsDefault));
        // The request's own response action also passes through `actions$`, so `takeUntil` ends
        // this request together with any parallel retry. A failed action ends nothing, which
        // leaves an earlier request free to answer still.
        return sourceAccounts$.pipe(
          map((sourceAccounts) => actions.loadSourceAccountsResponse({ sourceAccounts })),
          catchError((error: unknown) => of(actions.loadSourceAccountsFailed({ error }))),
          failIfLate(actions.loadSourceAccountsFailed),
          takeUntil(merge(this.opened$, this.actions$.pipe(ofType(actions.loadSourceAccountsResponse)))),
        );
      }),
    ),
  );

  /**
   * Works like the source accounts, but stops on its own response action, so one list can arrive
   * while the other is still loading.
   */
  readonly destinationAccountsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadDestinationAccountsRequest),
      mergeMap(({ transferDateType }) =>
        (transferDateType === 'date' ? this.accounts : this.recurringAccounts).getDestinationAccounts().pipe(
          map((destinationAccounts) => actions.loadDestinationAccountsResponse({ destinationAccounts })),
          catchError((error: unknown) => of(actions.loadDestinationAccountsFailed({ error }))),
          failIfLate(actions.loadDestinationAccountsFailed),
          takeUntil(merge(this.opened$, this.actions$.pipe(ofType(actions.loadDestinationAccountsResponse)))),
        ),
      ),
    ),
  );

  readonly showToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(actions.showToast),
        tap(({ messageKey, parameters, messageType = 'warning' }) => {
          // Without a key the toast is shown with an empty message. `instant` doesn't wait for
          // translations, so they must be loaded by then.
          const message = messageKey ? (this.translate.instant(messageKey, parameters) as string) : '';
          this.overlays.showToast({ message, messageType });
        }),
      ),
    { dispatch: false },
  );
}

/** The bank sends no default account for recurring transfers, so the first one is used. */
function withFirstAsDefault(availableAccounts: readonly AccountRecord[]): SourceAccounts {
  // If the first account is "a" with the shadow accounts "s1" and "s2", the defaults are "a" and
  // "s1". An empty list gives null for both and `hasDefault` false.
  const first = availableAccounts.at(0);
  return {
    availableAccounts,
    defaultAccount: {
      defaultPublicId: first?.id.publicId ?? null,
      defaultShadowAccountPublicId: first?.shadowAccounts?.at(0)?.id.publicId ?? null,
      hasDefault: !!first,
    },
  };
}

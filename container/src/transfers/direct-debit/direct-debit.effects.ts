import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, exhaustMap, map, of, switchMap, takeUntil } from 'rxjs';
import { overviewLoadRecurringPayments, showToast } from '../transfer-data/contract';
import * as actions from './contract';
import {
  BsAccountsService,
  BsAgreementService,
  BsCancelService,
  BsConfirmationService,
  BsCreditornameService,
  BsDetailsService,
  RecurringPaymentsErrorMapperService,
} from './direct-debit-gateway';

/** What the bank is asked about direct debit; all other recurring payments have their effects in `recurring`. */
@Injectable()
export class DirectDebitEffects {
  // --- One agreement -------------------------------------------------------------------------------------------------

  readonly loadBsDetails$ = createEffect((actions$ = inject(Actions), details = inject(BsDetailsService)) =>
    actions$.pipe(
      ofType(actions.bsDetailsLoad),
      switchMap(({ agreement }) =>
        details.loadBsDetails$(agreement).pipe(
          map((details) => actions.bsDetailsLoadResponse({ agreement, details })),
          catchError((error: unknown) => of(actions.bsDetailsLoadFailed({ agreement, error }))),
        ),
      ),
    ),
  );

  readonly saveDescription$ = createEffect((actions$ = inject(Actions), details = inject(BsDetailsService)) =>
    actions$.pipe(
      ofType(actions.bsDetailsSaveDescription),
      concatMap(({ agreement, description: customerAgreementName, former }) =>
        details.saveBsDetailsDescription$({ ...agreement, customerAgreementName }).pipe(
          map(() => actions.bsDetailsSaveDescriptionResponse({ agreement })),
          catchError((error: unknown) => of(actions.bsDetailsSaveDescriptionFailed({ agreement, former, error }))),
        ),
      ),
    ),
  );

  readonly saveAccount$ = createEffect((actions$ = inject(Actions), details = inject(BsDetailsService)) =>
    actions$.pipe(
      ofType(actions.bsDetailsSaveAccount),
      concatMap(({ agreement, account }) =>
        details.saveBsDetailsAccount$({ ...agreement, ...account }).pipe(
          map(() => actions.bsDetailsSaveAccountResponse({ agreement })),
          catchError((error: unknown) => of(actions.bsDetailsSaveAccountFailed({ agreement, error }))),
        ),
      ),
    ),
  );

  readonly tellOutcome$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(
        actions.bsDetailsSaveDescriptionFailed,
        actions.bsDetailsSaveAccountResponse,
        actions.bsDetailsSaveAccountFailed,
      ),
      map(({ type }) => {
        if (type === actions.bsDetailsSaveDescriptionFailed.type)
          return showToast({ messageKey: 'error.micro.recurring-payments.save-description-error' });
        return type === actions.bsDetailsSaveAccountResponse.type
          ? showToast({ messageKey: 'recurring-payments.bs-details.account-changed', messageType: 'success' })
          : showToast({ messageKey: 'recurring-payments.bs-details.account-not-changed' });
      }),
    ),
  );

  readonly cancel$ = createEffect((actions$ = inject(Actions), cancellation = inject(BsCancelService)) =>
    actions$.pipe(
      ofType(actions.bsCancel),
      concatMap(({ agreement }) =>
        cancellation.saveBsCancel$(agreement).pipe(
          map(() => actions.bsCancelResponse({ agreement })),
          catchError((error: unknown) => of(actions.bsCancelFailed({ agreement, error }))),
        ),
      ),
    ),
  );

  // --- A new agreement -----------------------------------------------------------------------------------------------

  readonly loadBsAccounts$ = createEffect((actions$ = inject(Actions), accounts = inject(BsAccountsService)) =>
    actions$.pipe(
      ofType(actions.bsAccountsLoad),
      switchMap(() =>
        accounts.loadBsAccounts$().pipe(
          map((accounts) => actions.bsAccountsLoadResponse({ accounts })),
          catchError((error: unknown) => of(actions.bsAccountsLoadFailed({ error }))),
        ),
      ),
    ),
  );

  readonly loadCreditorname$ = createEffect((actions$ = inject(Actions), creditors = inject(BsCreditornameService)) =>
    actions$.pipe(
      ofType(actions.bsCreditornameLoad),
      switchMap(({ payload }) =>
        creditors.loadBsCreditorname$(payload).pipe(
          // Numbers without a name say nothing about the agreement; the bank checks them when all is there.
          catchError(() => of({ creditorName: '' })),
          map(({ creditorName }) => actions.bsCreditornameLoadResponse({ creditorName })),
          takeUntil(actions$.pipe(ofType(actions.bsCreditornameInitialize))),
        ),
      ),
    ),
  );

  readonly checkMembership$ = createEffect((actions$ = inject(Actions), agreements = inject(BsAgreementService)) =>
    actions$.pipe(
      ofType(actions.bsDirectDebitAgreementLoad),
      switchMap(({ payload }) =>
        agreements.checkMembership$(payload).pipe(
          map((membership) => actions.bsDirectDebitAgreementLoadResponse({ membership })),
          catchError((error: unknown) => of(actions.bsDirectDebitAgreementLoadFailed({ error }))),
          takeUntil(actions$.pipe(ofType(actions.bsDirectDebitAgreementInitialize))),
        ),
      ),
    ),
  );

  readonly validateAgreement$ = createEffect(
    (
      actions$ = inject(Actions),
      agreements = inject(BsAgreementService),
      errors = inject(RecurringPaymentsErrorMapperService),
    ) =>
      actions$.pipe(
        ofType(actions.bsAgreementLoadRecurringPayments),
        switchMap(({ payload }) =>
          agreements.validateAgreement$(payload).pipe(
            map((agreement) => actions.bsAgreementLoadResponse({ agreement })),
            catchError((failure: HttpErrorResponse) => {
              const error = errors.mapHttpErrorResponseToRecurringPaymentsResponseError(failure);
              return of(actions.bsAgreementLoadFailed({ error }));
            }),
            takeUntil(actions$.pipe(ofType(actions.bsAgreementInitialize))),
          ),
        ),
      ),
  );

  readonly createSignBundle$ = createEffect(
    (actions$ = inject(Actions), confirmations = inject(BsConfirmationService)) =>
      actions$.pipe(
        ofType(actions.bsCreateSignBundle),
        switchMap(({ payload }) =>
          confirmations.createSignbundle$(payload).pipe(
            map((signId) => actions.bsCreateSignBundleResponse({ signId })),
            catchError((error: unknown) => of(actions.bsCreateSignBundleFailed({ error }))),
            takeUntil(actions$.pipe(ofType(actions.bsCreateSignBundleInitialize))),
          ),
        ),
      ),
  );

  readonly saveAgreement$ = createEffect((actions$ = inject(Actions), confirmations = inject(BsConfirmationService)) =>
    actions$.pipe(
      ofType(actions.bsConfirmationSaveAgreement),
      exhaustMap(({ payload }) =>
        confirmations.saveBsConfirmation$(payload).pipe(
          map(() => actions.bsConfirmationSaveAgreementResponse()),
          catchError((error: unknown) => of(actions.bsConfirmationSaveAgreementFailed({ error }))),
        ),
      ),
    ),
  );

  /** Also when the customer has left the form by then; without an answer the list tells whether there is one. */
  readonly showNewAgreement$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(actions.bsConfirmationSaveAgreementResponse, actions.bsConfirmationSaveAgreementFailed),
      map(() => overviewLoadRecurringPayments()),
    ),
  );
}

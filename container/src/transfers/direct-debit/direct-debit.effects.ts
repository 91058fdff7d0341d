import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { catchError, concatMap, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { SigningService } from '../../session/contract';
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
      map((outcome) => {
        const texts = 'recurring-payments.bs-details';
        if (outcome.type === actions.bsDetailsSaveAccountResponse.type)
          return showToast({ messageKey: `${texts}.account-changed`, messageType: 'success' });
        const isNotSaved = isRefused(outcome.error);
        if (outcome.type === actions.bsDetailsSaveAccountFailed.type)
          return showToast({ messageKey: `${texts}.${isNotSaved ? 'account-not-changed' : 'account-unknown'}` });
        return showToast({
          messageKey: isNotSaved
            ? 'error.micro.recurring-payments.save-description-error'
            : `${texts}.description-unknown`,
        });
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

  /** Also when the customer has left the form by then: what he has signed counts only once it is saved. */
  readonly signAgreement$ = createEffect(
    (actions$ = inject(Actions), signing = inject(SigningService), translate = inject(TranslateService)) =>
      actions$.pipe(
        ofType(actions.bsCreateSignBundleResponse),
        mergeMap(({ signId }) => {
          const title = translate.instant('recurring-payments.bs-create.create-bs-agreement-title') as string;
          return signing.sign({ title, signId, flavor: 'drawer' });
        }),
        map((result) => {
          if (result.type === 'completed')
            return actions.bsConfirmationSaveAgreement({ payload: { signId: result.signId } });
          return result.type === 'canceled' ? actions.bsCreateSignBundleInitialize() : actions.bsSigningFailed();
        }),
      ),
  );

  readonly saveAgreement$ = createEffect((actions$ = inject(Actions), confirmations = inject(BsConfirmationService)) =>
    actions$.pipe(
      ofType(actions.bsConfirmationSaveAgreement),
      concatMap(({ payload }) =>
        confirmations.saveBsConfirmation$(payload).pipe(
          map(() => actions.bsConfirmationSaveAgreementResponse()),
          catchError((error: unknown) => of(actions.bsConfirmationSaveAgreementFailed({ error }))),
        ),
      ),
    ),
  );

  /** Without an answer, too: there the customer looks what became of his change. */
  readonly readOverview$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(
        actions.bsConfirmationSaveAgreementResponse,
        actions.bsConfirmationSaveAgreementFailed,
        actions.bsSigningFailed,
        actions.bsDetailsSaveDescriptionResponse,
        actions.bsDetailsSaveAccountResponse,
      ),
      map(() => overviewLoadRecurringPayments()),
    ),
  );
}

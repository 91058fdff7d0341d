/*
 * Turns store actions about direct debit into requests and their results into new actions. Loads
 * use `switchMap`, so a newer one replaces the older, and the steps of a new agreement that can be
 * restarted stop at their initialize action. Changes to an existing agreement use `mergeMap` and
 * go through `Orders`, together with a check that loads data to see whether a change was made.
 * Errors become failure actions inside the inner streams, so the effects go on listening. Finished
 * changes then lead to a toast or to a reload of the overview.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { isRefused, type Order, Orders, whole } from '@tx-q7700/corvelle-sdk';
import { catchError, map, mergeMap, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { overviewLoadRecurringPayments, type RecurringPaymentsOverview } from '../recurring/contract';
import { RecurringPaymentsOverviewService } from '../recurring/recurring-payments-gateway';
import { showToast } from '../transfer/contract';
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

/**
 * Gives changes to the same agreement the same text: the numbers 12 and 345 become "agreement
 * 12-345". Changing, saving and cancelling share it.
 */
const aboutOf = ({ internalNo, agreementNo }: actions.BsAgreementKey) => `agreement ${internalNo}-${agreementNo}`;

/** Sends the requests about direct debit. The effects for other recurring payments are in `recurring`. */
@Injectable()
export class DirectDebitEffects {
  private readonly details = inject(BsDetailsService);
  protected readonly orders = inject(Orders);
  protected readonly translate = inject(TranslateService);

  // --- One agreement -------------------------------------------------------------------------------------------------

  readonly loadBsDetails$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(actions.bsDetailsLoad),
      switchMap(({ agreement }) =>
        this.details.loadBsDetails$(agreement).pipe(
          map((details) => actions.bsDetailsLoadResponse({ agreement, details })),
          catchError((error: unknown) => of(actions.bsDetailsLoadFailed({ agreement, error }))),
          // Cancels the request when the description is changed: its answer would restore the previous description.
          takeUntil(actions$.pipe(ofType(actions.bsDetailsSaveDescription))),
        ),
      ),
    ),
  );

  /**
   * `mergeMap` lets an earlier save finish when another one starts. Switching would drop its
   * answer although the bank may already have made the change.
   */
  readonly saveDescription$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(actions.bsDetailsSaveDescription),
      mergeMap(async ({ agreement, creditorName, description: customerAgreementName, former }) => {
        // Keyed by the field name in `BsDetails`, because the same object becomes part of the
        // request and is later compared with the loaded details.
        const change = { customerAgreementName };
        const saving$ = this.details.saveBsDetailsDescription$({ ...agreement, ...change });
        const { outcome, error } = await this.change(agreement, change, saving$);
        // Outcomes other than "done" count as failed, including those in which the result is
        // unknown. The failure action carries the previous text, so that the stored description
        // can be put back.
        return outcome === 'done'
          ? actions.bsDetailsSaveDescriptionResponse({ agreement })
          : actions.bsDetailsSaveDescriptionFailed({ agreement, creditorName, former, error });
      }),
    ),
  );

  /**
   * Works like `saveDescription$`, but its success action names the creditor too, because
   * `tellOutcome$` shows a message in that case.
   */
  readonly saveAccount$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(actions.bsDetailsSaveAccount),
      mergeMap(async ({ agreement, creditorName, account }) => {
        const saving$ = this.details.saveBsDetailsAccount$({ ...agreement, ...account });
        // The account's fields serve as the change to look for, so their names and value types
        // have to match those in `BsDetails`.
        const { outcome, error } = await this.change(agreement, account, saving$);
        return outcome === 'done'
          ? actions.bsDetailsSaveAccountResponse({ agreement, creditorName })
          : actions.bsDetailsSaveAccountFailed({ agreement, creditorName, error });
      }),
    ),
  );

  /**
   * Listens to both account results but just to the failure of a description. A saved description
   * is already visible in the field and gets no toast.
   */
  readonly tellOutcome$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(
        actions.bsDetailsSaveDescriptionFailed,
        actions.bsDetailsSaveAccountResponse,
        actions.bsDetailsSaveAccountFailed,
      ),
      map((outcome) => {
        const parameters = { creditorName: outcome.creditorName };
        // Handled first, since this action has no error; after this branch the remaining types
        // both have one.
        if (outcome.type === actions.bsDetailsSaveAccountResponse.type) {
          const messageKey = 'recurring-payments.bs-details.account-changed';
          return showToast({ messageKey, parameters, messageType: 'success' });
        }
        // Picks a pair of texts by the kind of change, and the line below picks one of the pair:
        // "refused" if the bank said no, "unknown" if the change may have been made.
        const [refused, unknown] =
          outcome.type === actions.bsDetailsSaveAccountFailed.type
            ? ['recurring-payments.bs-details.account-not-changed', 'recurring-payments.bs-details.account-unknown']
            : [
                'error.micro.recurring-payments.save-description-error',
                'recurring-payments.bs-details.description-unknown',
              ];
        return showToast({ messageKey: isRefused(outcome.error) ? refused : unknown, parameters });
      }),
    ),
  );

  /**
   * Ends an agreement. The page that sent `bsCancel` waits for one of the two resulting actions
   * and shows the message, which is why `tellOutcome$` leaves them out.
   */
  readonly cancel$ = createEffect(
    (
      actions$ = inject(Actions),
      cancellation = inject(BsCancelService),
      overview = inject(RecurringPaymentsOverviewService),
    ) =>
      actions$.pipe(
        ofType(actions.bsCancel),
        mergeMap(async ({ agreement }) => {
          // True if no agreement in the overview matches. An empty list also gives true, as
          // `every` holds for an empty array.
          const isGone = map(({ paymentServices }: RecurringPaymentsOverview) =>
            paymentServices.every((each) => !actions.isSameAgreement(each, agreement)),
          );
          const { outcome, error } = await this.orders.place(
            {
              name: this.translate.instant('recurring-payments.bs-details.cancel.order') as string,
              about: aboutOf(agreement),
              change: 'cancel',
              // Loads the overview and not the agreement, because the success of a cancellation
              // shows in the agreement's absence from that list.
              checkIfDone: () => overview.loadOverview$(whole).pipe(isGone),
              showsOwnOutcome: true,
            },
            ({ send }) => send(cancellation.saveBsCancel$(agreement)),
          );
          // Hands on the agreement object it received, not a copy: the page recognises its answer
          // by identity.
          return outcome === 'done'
            ? actions.bsCancelResponse({ agreement })
            : actions.bsCancelFailed({ agreement, error });
        }),
      ),
  );

  /** Saves a change. If the answer is lost, `checkIfDone` loads the agreement to see whether the change was made. */
  private change<T>(agreement: actions.BsAgreementKey, change: Partial<actions.BsDetails>, saving$: Observable<T>) {
    // Compares just the fields that were changed, so other differences don't matter. For a change
    // of `customerAgreementName` to "Rent", loaded details with "Rent" give true and with "Home"
    // false. The comparison is strict: "12" and 12 differ, while an undefined value matches a
    // missing field.
    const isChanged = map((details: actions.BsDetails) =>
      Object.entries(change).every(([name, value]) => details[name as keyof actions.BsDetails] === value),
    );
    const order: Order = {
      name: this.translate.instant('recurring-payments.bs-details.change-order') as string,
      about: aboutOf(agreement),
      change,
      // A function, so that the details are requested when the check is needed and not when the
      // order is built.
      checkIfDone: () => this.details.loadBsDetails$(agreement).pipe(isChanged),
      showsOwnOutcome: true,
    };
    return this.orders.place(order, ({ send }) => send(saving$));
  }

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

  /**
   * `catchError` stands before `map`, so a failure continues as an ordinary response with an empty
   * name and no failure action exists for it. The initialize action stops a running request, so
   * that a name for numbers already discarded doesn't appear.
   */
  readonly loadCreditorname$ = createEffect((actions$ = inject(Actions), creditors = inject(BsCreditornameService)) =>
    actions$.pipe(
      ofType(actions.bsCreditornameLoad),
      switchMap(({ payload }) =>
        creditors.loadBsCreditorname$(payload).pipe(
          // The name is optional here. The bank checks the numbers when the form is sent.
          catchError(() => of({ creditorName: '' })),
          map(({ creditorName }) => actions.bsCreditornameLoadResponse({ creditorName })),
          takeUntil(actions$.pipe(ofType(actions.bsCreditornameInitialize))),
        ),
      ),
    ),
  );

  /**
   * A newer request replaces the one before it, and the initialize action stops it altogether, so
   * the answer that arrives belongs to the latest request.
   */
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

  /**
   * The failure is converted before it is stored, so that the form gets the field name and message
   * of the validation in a fixed shape.
   */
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
              // A failure is present here, so the first overload applies and the result cannot be
              // undefined.
              const error = errors.mapHttpErrorResponseToRecurringPaymentsResponseError(failure);
              return of(actions.bsAgreementLoadFailed({ error }));
            }),
            takeUntil(actions$.pipe(ofType(actions.bsAgreementInitialize))),
          ),
        ),
      ),
  );

  /**
   * Stopping at the initialize action matters here: a sign id that arrived after the customer had
   * started again would belong to the previous agreement.
   */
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

  /**
   * Unlike the steps before it, this one is neither replaced by a newer request nor stopped by an
   * initialize action. The bank may already have acted on the confirmation, so its result has to
   * reach the store.
   */
  readonly saveAgreement$ = createEffect((actions$ = inject(Actions), confirmations = inject(BsConfirmationService)) =>
    actions$.pipe(
      ofType(actions.bsConfirmationSaveAgreement),
      mergeMap(({ payload }) =>
        confirmations.saveBsConfirmation$(payload).pipe(
          map(() => actions.bsConfirmationSaveAgreementResponse()),
          catchError((error: unknown) => of(actions.bsConfirmationSaveAgreementFailed({ error }))),
        ),
      ),
    ),
  );

  /** Also reloads after a failure, so that the customer can see whether the change was made. */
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

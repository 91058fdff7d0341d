/*
 * Connects the approval screens with the bank's requests. Loading the details fills the store, and
 * held$ hands the order id and both stamps from there to the requests for a new code and for the
 * approval. Whatever comes of an approval, the accounts are reported as changed. A separate effect
 * starts the whole dialogue from a transaction's details: it waits for SmsApprovalService, whose
 * modal dispatches the actions handled here, and then decides whether to reload the page.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, OPTIONAL_ANSWER_MS, Orders } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { getShownTransactionState, TransactionDetailsActions } from '../../accounts';
import { ENVIRONMENT, toGatewayError } from '../../core/contract';
import {
  ApprovalStatus,
  type HeldPayment,
  selectSuspiciousPaymentDetails,
  SuspiciousPaymentActions,
  SuspiciousPaymentContext,
  type SuspiciousPaymentDetailsRequest,
  toAccountId,
} from './contract';
import type { AccountRecord } from '../transfer/records';
import { TransferAccountsService } from '../transfer/transfer-gateway';
import { SmsApprovalService } from './sms-approval.service';
import { SuspiciousPaymentService } from './suspicious-payment.service';

/**
 * Translates the bank's answer into the outcome of an order. Both kinds of wrong code count as
 * refused here; the difference between them matters only to the screens and to
 * showSmsVerification$.
 */
const OUTCOMES = {
  [ApprovalStatus.Ok]: 'done',
  [ApprovalStatus.WrongCode]: 'refused',
  [ApprovalStatus.WrongCodeStop]: 'refused',
  [ApprovalStatus.Unknown]: 'unknown',
} as const;

/** Sends the requests to approve a held payment. Each request includes the stamps of the latest answer. */
@Injectable()
export class SuspiciousPaymentEffects {
  private readonly accounts = inject(TransferAccountsService);
  private readonly actions$ = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly approvals = inject(SmsApprovalService);
  private readonly bankPhoneNumber = inject(ENVIRONMENT).bank.resources.suspiciousPayment.bankPhoneNumber.number;
  private readonly orders = inject(Orders);
  private readonly payments = inject(SuspiciousPaymentService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly held$ = this.store.select(selectSuspiciousPaymentDetails);

  /**
   * A newer load replaces one still running. Errors are caught inside the inner stream, which also
   * covers toRequest; caught outside, the first failure would end the handling of later load
   * actions.
   */
  readonly loadSuspiciousPaymentDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SuspiciousPaymentActions.loadSuspiciousPaymentDetails),
      switchMap(({ payload: held }) =>
        this.toRequest(held).pipe(
          switchMap((request) => this.payments.getDetails(request)),
          map((payload) => SuspiciousPaymentActions.loadSuspiciousPaymentDetailsSuccess({ payload })),
          catchError((error: unknown) =>
            of(SuspiciousPaymentActions.loadSuspiciousPaymentDetailsFailure({ error: toGatewayError(error) })),
          ),
        ),
      ),
    ),
  );

  /**
   * Nulls are filtered from held$, so no request goes out before details have been loaded. The
   * takeUntil sits in the inner stream and ends just the running request, so the effect still
   * serves the next payment.
   */
  readonly resendSms$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SuspiciousPaymentActions.resendSms),
      withLatestFrom(this.held$.pipe(filter((held) => held !== null))),
      switchMap(([, { orderId, lastUpdatePayment, lastUpdateSuspPayment }]) =>
        this.payments.resendSms({ orderId, lastUpdatePayment, lastUpdateSuspPayment }).pipe(
          map((payload) => SuspiciousPaymentActions.resendSmsSuccess({ payload })),
          catchError((error: unknown) =>
            of(SuspiciousPaymentActions.resendSmsFailure({ error: toGatewayError(error) })),
          ),
          // Ignore a late answer: it would be stored for the next payment.
          takeUntil(this.actions$.pipe(ofType(SuspiciousPaymentActions.completed))),
        ),
      ),
    ),
  );

  /**
   * Uses mergeMap, not switchMap, so that a second code can't discard the answer to the first: a
   * request already sent may have moved money, and its result must reach the store.
   */
  readonly approveWithSmsCode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SuspiciousPaymentActions.approveSuspiciousPaymentWithSms),
      withLatestFrom(this.held$.pipe(filter((held) => held !== null))),
      mergeMap(async ([{ payload }, { orderId, lastUpdatePayment, lastUpdateSuspPayment }]) => {
        const name = this.translate.instant('suspicious-payment.order') as string;
        const request = { orderId, code: payload.passcode, lastUpdatePayment, lastUpdateSuspPayment };
        // The second function turns the answer into an order outcome, while the answer itself is
        // returned for the store.
        const { answer, error } = await this.orders.place(
          { name, about: `held payment ${orderId}`, change: lastUpdateSuspPayment },
          ({ send }) => send(this.payments.approve(request), ({ approvalStatus }) => OUTCOMES[approvalStatus]),
        );
        // A wrong code is an answer too: the order ends as 'refused', yet the Success action is
        // dispatched and carries the WrongCode status to the screen. Failure means that no answer
        // came.
        return answer
          ? SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsSuccess({ payload: answer })
          : SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsFailure({ error: toGatewayError(error) });
      }),
    ),
  );

  /** Reports that the accounts have changed, even if the answer was lost: money may have been moved. */
  readonly approvedWithSmsCodeSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsSuccess,
          SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsFailure,
        ),
        concatMap(async () => (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'TRANSFER' })),
      ),
    { dispatch: false },
  );

  /** Opens the approval from the details of a transaction, and loads these details again afterwards. */
  readonly showSmsVerification$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TransactionDetailsActions.showSmsVerification),
      withLatestFrom(this.store.select(getShownTransactionState)),
      exhaustMap(async ([, shown]) => {
        // Taken before the wait, so the transaction loaded again is the one the approval was
        // opened for.
        const transactionId = shown?.transactionId ?? '';
        // Resolves when the modal has closed; until then exhaustMap ignores further requests to
        // open it. A null status or WrongCode gives an empty list and so no action, whereas Ok
        // gives two, which mergeMap dispatches in order: close, then initialize.
        const status = await this.approvals.approve({
          context: SuspiciousPaymentContext.TransactionDetails,
          detailsRequest: {
            id: { type: 'TRANSACTION_ID', value: transactionId },
            publicId: shown?.details?.publicId,
          },
          items: shown?.details?.detailLines ?? [],
          bankPhoneNumber: this.bankPhoneNumber,
        });
        // The details on the page are outdated, unless the code was wrong and the customer can try again.
        return status && status !== ApprovalStatus.WrongCode
          ? [
              TransactionDetailsActions.transactionDetailsClosed(),
              TransactionDetailsActions.initializeInternal({ transactionId }),
            ]
          : [];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * Replaces the publicId by the id of the account it belongs to, searching the source accounts
   * first and the destination accounts only if needed. Without a publicId the request goes on
   * unchanged.
   */
  private toRequest({ publicId, ...request }: HeldPayment): Observable<SuspiciousPaymentDetailsRequest> {
    if (!publicId) return of(request);
    // Matches an account by its own id or by one of its shadow accounts. If "B" is a shadow
    // account of "A", searching for "B" finds the record of "A", and the request gets the id of
    // "A".
    const isIt = ({ id, shadowAccounts = [] }: AccountRecord) =>
      [id, ...shadowAccounts.map((part) => part.id)].some((each) => each.publicId === publicId);
    // A timeout or an error here counts as "not found" and leads to the destination accounts. An
    // error there is not caught in this method and ends in loadSuspiciousPaymentDetailsFailure. If
    // neither list has a match, toAccountId receives undefined.
    return this.accounts.getSourceAccounts().pipe(
      map(({ availableAccounts }) => availableAccounts.find(isIt)),
      timeout(OPTIONAL_ANSWER_MS),
      catchError(() => of(undefined)),
      switchMap((found) =>
        found ? of(found) : this.accounts.getDestinationAccounts().pipe(map((accounts) => accounts.find(isIt))),
      ),
      map((account) => ({ ...request, accountId: toAccountId(account?.id) })),
    );
  }
}

import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, Orders } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  firstValueFrom,
  map,
  mergeMap,
  of,
  switchMap,
  withLatestFrom,
} from 'rxjs';
import { getTransactionsState } from '../../accounts/contract';
import { getShownTransactionState, TransactionDetailsActions } from '../../accounts';
import { ENVIRONMENT, toGatewayError } from '../../core/contract';
import {
  ApprovalStatus,
  selectSuspiciousPaymentDetails,
  SuspiciousPaymentActions,
  SuspiciousPaymentContext,
  type SuspiciousPaymentDetailsRequest,
  toAccountId,
} from './contract';
import { TransferAccountsService } from '../transfer-data/transfer-gateway';
import { injectBusyPress } from '../wizard/busy-press';
import { SmsApprovalService } from './sms-approval.service';
import { SuspiciousPaymentService } from './suspicious-payment.service';

const OUTCOMES = {
  [ApprovalStatus.Ok]: 'done',
  [ApprovalStatus.WrongCode]: 'refused',
  [ApprovalStatus.WrongCodeStop]: 'refused',
  [ApprovalStatus.Unknown]: 'unknown',
} as const;

/** Carries the approval of a payment that the bank holds back; each call takes along what the bank has answered last. */
@Injectable()
export class SuspiciousPaymentEffects {
  private readonly accounts = inject(TransferAccountsService);
  private readonly actions$ = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly approvals = inject(SmsApprovalService);
  private readonly bankPhoneNumber = inject(ENVIRONMENT).bank.resources.suspiciousPayment.bankPhoneNumber.number;
  private readonly busy = injectBusyPress();
  private readonly orders = inject(Orders);
  private readonly payments = inject(SuspiciousPaymentService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly held$ = this.store.select(selectSuspiciousPaymentDetails);

  readonly loadSuspiciousPaymentDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SuspiciousPaymentActions.loadSuspiciousPaymentDetails),
      switchMap(({ payload: request }) =>
        this.payments.getDetails(request).pipe(
          map((payload) => SuspiciousPaymentActions.loadSuspiciousPaymentDetailsSuccess({ payload })),
          catchError((error: unknown) =>
            of(SuspiciousPaymentActions.loadSuspiciousPaymentDetailsFailure({ error: toGatewayError(error) })),
          ),
        ),
      ),
    ),
  );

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
        ),
      ),
    ),
  );

  readonly approveWithSmsCode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SuspiciousPaymentActions.approveSuspiciousPaymentWithSms),
      withLatestFrom(this.held$.pipe(filter((held) => held !== null))),
      mergeMap(async ([{ payload }, { orderId, lastUpdatePayment, lastUpdateSuspPayment }]) => {
        const name = this.translate.instant('suspicious-payment.order') as string;
        const request = { orderId, code: payload.passcode, lastUpdatePayment, lastUpdateSuspPayment };
        const { answer, error } = await this.orders.place(
          { name, about: `held payment ${orderId}`, wish: lastUpdateSuspPayment },
          ({ send }) => send(this.payments.approve(request), ({ approvalStatus }) => OUTCOMES[approvalStatus]),
        );
        return answer
          ? SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsSuccess({ payload: answer })
          : SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsFailure({ error: toGatewayError(error) });
      }),
    ),
  );

  /** Money may have moved, also when the answer is lost. */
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

  /** Opened from the details of a transaction, which then shows what the bank says of it now. */
  readonly showSmsVerification$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TransactionDetailsActions.showSmsVerification),
      withLatestFrom(this.store.select(getShownTransactionState), this.store.select(getTransactionsState)),
      exhaustMap(async ([, shown, transactions]) => {
        const transactionId = shown?.transactionId ?? '';
        const accountId = await this.busy(this.findAccount(transactions?.selectedAccount?.publicId));
        const status = await this.approvals.approve({
          context: SuspiciousPaymentContext.TransactionDetails,
          detailsRequest: { id: { type: 'TRANSACTION_ID', value: transactionId }, accountId },
          items: shown?.details?.detailLines ?? [],
          bankPhoneNumber: this.bankPhoneNumber,
        });
        return status === ApprovalStatus.Ok || status === ApprovalStatus.Unknown
          ? TransactionDetailsActions.initializeInternal({ transactionId })
          : undefined;
      }),
      filter((action) => action !== undefined),
    ),
  );

  /** The bank wants the account's numbers, which the details of a transaction lack. */
  private async findAccount(publicId?: string): Promise<SuspiciousPaymentDetailsRequest['accountId']> {
    const accounts = await firstValueFrom(this.accounts.getDestinationAccounts()).catch(() => []);
    const account = accounts.find(({ id, shadowAccounts = [] }) =>
      [id, ...shadowAccounts.map((part) => part.id)].some((each) => each.publicId === publicId),
    );
    return toAccountId(account?.id);
  }
}

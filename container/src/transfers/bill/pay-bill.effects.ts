/*
 * Turns actions about bills into calls of the gateway services and dispatches the results as new
 * actions, which the reducers store or another effect here picks up. The loads for the form share
 * one toast for their failures, while a failed change of the saved recipients leads to a message
 * and a reload of the list. The payment has three steps, validate, prepare and status, each
 * started by its own action; nothing here moves from one to the next. Loads and payment steps
 * catch their errors inside the inner stream, so the effect keeps listening after a failure.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService, isRefused, Orders, whole } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  filter,
  map,
  mergeMap,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
  TimeoutError,
  withLatestFrom,
} from 'rxjs';
import { failIfLate, GeneralErrorHandlerService } from '../../core';
import { toSourceAccountKey } from '../transfer/account-picker-mappers';
import {
  deleteSavedRecipientFailed,
  errorStatusDetailsCreate,
  getSelectedDestination,
  loadSavedRecipientsRequest,
  selectedDestination,
  setSourceAccount,
  showToast,
  TransferKind,
} from '../transfer/contract';
import { TransferErrorStatusDetailsService } from '../transfer/transfer-error-status-details.service';
import * as actions from './contract';
import {
  PayBillAccountsService,
  PayBillCreditorService,
  PayBillDefaultValuesService,
  PayBillPaymentAndSigningService,
  PayBillSavedRecipientsService,
  PayBillStatusService,
  PayBillValidateService,
} from './pay-bill-gateway';

// After each of these messages the list is loaded again, so the customer sees whether the change was made.
const tellNotSaved = (error: unknown) =>
  showToast({
    messageKey: isRefused(error)
      ? 'transfer-and-pay-bill.saved-recipients.save.error-message'
      : 'transfer-and-pay-bill.saved-recipients.save.unknown-message',
  });
/**
 * Serves both kinds of saved recipients, those for bills and those for transfers. A refusal gets
 * the text that the deletion failed; for other errors the text says that the outcome is unknown.
 */
const tellNotDeleted = (error: unknown) =>
  showToast({
    messageKey: isRefused(error)
      ? 'transfer-and-pay-bill.saved-recipients.delete.error-message'
      : 'transfer-and-pay-bill.saved-recipients.delete.unknown-message',
  });

/** Sends the requests about bills: the data for the form, the saved recipients and the steps of a payment. */
@Injectable()
export class PayBillEffects {
  /**
   * `createEffect` runs its function at once, while the class's fields are initialised from top to
   * bottom. So `actions$` and `store` must stay above the effects, which use them while building
   * their streams.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly accounts = inject(PayBillAccountsService);
  private readonly creditors = inject(PayBillCreditorService);
  private readonly defaultValues = inject(PayBillDefaultValuesService);
  private readonly errorDetails = inject(TransferErrorStatusDetailsService);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly orders = inject(Orders);
  private readonly payments = inject(PayBillPaymentAndSigningService);
  private readonly savedRecipients = inject(PayBillSavedRecipientsService);
  private readonly statuses = inject(PayBillStatusService);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly translate = inject(TranslateService);
  private readonly validation = inject(PayBillValidateService);

  // --- Accounts, dates and the creditor ------------------------------------------------------------------------------

  /** A retry doesn't cancel the late request before it: the first successful answer counts and ends both. */
  readonly loadPayBillAccounts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadPayBillAccountsRequest),
      mergeMap(() =>
        this.accounts.loadPayBillAccounts$().pipe(
          map((payload) => actions.loadPayBillAccountsResponse({ payload })),
          catchError((error: unknown) => of(actions.loadPayBillAccountsFailed({ error }))),
          failIfLate(actions.loadPayBillAccountsFailed, this.actions$.pipe(ofType(actions.loadPayBillAccountsRequest))),
          takeUntil(this.actions$.pipe(ofType(actions.loadPayBillAccountsResponse, actions.clearPayBillAccounts))),
        ),
      ),
    ),
  );

  /**
   * Works like the accounts above: `mergeMap` lets an earlier request go on beside a retry, and
   * `takeUntil` ends them together at the first response or when the values are cleared. A failure
   * doesn't end the others, so a request that is still open can succeed after another one has
   * failed.
   */
  readonly loadPayBillDefaultValues$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadPayBillDefaultValuesRequest),
      mergeMap(() =>
        this.defaultValues.loadPayBillDefaultValues$().pipe(
          map((payload) => actions.loadPayBillDefaultValuesResponse({ payload })),
          catchError((error: unknown) => of(actions.loadPayBillDefaultValuesFailed({ error }))),
          failIfLate(
            actions.loadPayBillDefaultValuesFailed,
            this.actions$.pipe(ofType(actions.loadPayBillDefaultValuesRequest)),
          ),
          takeUntil(
            this.actions$.pipe(ofType(actions.loadPayBillDefaultValuesResponse, actions.clearPayBillDefaultValues)),
          ),
        ),
      ),
    ),
  );

  /**
   * Here `switchMap` drops the lookup of the previous bill as soon as another one is requested,
   * because its answer would belong to a different creditor.
   */
  readonly loadPayBillCreditor$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadPayBillCreditorRequest),
      switchMap(({ payload }) =>
        this.creditors.loadPayBillCreditor$(payload).pipe(
          map((creditor) => actions.loadPayBillCreditorResponse({ payload: creditor })),
          catchError((error: unknown) => {
            // A creditor that doesn't exist is an answer about the customer's input, not a broken
            // load. Status 404 therefore gives `loadPayBillCreditorNotFound`, which
            // `showLoadError$` doesn't listen to, while status 500 gives
            // `loadPayBillCreditorFailed` and so the general toast.
            const isNotFound = error instanceof HttpErrorResponse && error.status === 404;
            return of(
              (isNotFound ? actions.loadPayBillCreditorNotFound : actions.loadPayBillCreditorFailed)({ error }),
            );
          }),
          failIfLate(actions.loadPayBillCreditorFailed),
        ),
      ),
    ),
  );

  /**
   * A `TimeoutError` passes without a toast. `dispatch: false` is essential: the stream still
   * carries the failed action, and dispatching it again would start this effect anew without end.
   */
  readonly showLoadError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          actions.loadPayBillAccountsFailed,
          actions.loadPayBillDefaultValuesFailed,
          actions.loadPayBillCreditorFailed,
        ),
        filter(({ error }) => !(error instanceof TimeoutError)),
        tap(() => this.generalErrors.showGeneralToast()),
      ),
    { dispatch: false },
  );

  /**
   * Some accounts can send transfers but can't pay bills. If such an account is chosen, selects the first one that can.
   */
  readonly resetToFirstAccountIfUnknown$ = createEffect(() =>
    this.actions$.pipe(
      ofType(selectedDestination, actions.loadPayBillAccountsResponse),
      withLatestFrom(
        this.store.select(getSelectedDestination),
        this.store.select(actions.selectedAccount),
        this.store.select(actions.selectPayBillAccounts),
      ),
      filter(([, destination, selected]) => destination?.type === TransferKind.PAY_BILL && !selected),
      mergeMap(([, , , accounts]) => accounts?.slice(0, 1) ?? []),
      map((selectedAccount) => {
        // An account exists at this point, because the `mergeMap` above emits nothing while the
        // accounts are missing or their list is empty. An account without shadow accounts gives
        // `undefined` here, and the key is then built from the account alone.
        const selectedShadowAccount = selectedAccount.shadowAccounts?.at(0);
        const sourceAccountKey = toSourceAccountKey({ selectedAccount, selectedShadowAccount });
        return setSourceAccount({ sourceAccountKey, isStandIn: true });
      }),
    ),
  );

  /**
   * Clearing the accounts and the default values also ends their open requests through
   * `takeUntil`, so a late answer can't fill the state again. A creditor's answer may still
   * arrive, but its reducer ignores it once the creditor is cleared.
   */
  readonly clearState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillClearAllPaybillState),
      mergeMap(() => [
        actions.payBillInitializeUIState(),
        actions.clearPayBill(),
        actions.clearPayBillAccounts(),
        actions.clearPayBillDefaultValues(),
        actions.clearPayBillCreditor(),
      ]),
    ),
  );

  // --- Saved recipients ----------------------------------------------------------------------------------------------

  readonly loadPayBillSavedRecipients$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadPayBillSavedRecipientsRequest),
      switchMap(() =>
        this.savedRecipients.loadPayBillSavedRecipients$().pipe(
          map((recipients) =>
            recipients.map((each) => ({ ...each, selected: false, disabled: false, deleting: false })),
          ),
          map((payload) => actions.loadPayBillSavedRecipientsResponse({ payload })),
          catchError((error: unknown) => of(actions.loadPayBillSavedRecipientsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * `mergeMap` lets several recipients be saved side by side; `switchMap` would lose the outcome
   * of the first when a second is added.
   */
  readonly payBillSavedRecipientAdd$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.addPayBillSavedRecipientRequest),
      mergeMap(async ({ payload }) => {
        const { outcome, answer, error } = await this.orders.place(
          { name: this.changeOfRecipients(), about: 'saved bill recipients', change: payload, showsOwnOutcome: true },
          ({ send }) => send(this.savedRecipients.saveRecipient$(payload)),
        );
        // Whatever isn't 'done' counts as failed, including an unknown outcome. The error travels
        // along, because `tellNotSaved` chooses its text by it.
        return outcome === 'done'
          ? actions.addPayBillSavedRecipientResponse({ payload: answer })
          : actions.addPayBillSavedRecipientFailed({ error });
      }),
    ),
  );

  /**
   * Asks for no reload, unlike the failure below: the reducer appends the recipient from this same
   * response if it has an id and the list is loaded.
   */
  readonly payBillSavedRecipientAddSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.addPayBillSavedRecipientResponse),
      map(() =>
        showToast({
          messageKey: 'transfer-and-pay-bill.saved-recipients.save.success-message',
          messageType: 'success',
        }),
      ),
    ),
  );

  readonly payBillSavedRecipientAddError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.addPayBillSavedRecipientFailed),
      mergeMap(({ error }) => [tellNotSaved(error), actions.loadPayBillSavedRecipientsRequest()]),
    ),
  );

  /**
   * While the order runs, the reducer shows the row as disabled and being deleted. Each way out
   * must therefore end in a response or a failed action with the same `payload`, whose id finds
   * the row again.
   */
  readonly payBillSavedRecipientDelete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.deletePayBillSavedRecipientRequest),
      mergeMap(async ({ payload }) => {
        // Deleted means that no recipient in a fresh list has this id. With ids 4 and 7 and
        // `payload.id` 7 the answer is false; with id 4 alone, or with an empty list, it is true.
        const isGone = map((recipients: readonly actions.PayBillSavedRecipient[]) =>
          recipients.every(({ id }) => id !== payload.id),
        );
        // A function rather than a stream that is already running, so the list is requested when
        // the check is made and shows the state after the deletion was sent.
        const checkIfDone = () => this.savedRecipients.loadPayBillSavedRecipients$(whole).pipe(isGone);
        const { outcome, error } = await this.orders.place(
          {
            name: this.changeOfRecipients(),
            about: `saved bill recipient ${payload.id}`,
            checkIfDone,
            showsOwnOutcome: true,
            mayClose: true,
          },
          ({ send }) => send(this.savedRecipients.deletePayBillSavedRecipient$(payload)),
        );
        // The response removes the row from the list; the failed action makes it usable again and
        // starts the reload.
        return outcome === 'done'
          ? actions.deletePayBillSavedRecipientResponse({ payload })
          : actions.deletePayBillSavedRecipientFailed({ error, payload });
      }),
    ),
  );

  readonly payBillSavedRecipientDeleteError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.deletePayBillSavedRecipientFailed),
      mergeMap(({ error }) => [tellNotDeleted(error), actions.loadPayBillSavedRecipientsRequest()]),
    ),
  );

  /**
   * Handles failed deletions in the list of transfer recipients, whose request is sent elsewhere.
   * The messages are the same as for bills, but the other list is loaded again.
   */
  readonly deleteSavedRecipientError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(deleteSavedRecipientFailed),
      mergeMap(({ error }) => [tellNotDeleted(error), loadSavedRecipientsRequest()]),
    ),
  );

  /**
   * `instant` doesn't wait for a language file and returns the key itself if the text isn't there
   * yet. So the name is looked up for each order instead of once when the class is created.
   */
  private changeOfRecipients(): string {
    return this.translate.instant('transfer.saved-recipients.order') as string;
  }

  // --- The payment ---------------------------------------------------------------------------------------------------

  readonly validatePayBillRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.validatePayBillRequest),
      switchMap(({ request }) =>
        this.toggles.isFeatureEnabled('micro.use-paybill-v4-endpoint').pipe(
          take(1),
          switchMap((isNewer) =>
            this.validation.validate({ validateRequest: request, apiVersion: isNewer ? '4.0' : '3.0' }),
          ),
          map((response) => actions.validatePayBillResponse({ response })),
          catchError((error: unknown) => of(actions.validatePayBillFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * A new request drops the answer to the one before it, and the reducer empties `prepare` on the
   * same action. So the state shows the result of the latest attempt.
   */
  readonly preparePayBillRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.preparePayBillRequest),
      switchMap(({ request }) =>
        this.payments.initiatePaymentAndSigning(request).pipe(
          map((response) => actions.preparePayBillResponse({ response })),
          catchError((error: unknown) => of(actions.preparePayBillFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Asks once per action and doesn't repeat by itself; whoever wants a newer status must dispatch
   * the request again.
   */
  readonly payBillStatusRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillStatusRequest),
      switchMap(({ request }) =>
        this.statuses.getStatus(request).pipe(
          map((response) => actions.payBillStatusResponse({ response })),
          catchError((error: unknown) => of(actions.payBillStatusFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * A request for the status can succeed and still report a payment that went wrong. The mapper
   * returns `undefined` when there are no details to show, and then no action follows. A call that
   * fails ends in `payBillStatusFailed` and doesn't come through here.
   */
  readonly payBillStatusResponse$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillStatusResponse),
      map(({ response }) => this.errorDetails.mapTransferStatusCallResponseToErrorStatusDetails(response)),
      filter((errorStatusDetails) => errorStatusDetails !== undefined),
      map((errorStatusDetails) => errorStatusDetailsCreate({ errorStatusDetails })),
    ),
  );
}

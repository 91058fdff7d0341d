/*
 * Turns actions into gateway calls, and the answers into the Response or Failed actions that the
 * reducer stores. Errors of a call are caught inside the inner stream, because an error that
 * reached the outer one would interrupt the effect instead of producing its Failed action. The
 * operator that starts a call decides what a second request does: `switchMap` drops the running
 * call where just the newest answer matters, and `mergeMap` lets both go on. Validation and
 * preparation also end when the modal closes or opens again. Saving and deleting a recipient go
 * through `Orders`, whose outcome decides which action follows.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService, OPTIONAL_ANSWER_MS, Orders, whole } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  of,
  skip,
  switchMap,
  takeUntil,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { failIfLate, GeneralErrorHandlerService, isDefined } from '../../core';
import * as actions from './contract';
import { namePayment, type SavedRecipient } from './records';
import { TransferErrorStatusDetailsService } from './transfer-error-status-details.service';
import {
  AccountValidationService,
  ClearingTimeOptionsService,
  CreditorReferenceService,
  DefaultValuesService,
  SavedRecipientsService,
  TransferService,
} from './transfer-gateway';

/** Sends the requests about single transfers: the data for the form and the steps of the transfer. */
@Injectable()
export class TransferEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly transfers = inject(TransferService);
  private readonly defaultValues = inject(DefaultValuesService);
  private readonly clearingTimes = inject(ClearingTimeOptionsService);
  private readonly savedRecipients = inject(SavedRecipientsService);
  private readonly creditorReferences = inject(CreditorReferenceService);
  private readonly accountValidation = inject(AccountValidationService);
  private readonly errorDetails = inject(TransferErrorStatusDetailsService);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly orders = inject(Orders);
  private readonly translate = inject(TranslateService);
  /**
   * Chooses between two versions of an endpoint. The effects read it with `withLatestFrom`, which
   * drops an action that arrives before the toggle has emitted its first value.
   */
  private readonly toggles = inject(FeatureTogglingService);

  /** Emits when the transfer modal closes, or opens again. */
  private readonly closed$ = this.actions$.pipe(ofType(actions.setOpen, actions.clearTransfer));

  // --- Saved recipients ----------------------------------------------------------------------------------------------

  readonly loadSavedRecipients$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.loadSavedRecipientsRequest),
      switchMap(() =>
        this.savedRecipients.getSavedRecipients().pipe(
          map((savedRecipients) => actions.loadSavedRecipientsResponse({ savedRecipients })),
          catchError((error: unknown) => of(actions.loadSavedRecipientsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Uses `mergeMap`, so saving a second recipient doesn't cancel the first one, whose request may
   * already have been carried out.
   */
  readonly saveRecipient$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.saveRecipientRequest),
      mergeMap(async ({ recipient }) => {
        // The name is translated when the order is placed, so it has the language of that moment
        // and doesn't follow a later change.
        const { outcome, answer, error } = await this.orders.place(
          {
            name: this.translate.instant('transfer.saved-recipients.order') as string,
            about: 'saved recipients',
            change: recipient,
          },
          ({ send }) => send(this.savedRecipients.saveRecipient(recipient)),
        );
        // Anything but 'done' counts as a failure, so a new kind of outcome would end in
        // `saveRecipientFailed` without a change here.
        return outcome === 'done'
          ? actions.saveRecipientResponse({ savedRecipient: answer })
          : actions.saveRecipientFailed({ error });
      }),
    ),
  );

  /**
   * If the answer to a deletion is lost, the list of recipients shows whether it took effect. The
   * order gets `checkIfDone` for this purpose, so a deletion that worked isn't reported as failed.
   */
  readonly deleteSavedRecipient$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.deleteSavedRecipientRequest),
      mergeMap(async ({ savedRecipient }) => {
        const { id } = savedRecipient;
        // True if no recipient has the id any longer, also for an empty list. For id 1, a list
        // with 2 gives true, and a list with 1 and 2 gives false.
        const isGone = map((recipients: readonly SavedRecipient[]) => recipients.every((each) => each.id !== id));
        // `whole` matters because an entry that can't be read might be the recipient in question.
        // Without it, a list with 2 and an unreadable entry would pass the test above, although it
        // proves nothing.
        const checkIfDone = () => this.savedRecipients.getSavedRecipients(whole).pipe(isGone);
        const { outcome, error } = await this.orders.place(
          {
            name: this.translate.instant('transfer.saved-recipients.order') as string,
            about: `saved recipient ${id}`,
            checkIfDone,
            showsOwnOutcome: true,
            mayClose: true,
          },
          ({ send }) => send(this.savedRecipients.deleteSavedRecipient(id)),
        );
        // Returns the recipient from the request, not an answer from the bank. The reducer needs
        // its id to mark the entry in the list.
        return outcome === 'done'
          ? actions.deleteSavedRecipientResponse({ savedRecipient })
          : actions.deleteSavedRecipientFailed({ error });
      }),
    ),
  );

  // --- The customer's choices ----------------------------------------------------------------------------------------

  /** Emits when the customer chooses another account, or the same one again. */
  private readonly otherAccounts$ = this.store.select(actions.getChosenAccounts).pipe(filter(isDefined), skip(1));

  /** Loads the default values when one of the accounts changes, because texts and dates depend on both. */
  readonly chosenAccounts$ = createEffect(() =>
    this.store.select(actions.getChosenAccounts).pipe(
      distinctUntilChanged(),
      filter((accounts) => accounts !== undefined),
      map(() => actions.defaultValuesRequest()),
    ),
  );

  /** A retry doesn't cancel the late request before it: the first successful answer counts and ends both. */
  readonly defaultValuesRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.defaultValuesRequest),
      withLatestFrom(
        this.store.select(actions.getSelectedSourceAccountListItem),
        this.store.select(actions.getDestinationAccount),
        this.toggles.isFeatureEnabled('micro.use-v4-default-values-endpoint'),
      ),
      mergeMap(([, source, destination, isNewer]) =>
        source && destination
          ? this.defaultValues.getDefaultValues(source, destination, isNewer).pipe(
              map((defaultValues): Action => actions.defaultValuesResponse({ defaultValues })),
              catchError((error: unknown) => of(actions.defaultValuesFailed({ error }))),
              failIfLate(actions.defaultValuesFailed),
              takeUntil(merge(this.actions$.pipe(ofType(actions.defaultValuesResponse)), this.otherAccounts$)),
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * A newer request cancels the one before it, so the options for a former amount or date can't
   * replace the current ones.
   */
  readonly clearingTimeOptionsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.clearingTimeOptionsRequest),
      withLatestFrom(this.toggles.isFeatureEnabled('micro.use-v3-clearing-time-options-endpoint')),
      switchMap(([{ request, showToastOnError }, isNewer]) =>
        this.clearingTimes.getClearingTimeOptions(request, isNewer).pipe(
          map((response) => actions.clearingTimeOptionsResponse({ response })),
          catchError((error: unknown) => {
            // The caller decides about the toast with the request. The failure is stored in both
            // cases, so the state leaves `isLoading` even if the customer sees no message.
            if (showToastOnError) this.generalErrors.showGeneralToast();
            return of(actions.clearingTimeOptionsFailed({ error }));
          }),
        ),
      ),
    ),
  );

  /**
   * Each new reference cancels the check of the previous one, so the stored answer is about the
   * reference that was sent last.
   */
  readonly validateCreditorReferenceRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.validateCreditorReferenceRequest),
      switchMap(({ creditorReference }) =>
        this.creditorReferences.validateCreditorReference({ creditorReference }).pipe(
          map((response) => actions.validateCreditorReferenceResponse({ response })),
          catchError((error: unknown) => of(actions.validateCreditorReferenceFailed({ error }))),
        ),
      ),
    ),
  );

  /** A change of the numbers cancels the check, because its answer would be about the old ones. */
  readonly validateAccountRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.validateAccountRequest, actions.validateAccountClear),
      switchMap((action) =>
        'regNo' in action
          ? this.accountValidation.validate({ regNo: action.regNo, accountNo: action.accountNo }).pipe(
              timeout(OPTIONAL_ANSWER_MS),
              map((response) => actions.validateAccountResponse({ response })),
              catchError((error: unknown) => of(actions.validateAccountFailed({ error }))),
            )
          : EMPTY,
      ),
    ),
  );

  // --- The steps of the transfer -------------------------------------------------------------------------------------

  readonly validateTransferRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.validateTransferRequest),
      switchMap(({ transfer }) =>
        this.transfers.validate(transfer).pipe(
          map((response) => actions.validateTransferResponse({ response })),
          catchError((error: unknown) => of(actions.validateTransferFailed({ error }))),
          takeUntil(this.closed$),
        ),
      ),
    ),
  );

  /**
   * Ends with the modal, as the validation does. Otherwise a late answer would put a prepared
   * signature into the state after the customer has left, or into the next transfer.
   */
  readonly prepareTransferRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.prepareTransferRequest),
      withLatestFrom(this.toggles.isFeatureEnabled('micro.use-v4-prepare-transfer-endpoint')),
      switchMap(([{ transfer }, isNewer]) =>
        this.transfers.prepare(transfer, isNewer).pipe(
          map((response) => actions.prepareTransferResponse({ response })),
          catchError((error: unknown) => of(actions.prepareTransferFailed({ error }))),
          takeUntil(this.closed$),
        ),
      ),
    ),
  );

  /**
   * Has neither `switchMap` nor `takeUntil(this.closed$)`, unlike the two steps before it. The
   * bank may already be carrying out the order, and cancelling the request would lose the answer
   * without stopping the transfer.
   */
  readonly confirmTransferRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.confirmTransferRequest),
      mergeMap(({ asString }) =>
        this.transfers.confirm({ asString }).pipe(
          map((response) => actions.confirmTransferResponse({ response })),
          catchError((error: unknown) => of(actions.confirmTransferFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * The answer is joined with the payment id that was asked for, because a held payment needs it
   * for the approval and the bank's answer may lack it. An answer of PENDING_SMS_APPROVAL for
   * "payment" is stored with both values.
   */
  readonly transferStatusRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.transferStatusRequest),
      mergeMap(({ paymentId }) =>
        this.transfers.status({ paymentId }).pipe(
          map((answer) => namePayment(answer, paymentId)),
          map((response) => actions.transferStatusResponse({ response })),
          catchError((error: unknown) => of(actions.transferStatusFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Runs after the reducer has stored the response, and adds the texts that explain a refusal. The
   * type of the action has to be checked because the two mappers differ: a plain `message` from
   * the bank gives details after a confirmation, but not after a status call. Answers without
   * details are filtered out, so they create no action.
   */
  readonly errorStatusDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.confirmTransferResponse, actions.transferStatusResponse),
      map(({ type, response }) =>
        type === actions.confirmTransferResponse.type
          ? this.errorDetails.mapTransferConfirmResponseToErrorStatusDetails(response)
          : this.errorDetails.mapTransferStatusCallResponseToErrorStatusDetails(response),
      ),
      filter((errorStatusDetails) => errorStatusDetails !== undefined),
      map((errorStatusDetails) => actions.errorStatusDetailsCreate({ errorStatusDetails })),
    ),
  );
}

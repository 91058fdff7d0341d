/*
 * Turns the requests in the store about single transfers into calls to the bank, and their results
 * into response or failure actions. Failures of the calls are caught inside the inner streams, so
 * the effects go on listening. Lookups use `switchMap`, as the newest question counts; preparing,
 * confirming and asking for the status use `exhaustMap`, which ignores repeats while one is
 * running. A transfer goes from preparation through signing to the status request, or is confirmed
 * directly. Either way it ends in `finish`, which tells the accounts.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API, isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  AsyncSubject,
  catchError,
  concat,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import { SigningService, SignPurpose } from '../../session/contract';
import * as actions from './contract';
import type { PrepareTransferRequest, PrepareTransferResponse } from './records';
import { TransferErrorStatusDetailsService } from './transfer-error-status-details.service';
import {
  AccountValidationService,
  ClearingTimeOptionsService,
  CreditorReferenceService,
  DefaultValuesService,
  SavedRecipientsService,
  TransferService,
} from './transfer-gateway';

/** Asks the bank what the single transfer needs to know, and carries it to its end once the customer has confirmed. */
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
  private readonly translate = inject(TranslateService);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly signing = inject(SigningService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly toggles = inject(FeatureTogglingService);

  /** Of the transfer modal. */
  private readonly closed$ = this.actions$.pipe(ofType(actions.setOpen, actions.clearTransfer));
  /**
   * Lets through `clearTransfer`, which has no `isOpen`, and a `setOpen` that opens the modal, but
   * not one that closes it. Closing therefore stops a validation or preparation, which listen to
   * `closed$`, while signing and the answers in `finish` go on until the customer starts again.
   */
  private readonly startedAnew$ = this.closed$.pipe(filter((action) => !('isOpen' in action) || action.isOpen));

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
   * `exhaustMap` ignores a second request while the first is being saved, so a double tap doesn't
   * save the recipient twice.
   */
  readonly saveRecipient$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.saveRecipientRequest),
      exhaustMap(({ recipient }) =>
        this.savedRecipients.saveRecipient(recipient).pipe(
          map((saved) => actions.saveRecipientResponse({ savedRecipient: saved ?? undefined })),
          catchError((error: unknown) => of(actions.saveRecipientFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Several recipients can be deleted side by side. With `switchMap`, a second deletion would cut
   * off the answer about the first, and the store would not hear of it. The response carries the
   * recipient from the request, so that each answer can be matched.
   */
  readonly deleteSavedRecipient$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.deleteSavedRecipientRequest),
      mergeMap(({ savedRecipient }) =>
        this.savedRecipients.deleteSavedRecipient(savedRecipient.id).pipe(
          map(() => actions.deleteSavedRecipientResponse({ savedRecipient })),
          catchError((error: unknown) => of(actions.deleteSavedRecipientFailed({ error }))),
        ),
      ),
    ),
  );

  // --- What the customer chooses -------------------------------------------------------------------------------------

  /** Both accounts decide about texts and dates. */
  readonly chosenAccounts$ = createEffect(() =>
    this.store.select(actions.getChosenAccounts).pipe(
      distinctUntilChanged(),
      filter((accounts) => accounts !== undefined),
      map(() => actions.defaultValuesRequest()),
    ),
  );

  /**
   * The request carries no accounts; they are read from the store when it arrives. If one of them
   * is missing, nothing is asked, but `switchMap` still drops a call that runs for the earlier
   * choice.
   */
  readonly defaultValuesRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.defaultValuesRequest),
      withLatestFrom(
        this.store.select(actions.getSelectedSourceAccountListItem),
        this.store.select(actions.getDestinationAccount),
        this.toggles.isFeatureEnabled('micro.use-v4-default-values-endpoint'),
      ),
      switchMap(([, source, destination, isNewer]) =>
        source && destination
          ? this.defaultValues.getDefaultValues(source, destination, isNewer).pipe(
              map((defaultValues) => actions.defaultValuesResponse({ defaultValues })),
              catchError((error: unknown) => of(actions.defaultValuesFailed({ error }))),
            )
          : EMPTY,
      ),
    ),
  );

  readonly clearingTimeOptionsRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.clearingTimeOptionsRequest),
      withLatestFrom(this.toggles.isFeatureEnabled('micro.use-v3-clearing-time-options-endpoint')),
      switchMap(([{ request, showToastOnError }, isNewer]) =>
        this.clearingTimes.getClearingTimeOptions(request, isNewer).pipe(
          map((response) => actions.clearingTimeOptionsResponse({ response })),
          catchError((error: unknown) => {
            // The toast depends on the caller, but the failure action goes out either way, so the
            // store learns of the failure even when the customer sees no toast.
            if (showToastOnError) this.generalErrors.showGeneralToast();
            return of(actions.clearingTimeOptionsFailed({ error }));
          }),
        ),
      ),
    ),
  );

  /**
   * A newer reference ends the check of the one before, so a late answer can't be taken for one
   * about the current input.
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

  /** An answer about numbers that were changed since is none. */
  readonly validateAccountRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.validateAccountRequest, actions.validateAccountClear),
      switchMap((action) =>
        'regNo' in action
          ? this.accountValidation.validate({ regNo: action.regNo, accountNo: action.accountNo }).pipe(
              map((response) => actions.validateAccountResponse({ response })),
              catchError((error: unknown) => of(actions.validateAccountFailed({ error }))),
            )
          : EMPTY,
      ),
    ),
  );

  // --- The transfer itself: money moves once -------------------------------------------------------------------------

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
   * `prepare` includes the signing, so this effect stays busy until the signing has ended or was
   * broken off. A second request in that time is ignored and can't open another signing for the
   * same money.
   */
  readonly prepareTransferRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.prepareTransferRequest),
      exhaustMap(({ transfer }) => this.prepare(transfer)),
    ),
  );

  /**
   * The failure is turned into an action before `finish` gets the stream, so `finish` passes on
   * one action in either case and doesn't have to deal with errors.
   */
  readonly confirmTransferRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.confirmTransferRequest),
      exhaustMap(({ asString }) =>
        this.finish(
          this.transfers.confirm({ asString }).pipe(
            map((response) => actions.confirmTransferResponse({ response })),
            catchError((error: unknown) => of(actions.confirmTransferFailed({ error }))),
          ),
        ),
      ),
    ),
  );

  /**
   * `sign` dispatches this request after a completed signature. The number from the request stands
   * in when the answer has none; one in the answer takes precedence.
   */
  readonly transferStatusRequest$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.transferStatusRequest),
      exhaustMap(({ paymentId }) =>
        this.finish(
          this.transfers.status({ paymentId }).pipe(
            // A payment that is held back is approved by its number, which the bank may leave out here.
            map((response) =>
              actions.transferStatusResponse({
                response: { ...response, paymentId: response.paymentId ?? paymentId },
              }),
            ),
            catchError((error: unknown) => of(actions.transferStatusFailed({ error }))),
          ),
        ),
      ),
    ),
  );

  /**
   * Listens to both ways in which a transfer can end and lets the action's type choose the mapper.
   * If the mapper returns undefined, there is nothing to explain and no action follows.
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

  /** A customer who has left meanwhile is not asked to sign. */
  private prepare(transfer: PrepareTransferRequest): Observable<Action> {
    // `take(1)` matters because another value of the toggle would make `switchMap` prepare the
    // transfer again. The place of `takeUntil` matters, too: before the signing step it ends a
    // preparation without any action, but it doesn't touch a signing that has begun. `concat`
    // emits the response before it subscribes to the signing, so the store has the prepared
    // transfer first. An error thrown by the signing also ends up in `catchError` here.
    return this.toggles.isFeatureEnabled('micro.use-v4-prepare-transfer-endpoint').pipe(
      take(1),
      switchMap((isNewer) => this.transfers.prepare(transfer, isNewer)),
      takeUntil(this.closed$),
      switchMap((response) => concat(of(actions.prepareTransferResponse({ response })), this.sign(response))),
      catchError((error: unknown) => of(actions.prepareTransferFailed({ error }))),
    );
  }

  private sign({ signId, paymentId }: PrepareTransferResponse): Observable<Action> {
    const title = this.translate.instant('transfer.sign.title') as string;
    return this.signing.sign({ title, signId, signType: SignPurpose.TRANSFER }).pipe(
      switchMap((result) => {
        // A completed signature doesn't tell how the payment ended, so the status is asked for
        // next. Canceling just dismisses the validation, and any other result that is certain
        // means not signed. What remains is an outcome that nobody knows.
        if (result.type === 'completed') return of(actions.transferStatusRequest({ paymentId }));
        if (result.type === 'canceled') return of(actions.dismissTransferValidation());
        if (!isSignOutcomeUnknown(result)) return of(actions.transferNotSigned());
        // The signature may have reached the bank, so this is treated as a failed status and not
        // as unsigned. Going through `finish` makes the accounts hear of it, although no call is
        // made here.
        return this.finish(of(actions.transferStatusFailed({ error: result })));
      }),
      takeUntil(this.startedAnew$),
    );
  }

  /** Never broken off, and all accounts hear of it; only a transfer that was begun since does not take it for its own end. */
  private finish(answer$: Observable<Action>): Observable<Action> {
    // The subject separates the call from whoever listens: `takeUntil` below ends the listening
    // alone, while the call runs on. An `AsyncSubject` hands its last value to late subscribers,
    // too. This is needed for a source such as `of(...)`, which has already completed when the
    // effect subscribes to the result.
    const answer = new AsyncSubject<Action>();
    // Subscribing here starts the call as soon as `finish` is called. `finalize` runs when the
    // source ends, after a failure action as well, because a failed answer doesn't prove that no
    // money has moved.
    answer$.pipe(finalize(() => void this.tellAccounts())).subscribe(answer);
    return answer.pipe(takeUntil(this.startedAnew$));
  }

  /**
   * `finish` doesn't wait for this, so the answer reaches the store without waiting for the
   * accounts API.
   */
  private async tellAccounts(): Promise<void> {
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'TRANSFER' });
  }
}

/*
 * Sends the requests about accounts, recipients and transfers to the gateway and turns the answers
 * into the types of `records`. The services share a base class that supplies the client and the
 * version header, and nearly all answers pass through `understand` with a reader for the expected
 * shape. A single transfer goes through `validate` first, whose answer holds the values that
 * `prepare` and `confirm` send back; `status` then asks by payment id. A recurring one is
 * validated, created with the `orderId` from that answer, and signed if the bank demands it.
 */
import type { HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Given,
  given,
  id,
  instant,
  list,
  maybe,
  needed,
  type Read,
  record,
  text,
  understand,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, switchMap } from 'rxjs';
import { DeviceDetailsService } from '../../core';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import { REFRESH_TOKEN } from '../../session/contract';
import { account, clearingTimes, defaultValues, prepared, understandStatus, validation } from './answers';
import {
  type AccountRecord,
  type ClearingTimeOptions,
  type ClearingTimeOptionsRequest,
  type CreatedRecurringTransfer,
  type CreateRecurringTransferRequest,
  type DestinationAccount,
  type PrepareTransferRequest,
  type PrepareTransferResponse,
  type RecurringTransferRequest,
  type RecurringTransferValidation,
  type SavedRecipient,
  type SourceAccountListItem,
  type SourceAccounts,
  type TransferDefaultValues,
  type TransferIntervalOption,
  type TransferIntervalType,
  type TransferIntervalTypes,
  type TransferRequest,
  type TransferStatusResponse,
  type TransferValidationResponse,
  toWireDateMilli,
  type WireDateMilli,
} from './records';

// The requests about transfers. None is retried here: the caller decides about that.

const transfers = 'cvx/micro/transfer2';
const savedRecipients = `${transfers}/savedrecipients`;
const recurringTransfers = 'cvx/micro/recurringpayments/transfer';

/**
 * `isDeleted` has no reader here: it describes a change after the list was loaded.
 */
const recipient = record<SavedRecipient>({ id, name: text, regNo: id, accountNo: id });
/**
 * Shared by the checks of account numbers and creditor references.
 */
const verdict = record<{ isValid: boolean }>({ isValid: yesOrNo });

/**
 * The fields use `inject`, so a subclass has to be created by Angular's injector; calling `new`
 * elsewhere fails.
 */
abstract class Requests {
  protected readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * Returns an options object, so that a caller can spread it and add `pathParams`. Versions are
   * counted per endpoint: a number that fits one path says nothing about another.
   */
  protected version(version: string): { headers: HttpHeaders } {
    return this.headers.getVersionHeaderAsObject(version);
  }
}

// --- Accounts --------------------------------------------------------------------------------------------------------

@Injectable({ providedIn: 'root' })
export class TransferAccountsService extends Requests {
  getSourceAccounts(): Observable<SourceAccounts> {
    // The default may be missing from the answer. The reducer's `chooseAccount` then takes the
    // first account, unless the customer came from a certain one.
    const sources = record<SourceAccounts>({
      availableAccounts: needed(list(account)),
      defaultAccount: maybe(record({})),
    });
    return this.gateway.get(`${transfers}/sources`, this.version('3.0')).pipe(understand(sources));
  }

  getDestinationAccounts(): Observable<readonly AccountRecord[]> {
    return this.gateway.get(`${transfers}/destinations`, this.version('3.0')).pipe(understand(list(account)));
  }
}

/** The accounts for recurring transfers. */
@Injectable({ providedIn: 'root' })
export class RecurringTransferAccountsService extends Requests {
  /**
   * Gives a plain list, unlike the service for single transfers. The effect that calls it adds the
   * default account.
   */
  getSourceAccounts(): Observable<readonly AccountRecord[]> {
    return this.gateway
      .get(`${recurringTransfers}/sourceaccounts`, this.version('1.0'))
      .pipe(understand(list(account)));
  }

  getDestinationAccounts(): Observable<readonly AccountRecord[]> {
    return this.gateway
      .get(`${recurringTransfers}/destinationaccounts`, this.version('1.0'))
      .pipe(understand(list(account)));
  }
}

@Injectable({ providedIn: 'root' })
export class SavedRecipientsService extends Requests {
  /** To check that a recipient is gone, pass `whole` for `rows`: it fails if any recipient can't be read. */
  getSavedRecipients(rows: typeof list = list): Observable<readonly SavedRecipient[]> {
    return this.gateway.get(savedRecipients, this.version('2.0')).pipe(understand(rows(recipient)));
  }

  /**
   * The answer may lack the saved recipient, so a caller must be ready for undefined and can't
   * count on getting the new id.
   */
  saveRecipient(added: Omit<SavedRecipient, 'id'>): Observable<SavedRecipient | undefined> {
    return this.gateway.post(savedRecipients, added, this.version('2.0')).pipe(understand(maybe(recipient)));
  }

  /**
   * The answer isn't read, so its content proves nothing about the deletion. In this method `id`
   * is the parameter, which hides the imported reader of the same name.
   */
  deleteSavedRecipient(id: string): Observable<unknown> {
    return this.gateway.delete(`${savedRecipients}/{id}`, { ...this.version('2.0'), pathParams: { id } });
  }
}

/** Checks whether an account number is valid, by its check digit. */
@Injectable({ providedIn: 'root' })
export class AccountValidationService extends Requests {
  /**
   * A wrong number is not an error of the stream: it arrives as a normal value with `isValid`
   * false, which the caller has to check.
   */
  validate(request: { regNo: string; accountNo: string }): Observable<{ isValid: boolean }> {
    return this.gateway.post('cvx/micro/accounts/validate/', request, this.version('1.0')).pipe(understand(verdict));
  }
}

@Injectable({ providedIn: 'root' })
export class BankLookupService extends Requests {
  bankLookup(regNo: string): Observable<{ bankName: string }> {
    return this.gateway
      .get(`${transfers}/bank/{regNo}`, { ...this.version('1.0'), pathParams: { regNo } })
      .pipe(understand(record<{ bankName: string }>({ bankName: text })));
  }
}

// --- The single transfer ---------------------------------------------------------------------------------------------

@Injectable({ providedIn: 'root' })
export class DefaultValuesService extends Requests {
  /**
   * `isNewer` changes only the version in the header; the request and the reader are the same for
   * both.
   */
  getDefaultValues(
    { id, shadowAccountId }: SourceAccountListItem,
    { regNo, accountNo, shadowAccountPublicId, savedRecipientId }: DestinationAccount,
    isNewer: boolean,
  ): Observable<TransferDefaultValues> {
    // The source is named by public ids, the destination by its numbers. A source without a shadow
    // account sends null explicitly, while the destination's optional fields are passed on as they
    // are.
    const request = {
      source: { publicId: id.publicId, shadowAccountPublicId: shadowAccountId?.publicId ?? null },
      destination: { regNo, accountNo, shadowAccountPublicId, savedRecipientId },
    };
    return this.gateway
      .post(`${transfers}/defaultvalues`, request, this.version(isNewer ? '4.0' : '3.0'))
      .pipe(understand(defaultValues));
  }
}

@Injectable({ providedIn: 'root' })
export class ClearingTimeOptionsService extends Requests {
  /**
   * `isNewer` means "3.0" here but "4.0" for the default values, so the two version pairs can't be
   * merged into one.
   */
  getClearingTimeOptions(request: ClearingTimeOptionsRequest, isNewer: boolean): Observable<ClearingTimeOptions> {
    return this.gateway
      .post(`${transfers}/clearingTimeOptions`, request, this.version(isNewer ? '3.0' : '2.0'))
      .pipe(understand(clearingTimes));
  }
}

@Injectable({ providedIn: 'root' })
export class CreditorReferenceService extends Requests {
  validateCreditorReference(request: { creditorReference: string }): Observable<{ isValid: boolean }> {
    return this.gateway
      .post(`${transfers}/validate/creditorreference`, request, this.version('1.0'))
      .pipe(understand(verdict));
  }
}

@Injectable({ providedIn: 'root' })
export class TransferService extends Requests {
  private readonly refreshToken = inject(REFRESH_TOKEN);
  private readonly device = inject(DeviceDetailsService);

  /**
   * Keep the whole answer: `prepare` needs its `orderId` and `lastUpdate`, `confirm` its
   * `asString`. A refusal comes as a value with `hasError`, and `isBlocking` tells whether the
   * customer may go on.
   */
  validate(transfer: TransferRequest): Observable<TransferValidationResponse> {
    return this.gateway.post(`${transfers}/validate`, transfer, this.version('4.0')).pipe(understand(validation));
  }

  /** Waits for a fresh token, so that the session does not end while the customer signs. */
  prepare(transfer: PrepareTransferRequest, isNewer: boolean): Observable<PrepareTransferResponse> {
    // The request is created inside `switchMap`, so nothing is sent until the refresh has emitted.
    // If the refresh fails, its error reaches the caller and no transfer is prepared.
    return this.refreshToken.refreshTokenBeforeCall().pipe(
      switchMap(() => {
        const { headers } = this.version(isNewer ? '4.0' : '3.0');
        // `HttpHeaders` can't be changed in place: `append` returns a new object, and that result
        // has to be the one passed on.
        return this.gateway.post(`${transfers}/prepare`, transfer, {
          headers: headers.append('x-os-platform', this.device.getPlatform()),
        });
      }),
      understand(prepared),
    );
  }

  /**
   * Sends only `asString`, not the transfer itself, so the text must come from the validation of
   * exactly this transfer.
   */
  confirm(request: { asString: Given }): Observable<TransferStatusResponse> {
    return this.gateway.post(`${transfers}/confirm`, request, this.version('4.0')).pipe(understandStatus());
  }

  /**
   * Gives the same type as `confirm`, so `outcomeOf` and the error texts work for both answers.
   */
  status(request: { paymentId: Given }): Observable<TransferStatusResponse> {
    return this.gateway.post(`${transfers}/status`, request, this.version('4.0')).pipe(understandStatus());
  }
}

// --- The recurring transfer ------------------------------------------------------------------------------------------

const start: Read<WireDateMilli> = (value, place) => toWireDateMilli(instant(value, place));
/**
 * The dates are read by `start`, which must be declared above because this reader is built as soon
 * as the module loads. It cuts them to whole seconds: 1706745600500 becomes 1706745600000 with the
 * text "2024-02-01T00:00:00Z".
 */
const interval = record<TransferIntervalType>({
  id: text,
  intervalOptions: maybe(list(record<TransferIntervalOption>({ id: text, initialTransferDate: start }))),
  calendarOptions: maybe(
    record<NonNullable<TransferIntervalType['calendarOptions']>>({
      today: maybe(start),
      maxDate: maybe(start),
      selectedDate: maybe(start),
    }),
  ),
});

@Injectable({ providedIn: 'root' })
export class RecurringTransferIntervalTypesService extends Requests {
  getIntervalTypes(): Observable<TransferIntervalTypes> {
    // An empty list of interval types is a valid result here; the effect that asked for it then
    // doesn't open the modal.
    const types = record<TransferIntervalTypes>({ intervalTypes: list(interval), disabledDates: list(start) });
    return this.gateway.get(`${recurringTransfers}/intervaltypes`, this.version('2.0')).pipe(understand(types));
  }
}

@Injectable({ providedIn: 'root' })
export class RecurringTransferService extends Requests {
  validateTransfer(request: RecurringTransferRequest): Observable<RecurringTransferValidation> {
    return this.gateway
      .post(`${recurringTransfers}/validate`, request, this.version('1.0'))
      .pipe(understand(record<RecurringTransferValidation>({})));
  }

  /**
   * Posts to the base path itself. The `orderId` must be the one from `validateTransfer`, and a
   * repeated request must carry the same one, or the bank can't recognise the repetition.
   */
  createTransfer(request: CreateRecurringTransferRequest): Observable<CreatedRecurringTransfer> {
    return this.gateway
      .post(recurringTransfers, request, this.version('1.0'))
      .pipe(understand(record<CreatedRecurringTransfer>({ paymentId: given })));
  }

  /**
   * Needed only if `createTransfer` answered with `signRequired`. It takes the `paymentId` from
   * that answer and returns the id of the signature to be made.
   */
  prepareSigning(request: { paymentId: Given }): Observable<{ signId: string }> {
    return this.gateway
      .post(`${recurringTransfers}/signing/prepare`, request, this.version('1.0'))
      .pipe(understand(record<{ signId: string }>({ signId: id })));
  }

  /**
   * Uses the same status reader as single transfers, though with another path and version, so the
   * caller can judge both kinds of payment alike.
   */
  getTransferStatus(request: { paymentId: Given }): Observable<TransferStatusResponse> {
    return this.gateway.post(`${recurringTransfers}/status`, request, this.version('1.0')).pipe(understandStatus());
  }
}

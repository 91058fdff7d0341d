/*
 * Talks to the bank's direct debit endpoints and converts between its answers and the types of the
 * application. Loads go through `scalingRetry` and then through readers that describe the expected
 * answer, after which some are mapped to a flatter form. Writes are sent without that retry,
 * because a write whose answer was lost may already have taken effect. A new agreement passes
 * through validation, a sign bundle and a confirmation that carries the sign id. Errors are passed
 * on to the callers, and one service turns an HTTP error into the error type of the form.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  amount,
  type Given,
  given,
  id,
  list,
  maybe,
  needed,
  orEmpty,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { map, type Observable, switchMap } from 'rxjs';
import type { PickerAccount } from '../../accounts';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import { REFRESH_TOKEN } from '../../session/contract';
import { lines, partId, pickerAccount } from '../transfer/answers';
import type {
  BsAgreement,
  BsAgreementKey,
  BsCreditor,
  BsDetails,
  BsMembership,
  BsMembershipRequest,
  BsPayingAccount,
  RecurringPaymentsError,
} from './contract';

/**
 * Shared start of the paths here; `saveBsConfirmation$` posts to it without anything added.
 */
const directDebit = 'cvx/micro/recurringpayments/bs';

// --- One agreement ---------------------------------------------------------------------------------------------------

type AccountFields = 'regNo' | 'accountNo' | 'accountName' | 'shadowAccountId' | 'shadowAccountName';
type Permissions = 'allowedToCancel' | 'allowedToChangeName' | 'allowedToChangeAccount';
/** The bank's answer with the details of one agreement. */
export interface WireBsDetails extends Omit<BsDetails, AccountFields | Permissions | 'paymentLines'> {
  readonly account: Pick<BsDetails, AccountFields>;
  readonly permissions: Pick<BsDetails, Permissions>;
  readonly payments: BsDetails['paymentLines'];
}

const payments = list(record<WireBsDetails['payments'][number]>({ date: text }));
/**
 * Account and permissions are wrapped in `orEmpty`, so that an answer without these groups can
 * still be read; their fields are then undefined.
 */
const details = record<WireBsDetails>({
  account: orEmpty(
    record<WireBsDetails['account']>({ regNo: maybe(id), accountNo: maybe(id), shadowAccountId: maybe(partId) }),
  ),
  permissions: orEmpty(record<WireBsDetails['permissions']>({})),
  detailLines: lines,
  // A missing list of payments becomes an empty one, so `paymentLines` is an array after each
  // load.
  payments: (value, place) => maybe(payments)(value, place) ?? [],
});

@Injectable({ providedIn: 'root' })
export class BsDetailsService {
  private readonly gateway = inject(GatewayClient);

  /**
   * The key may hold numbers or text, and the path needs text, hence the template strings. The
   * result is picked field by field, so additional fields of the answer do not reach the store.
   * Within the mapping, `details` and `payments` mean the answer and hide the readers of the same
   * names.
   */
  loadBsDetails$({ internalNo, agreementNo }: BsAgreementKey): Observable<BsDetails> {
    return this.gateway
      .get(`${directDebit}/{internalNo}-{agreementNo}`, {
        pathParams: { internalNo: `${internalNo}`, agreementNo: `${agreementNo}` },
      })
      .pipe(
        scalingRetry(),
        understand(details),
        map(({ account, permissions, payments, ...details }) => ({
          creditorName: details.creditorName,
          customerAgreementName: details.customerAgreementName,
          regNo: account.regNo,
          accountNo: account.accountNo,
          shadowAccountId: account.shadowAccountId,
          accountName: account.accountName,
          shadowAccountName: account.shadowAccountName,
          noticeText: details.noticeText,
          statusByCancel: details.statusByCancel,
          cancelDialogMessage: details.cancelDialogMessage,
          detailLines: details.detailLines,
          status: details.status,
          allowedToCancel: permissions.allowedToCancel,
          allowedToChangeName: permissions.allowedToChangeName,
          allowedToChangeAccount: permissions.allowedToChangeAccount,
          paymentLines: payments,
        })),
      );
  }

  saveBsDetailsDescription$(body: BsAgreementKey & { readonly customerAgreementName: string }): Observable<unknown> {
    return this.gateway.put(`${directDebit}/name`, body);
  }

  saveBsDetailsAccount$(
    body: BsAgreementKey & BsPayingAccount,
  ): Observable<{ readonly status?: string; readonly isSaved: true }> {
    // The answer may be null, so `status` can be undefined. `isSaved` does not come from the bank:
    // it is true because a failed request would not reach this mapping.
    return this.gateway
      .put<{ status?: string } | null>(`${directDebit}/agreement/account`, body)
      .pipe(map((answer) => ({ status: answer?.status, isSaved: true })));
  }
}

@Injectable({ providedIn: 'root' })
export class BsCancelService {
  private readonly gateway = inject(GatewayClient);

  saveBsCancel$(body: BsAgreementKey): Observable<unknown> {
    // Completing without an error is the sign of success here; the caller does not look at the
    // content of the answer.
    return this.gateway.post(`${directDebit}/cancel`, body);
  }
}

// --- Accounts that may pay -------------------------------------------------------------------------------------------

/** An account that can pay for an existing agreement. */
export interface WireBsAccount {
  readonly regNumber: string;
  readonly accountNumber: string;
  readonly publicId: string;
  readonly accountName: string;
  readonly accountOwner?: string;
  /**
   * Arrives as text and is turned into a number by `toPickerAccount`.
   */
  readonly accountOwnerRefNumber: string;
  readonly balance: { readonly amount: number; readonly currencyCode: string };
  /**
   * May be missing or null; the booked balance then stands in for it.
   */
  readonly availableAmount?: { readonly amount: number } | null;
  readonly overdraft?: boolean;
  readonly shadowAccounts?:
    | readonly {
        readonly shadowAccountId: string;
        readonly shadowAccountName: string;
        readonly balance: { readonly amount: number };
      }[]
    | null;
}
const part = record<NonNullable<WireBsAccount['shadowAccounts']>[number]>({ shadowAccountId: partId, balance: amount });
/**
 * Reads an account in the form used for existing agreements. `accountOfNew` uses it too, for
 * entries that have a `regNumber`.
 */
const account = record<WireBsAccount>({
  regNumber: id,
  accountNumber: id,
  balance: amount,
  availableAmount: maybe(amount),
  shadowAccounts: maybe(list(part)),
});

/** The accounts for a new agreement come either as picker accounts or in the form used for existing agreements. */
const accountOfNew: Read<PickerAccount> = (value, place) =>
  (value as Partial<WireBsAccount> | null)?.regNumber === undefined
    ? pickerAccount(value, place)
    : toPickerAccount(account(value, place));

/**
 * Adds a flag that is true exactly when the list of shadow accounts has entries.
 */
interface BsPickerAccount extends PickerAccount {
  readonly shadowAccountsAvailable: boolean;
}

@Injectable({ providedIn: 'root' })
export class BsAccountsService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * Loads the accounts that may pay for this one agreement. Unlike `loadBsAccounts$`, it expects a
   * single form of account and converts the whole list after reading.
   */
  loadBsAccountsDetails$({ internalNo, agreementNo }: BsAgreementKey): Observable<BsPickerAccount[]> {
    return this.gateway
      .get(`${directDebit}/accounts/{internalNo}-{agreementNo}`, {
        ...this.headers.getVersionHeaderAsObject('2.0'),
        pathParams: { internalNo: `${internalNo}`, agreementNo: `${agreementNo}` },
      })
      .pipe(
        scalingRetry(),
        understand(record<{ accounts: readonly WireBsAccount[] }>({ accounts: needed(list(account)) })),
        map(({ accounts }) => accounts.map(toPickerAccount)),
      );
  }

  /** Loads the accounts that can pay for a new agreement. */
  loadBsAccounts$(): Observable<readonly PickerAccount[]> {
    // No conversion follows the reading, because `accountOfNew` has already returned picker
    // accounts, whichever form an entry had.
    return this.gateway.get(`${directDebit}/v2/accounts`, this.headers.getVersionHeaderAsObject('2.0')).pipe(
      scalingRetry(),
      understand(record<{ accounts: readonly PickerAccount[] }>({ accounts: needed(list(accountOfNew)) })),
      map(({ accounts }) => accounts),
    );
  }
}

/**
 * Falls back to the balance if the available amount is missing: a balance of 100 with 150
 * available gives 150 and 100, and without the available amount both are 100. An available amount
 * of 0 stays 0, because `??` replaces null and undefined but not zero.
 */
function toPickerAccount(account: WireBsAccount): BsPickerAccount {
  // Missing, null and empty lists are treated alike, which keeps the flag and the mapped list in
  // agreement.
  const shadowAccounts = account.shadowAccounts ?? [];
  return {
    regNo: account.regNumber,
    accountNo: account.accountNumber,
    publicId: account.publicId,
    name: account.accountName,
    currency: account.balance.currencyCode,
    ownerRef: Number.parseInt(account.accountOwnerRefNumber, 10),
    shadowAccountsAvailable: shadowAccounts.length > 0,
    shadowAccounts: shadowAccounts.map((part) => ({
      id: part.shadowAccountId,
      name: part.shadowAccountName,
      balance: part.balance.amount,
    })),
    balance: {
      availableBalance: (account.availableAmount ?? account.balance).amount,
      balanceAccount: account.balance.amount,
      overdraft: account.overdraft,
    },
    ownerName: account.accountOwner,
  };
}

// --- A new agreement -------------------------------------------------------------------------------------------------

@Injectable({ providedIn: 'root' })
export class BsCreditornameService {
  private readonly gateway = inject(GatewayClient);

  /**
   * Lets errors through; the effect that calls it decides that a missing name is acceptable.
   */
  loadBsCreditorname$({ pbsNumber, debtorGroup }: BsCreditor): Observable<{ readonly creditorName: string }> {
    return this.gateway
      .get(`${directDebit}/creditor/{pbsNumber}-{debtorGroup}`, { pathParams: { pbsNumber, debtorGroup } })
      .pipe(scalingRetry(), understand(record<{ creditorName: string }>({ creditorName: text })));
  }
}

@Injectable({ providedIn: 'root' })
export class BsAgreementService {
  private readonly gateway = inject(GatewayClient);

  /** Returns the agreement as it will be signed. */
  validateAgreement$(agreement: BsAgreement): Observable<BsAgreement> {
    // The answer replaces what was sent, so the signing step should use the returned agreement and
    // not the customer's input.
    return this.gateway.post(`${directDebit}/validate`, agreement).pipe(understand(record<BsAgreement>({})));
  }

  /** The answer may be empty if no membership is missing. */
  checkMembership$(request: BsMembershipRequest): Observable<BsMembership> {
    return this.gateway
      .post(`${directDebit}/directdebitagreement`, request)
      .pipe(understand(orEmpty(record<BsMembership>({}))));
  }
}

@Injectable({ providedIn: 'root' })
export class BsConfirmationService {
  private readonly gateway = inject(GatewayClient);
  private readonly refreshToken = inject(REFRESH_TOKEN);

  /** Waits for a fresh token, so that the session does not end while the customer signs. */
  createSignbundle$(request: BsAgreement): Observable<Given> {
    // `switchMap` holds the request back until the refresh has emitted. If the refresh fails,
    // nothing is posted and the caller receives that error.
    return this.refreshToken.refreshTokenBeforeCall().pipe(
      switchMap(() => this.gateway.post(`${directDebit}/sign`, request)),
      understand(record<{ signId: Given }>({ signId: given })),
      map(({ signId }) => signId),
    );
  }

  saveBsConfirmation$(body: { readonly signId: Given }): Observable<unknown> {
    return this.gateway.post(directDebit, body);
  }
}

@Injectable({ providedIn: 'root' })
export class RecurringPaymentsErrorMapperService {
  /**
   * The overloads tell the compiler that a given failure yields an error object, so that such
   * callers need no check for undefined.
   */
  mapHttpErrorResponseToRecurringPaymentsResponseError(failure: HttpErrorResponse): RecurringPaymentsError;
  mapHttpErrorResponseToRecurringPaymentsResponseError(
    failure: HttpErrorResponse | null | undefined,
  ): RecurringPaymentsError | undefined;
  mapHttpErrorResponseToRecurringPaymentsResponseError(
    failure: HttpErrorResponse | null | undefined,
  ): RecurringPaymentsError | undefined {
    if (!failure) return undefined;
    type Validation = Partial<Omit<RecurringPaymentsError, 'statusCode' | 'statusText'>>;
    // The body of a failed response can be null, for instance when the server sent none, and
    // destructuring null would throw.
    const { validation } = (failure.error ?? {}) as { validation?: Validation | null };
    // The HTTP status is kept even without validation data: a 400 with an empty body gives the
    // status code 400 and null in the four validation fields. A network failure has the status 0.
    return {
      statusCode: failure.status,
      statusText: failure.statusText,
      fieldName: validation?.fieldName ?? null,
      message: validation?.message ?? null,
      messageCode: validation?.messageCode ?? null,
      messageType: validation?.messageType ?? null,
    };
  }
}

/*
 * Sends the requests about bills and reads each answer, mostly through descriptions passed to
 * `understand`, before the app gets it. The services share a base class that supplies the gateway
 * and the version header. A payment passes through validation, then preparation for signing, then
 * the status request, which needs the payment's id. Only reading and deleting saved recipients ask
 * for retries here.
 */
import type { HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { amount, id, list, maybe, number, orEmpty, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable, switchMap, take } from 'rxjs';
import { DeviceDetailsService } from '../../core';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import { REFRESH_TOKEN } from '../../session/contract';
import { day, endStatus, pickerAccount, prepared } from '../transfer/answers';
import { namePayment, TransferEndStatus, type WireDate } from '../transfer/records';
import type {
  PayBillAccount,
  PayBillCreditorKey,
  PayBillDefaultValues,
  PayBillSavedRecipient,
  PayBillStatusRequest,
  PayBillStatusResponse,
  PreparePayBillRequest,
  PreparePayBillResponse,
  ValidatePayBillRequest,
  ValidatePayBillResponse,
} from './contract';

// All requests about bills. The steps of a payment are never retried.

const bills = 'cvx/micro/paybill';
const savedRecipients = `${bills}/savedrecipients`;

/**
 * The fields call `inject`, so a subclass must be created in an injection context, such as by
 * Angular's injector. `version` returns an object with `headers` that can be used as the request
 * options or spread into them.
 */
abstract class Requests {
  protected readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  protected version(version: string): { headers: HttpHeaders } {
    return this.headers.getVersionHeaderAsObject(version);
  }
}

@Injectable({ providedIn: 'root' })
export class PayBillAccountsService extends Requests {
  loadPayBillAccounts$(): Observable<PayBillAccount[]> {
    return this.gateway.get(`${bills}/accounts`, this.version('2.0')).pipe(understand(list(pickerAccount)));
  }
}

@Injectable({ providedIn: 'root' })
export class PayBillCreditorService extends Requests {
  /**
   * The bank may leave out the creditor's name. It then becomes an empty string, so callers get a
   * string and not undefined.
   */
  loadPayBillCreditor$({ cardType, creditorId }: PayBillCreditorKey): Observable<{ name: string }> {
    return this.gateway
      .get(`${bills}/creditor/{cardType}/{creditorId}`, {
        ...this.version('2.0'),
        pathParams: { cardType, creditorId },
      })
      .pipe(
        understand(record<{ creditorName?: string }>({ creditorName: maybe(text) })),
        map(({ creditorName = '' }) => ({ name: creditorName })),
      );
  }
}

@Injectable({ providedIn: 'root' })
export class PayBillDefaultValuesService extends Requests {
  loadPayBillDefaultValues$(): Observable<PayBillDefaultValues> {
    // Describes the answer as it is sent. It differs from the result in `nextValidPayBillDate`,
    // which is a wire date here and a number of milliseconds there.
    type Answer = Omit<PayBillDefaultValues, 'nextValidPayBillDate'> & { readonly nextValidPayBillDate: WireDate };
    const values = record<Answer>({
      remittanceInformationMaxLength: maybe(number),
      messageValidationRegex: maybe(text),
      currentDate: maybe(day),
      nextValidPayBillDate: day,
      bankHolidays: list(day),
    });
    // `epoch` counts seconds, so 1591574400 becomes 1591574400000, which is 8 June 2020 in UTC.
    // The current date and the bank holidays stay wire dates.
    return this.gateway.get(`${bills}/defaultvalues`, this.version('3.0')).pipe(
      understand(values),
      map((answer) => ({
        remittanceInformationMaxLength: answer.remittanceInformationMaxLength,
        messageValidationRegex: answer.messageValidationRegex,
        currentDate: answer.currentDate,
        nextValidPayBillDate: answer.nextValidPayBillDate.epoch * 1000,
        bankHolidays: answer.bankHolidays,
      })),
    );
  }
}

/**
 * Used for the rows of the list and for the answer to saving, so both are read by the same rules.
 */
const recipient = record<PayBillSavedRecipient>({ id, name: text, cardType: id, creditorId: id });

@Injectable({ providedIn: 'root' })
export class PayBillSavedRecipientsService extends Requests {
  private readonly options = this.version('2.0');

  /** To check that a recipient is gone, pass `whole` for `rows`: it fails if any recipient can't be read. */
  loadPayBillSavedRecipients$(rows: typeof list = list): Observable<readonly PayBillSavedRecipient[]> {
    // The retry stands before `understand`, so it covers a failed request but not an answer that
    // can't be read.
    return this.gateway.get(savedRecipients, this.options).pipe(scalingRetry(), understand(rows(recipient)));
  }

  /**
   * Has no retry, because a repeated post could save the recipient twice. The result can be
   * undefined, so callers can't count on getting the new id.
   */
  saveRecipient$(added: Omit<PayBillSavedRecipient, 'id'>): Observable<PayBillSavedRecipient | undefined> {
    return this.gateway.post(savedRecipients, added, this.options).pipe(understand(maybe(recipient)));
  }

  /** Can be retried: deleting a recipient twice has the same result. */
  deletePayBillSavedRecipient$({ id }: PayBillSavedRecipient): Observable<unknown> {
    const pathParams = { payBillSavedRecipientId: id };
    // Statuses in the 400 family are excluded from the retry: the same request would most likely
    // be refused again.
    return this.gateway
      .delete(`${savedRecipients}/{payBillSavedRecipientId}`, { ...this.options, pathParams })
      .pipe(scalingRetry({ excludedStatusCodeFamilies: [400] }));
  }
}

@Injectable({ providedIn: 'root' })
export class PayBillValidateService extends Requests {
  /**
   * The caller chooses the version. It changes only the header; the path and the body are the same
   * for both.
   */
  validate({
    validateRequest,
    apiVersion,
  }: {
    validateRequest: ValidatePayBillRequest;
    apiVersion: '3.0' | '4.0';
  }): Observable<ValidatePayBillResponse> {
    return this.gateway
      .post(`${bills}/validate`, validateRequest, this.version(apiVersion))
      .pipe(understand(record<ValidatePayBillResponse>({ newDate: maybe(day), fee: maybe(amount) })));
  }
}

@Injectable({ providedIn: 'root' })
export class PayBillPaymentAndSigningService extends Requests {
  private readonly refreshToken = inject(REFRESH_TOKEN);
  private readonly device = inject(DeviceDetailsService);

  /** Waits for a fresh token, so that the session does not end while the customer signs. */
  initiatePaymentAndSigning(request: PreparePayBillRequest): Observable<PreparePayBillResponse> {
    // The request is sent only once the token step has emitted. Without `take(1)`, a second
    // emission would make `switchMap` drop the running request and prepare the payment again.
    return this.refreshToken.refreshTokenBeforeCall().pipe(
      take(1),
      switchMap(() =>
        this.gateway.post(`${bills}/prepare`, request, {
          headers: this.version('3.0').headers.append('x-os-platform', this.device.getPlatform()),
        }),
      ),
      understand(prepared),
    );
  }
}

/**
 * The bank may send only `messageEnum`, the reason of a failure, and nothing if there is none. Without a status the
 * payment counts as completed.
 */
const billStatus = orEmpty(
  record<PayBillStatusResponse>({
    // Fills in a missing status before `endStatus` reads it. This is not yet the final word:
    // `getStatus` still looks at `messageEnum`.
    status: (value, place) => endStatus(value ?? TransferEndStatus.COMPLETED, place),
  }),
);

@Injectable({ providedIn: 'root' })
export class PayBillStatusService extends Requests {
  getStatus(request: PayBillStatusRequest): Observable<PayBillStatusResponse> {
    // The order matters. An answer with only a `messageEnum` is first read as completed and then
    // turned into an error, and a reason also overrides a status that the bank did send. With a
    // null `messageEnum` and no status it stays completed. The payment id comes from the request,
    // because the answer may be empty.
    return this.gateway.post(`${bills}/status`, request, this.version('3.0')).pipe(
      understand(billStatus),
      map((answer) => (answer.messageEnum ? { ...answer, status: TransferEndStatus.ERROR } : answer)),
      map((answer) => namePayment(answer, request.paymentId)),
    );
  }
}

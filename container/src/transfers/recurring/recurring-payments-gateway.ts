/*
 * Talks to the bank about a customer's recurring payments and turns its answers into the shapes of
 * the contract. Requests go through GatewayClient under one shared path, and the reads pass the
 * answer through a record description before it is mapped or handed on. The overview flattens
 * nested accounts into plain name fields, so pages needn't know the wire format. The services keep
 * no data between calls, and failures reach the subscriber as errors of the stream.
 */
import { inject, Injectable } from '@angular/core';
import { type Given, given, id, list, orEmpty, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { lines } from '../transfer/answers';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import type {
  AgreementOwner,
  LoanAccount,
  PaymentServiceSummary,
  RecurringLoanDetailsAnswer,
  RecurringPaymentsOverview,
  RecurringTransferDeletion,
  RecurringTransferDetailsAnswer,
} from './contract';

const recurringPayments = 'cvx/micro/recurringpayments';

// --- All recurring payments ------------------------------------------------------------------------------------------

interface WireAccount {
  readonly accountName: string;
  readonly shadowAccountName?: string;
}
interface WireAmount {
  readonly amount: number;
  readonly currency: string;
}
/** The bank's answer with all recurring payments of the customer. */
export interface WireOverview {
  readonly transfers: readonly (WireAmount & {
    readonly receiver: string;
    readonly paymentNo: string;
    readonly account: WireAccount;
  })[];
  /**
   * The account arrives nested here, while PaymentServiceSummary has its names flat. The other
   * fields have the same names on both sides and are passed on by a spread.
   */
  readonly paymentServices: readonly (Omit<PaymentServiceSummary, keyof WireAccount> & {
    readonly account: WireAccount;
  })[];
  readonly loans: readonly (WireAmount & {
    readonly fromAccount: WireAccount;
    readonly toAccount: WireAccount & { readonly regNo: string; readonly accountNo: number };
  })[];
  readonly createFixedTransferAllowed: boolean;
  readonly createPaymentServiceAllowed: boolean;
}

/**
 * Shared by transfers, agreements and loans. The mapping in loadOverview$ reads accountName
 * without checking the account itself, so a row needs an object here, even one that holds no
 * names.
 */
const account = orEmpty(record<WireAccount>({}));
const transfer = record<WireOverview['transfers'][number]>({ receiver: text, paymentNo: id, account });
const agreement = record<WireOverview['paymentServices'][number]>({
  internalNo: given,
  agreementNo: given,
  creditorName: text,
  account,
});
const loan = record<WireOverview['loans'][number]>({
  fromAccount: account,
  toAccount: record<WireOverview['loans'][number]['toAccount']>({ accountName: text, regNo: id }),
});

/**
 * Gets the rest of a row after the other fields were taken out, and picks two of them: amount 1250
 * with currency DKK becomes amount 1250 with currencyCode DKK. Further fields from the bank don't
 * get through.
 */
const toAmount = ({ amount, currency }: WireAmount) => ({ amount, currencyCode: currency });

@Injectable({ providedIn: 'root' })
export class RecurringPaymentsOverviewService {
  private readonly gateway = inject(GatewayClient);

  /** To check that a payment is gone, pass `whole` for `rows`: it fails if any payment can't be read. */
  loadOverview$(rows: typeof list = list): Observable<RecurringPaymentsOverview> {
    // The chosen reader applies to the three lists alike, so with `whole` an unreadable loan fails
    // the load just as an unreadable transfer does.
    const overview = { transfers: rows(transfer), paymentServices: rows(agreement), loans: rows(loan) };
    // The retry comes before understand, so it repeats failed requests but not an answer that
    // arrived and can't be understood.
    return this.gateway.get(recurringPayments).pipe(
      scalingRetry(),
      understand(record<WireOverview>(overview)),
      map(({ transfers, paymentServices, loans, createFixedTransferAllowed, createPaymentServiceAllowed }) => ({
        transfers: transfers.map(({ receiver, paymentNo, account, ...amount }) => ({
          receiver,
          paymentNo,
          accountName: account.accountName,
          shadowAccountName: account.shadowAccountName,
          amount: toAmount(amount),
        })),
        paymentServices: paymentServices.map(({ account, ...agreement }) => ({
          ...agreement,
          accountName: account.accountName,
          shadowAccountName: account.shadowAccountName,
        })),
        loans: loans.map(({ fromAccount, toAccount, ...amount }) => ({
          fromAccountName: fromAccount.accountName,
          fromShadowAccountName: fromAccount.shadowAccountName,
          toAccountName: toAccount.accountName,
          toRegNo: toAccount.regNo,
          toAccountNo: toAccount.accountNo,
          amount: toAmount(amount),
        })),
        createFixedTransferAllowed,
        createPaymentServiceAllowed,
      })),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class RecurringPaymentsOwnersService {
  private readonly gateway = inject(GatewayClient);

  loadOwners$({ publicId }: { publicId: string }): Observable<readonly AgreementOwner[]> {
    type WireOwner = Pick<AgreementOwner, 'name' | 'loggedInUser'> & { readonly refno: Given };
    // The id goes in as a path parameter, so that it stays one segment of the address: a/b is sent
    // as a%2Fb.
    return this.gateway.get(`${recurringPayments}/accounts/{publicId}/owners`, { pathParams: { publicId } }).pipe(
      understand(list(record<WireOwner>({ name: text, refno: given }))),
      map((owners) => {
        // Thrown inside map, this becomes an error of the stream, so an empty answer ends up as a
        // failure action and not as an empty list of owners.
        if (!owners.length) throw new Error('The account has no owner');
        return owners.map(({ name, refno, loggedInUser }) => ({ name, refNo: refno, loggedInUser }));
      }),
    );
  }
}

// --- One transfer ----------------------------------------------------------------------------------------------------

@Injectable({ providedIn: 'root' })
export class RecurringTransferDetailsService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getDetails(paymentNo: string): Observable<RecurringTransferDetailsAnswer> {
    const details = record<RecurringTransferDetailsAnswer>({
      fixedTransferPermissions: orEmpty(record<RecurringTransferDetailsAnswer['fixedTransferPermissions']>({})),
      detailLines: lines,
    });
    return this.gateway
      .get(`${recurringPayments}/transfer/details/{paymentNo}`, {
        ...this.headers.getVersionHeaderAsObject('1.0'),
        pathParams: { paymentNo },
      })
      .pipe(understand(details));
  }
}

@Injectable({ providedIn: 'root' })
export class RecurringTransferDeleteService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  deleteTransfer(transferId: string): Observable<RecurringTransferDeletion> {
    // An answer without a body becomes an empty object, because the deletion effect reads
    // messageEnum from it directly.
    return this.gateway
      .delete<RecurringTransferDeletion>(`${recurringPayments}/transfer/{transferId}`, {
        ...this.headers.getVersionHeaderAsObject('1.0'),
        pathParams: { transferId },
      })
      .pipe(map((answer) => answer ?? {}));
  }
}

// --- One loan --------------------------------------------------------------------------------------------------------

@Injectable({ providedIn: 'root' })
export class RecurringLoanDetailsService {
  private readonly gateway = inject(GatewayClient);

  getDetails(loan: LoanAccount): Observable<RecurringLoanDetailsAnswer> {
    // The loan is identified by the body of the request, not by its address. Unlike the overview,
    // a failed request isn't repeated here.
    return this.gateway
      .post(`${recurringPayments}/loan/details`, loan)
      .pipe(understand(record<RecurringLoanDetailsAnswer>({ detailLines: lines })));
  }
}

/*
 * Supplies the payment and, derived from it, the approval that it still waits for. The first
 * provider reads the payment repeatedly until its status is no longer an unprocessed one; the
 * second turns that result into a pending approval, or into null if nothing is left to approve.
 */
import { inject } from '@angular/core';
import { map, of, retry, timeout } from 'rxjs';
import {
  CREATED_PAYMENT,
  DEBTOR_ACCOUNT,
  defineProvider,
  getPaymentOperationDecl,
  OPERATION_SERVICE,
  PAYMENT,
  PAYMENT_SIGNED,
  PENDING_APPROVAL,
  type PendingApproval,
} from '../contract';
import { ReceiptService } from './receipt.service';

/** Timeouts, because the customer can't leave while the payment is being read. */
const READ_TIMEOUT_MS = 10_000;
const TOTAL_TIMEOUT_MS = 30_000;
const UNPROCESSED = ['PENDING_PROCESSING', 'PENDING'];
/**
 * Ten pauses of 2 s take 20 s, which leaves about 10 s of the total timeout for the reads
 * themselves.
 */
const REPETITIONS = { count: 10, delay: 2000 };

/**
 * Reads the signed payment until the bank has processed it. Call both functions of this file in an injection context.
 */
export function paymentProvider() {
  const operations = inject(OPERATION_SERVICE);
  return defineProvider(PAYMENT, [CREATED_PAYMENT, PAYMENT_SIGNED], ({ paymentId }) =>
    operations.invokeFullResponse(getPaymentOperationDecl, { paymentId }).pipe(
      timeout(READ_TIMEOUT_MS),
      map((outcome) => {
        // Throwing above `retry` causes another read. Outcomes other than success pass through and
        // fail below `retry`, so they are not repeated.
        if (outcome.type === 'success' && UNPROCESSED.includes(outcome.response.status))
          throw new Error(`Payment in ${outcome.response.status}`);
        return outcome;
      }),
      retry(REPETITIONS),
      timeout(TOTAL_TIMEOUT_MS),
      map((outcome) => {
        if (outcome.type !== 'success') throw new Error(`Get payment failed: ${outcome.type}`);
        const { response } = outcome;
        if (response.status === 'ERROR') throw new Error('Payment in ERROR');
        return response;
      }),
    ),
  );
}

const isPending = (status: string): status is PendingApproval['status'] =>
  status === 'PENDING_BANK_APPROVAL' || status === 'PENDING_SMS_APPROVAL';

export function pendingApprovalProvider() {
  const receipts = inject(ReceiptService);
  return defineProvider(
    PENDING_APPROVAL,
    [PAYMENT, CREATED_PAYMENT, DEBTOR_ACCOUNT],
    (payment, { paymentId }, chosen) => {
      const { status, debtorAccount } = payment;
      if (!isPending(status)) return of(null);
      // The account in the payment takes precedence over the chosen one. `parseInt` drops leading
      // zeros: "0123" becomes 123.
      const { regNo, accountNo } = debtorAccount?.accountNumber ?? chosen.accountNumber;
      return of({
        paymentId,
        status,
        account: { regNo: parseInt(regNo, 10), accountNo: parseInt(accountNo, 10) },
        receiptDetails: receipts.generateReceiptKeyValue(payment),
      });
    },
  );
}

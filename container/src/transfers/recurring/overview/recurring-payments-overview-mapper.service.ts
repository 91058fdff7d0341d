/*
 * Turns the three kinds of recurring payment into one row type, so that a single list can show
 * them. Each map method sets the group, the texts and the icon, and copies the numbers that the
 * page's address needs. They share getSubtitle for the name of the paying account. The class keeps
 * no state, and the order of the input is kept.
 */
import { Injectable } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { LoanPaymentSummary, PaymentServiceSummary, RecurringTransferSummary } from '../contract';

/** A row of the overview, with the numbers for the address of its page. */
export interface RecurringPaymentListItem extends Partial<
  Pick<RecurringTransferSummary, 'paymentNo'> &
    Pick<PaymentServiceSummary, 'internalNo' | 'agreementNo'> &
    Pick<LoanPaymentSummary, 'toRegNo' | 'toAccountNo'>
> {
  /** Rows with the same value are grouped together. */
  readonly sortOrder: 0 | 1 | 2;
  /**
   * Goes together with sortOrder: transfer is 0, paymentService 1 and loan 2.
   */
  readonly key: 'transfer' | 'paymentService' | 'loan';
  readonly title: string;
  /** The account that pays. */
  readonly subtitle: string;
  /**
   * Set for agreements only, to the name that the customer gave them.
   */
  readonly description?: string;
  /** Shown instead of the subtitle. */
  readonly status?: string;
  /**
   * Left out for agreements, whose mapping sets no amount.
   */
  readonly amount?: Amount;
  /**
   * Transfers and loans use this one, while agreements use customAvatar instead.
   */
  readonly avatar?: string;
  readonly customAvatar?: string;
}

@Injectable({ providedIn: 'root' })
export class RecurringPaymentsOverviewMapper {
  mapTransfers(transfers: readonly RecurringTransferSummary[]): RecurringPaymentListItem[] {
    return transfers.map((transfer) => ({
      sortOrder: 0,
      key: 'transfer',
      title: transfer.receiver,
      subtitle: this.getSubtitle(transfer),
      amount: transfer.amount,
      avatar: 'swap',
      paymentNo: transfer.paymentNo,
    }));
  }

  /**
   * The custom icon is registered under this name in feature.ts, so a new name has to be changed
   * in both places.
   */
  mapPaymentServices(paymentServices: readonly PaymentServiceSummary[]): RecurringPaymentListItem[] {
    return paymentServices.map((agreement) => ({
      sortOrder: 1,
      key: 'paymentService',
      title: agreement.creditorName,
      subtitle: this.getSubtitle(agreement),
      customAvatar: 'transaction-bs',
      status: agreement.status,
      description: agreement.customerAgreementName,
      internalNo: agreement.internalNo,
      agreementNo: agreement.agreementNo,
    }));
  }

  mapLoans(loans: readonly LoanPaymentSummary[]): RecurringPaymentListItem[] {
    return loans.map((loan) => ({
      sortOrder: 2,
      key: 'loan',
      title: loan.toAccountName,
      subtitle: this.getSubtitle(loan),
      amount: loan.amount,
      avatar: 'moneybag',
      toRegNo: loan.toRegNo,
      toAccountNo: loan.toAccountNo,
    }));
  }

  /**
   * Joins the account and shadow account names: 'Budget' and 'Bills' give 'Budget - Bills', and
   * without a shadow account it is just 'Budget'.
   */
  getSubtitle(payment: RecurringTransferSummary | PaymentServiceSummary | LoanPaymentSummary): string {
    // The kinds keep the paying account in differently named fields, so the presence of the key
    // decides which pair is read.
    const names =
      'fromAccountName' in payment
        ? [payment.fromAccountName, payment.fromShadowAccountName]
        : [payment.accountName, payment.shadowAccountName];
    return names.filter(Boolean).join(' - ');
  }
}

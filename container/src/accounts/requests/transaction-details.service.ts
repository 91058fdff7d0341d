/*
 * Loads the details of a transaction, cancels a transaction and fetches an attachment, and has the
 * types for these. The endpoints do the choosing: the kind of the transaction decides the path and
 * which extra ids are sent. Loading takes separate values, while cancelling takes them from a
 * stored transaction.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { type TransactionEntity, TransactionKind } from '../contract';
import { type AttachmentLink, toDetailsRequest, TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

export enum TransactionAttachmentType {
  None = 'None',
  Message = 'Message',
  Links = 'Links',
  Both = 'Both',
}
export interface TransactionAttachment {
  links?: readonly AttachmentLink[];
  message?: string;
  type?: TransactionAttachmentType;
}
export enum SuspiciousPaymentStatus {
  NotSuspicious = 'NotSuspicious',
  AwaitingBank = 'AwaitingBank',
  AwaitingSms = 'AwaitingSms',
}
export interface DetailLine {
  key: string;
  values: readonly string[];
}
export interface TransactionDetails extends TransactionEntity {
  detailLines?: readonly DetailLine[];
  attachment?: TransactionAttachment;
  suspiciousPaymentStatus?: SuspiciousPaymentStatus;
  stoppable?: boolean;
}

@Injectable({ providedIn: 'root' })
export class TransactionDetailsService {
  private readonly gateway = inject(TransactionsGateway);

  /**
   * For a booked transaction, `sysId` and `autorId` are ignored. A reserved one uses both, and an
   * awaiting or upcoming one only `sysId`.
   */
  getTransactionDetails(
    publicId: string,
    transactionId: string,
    kind: TransactionKind = TransactionKind.booked,
    sysId?: string,
    autorId?: string,
  ): Observable<TransactionDetails> {
    const request = { publicId, transactionId, kind, sysId, autorId };
    return this.gateway.get(TransactionsEndpoints.transactionDetails.getEndpoint(request));
  }

  /**
   * The kind comes from `transaction.type`, so it must be set: without it, the address would be
   * that of a booked transaction.
   */
  cancelTransaction(publicId: string, transaction: TransactionEntity): Observable<unknown> {
    const request = toDetailsRequest(transaction, publicId);
    return this.gateway.delete(TransactionsEndpoints.cancelTransaction.getEndpoint(request));
  }

  /** Returns the document as text for the PDF viewer. */
  getAttachmentPdf(key: string, link: AttachmentLink): Observable<string> {
    // Fields that the link lacks are left out of the query.
    return this.gateway.get(TransactionsEndpoints.attachmentPdf.getEndpoint(key, link), { responseType: 'text' });
  }
}

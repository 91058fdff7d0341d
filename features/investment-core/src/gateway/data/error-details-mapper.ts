import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { isTradeRejection, type TradeRejection } from '../../contract';

/** What is known of a failed request; a status of 0 means that no answer came. */
export interface ErrorDetails {
  status: number;
  messageId?: string;
  detail?: string;
}

@Injectable({ providedIn: 'root' })
export class ErrorDetailsMapper {
  /** The bank's no to an order stays what it is, so that the customer can be told. */
  toError(failure: unknown): ErrorDetails | TradeRejection {
    if (!(failure instanceof HttpErrorResponse)) return { status: 0, detail: String(failure) };
    const { status, error, message } = failure;
    if (status === 409 && isTradeRejection(error)) return error;
    const { messageId, detail = message } = (error ?? {}) as Partial<ErrorDetails>;
    return { status, messageId, detail };
  }
}

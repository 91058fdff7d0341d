import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { isTradeRejection, type TradeRejection } from '../../contract';

/** Details of a failed request. The status is 0 if there was no answer. */
export interface ErrorDetails {
  status: number;
  messageId?: string;
  detail?: string;
}

@Injectable({ providedIn: 'root' })
export class ErrorDetailsMapper {
  /** Returns a `TradeRejection` unchanged, so that the customer can see its messages. */
  toError(failure: unknown): ErrorDetails | TradeRejection {
    if (!(failure instanceof HttpErrorResponse)) return { status: 0, detail: String(failure) };
    const { status, error, message } = failure;
    if (status === 409 && isTradeRejection(error)) return error;
    const { messageId, detail = message } = (error ?? {}) as Partial<ErrorDetails>;
    return { status, messageId, detail };
  }
}

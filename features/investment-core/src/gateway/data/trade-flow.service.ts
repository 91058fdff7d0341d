import { type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  amount,
  given,
  HttpHeaderService,
  id,
  maybe,
  ParameterizedBffClient,
  type Read,
  record,
  understand,
  whole,
} from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable, throwError } from 'rxjs';
import {
  isTradeRejection,
  type OrderAnswer,
  type PrepareTradeRequest,
  type TradeRejection,
  type TradeRejectionMessage,
  type TradeRequest,
} from '../../contract';
import { textIfAny } from './answers';
import { ErrorDetailsMapper } from './error-details-mapper';
import { buildRequestOptions } from './request-options';

const BASE = '/cvx/investment/tradeflow/';
/** The order can't be signed or executed without these two ids. */
const prepared = record<OrderAnswer>({ contractId: id, signId: given as Read<string> });
/** Every successful answer means that the order is placed. If it also reports an error, the outcome is unknown. */
const executed: Read<unknown> = (answer, place) => {
  const { severity } = Object(answer) as Partial<TradeRejection>;
  if (/^error/i.test(String(severity))) throw new Error(`${place} reports an error`);
  return answer;
};

const message = maybe(
  record<TradeRejectionMessage>({ text: textIfAny, price: maybe(amount), oldPrice: maybe(amount) }),
);
const rejection = record<TradeRejection>({
  severity: (value) => (/^warn/i.test(String(value)) ? 'WARN' : 'ERROR'),
  // A message that can't be read gets an empty text. The customer can't accept such a rejection.
  messages: whole((value, place) => message(value, place) ?? { text: '' }),
});

/** Checks, prepares, executes and deletes orders. If the bank rejects an order, the error is a `TradeRejection`. */
@Injectable({ providedIn: 'root' })
export class TradeFlowService {
  private readonly errors = inject(ErrorDetailsMapper);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  validateAndPrepareTrade(trade: TradeRequest): Observable<OrderAnswer> {
    return this.gateway
      .post(`${BASE}validate_and_prepare`, trade, buildRequestOptions(this.headers))
      .pipe(understand(prepared), this.failWithRejection());
  }

  prepareTrade(request: PrepareTradeRequest): Observable<OrderAnswer> {
    return this.gateway
      .post(`${BASE}prepare`, request, buildRequestOptions(this.headers))
      .pipe(understand(prepared), this.failWithRejection());
  }

  executeTrading(contractId: string): Observable<unknown> {
    return this.gateway
      .post(`${BASE}execute/{contractId}`, {}, buildRequestOptions(this.headers, { pathParams: { contractId } }))
      .pipe(understand(executed), this.failWithRejection());
  }

  /**
   * Fails with the gateway's error and its status. `isRefused` uses the status to tell a refusal from a lost answer.
   */
  deleteOngoingTrade(orderId: string): Observable<unknown> {
    return this.gateway
      .delete(`${BASE}trade/{orderId}`, buildRequestOptions(this.headers, { pathParams: { orderId } }))
      .pipe(catchError(({ error, status }: HttpErrorResponse) => throwError(() => ({ ...(error as object), status }))));
  }

  private failWithRejection<T>() {
    return catchError<T, Observable<never>>((failure: unknown) =>
      throwError(() => {
        const error = this.errors.toError(failure);
        return isTradeRejection(error) ? rejection(error, 'rejection') : error;
      }),
    );
  }
}

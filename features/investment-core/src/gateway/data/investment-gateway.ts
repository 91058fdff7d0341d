import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, type RequestOptions } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { buildRequestOptions, type RequestOptionsInput } from './request-options';

type Further = Pick<RequestOptions, 'observe' | 'responseType'>;

/** Sends requests to the bank's gateway with the headers that all investment requests need. */
@Injectable({ providedIn: 'root' })
export class InvestmentGateway {
  private readonly client = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  get<T>(path: string, input?: RequestOptionsInput, further?: Further): Observable<T> {
    return this.client.get(path, { ...buildRequestOptions(this.headers, input), ...further });
  }

  post<T>(path: string, body: unknown, input?: RequestOptionsInput): Observable<T> {
    return this.client.post(path, body, buildRequestOptions(this.headers, input));
  }

  put<T>(path: string, body: unknown, input?: RequestOptionsInput): Observable<T> {
    return this.client.put(path, body, buildRequestOptions(this.headers, input));
  }

  delete<T>(path: string, input?: RequestOptionsInput): Observable<T> {
    return this.client.delete(path, buildRequestOptions(this.headers, input));
  }
}

/*
 * Turns an endpoint description into one call of the gateway client. A private helper builds the
 * version header and passes on the query and path parameters, and the four request methods add the
 * address and, for post and put, the body.
 */
import { inject, Injectable } from '@angular/core';
import type { RequestOptions } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core';
import type { Endpoint } from './transactions-endpoints';

/** Sends requests to the addresses of `TransactionsEndpoints`, with the version of the answer that each one needs. */
@Injectable({ providedIn: 'root' })
export class TransactionsGateway {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * `options` is spread last and shallowly: `params` from a caller replace those of the endpoint,
   * and `headers` replace the whole object, including the version header.
   */
  get<T>(endpoint: Endpoint, options: RequestOptions = {}): Observable<T> {
    return this.gateway.get(endpoint.url, { ...this.optionsOf(endpoint), ...options });
  }

  post<T>(endpoint: Endpoint, body: unknown): Observable<T> {
    return this.gateway.post(endpoint.url, body, this.optionsOf(endpoint));
  }

  put<T>(endpoint: Endpoint, body: unknown): Observable<T> {
    return this.gateway.put(endpoint.url, body, this.optionsOf(endpoint));
  }

  delete<T>(endpoint: Endpoint): Observable<T> {
    return this.gateway.delete(endpoint.url, this.optionsOf(endpoint));
  }

  private optionsOf({ version, params, pathParams }: Endpoint): RequestOptions {
    return { headers: this.headers.getVersionHeader(version), params, pathParams };
  }
}

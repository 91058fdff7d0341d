import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { PiGatewayClient } from '../../../core/contract';

export const homeLoanBasePath = 'home-and-loans/boliglaan';
export const calculationBasePath = `${homeLoanBasePath}/calculation`;

interface Options {
  readonly pathParams?: Record<string, string>;
  /** Parameters without a value are not sent. */
  readonly params?: Readonly<Record<string, string | number | undefined>>;
  readonly headers?: Record<string, string>;
  readonly version?: '1.0' | '2.0';
  /** For a GET request whose answer need not be JSON. All other requests also accept plain text. */
  readonly responseType?: 'text';
}

/** Sends the requests about homes and loans, with the headers that all of them need. */
@Injectable({ providedIn: 'root' })
export class LivingGateway {
  private readonly client = inject(PiGatewayClient);

  get<T>(path: string, options?: Options): Observable<HttpResponse<T>> {
    return this.client.get(path, toRequest(options));
  }

  post<T>(path: string, body?: unknown, options?: Options): Observable<HttpResponse<T>> {
    return this.client.post(path, body, toRequest(options));
  }
}

export const toBody = <T>(response$: Observable<HttpResponse<T>>): Observable<T> =>
  response$.pipe(map(({ body }) => body as T));

function toRequest({ pathParams, params = {}, headers, version = '1.0', responseType }: Options = {}) {
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return {
    observe: 'response' as const,
    headers: { Accept: `application/vnd.corvelle-v${version}+json`, ...headers },
    params: Object.fromEntries(given) as Record<string, string | number>,
    ...(pathParams && { pathParams }),
    ...(responseType && { responseType }),
  };
}

/*
 * Puts one base path in front of each dispute request and adds a version header before the SDK
 * client sends it. Callers pass a path that begins with a slash, because the base has none at its
 * end.
 */
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, type RequestOptions } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';

const BASE = 'cvx/micro/card-dispute';

/** Sends requests about disputes to the bank's gateway. */
@Injectable({ providedIn: 'root' })
export class DisputeGateway {
  private readonly client = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * `headers` comes after the spread, so headers passed in `options` are replaced by the version
   * header.
   */
  get<T>(path: string, options: RequestOptions = {}, version = '1.0'): Observable<T> {
    return this.client.get(BASE + path, { ...options, headers: this.headers.getVersionHeader(version) });
  }

  post<T>(path: string, body: unknown, options: RequestOptions = {}): Observable<T> {
    return this.client.post(BASE + path, body, { ...options, headers: this.headers.getVersionHeader('1.0') });
  }
}

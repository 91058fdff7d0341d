import { HttpParams } from '@angular/common/http';
import type { HttpHeaderService, RequestOptions } from '@tx-q7700/corvelle-sdk';

/** The timeout of requests that block the customer, in milliseconds. */
export const BLOCKING_REQUEST_MS = 30_000;

type QueryValue = string | number | boolean;

export interface RequestOptionsInput {
  /** The version of the answer. The default is 1. */
  version?: number;
  /** A list becomes one parameter, separated by commas. Missing values are left out. */
  queryParams?: Record<string, QueryValue | readonly QueryValue[] | null | undefined>;
  /** The values of the path parameters, by name. */
  pathParams?: Record<string, string>;
}

/** The headers and parameters of a request to the investment gateway. */
export function buildRequestOptions(
  headerService: HttpHeaderService,
  { version, queryParams = {}, pathParams }: RequestOptionsInput = {},
  contentType = 'application/json',
): Pick<RequestOptions, 'pathParams'> & {
  headers: ReturnType<HttpHeaderService['getVersionHeader']>;
  params: HttpParams;
} {
  let params = new HttpParams();
  for (const [name, value] of Object.entries(queryParams))
    if (value !== undefined && value !== null) params = params.append(name, String(value));
  const headers = headerService.getVersionHeader(String(version || 1)).set('content-type', contentType);
  return { headers, params, pathParams };
}

import { HttpParams } from '@angular/common/http';
import type { HttpHeaderService, RequestOptions } from '@tx-q7700/corvelle-sdk';

/** How long the bank may take to answer while the customer can do nothing else, in milliseconds. */
export const BLOCKING_REQUEST_MS = 30_000;

type QueryValue = string | number | boolean;

export interface RequestOptionsInput {
  /** The version of the answer; 1 unless given. */
  version?: number;
  /** A list goes out as one parameter, its items parted by commas; what is missing stays out. */
  queryParams?: Record<string, QueryValue | readonly QueryValue[] | null | undefined>;
  /** A value for each name in braces. */
  pathParams?: Record<string, string>;
}

/** What every request to the investment gateway carries. */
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

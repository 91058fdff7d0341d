import {
  HttpClient,
  HttpContext,
  type HttpErrorResponse,
  type HttpHeaders,
  type HttpParams,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, type Observable, of } from 'rxjs';
import { SDK_DIFFERENCES } from '../majors/differences';
import { refuseDots } from './descriptor-address';
import { HTTP_PATH_PATTERN_CONTEXT, HTTP_STF_CONTEXT, HTTP_TARGET_ID_CONTEXT } from './http-context';
import { HttpFetchBackend } from './http-fetch-backend';
import { HTTP_HANDLER } from './request-descriptor';

/** The options of Angular's HTTP client, and two of our own. */
export interface RequestOptions {
  /** The value for each "{name}" in the path, not yet encoded. */
  pathParams?: Record<string, string>;
  /** A tag for telemetry. */
  stf?: string;
  headers?: HttpHeaders | Record<string, string | string[]>;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  context?: HttpContext;
  observe?: 'body' | 'response' | 'events';
  responseType?: 'json' | 'text' | 'blob' | 'arraybuffer';
  reportProgress?: boolean;
  withCredentials?: boolean;
}

/** Angular's HTTP client with parameters in the path: "cvx/general/talks/{talkId}". */
export class ParameterizedHttpClient {
  constructor(
    private readonly http: HttpClient,
    private readonly targetId?: string,
    private readonly warnsOfPathParams = true,
  ) {}

  get<T>(template: string, options: RequestOptions = {}): Observable<T> {
    return this.send('GET', template, options);
  }

  head<T>(template: string, options: RequestOptions = {}): Observable<T> {
    return this.send('HEAD', template, options);
  }

  post<T>(template: string, body: unknown, options: RequestOptions = {}): Observable<T> {
    return this.send('POST', template, options, body);
  }

  put<T>(template: string, body: unknown, options: RequestOptions = {}): Observable<T> {
    return this.send('PUT', template, options, body);
  }

  patch<T>(template: string, body: unknown, options: RequestOptions = {}): Observable<T> {
    return this.send('PATCH', template, options, body);
  }

  delete<T>(template: string, options: RequestOptions = {}): Observable<T> {
    return this.send('DELETE', template, options);
  }

  /**
   * Returns the address, and the options for Angular's client. The request's context gets the data about how the
   * address was made.
   */
  formatUrlAndHandleMetadata(template: string, options?: RequestOptions) {
    if (!options) return { url: template };
    const { pathParams, stf, context = new HttpContext(), ...rest } = options;
    context.set(HTTP_TARGET_ID_CONTEXT, this.targetId);
    if (stf) context.set(HTTP_STF_CONTEXT, stf);
    if (!pathParams) return { url: template, options: { ...rest, context } };

    context.set(HTTP_PATH_PATTERN_CONTEXT, template);
    if (this.warnsOfPathParams && !template.includes('/{'))
      console.warn('Malformed PathParams for ParameterizedBffClient:', template);
    return { url: fillTemplate(template, pathParams), options: { ...rest, context } };
  }

  private send<T>(method: string, template: string, requestOptions: RequestOptions, body?: unknown): Observable<T> {
    const { url, options } = this.formatUrlAndHandleMetadata(template, requestOptions);
    const answer$ = defer(() => this.http.request(method, refuseDots(url), { ...options, body }) as Observable<T>);
    if (method === 'GET' || method === 'HEAD') return answer$;
    return answer$.pipe(
      catchError((failure: HttpErrorResponse) => of(acceptPlainText(failure, requestOptions.observe) as T)),
    );
  }
}

/**
 * The bank may answer a successful change with plain text, such as "OK", which Angular's client treats as a failure.
 * Returns that text. If the caller needs a record, `understand` still fails. An HTML page doesn't count: it comes from
 * a server before the gateway.
 */
function acceptPlainText(failure: HttpErrorResponse, observe: RequestOptions['observe']): unknown {
  const { error, status, headers, url } = failure as { error: { text?: string } | null } & HttpErrorResponse;
  if (status < 200 || status >= 300 || !error?.text || /^\s*</.test(error.text)) throw failure;
  return observe === 'response' ? new HttpResponse({ body: error.text, status, headers, url: url! }) : error.text;
}

function fillTemplate(template: string, pathParams: Record<string, string>): string {
  return template.replace(/\{([^}]+)}/g, (placeholder, name: string) => {
    if (pathParams[name] === undefined) throw new Error(`No value for ${placeholder} in ${template}`);
    return encodeURIComponent(pathParams[name]);
  });
}

/** Sends requests to the bank's gateway. The container adds address, key, token and language. */
@Injectable({
  providedIn: 'root',
  useFactory: () => {
    const http = new HttpClient(new HttpFetchBackend(inject(HTTP_HANDLER)));
    return new ParameterizedBffClient(http, 'BFF', inject(SDK_DIFFERENCES).warnsOfPathParams);
  },
})
export class ParameterizedBffClient extends ParameterizedHttpClient {}

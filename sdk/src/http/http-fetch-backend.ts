/*
 * Lets Angular's HTTP client send through a chain of handlers. A request becomes a
 * RequestDescriptor, the handler returns a Response for it, and that becomes an HttpResponse or an
 * HttpErrorResponse, unless the time limit ends the wait first. Unsubscribing aborts the signal
 * that travels in the descriptor.
 */
import {
  type HttpBackend,
  HttpErrorResponse,
  type HttpEvent,
  HttpHeaders,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { match, type Token } from 'path-to-regexp';
import { firstValueFrom, Observable, race } from 'rxjs';
import { HTTP_PATH_PATTERN_CONTEXT, HTTP_TARGET_ID_CONTEXT } from './http-context';
import type { RequestDescriptor, RequestHandler } from './request-descriptor';
import { failWhenLate } from './time-limit';

const PLACEHOLDER = /\{([^}]+)}/g;

/** The slowest upload that still gets enough time, in bytes per millisecond. */
const SLOWEST_LINE = 20;

/** Sends the requests of Angular's HTTP client through a handler chain. */
export class HttpFetchBackend implements HttpBackend {
  constructor(private readonly handler: RequestHandler) {}

  /**
   * The request is sent at once, not on subscription, and all subscribers of the result share one
   * answer. The teardown also runs when the answer fails, so a request that lost the race against
   * the time limit is aborted.
   */
  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    const abort = new AbortController();
    const answer = this.send(request, abort.signal);
    return new Observable((subscriber) => {
      answer.then(
        (response) => {
          subscriber.next(response);
          subscriber.complete();
        },
        (error: unknown) => subscriber.error(error),
      );
      return () => abort.abort();
    });
  }

  private async send(request: HttpRequest<unknown>, abortSignal: AbortSignal): Promise<HttpResponse<unknown>> {
    const descriptor = describe(request, abortSignal);
    // A text of 200,000 characters gives 200,000 / 20 = 10,000 ms. Other kinds of body give 0.
    const timeToSend = typeof descriptor.body === 'string' ? descriptor.body.length / SLOWEST_LINE : 0;
    return firstValueFrom(race(this.getAnswer(request, descriptor), failWhenLate(timeToSend)));
  }

  private async getAnswer(
    request: HttpRequest<unknown>,
    descriptor: RequestDescriptor,
  ): Promise<HttpResponse<unknown>> {
    let response: Response;
    try {
      response = await this.handler(descriptor);
    } catch (error) {
      throw new HttpErrorResponse({ error });
    }
    const headers = new HttpHeaders(response.headers);
    const { status, url } = response;
    let body: unknown;
    try {
      body = await readBody(response, request);
    } catch (error) {
      // Keeps the real status, so a 200 with unreadable JSON can be told from a request without an
      // answer.
      throw new HttpErrorResponse({ error, status, headers, url });
    }
    if (!response.ok) throw new HttpErrorResponse({ error: body, status, headers, url });
    return new HttpResponse({ body, status, headers, url });
  }
}

function describe(request: HttpRequest<unknown>, abortSignal: AbortSignal): RequestDescriptor {
  const address = request.urlWithParams;
  // Only "://" at the beginning counts, because a parameter may contain an address, too.
  const absolute = /^[^/?]+:\/\//.test(address) ? new URL(address) : undefined;
  // An absolute address loses its origin and the first "/", so "/cvx/notes" becomes "cvx/notes".
  // `withOrigin` puts the slash back.
  const [path, search] = splitAtQuery(absolute ? (absolute.pathname + absolute.search).slice(1) : address);
  const headers: Record<string, string[]> = {};
  // The detected type goes in first, because `createFetchHandler` lets the later of two spellings
  // win, and the caller's header has to replace it.
  const contentType = request.detectContentTypeHeader();
  if (contentType) headers['content-type'] = [contentType];
  for (const name of request.headers.keys()) headers[name] = request.headers.getAll(name) ?? [];
  // A repeated name ends up as one value: "a=1&a=2" becomes { a: '1,2' }.
  const query = new URLSearchParams(search);
  const body = request.serializeBody() as BodyInit | null;
  return {
    targetId: request.context.get(HTTP_TARGET_ID_CONTEXT) ?? 'BFF',
    method: request.method,
    headers,
    ...matchPath(path, request.context.get(HTTP_PATH_PATTERN_CONTEXT)),
    query: Object.fromEntries([...query.keys()].map((name) => [name, query.getAll(name).join()])),
    ...(absolute && { origin: absolute.origin }),
    ...(body && { body }),
    ...(request.withCredentials && { withCredentials: true }),
    abortSignal,
  };
}

/** Splits only at the first "?", because a value may contain one, too. */
function splitAtQuery(address: string): [path: string, search: string] {
  const start = address.indexOf('?');
  return start < 0 ? [address, ''] : [address.slice(0, start), address.slice(start + 1)];
}

function matchPath(path: string, template: string): Pick<RequestDescriptor, 'pathPattern' | 'pathParams'> {
  if (!template) return { pathPattern: path, pathParams: {} };
  // The template may have a query, but `path` has already lost its own. Splitting
  // "talks/{talkId}/x" gives "talks/", "talkId" and "/x", so the names stand at odd positions.
  const [written] = splitAtQuery(template);
  // Makes texts and parameters separate tokens. In a single pattern, the ":" of an address would begin a parameter,
  // too.
  const tokens = written
    .split(PLACEHOLDER)
    .map((part, index): Token => (index % 2 ? { type: 'param', name: part } : { type: 'text', value: part }));
  const pathPattern = written.replace(PLACEHOLDER, ':$1');
  // Matching decodes the values: "talks/a%20b/x" yields "a b", which `addressOf` encodes again.
  const found = match<Record<string, string>>({ tokens })(path);
  if (!found) throw new Error(`Could not match path against pattern, ${pathPattern} did not match ${path}`);
  return { pathPattern, pathParams: { ...found.params } };
}

/**
 * Blob and arraybuffer return before the status is considered, so a refusal arrives in that form,
 * too.
 */
async function readBody(response: Response, { method, responseType: type }: HttpRequest<unknown>): Promise<unknown> {
  if (type === 'blob') return response.blob();
  if (type === 'arraybuffer') return response.arrayBuffer();
  const text = await response.text();
  // A refusal is always in JSON, whatever type was requested.
  if (type === 'text' && response.ok) return text;
  // JSON.parse would throw on an empty text, so an answer without content becomes null.
  if (!text) return null;
  // For methods other than GET, the thrown record carries `text`, which `acceptPlainText` needs to
  // accept an answer such as "OK".
  try {
    return JSON.parse(text) as unknown;
  } catch (error) {
    if (!response.ok) return text;
    // Errors are reported, but what the bank writes about the customer must not be.
    throw method === 'GET' ? error : { error, text };
  }
}

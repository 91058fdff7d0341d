/*
 * Translates between Angular's requests and the byte-based `NativeHttp`. A request is encoded to
 * bytes and headers on subscription, and the answer is decoded by the `responseType` of the
 * request. Failures leave as `HttpErrorResponse`, whether no answer came, the status was an error
 * or the body could not be parsed.
 */
import {
  type HttpBackend,
  HttpErrorResponse,
  type HttpEvent,
  HttpHeaders,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { NativeHttp, type NativeHttpAnswer } from './native-http';

/** Sends the requests of Angular's HTTP client, including multipart forms, through the phone's own HTTP stack. */
@Injectable({ providedIn: 'root' })
export class NativeMultipartHttpBackend implements HttpBackend {
  private readonly http = inject(NativeHttp);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return defer(() => this.send(request));
  }

  /** Returns one text per header, with its values joined by commas. */
  mapHeaders(headers: HttpHeaders): Record<string, string> {
    return Object.fromEntries(headers.keys().map((name) => [name, headers.getAll(name)?.join(',') ?? '']));
  }

  private async send(request: HttpRequest<unknown>): Promise<HttpResponse<unknown>> {
    const url = request.urlWithParams;
    const { status, headers, data, error } = await this.http
      .sendRequest(url, { method: request.method, responseType: 'blob', ...(await this.encode(request)) })
      .catch((failure: NativeHttpAnswer | Error) => {
        // A failure with a status is a server's answer and is handled below. Without one there was
        // no answer, and `HttpErrorResponse` then has status 0.
        if ('status' in failure) return failure;
        throw new HttpErrorResponse({ error: failure, url });
      });
    const answer = { status, headers: new HttpHeaders(headers), url };
    // A successful answer has a `Blob` here even if its body is empty, so missing `data` means an
    // error status. An error body that can't be decoded is passed on as text.
    if (!data)
      throw new HttpErrorResponse({ ...answer, error: await decode(error, request).catch(() => error?.text()) });
    try {
      return new HttpResponse({ ...answer, body: await decode(data, request) });
    } catch (failure) {
      throw new HttpErrorResponse({ ...answer, error: { error: failure, text: await data.text() } });
    }
  }

  private async encode(request: HttpRequest<unknown>) {
    const headers = this.mapHeaders(request.headers);
    // `Response` turns each kind of body into bytes and picks the boundary of a form. Bytes and
    // header must come from the same object, or the boundary would not match.
    const body = new Response(request.serializeBody());
    // The content type of a multipart form contains the boundary between its parts.
    const contentType = request.detectContentTypeHeader() ?? body.headers.get('content-type');
    if (contentType && !request.headers.has('content-type')) headers['content-type'] = contentType;
    return { headers, data: await body.arrayBuffer() };
  }
}

async function decode(body: Blob | undefined, { responseType }: HttpRequest<unknown>): Promise<unknown> {
  if (responseType === 'blob') return body;
  if (responseType === 'arraybuffer') return body?.arrayBuffer();
  const text = (await body?.text()) ?? '';
  if (responseType === 'text') return text;
  // An empty text is not valid JSON and would throw, so it becomes `null`.
  return text ? (JSON.parse(text) as unknown) : null;
}

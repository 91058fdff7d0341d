/*
 * Stands in for Angular's HTTP back end: each request is described in the terms of the mock
 * lookup, and an answer comes back after its delay as a response or an error. A request without an
 * answer is passed unchanged to the XHR back end.
 */
import {
  type HttpBackend,
  HttpErrorResponse,
  type HttpEvent,
  HttpHeaders,
  type HttpRequest,
  HttpResponse,
  HttpXhrBackend,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, map, type Observable, timer } from 'rxjs';
import type { MockRequestInfo } from './contract';
import { InMemoryMockService } from './in-memory-mock.service';
import type { MockAnswer } from './mock-data.service';

/** Answers requests from the mock data. Unknown requests go to the network. */
@Injectable()
export class InMemoryBackend implements HttpBackend {
  /**
   * Injected by its concrete class. MockDataModule provides this class as HttpBackend, so asking
   * for that token here would lead back to this class.
   */
  private readonly network = inject(HttpXhrBackend);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    // Looks the answer up on each subscription, not when handle is called. A retry therefore runs
    // the lookup again and can get a different answer.
    return defer(() => {
      const answer = InMemoryMockService.findAnswer(toMockRequestInfo(request));
      if (!answer) return this.network.handle(request);
      // timer emits once and completes, and unsubscribing during the delay cancels the answer. An
      // error thrown inside map reaches the subscriber as an error notification, after the same
      // delay as a success.
      return timer(answer.delayInMs).pipe(map(() => toHttpResponse(answer, request.urlWithParams)));
    });
  }
}

function toMockRequestInfo(request: HttpRequest<unknown>): MockRequestInfo {
  // The base is needed for relative addresses, on which new URL would otherwise throw. It serves
  // only to read the query; the url passed on stays as the caller wrote it.
  const { searchParams } = new URL(request.urlWithParams, document.baseURI);
  return {
    url: request.urlWithParams,
    method: request.method.toLowerCase(),
    query: new Map([...searchParams.keys()].map((key) => [key, searchParams.getAll(key)])),
    req: request,
  };
}

/** Throws failures as `HttpErrorResponse`, so that the app finds the gateway's reasons in the usual place. */
function toHttpResponse({ body, status, headers }: MockAnswer, url: string): HttpEvent<unknown> {
  const options = { status, headers: new HttpHeaders(headers), url };
  // Follows Angular, where only 2xx is a success: 200 and 299 give a response, 304 and 404 an
  // error with the mock body in its error field.
  if (status < 200 || status > 299) throw new HttpErrorResponse({ ...options, error: body });
  return new HttpResponse({ ...options, body });
}

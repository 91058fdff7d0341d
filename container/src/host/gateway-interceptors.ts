import {
  HttpErrorResponse,
  type HttpEvent,
  HttpHeaders,
  type HttpInterceptor,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, NgZone } from '@angular/core';
import type { RequestDescriptor, RequestHandler, RequestInterceptor } from '@tx-q7700/corvelle-sdk';
import { lastValueFrom, Observable } from 'rxjs';
import { ApiKeyInterceptor, CorrelationIdInterceptor, HandlerChain } from '../core';
import { APP_VERSION, AUTH_TOKEN_INTERCEPTOR, ENVIRONMENT, UNAUTHORIZED_INTERCEPTOR } from '../core/contract';
import { ReplayIdService } from '../boot/replay-id.service';

/**
 * Treats gateway requests of feature applications like the container's own: adds address, key, token and language, and
 * ends the session after a 401. Requests to other servers stay unchanged.
 */
export function createGatewayInterceptor(): RequestInterceptor {
  const environment = inject(ENVIRONMENT);
  const version = inject(APP_VERSION);
  const zone = inject(NgZone);
  const correlationId = new CorrelationIdInterceptor(inject(ReplayIdService));
  const session = [
    ...(environment.stubbedData ? [] : [inject(AUTH_TOKEN_INTERCEPTOR)]),
    inject(UNAUTHORIZED_INTERCEPTOR),
  ];

  const gateway = (baseUrl: string, apiKey: string, others: readonly HttpInterceptor[]) => ({
    baseUrl,
    interceptors: [new ApiKeyInterceptor(version, apiKey), ...others, correlationId],
  });
  const main = gateway(environment.baseUrl, environment.apiKey, session);
  const second = gateway(environment.piBaseUrl, environment.piApiKey, session);
  const beforeLogin = gateway(environment.baseUrl, environment.apiKey, []);
  const byTarget: Readonly<Record<string, typeof main | undefined>> = { PI: second, TX_UNAUTH: beforeLogin };

  return (descriptor, next) => {
    const { origin, pathPattern, targetId } = descriptor;
    if (origin === undefined) {
      const { baseUrl, interceptors } = byTarget[targetId] ?? main;
      return sendThrough(interceptors, { ...descriptor, origin: baseUrl }, next, zone);
    }
    const called = [main, second].find(({ baseUrl }) => `${origin}/${pathPattern}`.startsWith(baseUrl));
    return called ? sendThrough(called.interceptors, descriptor, next, zone) : next(descriptor);
  };
}

/** Applies interceptors of Angular's HTTP client to a request descriptor and to the status of its answer. */
async function sendThrough(
  interceptors: readonly HttpInterceptor[],
  descriptor: RequestDescriptor,
  next: RequestHandler,
  zone: NgZone,
): Promise<Response> {
  let response: Response | undefined;
  const send = (request: HttpRequest<unknown>) =>
    new Observable<HttpEvent<unknown>>((subscriber) => {
      next(withHeadersOf(request, descriptor)).then(
        (answer) => {
          response = answer;
          const outcome = { status: answer.status, url: answer.url, headers: new HttpHeaders(answer.headers) };
          if (answer.ok) {
            subscriber.next(new HttpResponse(outcome));
            subscriber.complete();
          } else {
            // Runs in the container's zone, because the container reacts to a refusal, whichever application has sent
            // the request.
            zone.run(() => subscriber.error(new HttpErrorResponse(outcome)));
          }
        },
        (error: unknown) => subscriber.error(error),
      );
    });
  try {
    await lastValueFrom(new HandlerChain({ handle: send }, interceptors).handle(toHttpRequest(descriptor)));
  } catch (error) {
    if (!(error instanceof HttpErrorResponse)) throw error;
    // If an interceptor holds back the request or its answer, returns its status, as if the gateway had refused.
    if (response?.status !== error.status) response = new Response(null, { status: error.status });
  }
  return response!;
}

function toHttpRequest({ method, origin, pathPattern, headers, withCredentials }: RequestDescriptor) {
  const options = { headers: new HttpHeaders(headers), withCredentials };
  return new HttpRequest<unknown>(method, `${origin}/${pathPattern}`, null, options);
}

function withHeadersOf({ headers, withCredentials }: HttpRequest<unknown>, descriptor: RequestDescriptor) {
  const all = headers.keys().map((name): [string, string[]] => [name, headers.getAll(name) ?? []]);
  return { ...descriptor, headers: Object.fromEntries(all), withCredentials };
}

import {
  type HttpEvent,
  type HttpHandler,
  type HttpHeaders,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import type { Environment } from '@tx-q7700/config';
import { failWhenLate } from '@tx-q7700/corvelle-sdk';
import { filter, type Observable, race, tap } from 'rxjs';
import type { BuildInfo } from '../app-state/contract';
import { withoutSecrets } from '../telemetry/without-secrets';
import { joinUrl } from './join-url';

type Answer = Observable<HttpEvent<unknown>>;

export const API_KEY_HEADER_NAME = 'x-api-key';
export const APP_VERSION_HEADER_NAME = 'x-app-version';
const CORRELATION_ID_HEADER_NAME = 'tx-correlation-id';

/** Puts the gateway's address before the path. */
export class BaseUrlInterceptor implements HttpInterceptor {
  constructor(private readonly bffBaseUrl: string) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Answer {
    return next.handle(request.clone({ url: joinUrl(this.bffBaseUrl, request.url) }));
  }
}

/** Sets a timeout for requests, because many dialogs can only be closed after an answer. */
export class TimeLimitInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Answer {
    const answer = next.handle(request).pipe(filter((event) => event instanceof HttpResponse));
    return race(answer, failWhenLate());
  }
}

/** Sends the app's key and version to the gateway. */
export class ApiKeyInterceptor implements HttpInterceptor {
  constructor(
    private readonly appVersion: BuildInfo,
    private readonly apiKey: string,
  ) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Answer {
    const setHeaders = { [API_KEY_HEADER_NAME]: this.apiKey, [APP_VERSION_HEADER_NAME]: this.appVersion.app };
    return next.handle(request.clone({ setHeaders }));
  }
}

/** Adds an id with which support can follow one visit through all systems. */
export class CorrelationIdInterceptor implements HttpInterceptor {
  constructor(private readonly replayIdService: { getReplayId(): string }) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Answer {
    const setHeaders = { [CORRELATION_ID_HEADER_NAME]: this.replayIdService.getReplayId() };
    return next.handle(request.clone({ setHeaders }));
  }
}

/** Logs all requests and answers on the console for developers, without secrets and never in production. */
export class DebugRequestLoggingInterceptor implements HttpInterceptor {
  constructor(private readonly environment: Pick<Environment, 'production' | 'debugLogRequests'>) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Answer {
    if (this.environment.production || !this.environment.debugLogRequests) return next.handle(request);
    return next.handle(request).pipe(
      tap((event) => {
        console.log('***** DEBUG REQUEST LOGGING *****');
        console.log('*** Request ***', describe(request));
        console.log('*** Response ***', describe(event as Partial<HttpResponse<unknown>>));
      }),
    );
  }
}

function describe({ headers, ...message }: { headers?: HttpHeaders }): object {
  const sent = headers?.keys().map((name) => [name, headers.get(name)]) ?? [];
  return withoutSecrets({ ...message, headers: Object.fromEntries(sent) });
}

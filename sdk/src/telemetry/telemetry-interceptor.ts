import {
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { filter, type Observable, tap } from 'rxjs';
import { addressOf, withOrigin } from '../http/descriptor-address';
import { HTTP_PATH_PATTERN_CONTEXT, HTTP_STF_CONTEXT } from '../http/http-context';
import type { RequestDescriptor, RequestInterceptor } from '../http/request-descriptor';
import { cleanUrl, normalizeUrl } from './normalize-url';
import { TELEMETRY_STRATEGY, type TelemetryService } from './telemetry.service';

/** Reports every answered or failed request of Angular's HTTP client. Passes on only complete answers. */
@Injectable({ providedIn: 'root' })
export class TelemetryInterceptor implements HttpInterceptor {
  private readonly injector = inject(Injector);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const { url, method, headers, context } = request;
    const startTime = new Date();
    if (!url) {
      const { stack } = new Error();
      this.telemetry.trackMessage('Tracking network request without url', { method, stack });
    }
    const template = context.get(HTTP_PATH_PATTERN_CONTEXT);
    const report = ({ status }: { status?: number }) =>
      this.telemetry.trackNetworkRequest({
        originalUrl: url,
        normalizedUrl: template ? cleanUrl(template) : normalizeUrl(url),
        status,
        method,
        startTime,
        duration: Date.now() - startTime.getTime(),
        acceptHeader: headers.get('Accept') ?? undefined,
        stf: context.get(HTTP_STF_CONTEXT),
      });
    return next.handle(request).pipe(
      filter((event) => event instanceof HttpResponse),
      tap<HttpResponse<unknown>>({ next: report, error: report }),
    );
  }

  /** Injected when it is first used, because telemetry itself may need the HTTP client. */
  private get telemetry() {
    return this.injector.get(TELEMETRY_STRATEGY);
  }
}

/**
 * Reports every answered or failed request of a handler chain. Put it last in the chain, where the address is complete.
 */
export function createTelemetryInterceptor(telemetry: TelemetryService): RequestInterceptor {
  return (descriptor, next) => {
    const startTime = new Date();
    const report = (status?: number) => {
      if (descriptor.abortSignal?.aborted) return;
      telemetry.trackNetworkRequest({
        originalUrl: addressOf({ ...descriptor, query: {} }),
        normalizedUrl: normalizedAddressOf(descriptor),
        status,
        method: descriptor.method,
        startTime,
        duration: Date.now() - startTime.getTime(),
        acceptHeader: Object.entries(descriptor.headers).find(([name]) => name.toLowerCase() === 'accept')?.[1][0],
        targetId: descriptor.targetId,
      });
    };
    return next(descriptor).then(
      (response) => {
        report(response.status);
        return response;
      },
      (error: unknown) => {
        report();
        throw error;
      },
    );
  };
}

/** Returns the address with the names of its parameters if they are known, otherwise with "{}". */
function normalizedAddressOf({ origin, pathPattern, pathParams }: RequestDescriptor): string {
  const names = Object.keys(pathParams);
  if (names.length === 0) return normalizeUrl(withOrigin(origin, pathPattern));
  return cleanUrl(withOrigin(origin, pathPattern)).replace(/:(\w+)/g, (segment, name: string) =>
    names.includes(name) ? `{${name}}` : segment,
  );
}

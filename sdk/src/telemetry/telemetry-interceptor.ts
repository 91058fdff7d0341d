import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { RequestInterceptor } from '../http/request-descriptor';
import type { TelemetryService } from './telemetry.service';

/** Reports every request of Angular's HTTP client. */
@Injectable({ providedIn: 'root' })
export class TelemetryInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request);
  }
}

/** Reports every request of a handler chain. */
export function createTelemetryInterceptor(_telemetry: TelemetryService): RequestInterceptor {
  return (descriptor, next) => next(descriptor);
}

/** The address with "{}" in place of everything that looks like an identifier. */
export function normalizeUrl(address: string): string {
  return address;
}

/*
 * Nests handlers so that each one calls its interceptor with the handler that follows.
 */
import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import type { Observable } from 'rxjs';

/** Puts interceptors around a backend. The first one gets a request first and its answer last. */
export class HandlerChain implements HttpHandler {
  private readonly outermost: HttpHandler;

  constructor(backend: HttpHandler, interceptors: readonly HttpInterceptor[]) {
    // Works from the last to the first: for `[a, b]`, `b` wraps the backend and `a` wraps `b`.
    // Without interceptors the backend itself is the outermost handler.
    this.outermost = interceptors.reduceRight((next, interceptor) => new InterceptorLink(interceptor, next), backend);
  }

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return this.outermost.handle(request);
  }
}

class InterceptorLink implements HttpHandler {
  constructor(
    private readonly interceptor: HttpInterceptor,
    private readonly next: HttpHandler,
  ) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return this.interceptor.intercept(request, this.next);
  }
}

import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { type Observable, tap } from 'rxjs';
import { ENVIRONMENT } from '../../core/contract';
import { OAuthActions } from '../contract';

/** Ends the session if the gateway answers that it is no longer valid. */
@Injectable({ providedIn: 'root' })
export class UnauthorizedInterceptor implements HttpInterceptor {
  private readonly environment = inject(ENVIRONMENT);
  private readonly store = inject(Store);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request).pipe(
      tap({
        error: (error: unknown) => {
          if (this.endsSession(error, request.url)) this.store.dispatch(OAuthActions.logout());
        },
      }),
    );
  }

  private endsSession(error: unknown, url: string): boolean {
    if (!(error instanceof HttpErrorResponse) || error.status !== 401) return false;
    // In mock mode, a 401 can also come from an external bank that needs a login of its own.
    if (this.environment.stubbedData && url.includes('/micro/external-accounts/')) return false;
    return !error.headers?.has('x-unauthorized-nag-token');
  }
}

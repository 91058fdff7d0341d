import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, type Observable, of, switchMap, take } from 'rxjs';
import { AuthSelectors, isValidToken, type OAuthTokenRecord, RefreshTokenService } from '../contract';
import { OAUTH_CONFIG } from '../oauth-config';
import { TokenStorageService } from '../token-storage.service';

/** Puts the customer's session and language on a request: the token, or the cookies of the web bank. */
@Injectable({ providedIn: 'root' })
export class TokenInterceptor implements HttpInterceptor {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStorageService);
  private readonly translate = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const language = this.translate.getCurrentLang() ?? this.translate.getFallbackLang() ?? '';
    return this.getToken().pipe(
      switchMap((token) =>
        next.handle(
          token && !token.isWebPortal
            ? request.clone({
                setHeaders: { Authorization: `Bearer ${token.accessToken}`, 'Accept-Language': language },
              })
            : request.clone({ setHeaders: { 'Accept-Language': language }, withCredentials: true }),
        ),
      ),
    );
  }

  /** One that ran out while the device slept is renewed first: a request without a token would end the session. */
  private getToken(): Observable<OAuthTokenRecord | null> {
    return this.store.select(AuthSelectors.getToken).pipe(
      take(1),
      switchMap((token) =>
        !token || token.isWebPortal || isValidToken(token)
          ? of(undefined)
          : this.refreshToken.refreshTokenBeforeCall().pipe(catchError(() => of(undefined))),
      ),
      switchMap(() => this.tokens.get(this.config.issuer, this.config.clientId)),
    );
  }
}

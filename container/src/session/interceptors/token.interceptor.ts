import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, type Observable, of, switchMap, take } from 'rxjs';
import { AuthSelectors, isValidToken, type OAuthTokenRecord, RefreshTokenService } from '../contract';
import { CustomerCheck, keepBack } from '../customer-check.service';
import { OAUTH_CONFIG } from '../oauth-config';
import { TokenStorageService } from '../token-storage.service';

/**
 * Adds the customer's session and language to a request: the token, or the cookies of the web bank. Without a session
 * no request is sent, because the browser's cookies may belong to another customer.
 */
@Injectable({ providedIn: 'root' })
export class TokenInterceptor implements HttpInterceptor {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly customerCheck = inject(CustomerCheck);
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStorageService);
  private readonly translate = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const language = this.translate.getCurrentLang() ?? this.translate.getFallbackLang() ?? '';
    return this.getToken().pipe(
      switchMap((token) => {
        if (!token) return keepBack(request);
        const { accessToken, isWebPortal } = token;
        const setHeaders = {
          'Accept-Language': language,
          ...(!isWebPortal && { Authorization: `Bearer ${accessToken}` }),
        };
        const answer = defer(() => next.handle(request.clone({ setHeaders, withCredentials: isWebPortal })));
        return isWebPortal ? this.customerCheck.guard(request, answer) : answer;
      }),
    );
  }

  /**
   * Returns the customer's token. If it has expired, for example while the device was asleep, it is refreshed first.
   */
  private getToken(): Observable<OAuthTokenRecord | null> {
    return this.store.select(AuthSelectors.getToken).pipe(
      take(1),
      switchMap((token) =>
        !token || isValidToken(token)
          ? of(undefined)
          : this.refreshToken.refreshTokenBeforeCall().pipe(catchError(() => of(undefined))),
      ),
      switchMap(() => this.tokens.get(this.config.issuer, this.config.clientId)),
    );
  }
}

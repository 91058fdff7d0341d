import type { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, switchMap } from 'rxjs';
import { OAUTH_CONFIG } from '../oauth-config';
import { TokenStorageService } from '../token-storage.service';

/** Puts the customer's session and language on a request: the token, or the cookies of the web bank. */
@Injectable({ providedIn: 'root' })
export class TokenInterceptor implements HttpInterceptor {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly tokens = inject(TokenStorageService);
  private readonly translate = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const language = this.translate.getCurrentLang() ?? this.translate.getFallbackLang() ?? '';
    return this.tokens.get(this.config.issuer, this.config.clientId).pipe(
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
}

/*
 * Builds the error to display when a failure brings no texts of its own, from two translation keys
 * and the flags for the buttons.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, switchMap, throwError } from 'rxjs';
import type { DisplayErrorMessage, ErrorType } from './display-error';

@Injectable({ providedIn: 'root' })
export class DefaultErrorHandlingService {
  private readonly translate = inject(TranslateService);

  /** Returns an observable that fails with the texts of the given keys. */
  throwDefaultError(
    titleKey: string,
    messageKey: string,
    errorType: ErrorType,
    retryEnabled: boolean,
    contactAdvisorEnabled: boolean,
  ): Observable<never> {
    // Unlike `instant`, `get` waits for translations that are still loading. It answers with an
    // object whose properties are the keys themselves.
    return this.translate.get([titleKey, messageKey]).pipe(
      switchMap((texts: Record<string, string>) => {
        const errorMessage = {
          title: texts[titleKey],
          message: texts[messageKey],
          retryEnabled,
          contactAdvisorEnabled,
        };
        return throwError((): DisplayErrorMessage => ({ errorType, errorMessage }));
      }),
    );
  }
}

/*
 * Converts a failed request into the error that the pages display. The gateway's own texts take
 * precedence; otherwise `DefaultErrorHandlingService` translates the texts of the given keys.
 * Either way the caller gets an observable that only fails, so it can be returned from
 * `catchError`.
 */
import { inject, Injectable } from '@angular/core';
import { type Observable, throwError } from 'rxjs';
import { DefaultErrorHandlingService } from './default-error-handling.service';
import { type DisplayErrorMessage, ErrorType } from './display-error';

/** An error response of the gateway, with texts for the customer. */
interface GatewayFailure {
  readonly error?: {
    readonly errorRepresentation?: {
      readonly errorType?: string;
      readonly displayErrorMessage?: {
        readonly displayTitle: string;
        readonly displayMessage: string;
        readonly retryEnabled: boolean;
        readonly contactAdvisorEnabled: boolean;
      };
    };
  } | null;
}

@Injectable({ providedIn: 'root' })
export class HttpErrorResponseHandlingService {
  private readonly defaultErrorHandling = inject(DefaultErrorHandlingService);

  /** Returns an observable that fails with the gateway's texts. If there are none, uses the texts of the given keys. */
  handleErrorResponse(
    error: unknown,
    titleKey = 'brolanta-mortgage-calculation.default-error.title',
    messageKey = 'brolanta-mortgage-calculation.default-error.message',
    errorType = ErrorType.WARNING,
    retryEnabled = true,
    contactAdvisorEnabled = true,
  ): Observable<never> {
    // The cast checks nothing, so each step allows for a missing value. A plain `new Error('500')`
    // has no `error` property and ends up as `{}`, which leads to the default texts.
    const { errorType: type, displayErrorMessage: display } =
      (error as GatewayFailure | null)?.error?.errorRepresentation ?? {};
    // Both parts are needed: texts without an `errorType` are ignored.
    if (!type || !display)
      return this.defaultErrorHandling.throwDefaultError(
        titleKey,
        messageKey,
        errorType,
        retryEnabled,
        contactAdvisorEnabled,
      );
    // Here the gateway's flags apply, not the parameters. A type other than "INFO" becomes a
    // warning.
    return throwError((): DisplayErrorMessage => ({
      errorType: type === 'INFO' ? ErrorType.INFO : ErrorType.WARNING,
      errorMessage: {
        title: display.displayTitle,
        message: display.displayMessage,
        retryEnabled: display.retryEnabled,
        contactAdvisorEnabled: display.contactAdvisorEnabled,
      },
    }));
  }
}

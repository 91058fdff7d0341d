import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Platform } from '@ionic/angular';
import {
  causeOf,
  CONSOLE_TOKEN,
  FeatureTogglingService,
  isNotLoaded,
  TimingLoadingOverlayService,
  WINDOW_TOKEN,
} from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, take } from 'rxjs';
import { ReplayIdService } from '../../boot/replay-id.service';
import { ENVIRONMENT } from '../app-state/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { NotificationType } from './contract';
import { GeneralErrorHandlerService } from './general-error-handler.service';
import { stringifyError } from './stringify-error';

interface HandleErrorOptions {
  readonly showNotification?: boolean;
  readonly notificationType?: NotificationType;
  /**
   * The type of the action with the error. Without it the error was not caught. Uncaught errors are fatal, unless code
   * could not be loaded.
   */
  readonly errorActionType?: string;
}

const REMEMBERED_MS = 1000;
const FATAL_PAGE_DELAY_MS = 500;

/** Handles every error: writes it to the console, reports it, and tells the customer what he needs to know. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);
  private lastError?: { readonly error: unknown };
  private forgetLastError?: ReturnType<typeof setTimeout>;
  private hadError = false;

  override handleError(error: unknown, options: HandleErrorOptions = {}): void {
    try {
      this.report(error, options);
      void this.injector.get(TimingLoadingOverlayService).hideLoadingOverlay();
    } catch (failure) {
      // First of all: the app may be too broken to report the error in any other way.
      console.error(failure);
    }
    if (error) super.handleError(error);
  }

  private report(caught: unknown, { errorActionType, notificationType, showNotification = true }: HandleErrorOptions) {
    const error = causeOf(caught);
    const isMissing = isNotLoaded(error);
    // Without a session, requests fail. The log-out has its own page, so these errors aren't fatal.
    const isLoggedOut = (error as { status?: unknown } | undefined)?.status === 401;
    const fatal = errorActionType === undefined && !isMissing && !isLoggedOut;
    const firstFatalError = fatal && !this.hadError;
    this.hadError = true;

    const repeated = this.lastError !== undefined && isSameError(this.lastError.error, error);
    this.lastError = { error };
    if (repeated) {
      this.injector.get(CONSOLE_TOKEN).log('Same error as last. Cancelling error logging.');
      return;
    }
    clearTimeout(this.forgetLastError);
    this.forgetLastError = setTimeout(() => (this.lastError = undefined), REMEMBERED_MS);

    const environment = this.injector.get(ENVIRONMENT);
    const telemetry = this.injector.get(ContainerTelemetryStrategy);
    const general = this.injector.get(GeneralErrorHandlerService);

    this.readToggle('core.debug-mode', (on) => {
      if (on) general.showDebugModal(error);
    });
    if (environment.logError) telemetry.trackError(asError(error), { fatal, firstFatalError });
    if (isMissing) {
      if (showNotification) general.showGeneralToast(error);
      return;
    }

    this.readToggle('core.fatal-error-page', (on) => {
      if (!on && firstFatalError) telemetry.trackUserAction({ type: 'cx0_skipped_fatal_error_page' });
      if (on && fatal && this.canLoadPage()) this.openFatalErrorPage();
      else if (showNotification && (!environment.production || isAnswer(error))) {
        if (notificationType === NotificationType.Alert) general.showGeneralAlert();
        else general.showGeneralToast();
      }
    });
  }

  private readToggle(key: string, act: (on: boolean) => void): void {
    const toggle$ = this.injector.get(FeatureTogglingService).isFeatureEnabled(key);
    toggle$
      .pipe(
        take(1),
        catchError(() => EMPTY),
      )
      .subscribe(act);
  }

  /**
   * Without a connection, a browser would replace the app with its own error page. A phone has all pages in the app.
   */
  private canLoadPage(): boolean {
    return this.injector.get(WINDOW_TOKEN).navigator.onLine || this.injector.get(Platform).is('hybrid');
  }

  private openFatalErrorPage(): void {
    const { location } = this.injector.get(WINDOW_TOKEN);
    const replayId = this.injector.get(ReplayIdService).getReplayId();
    void this.injector.get(ContainerTelemetryStrategy).flush();
    setTimeout(() => location.assign(`/error?id=${replayId}`), FATAL_PAGE_DELAY_MS);
  }
}

function isSameError(one: unknown, other: unknown): boolean {
  if (one instanceof Error && other instanceof Error) return one.name === other.name && one.message === other.message;
  return stringifyError(one) === stringifyError(other);
}

/** Whether a request failed. The error is either the original one or the record that effects make from it. */
function isAnswer(error: unknown): boolean {
  if (error instanceof HttpErrorResponse) return true;
  return typeof error === 'object' && error !== null && 'messageId' in error && 'status' in error;
}

function asError(error: unknown): Error {
  if (error instanceof Error) return error;
  return new Error('Something that was not an error was passed to the global error handler');
}

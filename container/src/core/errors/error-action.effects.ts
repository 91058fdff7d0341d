/*
 * Two effects listen for as long as the app runs and dispatch nothing themselves. One picks the
 * error actions out of all store actions and hands them to `GlobalErrorHandler`, the other sends
 * the reports from the SDK straight to the console and telemetry, past that handler.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { misunderstood$ } from '@tx-q7700/corvelle-sdk';
import { distinct, filter, tap } from 'rxjs';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import type { ErrorActionMembers } from './contract';
import { GlobalErrorHandler } from './global-error-handler';

/**
 * All members are optional because the stream carries every action. The filter tests whether the
 * key `_isError` exists, not its value.
 */
type ErrorAction = Action & Partial<ErrorActionMembers> & { readonly error?: unknown };

@Injectable()
export class ErrorActionEffects {
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(GlobalErrorHandler);
  private readonly telemetry = inject(ContainerTelemetryStrategy);

  /**
   * Passing `type` marks the error as caught, so the handler doesn't open the fatal error page. An
   * action without `showNotification` stays silent, although the handler's own default is true.
   */
  readonly handleError$ = createEffect(
    () =>
      this.actions$.pipe(
        filter((action: ErrorAction) => '_isError' in action),
        tap(({ type, error, showNotification = false, notificationType }) =>
          this.errorHandler.handleError(error, { showNotification, notificationType, errorActionType: type }),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Reports what the app could not read in answers, also those of feature applications. Each place is reported once,
   * because a thousand rows may have the same fault.
   */
  readonly reportMisunderstood$ = createEffect(
    () =>
      misunderstood$.pipe(
        distinct(),
        tap((report) => {
          console.warn(`Not understood: ${report}`);
          this.telemetry.trackMessage(`Not understood: ${report}`);
        }),
      ),
    { dispatch: false },
  );
}

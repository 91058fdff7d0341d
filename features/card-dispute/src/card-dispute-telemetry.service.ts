/*
 * Passes errors and user actions of the dispute on to the telemetry of the SDK.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type TelemetryEvent, TelemetryService } from '@tx-q7700/corvelle-sdk';

@Injectable({ providedIn: 'root' })
export class CardDisputeTelemetryService {
  private readonly telemetry = inject(TelemetryService);

  /** Reports an HTTP error under the name `errorType`, and any other error unchanged. */
  trackError({ errorType, error }: { errorType: string; error: unknown }): void {
    // Angular's HttpErrorResponse is not an instance of Error, so it needs a branch of its own. A
    // value that is neither of the two is not reported.
    if (error instanceof HttpErrorResponse)
      this.telemetry.trackError(new Error(errorType), { error, message: error.message });
    else if (error instanceof Error) this.telemetry.trackError(error);
  }

  trackUserAction(event: TelemetryEvent): void {
    this.telemetry.trackUserAction(event);
  }
}

import { inject, Injectable } from '@angular/core';
import { type TelemetryEvent, TelemetryService } from '@tx-q7700/corvelle-sdk';

const ACTION_PREFIX = 'wea_total_values_';
const ERROR_PREFIX = 'wea_error_';

/** Reports events and errors, with the prefixes of My finances. */
@Injectable({ providedIn: 'root' })
export class WeaTelemetry {
  private readonly telemetry = inject(TelemetryService);

  logAction(name: string, properties: Record<string, unknown> = {}): void {
    this.telemetry.trackUserAction({ type: ACTION_PREFIX + name, ...properties });
  }

  logEvent(event: TelemetryEvent): void {
    this.telemetry.trackUserAction({ ...event, type: ACTION_PREFIX + event.type });
  }

  /** If there is an `error` object, reports that object with our name before its own. */
  logError(errorType: string, message = `Encountered error of type ${errorType}`, error?: Error): void {
    const name = ERROR_PREFIX + errorType;
    if (!error) return this.telemetry.trackError({ name, message });
    error.name = `${name} from: ${error.name}`;
    error.message = `${message}: ${error.message}`;
    this.telemetry.trackError(error);
  }
}

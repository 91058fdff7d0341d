import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';

/** Adds the prefix of this application to the names of telemetry events. */
@Injectable({ providedIn: 'root' })
export class VantorTelemetryService {
  private readonly telemetry = inject(TelemetryService);

  logEvent(type: string, properties?: Readonly<Record<string, unknown>>): void {
    this.telemetry.trackUserAction({ ...properties, type: `vantor_mf_event_${type}` });
  }

  logError(type: string, message = `Encountered error of type ${type}`): void {
    this.telemetry.trackError({ name: `vantor_mf_error_${type}`, message });
  }
}

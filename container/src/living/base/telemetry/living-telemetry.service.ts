/*
 * Prepares telemetry for the living pages before it goes to the SDK's TelemetryService. User
 * actions are tidied and get a normalised type, messages get the prefix qzl_, and errors and
 * network requests pass through unchanged.
 */
import { inject, Injectable } from '@angular/core';
import { type TelemetryEvent, TelemetryService } from '@tx-q7700/corvelle-sdk';

const LONGEST_TEXT = 256;

/** Telemetry for the pages about homes and loans. */
@Injectable({ providedIn: 'root' })
export class LivingTelemetryService {
  private readonly telemetry = inject(TelemetryService);

  /** `eventType` is the kind of action, such as "click". Empty properties are not sent. */
  trackUserAction(event: TelemetryEvent): void {
    // 0 and false are kept: only undefined, null and text that is empty after trimming are
    // filtered out.
    const properties = Object.entries({ ...event, eventType: event['eventType'] ?? event.type })
      .map(([name, value]) => [name, typeof value === 'string' ? value.trim().slice(0, LONGEST_TEXT) : value] as const)
      .filter(([, value]) => value !== undefined && value !== null && value !== '');
    this.telemetry.trackUserAction({ ...Object.fromEntries(properties), type: normalise(`qzl_${event.type}`) });
  }

  trackMessage(message: string, properties?: object): void {
    this.telemetry.trackMessage(`qzl_${message}`, properties);
  }

  trackError(error: unknown, properties?: object): void {
    this.telemetry.trackError(error, properties);
  }

  trackNetworkRequest(request: object): void {
    this.telemetry.trackNetworkRequest(request);
  }
}

/**
 * Runs of hyphens, underscores and spaces become one underscore before other characters are
 * dropped: "qzl_Save - Btn" gives "qzl_save_btn", and "qzl_tilføj" gives "qzl_tilfj".
 */
const normalise = (type: string) =>
  type
    .toLowerCase()
    .trim()
    .replace(/[-_\s]+/g, '_')
    .replace(/[^a-z0-9_]/g, '');

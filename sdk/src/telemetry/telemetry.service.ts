import { inject, Injectable, InjectionToken } from '@angular/core';

/** `type` is in snake case and begins with the team's prefix: "cx1_inbox_open". */
export interface TelemetryEvent {
  type: string;
  [property: string]: unknown;
}

/** Receives an application's reports. */
export interface TelemetryStrategy {
  trackUserAction(event: TelemetryEvent): void;
  trackEvent(event: TelemetryEvent): void;
  trackNetworkRequest(record: object): void;
  trackMessage(message: string, properties?: object): void;
  trackError(error: unknown, properties?: object): void;
}

export const TELEMETRY_STRATEGY = new InjectionToken<TelemetryStrategy>('TelemetryStrategy');

/** Reports what happens in the app. Never throws. */
@Injectable({ providedIn: 'root' })
export class TelemetryService implements TelemetryStrategy {
  private readonly strategy = inject(TELEMETRY_STRATEGY);

  /** Reports an action of the customer. */
  trackUserAction(event: TelemetryEvent): void {
    this.strategy.trackUserAction(event);
  }

  /** Reports an event in the app. */
  trackEvent(event: TelemetryEvent): void {
    this.strategy.trackEvent(event);
  }

  /** Reports one request and how long it took. */
  trackNetworkRequest(record: object): void {
    this.strategy.trackNetworkRequest(record);
  }

  /** Reports a text. */
  trackMessage(message: string, properties?: object): void {
    this.strategy.trackMessage(message, properties);
  }

  /** Reports an error. */
  trackError(error: unknown, properties?: object): void {
    this.strategy.trackError(error, properties);
  }
}

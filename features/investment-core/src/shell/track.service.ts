import { inject, Injectable } from '@angular/core';
import { NATIVE_BRIDGE_TOKEN, TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { TrackTag, TrackUserAction } from './track-events';

export interface TrackingOptions {
  /** Replaces the event's name. */
  id?: string;
  /** The place in the app where it happened. */
  tag?: TrackTag;
  data?: Record<string, unknown>;
  /** False turns off the report. */
  track?: boolean;
}

/** Reports the customer's actions on the investment pages to the telemetry. */
@Injectable({ providedIn: 'root' })
export class TrackService {
  private readonly bridge = inject(NATIVE_BRIDGE_TOKEN);
  private readonly telemetry = inject(TelemetryService);

  track(eventName: TrackUserAction, { id = eventName, tag, data, track }: TrackingOptions = {}): void {
    if (track !== false) this.telemetry.trackUserAction({ type: id, tag: tag ?? '', ...data });
  }

  /** Only reports in a browser, where the customer changes slides by pressing a button. */
  trackSlideChange(
    eventName: TrackUserAction,
    previousIndex: number,
    currentIndex: number,
    options?: TrackingOptions,
  ): void {
    if (this.bridge.isNativePlatform()) return;
    const direction = currentIndex > previousIndex ? 'forward' : 'reverse';
    this.track(eventName, { ...options, data: { direction } });
  }
}

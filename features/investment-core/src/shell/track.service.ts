import { inject, Injectable } from '@angular/core';
import { NATIVE_BRIDGE_TOKEN, TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { TrackTag, TrackUserAction } from './track-events';

export interface TrackingOptions {
  /** Takes the place of the event's name. */
  id?: string;
  /** The place in the app where it happened. */
  tag?: TrackTag;
  data?: Record<string, unknown>;
  /** False keeps it to the app. */
  track?: boolean;
}

/** Reports what the customer does on the investment screens. */
@Injectable({ providedIn: 'root' })
export class TrackService {
  private readonly bridge = inject(NATIVE_BRIDGE_TOKEN);
  private readonly telemetry = inject(TelemetryService);

  track(eventName: TrackUserAction, { id = eventName, tag, data, track }: TrackingOptions = {}): void {
    if (track !== false) this.telemetry.trackUserAction({ type: id, tag: tag ?? '', ...data });
  }

  /** Only in a browser, where slides are turned by a press. */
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

import { Directive, inject, Injectable, input, type OnDestroy, type OnInit } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { TelemetryService } from './telemetry.service';

/** Reports for how long something was shown. */
@Injectable({ providedIn: 'root' })
export class TimingLoggingService {
  private readonly telemetry = inject(TelemetryService);
  private readonly running = new Map<string, { expectedDuration: number; startTime: number }>();

  /** Starts the timer of a key, or restarts it. `expectedDuration` is in milliseconds. */
  startTimer(key: string, expectedDuration: number): void {
    this.running.set(key, { expectedDuration, startTime: performance.now() });
  }

  /** Stops the timer of a key and reports it. */
  stopTimer(key: string): void {
    const timer = this.running.get(key);
    if (!timer) return;
    this.running.delete(key);
    const duration = Math.round(performance.now() - timer.startTime);
    this.telemetry.trackEvent({
      type: 'cx0_loading_spinner_shown',
      key,
      duration,
      expectedDuration: timer.expectedDuration,
    });
  }
}

/** Shows the loading overlay, and reports for how long. */
@Injectable({ providedIn: 'root' })
export class TimingLoadingOverlayService {
  private readonly overlays = inject(Overlays);
  private readonly timing = inject(TimingLoggingService);
  private runningKeys: string[] = [];

  /** Shows the overlay. `key` names the place in the report. */
  async showLoadingOverlay(key: string, expectedDuration: number, showBackdrop?: boolean): Promise<void> {
    this.timing.startTimer(key, expectedDuration);
    this.runningKeys.push(key);
    await this.overlays.showLoadingOverlay(showBackdrop);
  }

  /** Hides the overlay and reports all running timers. */
  async hideLoadingOverlay(): Promise<void> {
    for (const key of this.runningKeys) this.timing.stopTimer(key);
    this.runningKeys = [];
    await this.overlays.hideLoadingOverlay();
  }
}

/** Reports for how long its element was on the screen. */
@Directive({ selector: '[cvxTiming]' })
export class TimingDirective implements OnInit, OnDestroy {
  readonly cvxTiming = input('');
  readonly expectedDuration = input(0);
  private readonly timing = inject(TimingLoggingService);

  ngOnInit(): void {
    this.timing.startTimer(this.cvxTiming(), this.expectedDuration());
  }

  ngOnDestroy(): void {
    this.timing.stopTimer(this.cvxTiming());
  }
}

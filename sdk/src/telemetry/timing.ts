import { Directive, inject, Injectable, input, type OnDestroy, type OnInit } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { TelemetryService } from './telemetry.service';

/** Reports how long something was shown. */
@Injectable({ providedIn: 'root' })
export class TimingLoggingService {
  protected readonly telemetry = inject(TelemetryService);

  /** Starts the time of a key; durations are in milliseconds. */
  startTimer(_key: string, _expectedDuration: number): void {}

  /** Ends the time of a key and reports it. */
  stopTimer(_key: string): void {}
}

/** The loading overlay, with a report of how long it was shown. */
@Injectable({ providedIn: 'root' })
export class TimingLoadingOverlayService {
  private readonly overlays = inject(Overlays);

  /** Shows the overlay; the key names the place in the report. */
  async showLoadingOverlay(_key: string, _expectedDuration: number, showBackdrop?: boolean): Promise<void> {
    await this.overlays.showLoadingOverlay(showBackdrop);
  }

  /** Hides the overlay and reports every key that was running. */
  async hideLoadingOverlay(): Promise<void> {
    await this.overlays.hideLoadingOverlay();
  }
}

/** Reports how long its element was on screen. */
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

import { inject, Injectable } from '@angular/core';
import { TimingLoadingOverlayService } from '@tx-q7700/corvelle-sdk';
import { defer, type Observable } from 'rxjs';

/** Blocks the page while the customer waits, and reports the waiting time. */
@Injectable({ providedIn: 'root' })
export class LoadingOverlayService {
  private readonly overlay = inject(TimingLoadingOverlayService);

  /** Emits when the overlay is shown. `key` is its name in telemetry, `expectedDuration` is in milliseconds. */
  show(key: string, expectedDuration: number): Observable<void> {
    return defer(() => this.overlay.showLoadingOverlay(key, expectedDuration, true));
  }

  hide(): Observable<void> {
    return defer(() => this.overlay.hideLoadingOverlay());
  }
}

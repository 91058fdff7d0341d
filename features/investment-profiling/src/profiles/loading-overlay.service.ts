import { inject, Injectable } from '@angular/core';
import { TimingLoadingOverlayService } from '@tx-q7700/corvelle-sdk';
import { defer, type Observable } from 'rxjs';

/** Blocks the page while the customer waits, and reports for how long. */
@Injectable({ providedIn: 'root' })
export class LoadingOverlayService {
  private readonly overlay = inject(TimingLoadingOverlayService);

  /** Emits when the overlay is shown; the key names the place in the report, the duration is in ms. */
  show(key: string, expectedDuration: number): Observable<void> {
    return defer(() => this.overlay.showLoadingOverlay(key, expectedDuration, true));
  }

  hide(): Observable<void> {
    return defer(() => this.overlay.hideLoadingOverlay());
  }
}

import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';

/** Show the overlay, with or without a backdrop, or hide it. */
type Request = { readonly showBackdrop: boolean } | 'hide';

const isSame = (one: Request | undefined, other: Request | undefined): boolean =>
  typeof one === 'object' && typeof other === 'object' ? one.showBackdrop === other.showBackdrop : one === other;

/** Shows and hides the loading overlay one request at a time, and skips requests that a later one makes unnecessary. */
@Injectable({ providedIn: 'root' })
export class LoadingOverlayQueueService {
  private readonly overlays = inject(Overlays);
  private pending: Request[] = [];
  private isBusy = false;

  showLoadingOverlay(showBackdrop = false): void {
    this.add({ showBackdrop });
  }

  hideLoadingOverlay(): void {
    this.add('hide');
  }

  private add(request: Request): void {
    this.pending.push(request);
    void this.process();
  }

  private async process(): Promise<void> {
    const [request] = this.pending;
    if (this.isBusy || !request) return;
    this.isBusy = true;
    try {
      await (request === 'hide'
        ? this.overlays.hideLoadingOverlay()
        : this.overlays.showLoadingOverlay(request.showBackdrop));
    } catch {
      // If one overlay fails, continue with the next request.
    }
    const next = this.pending.findIndex((other) => !isSame(request, other));
    this.pending = next < 0 || isSame(request, this.pending.at(-1)) ? [] : this.pending.slice(next);
    this.isBusy = false;
    void this.process();
  }
}

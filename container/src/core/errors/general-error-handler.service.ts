import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isNotLoaded, isRefused } from '@tx-q7700/corvelle-sdk';
import { loadToasts, Overlays } from '@tx-q7700/kit';
import { ReplayIdService } from '../../boot/replay-id.service';
import { NewReleaseService } from './new-release.service';
import { stringifyError } from './stringify-error';

/** Tells the customer that something went wrong. */
@Injectable({ providedIn: 'root' })
export class GeneralErrorHandlerService {
  private readonly overlays = inject(Overlays);
  private readonly releases = inject(NewReleaseService);
  private readonly translate = inject(TranslateService);
  private readonly replayId = inject(ReplayIdService);

  /** Tells the customer whether code could not be loaded, or something else went wrong. */
  showGeneralToast(error?: unknown): void {
    if (isNotLoaded(error)) return void this.showNotLoaded();
    const message = this.translate.instant('error.general.title') as string;
    this.overlays.showToast({ message, messageType: 'warning' });
  }

  /**
   * Tells the customer that a change has failed. If its answer was lost, `unknownKey` is the text that says where to
   * check first.
   */
  showFailedChange(error: unknown, unknownKey: string): void {
    if (isRefused(error)) return this.showGeneralToast(error);
    this.overlays.showToast({ message: this.translate.instant(unknownKey) as string, messageType: 'warning' });
  }

  showGeneralAlert(): void {
    this.showAlert(this.translate.instant('error.general.title') as string);
  }

  /** Shows developers and testers everything that is known about the error. */
  async showDebugModal(error: unknown): Promise<void> {
    const { DebugModalComponent } = await import('./debug-modal.component');
    this.overlays.showModal({
      component: DebugModalComponent,
      componentProps: { errorMessage: stringifyError(error), replayId: this.replayId.getReplayId() },
    });
  }

  private async showNotLoaded(): Promise<void> {
    if (await this.releases.offer()) return;
    const message = this.translate.instant('error.not-loaded') as string;
    // The code for toasts may fail to load, too. Then show an alert.
    const showAlert = () => this.showAlert(message);
    await loadToasts().then(() => this.overlays.showToast({ message, messageType: 'warning' }), showAlert);
  }

  private showAlert(title: string): void {
    void this.overlays.showAlert({ title, okBtn: this.translate.instant('error.general.ok-button') as string });
  }
}

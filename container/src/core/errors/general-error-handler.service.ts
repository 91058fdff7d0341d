import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { loadToasts, Overlays } from '@tx-q7700/kit';
import { ReplayIdService } from '../../startup/replay-id.service';
import { NewReleaseService } from './new-release.service';
import { stringifyError } from './stringify-error';

/** Tells the customer that something went wrong, without saying what. */
@Injectable({ providedIn: 'root' })
export class GeneralErrorHandlerService {
  private readonly overlays = inject(Overlays);
  private readonly releases = inject(NewReleaseService);
  private readonly translate = inject(TranslateService);
  private readonly replayId = inject(ReplayIdService);

  showGeneralToast(): void {
    const message = this.translate.instant('error.general.title') as string;
    this.overlays.showToast({ message, messageType: 'warning' });
  }

  showGeneralAlert(): void {
    this.showAlert(this.translate.instant('error.general.title') as string);
  }

  /** Something that the customer pressed could not be loaded. */
  async showNotLoaded(): Promise<void> {
    if (await this.releases.offer()) return;
    const message = this.translate.instant('error.not-loaded') as string;
    const showAlert = () => this.showAlert(message);
    await loadToasts().then(() => this.overlays.showToast({ message, messageType: 'warning' }), showAlert);
  }

  /** For developers and testers. */
  async showDebugModal(error: unknown): Promise<void> {
    const { DebugModalComponent } = await import('./debug-modal.component');
    this.overlays.showModal({
      component: DebugModalComponent,
      componentProps: { errorMessage: stringifyError(error), replayId: this.replayId.getReplayId() },
    });
  }

  private showAlert(title: string): void {
    void this.overlays.showAlert({ title, okBtn: this.translate.instant('error.general.ok-button') as string });
  }
}

import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { ReplayIdService } from '../../startup/replay-id.service';
import { stringifyError } from './stringify-error';

/** Tells the customer that something went wrong, without saying what. */
@Injectable({ providedIn: 'root' })
export class GeneralErrorHandlerService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly replayId = inject(ReplayIdService);

  showGeneralToast(): void {
    const message = this.translate.instant('error.general.title') as string;
    this.overlays.showToast({ message, messageType: 'warning' });
  }

  showGeneralAlert(): void {
    void this.overlays.showAlert({
      title: this.translate.instant('error.general.title') as string,
      okBtn: this.translate.instant('error.general.ok-button') as string,
    });
  }

  /** For developers and testers. */
  async showDebugModal(error: unknown): Promise<void> {
    const { DebugModalComponent } = await import('./debug-modal.component');
    this.overlays.showModal({
      component: DebugModalComponent,
      componentProps: { errorMessage: stringifyError(error), replayId: this.replayId.getReplayId() },
    });
  }
}

/*
 * Opens the questionnaire in a modal and waits until it is closed. The caller gets the result the
 * modal closed with, or 'close' if there was none. Both the reminder and the demo open the
 * questionnaire through this method.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { PurposeAndExtentApi, PurposeAndExtentResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { PurposeAndExtentQuestionnaireComponent } from './questionnaire/purpose-and-extent-questionnaire.component';

@Injectable({ providedIn: 'root' })
export class PurposeAndExtentApiService implements PurposeAndExtentApi {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(TranslateService);

  async openModal(customerId?: string, skipIntroduction?: boolean): Promise<PurposeAndExtentResult> {
    const modal = this.overlays.showModal<PurposeAndExtentResult>({
      component: PurposeAndExtentQuestionnaireComponent,
      size: 'medium',
      customHeight: '700px',
      title: this.texts.instant('purpose-and-extent.title'),
      componentProps: { customerId, skipIntroduction },
    });
    // `??` replaces only null and undefined, so other values, even false, are passed on unchanged.
    return (await modal.closed) ?? 'close';
  }
}

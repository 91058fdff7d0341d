import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API, type CorrespondenceModalOptions } from '@tx-q7700/corvelle-sdk/host-apis';

@Injectable({ providedIn: 'root' })
export class OpenModalService {
  private readonly apis = inject(ApiAcquisitionService);

  /**
   * Returns true when the form for the message is open. Fails if the customer can't write messages, for example because
   * he has no adviser.
   */
  async openCorresponanceModal(message: Required<CorrespondenceModalOptions>): Promise<boolean> {
    const correspondence = await this.apis.getApi(CORRESPONDENCE_MODAL_API);
    return (await correspondence.openCorrespondenceModal(message)) === true;
  }
}

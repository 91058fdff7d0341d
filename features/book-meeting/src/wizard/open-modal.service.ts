import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API, type CorrespondenceModalOptions } from '@tx-q7700/corvelle-sdk/host-apis';

@Injectable({ providedIn: 'root' })
export class OpenModalService {
  private readonly apis = inject(ApiAcquisitionService);

  /** True once the new message stands; fails when the customer can't write one, as without an adviser. */
  async openCorresponanceModal(message: Required<CorrespondenceModalOptions>): Promise<boolean> {
    const correspondence = await this.apis.getApi(CORRESPONDENCE_MODAL_API);
    return (await correspondence.openCorrespondenceModal(message)) === true;
  }
}

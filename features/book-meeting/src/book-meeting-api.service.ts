import { inject, Injectable } from '@angular/core';
import type { BookMeetingApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { BookMeetingComponent } from './wizard/book-meeting.component';

@Injectable({ providedIn: 'root' })
export class BookMeetingApiService implements BookMeetingApi {
  private readonly overlays = inject(Overlays);

  async openModal(props: object): Promise<unknown> {
    const modal = this.overlays.showModal({
      component: BookMeetingComponent,
      flavor: 'modal',
      size: 'full-height',
      customHeight: '100%', // otherwise each step has another height
      componentProps: props,
    });
    await modal.presented;
    return modal.closed;
  }
}

import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Subject } from 'rxjs';

/** What happens between the modal and the rest of the app. */
@Injectable({ providedIn: 'root' })
export class ModalEventService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly modalShouldClose = new Subject<void>();
  readonly modalShouldClose$ = this.modalShouldClose.asObservable();

  emitModalShouldCloseEvent(): void {
    this.modalShouldClose.next();
  }

  /** Every screen that shows accounts loads them again. */
  async emitUpdateAccountsEventToContainerApplication(): Promise<void> {
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
  }
}

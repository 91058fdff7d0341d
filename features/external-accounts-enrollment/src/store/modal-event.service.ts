import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Subject } from 'rxjs';

/** Closes the modal, and informs the rest of the app about changed accounts. */
@Injectable({ providedIn: 'root' })
export class ModalEventService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly modalShouldClose = new Subject<void>();
  readonly modalShouldClose$ = this.modalShouldClose.asObservable();

  emitModalShouldCloseEvent(): void {
    this.modalShouldClose.next();
  }

  /** Tells all pages that show accounts to load them again. */
  async emitUpdateAccountsEventToContainerApplication(): Promise<void> {
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'ACCOUNT_INFO' });
  }
}

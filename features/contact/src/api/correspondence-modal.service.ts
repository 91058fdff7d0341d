import { inject, Injectable } from '@angular/core';
import { OpsTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import type { CorrespondenceModalOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { concatMap, EMPTY, filter, map, type Observable, of, take } from 'rxjs';
import type { MessageRecipient } from '../shared/contract';

const KEYS = ['tmq.inbox', 'tmq.inbox.new-message'];

/** Opens the form for a new message, unless a notice blocks new messages at the moment. */
@Injectable({ providedIn: 'root' })
export class CorrespondenceModalService {
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);

  /**
   * Emits true when the form is open. Completes without a value if a notice blocks it, or if the customer has left the
   * page.
   */
  openCreateCorrespondenceModal(
    recipient: MessageRecipient,
    { title = '', subject, message, receipt }: CorrespondenceModalOptions,
  ): Observable<true> {
    return this.isBlocked().pipe(
      concatMap((isBlocked) =>
        isBlocked ? EMPTY : this.presses.unlessCustomerLeft(import('../messages/new/create-correspondence.modal')),
      ),
      filter((messages) => messages !== undefined),
      concatMap(
        ({ CreateCorrespondenceModal }) =>
          this.overlays.showModal({
            component: CreateCorrespondenceModal,
            componentProps: { recipient, title, subject, message, receipt },
            flavor: 'modal',
            customHeight: '615px',
          }).presented,
      ),
      map(() => true),
    );
  }

  private isBlocked(): Observable<boolean> {
    return this.opsToggles.getOpsToggles().pipe(
      take(1),
      concatMap((notices) => {
        // Show only one notice: the one that blocks new messages, if there is one.
        const featureKey = KEYS.find((key) => notices[key]?.blocking) ?? KEYS.find((key) => notices[key]);
        return featureKey
          ? this.opsToggles.checkWithModal({ featureKey }).pipe(map(({ blocking }) => blocking))
          : of(false);
      }),
    );
  }
}

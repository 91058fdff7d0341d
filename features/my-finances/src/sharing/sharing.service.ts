import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { SharedWithUtil } from '../base';
import {
  ConsentActions,
  PERMISSION_API_SERVICE,
  selectWealthState,
  type ViewType,
  type WealthState,
  WealthStateActions,
} from '../contract';
import { WeaTelemetry } from '../live';
import { SharingUtil } from './sharing.util';

/** The customer's answers about sharing. Used by the settings and by the notices above the charts. */
@Injectable({ providedIn: 'root' })
export class SharingService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(selectWealthState);
  private readonly permissions = inject(PERMISSION_API_SERVICE);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  /** `step` names the customer's action in telemetry. */
  accept(viewType: ViewType, step: string): void {
    this.telemetry.logAction(step);
    void SharingUtil.completeSharing(this.permissions, this.store, viewType);
  }

  /** Shows the invitation as declined at once. If the gateway refuses, the store restores it. */
  rejectInvitation(step: string): void {
    // The buttons can still be clicked while the invitation disappears. Ignore such a click.
    if (this.state().viewSharing.sharingStatus !== 'ADD_PERMISSION_TO_OTHER_CREATED') return;
    this.store.dispatch(ConsentActions.rejectSharingInvitation());
    this.store.dispatch(
      WealthStateActions.updateViewSharing({
        viewSharing: { viewId: this.state().currentView?.id ?? '', sharingStatus: 'CREATE_SHARING' },
      }),
    );
    this.telemetry.logAction(step);
  }

  async shareWithBank(step: string): Promise<void> {
    const { valid } = await this.permissions.openPermissionModal({
      permissionGroup: 'customer-bank-sharing',
      hideHeader: true,
      hideRejectButton: true,
      suppressSuccessToast: true,
    });
    if (!valid) return;
    const message = this.translate.instant(
      'wealth.my-finances.notifications.bank-sharing.sharing-started-toast-message',
    ) as string;
    this.overlays.showToast({ message, messageType: 'success' });
    this.store.dispatch(ConsentActions.giveBankConsentInLocalStore());
    this.telemetry.logAction(step);
  }
}

/**
 * Returns the name of the other customer. If the sharing has ended, its view is gone, but `viewSharing` still has the
 * name.
 */
export const otherCustomer = ({ viewWithSharingDetails, viewSharing }: WealthState): string =>
  SharedWithUtil.getCustomerIdentifier(viewWithSharingDetails ?? viewSharing);

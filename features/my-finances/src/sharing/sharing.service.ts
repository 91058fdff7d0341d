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

/** The customer's answers about sharing, which the settings and the notices above the charts both take. */
@Injectable({ providedIn: 'root' })
export class SharingService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(selectWealthState);
  private readonly permissions = inject(PERMISSION_API_SERVICE);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  /** `step` names the customer's way there, for telemetry. */
  accept(viewType: ViewType, step: string): void {
    this.telemetry.logAction(step);
    void SharingUtil.completeSharing(this.permissions, this.store, viewType);
  }

  /** Looks declined at once; the store brings the invitation back if the gateway refuses. */
  rejectInvitation(step: string): void {
    // The buttons are still there while the invitation shrinks away.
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

/** Whom the sharing concerns; a view that has ended is no longer among the others. */
export const otherCustomer = ({ viewWithSharingDetails, viewSharing }: WealthState): string =>
  SharedWithUtil.getCustomerIdentifier(viewWithSharingDetails ?? viewSharing);

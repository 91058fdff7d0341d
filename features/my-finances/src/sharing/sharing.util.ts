import type { Store } from '@ngrx/store';
import type { PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ViewType, WealthActions, WealthStateActions } from '../contract';

export const SharingUtil = {
  /** Asks the customer to accept the offer of another customer or of the adviser, and then loads the new overview. */
  async completeSharing(
    permissions: PermissionsApi,
    store: Store,
    customerHasCompetedSharingOnViewType: ViewType,
  ): Promise<void> {
    const { valid } = await permissions.openPermissionModal({
      permissionGroup: 'customer-customer-sharing',
      hideHeader: true,
      hideRejectButton: true,
      suppressSuccessToast: true,
    });
    if (!valid) return;
    store.dispatch(
      WealthStateActions.updateCustomerHasCompletedSharing({
        customerHasCompletedSharing: true,
        customerHasCompetedSharingOnViewType,
      }),
    );
    store.dispatch(WealthActions.bffRequest({}));
  },
};

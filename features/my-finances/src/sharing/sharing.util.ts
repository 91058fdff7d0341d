import type { Store } from '@ngrx/store';
import type { PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ViewType, WealthActions, WealthStateActions } from '../contract';

export const SharingUtil = {
  /** The customer accepts what another customer or the adviser has offered him; then his overview is another one. */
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

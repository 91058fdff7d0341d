/*
 * Chooses who answers questions about the consent: fixed answers for advisers, the host for other
 * roles. The role is looked up again on each subscription.
 */
import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, APP_INFO_API } from '@tx-q7700/corvelle-sdk';
import { PERMISSIONS_API, type PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { defer, type Observable, of } from 'rxjs';

type UsedPermissionsApi = Pick<PermissionsApi, 'validatePermission' | 'openPermissionModal'>;

/** Advisers don't ask for the consent: they can always open calculations. */
const advisorPermissions: UsedPermissionsApi = {
  validatePermission: () => of(true),
  // `ensureMortgageCalculationPermission` doesn't get here, because `validatePermission` has
  // already said yes. A direct request fails instead of passing for a refusal.
  openPermissionModal: () => Promise.reject(new Error('Advisors should not open permission modal')),
};

@Injectable({ providedIn: 'root' })
export class PermissionsApiProvider {
  private readonly apis = inject(ApiAcquisitionService);

  getPermissionApi(): Observable<UsedPermissionsApi> {
    return defer(async () => {
      const appInfo = await this.apis.getApi(APP_INFO_API);
      return appInfo.getRole() === 'advisor' ? advisorPermissions : this.apis.getApi(PERMISSIONS_API);
    });
  }
}

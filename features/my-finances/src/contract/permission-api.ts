import { inject, InjectionToken } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PERMISSIONS_API, type PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';

/** The container's API for asking the customer for consents. */
export const PERMISSION_API_SERVICE = new InjectionToken<PermissionsApi>('PermissionApiService', {
  providedIn: 'root',
  factory: () => inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API),
});

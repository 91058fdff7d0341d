/*
 * Makes the host's API for this feature injectable. The factory looks it up at the first
 * injection, and later injections from the root get the same object.
 */
import { inject, InjectionToken } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PURPOSE_AND_EXTENT_HOST_API, type PurposeAndExtentHostApi } from '@tx-q7700/corvelle-sdk/host-apis';

export const PURPOSE_AND_EXTENT_HOST_API_SERVICE = new InjectionToken<PurposeAndExtentHostApi>(
  'PURPOSE_AND_EXTENT_HOST_API_SERVICE',
  { providedIn: 'root', factory: () => inject(ApiAcquisitionService).getApiSync(PURPOSE_AND_EXTENT_HOST_API) },
);

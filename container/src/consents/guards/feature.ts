/*
 * Provides the transfer check to the app while the guard's code stays out of the initial load.
 */
import { inject, Injector } from '@angular/core';
import { defer, switchMap } from 'rxjs';
import type { Feature } from '../../core/contract';
import { TRANSFER_PERMISSION_CHECK, type TransferPermissionCheck } from '../contract';

/** Loads the code of the guard when the first check is made. */
function askBeforeTransfers(): TransferPermissionCheck {
  // Taken now, because `inject` no longer works once the import has finished. The injector can
  // still deliver the guard then.
  const injector = inject(Injector);
  return {
    createRedirectingTransferPermissionCheck: (redirectUrl) =>
      defer(() => import('./transfer-permission.guard')).pipe(
        switchMap((m) => injector.get(m.TransferPermissionGuard).createRedirectingTransferPermissionCheck(redirectUrl)),
      ),
  };
}

export const transferPermission: Feature = {
  providers: [{ provide: TRANSFER_PERMISSION_CHECK, useFactory: askBeforeTransfers }],
};

import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { from, map, type Observable, of, startWith, switchMap } from 'rxjs';
import { CategorizationConsentEndpoints } from './endpoints';

const permissionGroup = PermissionGroup.CATEGORIZATION;

/** The customer's consent to having his transactions sorted into categories. */
@Injectable({ providedIn: 'root' })
export class CategorizationPermissionService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);

  /** Now and after every change; false until it is known. */
  getPermission(): Observable<boolean> {
    return this.permissions.hasValidPermission(permissionGroup).pipe(startWith(false));
  }

  /** Asks the customer at once; yields his answer. */
  requestPermission(): Observable<boolean> {
    const answer = this.permissions.openPermissionModal({
      permissionGroup,
      hideRevokeButton: true,
      hideRejectButton: false,
      settingsMode: false,
      hideHeader: true,
      hideTitle: false,
      rejectPermissionOnCancel: false,
    });
    return from(answer).pipe(
      switchMap(({ valid }) => (valid ? this.acceptLegacyPermission().pipe(map(() => true)) : of(false))),
    );
  }

  /** The categories keep a consent of their own, beside the one that the customer gives in the modal. */
  acceptLegacyPermission(): Observable<unknown> {
    const { path, options } = CategorizationConsentEndpoints.acceptPermission.getEndpoint({ params: { accept: true } });
    return this.gateway.post(path, {}, options);
  }
}

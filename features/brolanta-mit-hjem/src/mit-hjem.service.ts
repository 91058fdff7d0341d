import { inject, Injectable, InjectionToken } from '@angular/core';
import { ApiAcquisitionService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API, type PermissionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { defer, filter, from, map, type Observable, of, switchMap, tap } from 'rxjs';
import { MitHjemApi } from './mit-hjem-api';

export const PERMISSION_API_SERVICE = new InjectionToken<PermissionsApi>('PermissionApiService', {
  providedIn: 'root',
  factory: () => inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API),
});

const permissionGroup = PermissionGroup.MIT_HJEM;

/** Handles the consent for the partner's home portal, and gets the link to it. */
@Injectable()
export class MitHjemService {
  private readonly api = inject(MitHjemApi);
  private readonly permissions = inject(PERMISSION_API_SERVICE);
  private readonly telemetry = inject(TelemetryService);

  /** Whether the customer has consented, as stored in the container. Emits again after every change. */
  readonly hasPermission$ = defer(() => this.permissions.getPermissions()).pipe(
    map((permissions) => permissions[permissionGroup] === true),
  );

  /** Asks the bank whether the customer has consented. Fails if the bank doesn't answer. */
  readPermission(): Observable<boolean> {
    return this.permissions.validatePermission(permissionGroup);
  }

  /** Asks the customer for the consent if it is missing. Emits once. */
  getMitHjemPermission(): Observable<boolean> {
    return this.readPermission().pipe(switchMap((isGiven) => (isGiven ? of(true) : this.requestPermission())));
  }

  getMitHjemRedirectUrl(): Observable<string> {
    return this.api.mitHjemRedirectUrl().pipe(
      map(({ url }) => url),
      tap(() => this.telemetry.trackUserAction({ type: 'rkp-navigate-to-mit-hjem' })),
    );
  }

  /** Opens the settings, where the customer can withdraw his consent. The container informs the partner. */
  async withdrawPermission(): Promise<void> {
    // Closes the modal after the withdrawal: otherwise it would ask for the same consent again.
    const closing = this.permissions
      .getPermissions()
      .pipe(filter((permissions) => permissions[permissionGroup] === false))
      .subscribe(() => this.permissions.closePermissionModal());
    try {
      await this.permissions.openPermissionModal({ permissionGroup, settingsMode: true });
    } finally {
      closing.unsubscribe();
    }
  }

  private requestPermission(): Observable<boolean> {
    return from(
      this.permissions.openPermissionModal({
        permissionGroup,
        hideRevokeButton: true,
        hideRejectButton: false,
        settingsMode: false,
        hideHeader: true,
        hideTitle: false,
        rejectPermissionOnCancel: false,
      }),
    ).pipe(map(({ valid }) => valid));
  }
}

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

/** The way into the partner's home portal, which needs the customer's consent. */
@Injectable()
export class MitHjemService {
  private readonly api = inject(MitHjemApi);
  private readonly permissions = inject(PERMISSION_API_SERVICE);
  private readonly telemetry = inject(TelemetryService);

  /** Whether the consent stands, as far as the host knows, now and after every change. */
  readonly hasPermission$ = defer(() => this.permissions.getPermissions()).pipe(
    map((permissions) => permissions[permissionGroup] === true),
  );

  /** Has the host learn it; fails when the bank can't tell. */
  readPermission(): Observable<boolean> {
    return this.permissions.validatePermission(permissionGroup);
  }

  /** Asks the customer where the consent is missing; gives one answer. */
  getMitHjemPermission(): Observable<boolean> {
    return this.readPermission().pipe(switchMap((isGiven) => (isGiven ? of(true) : this.requestPermission())));
  }

  getMitHjemRedirectUrl(): Observable<string> {
    return this.api.mitHjemRedirectUrl().pipe(
      map(({ url }) => url),
      tap(() => this.telemetry.trackUserAction({ type: 'rkp-navigate-to-mit-hjem' })),
    );
  }

  /** The customer may withdraw his consent; the host tells the partner. */
  async withdrawPermission(): Promise<void> {
    // The modal has to close first, or it would ask at once for the same consent again.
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

import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { DeviceInfoService } from '@tx-q7700/corvelle-sdk';
import { from, type Observable, switchMap, tap, timeout } from 'rxjs';
import { UnauthGatewayClient } from '../gateway/contract';
import { DEFAULT_TIMEOUT } from '../start/contract';
import { type AppStatus, AppVersionStatus, BankOpenStatus, OsVersionStatus } from './contract';
import { UpdateNoticeService } from './update-notice.service';

/** Asks the bank whether it lets this app in; if not, leads to the page that says why. */
@Injectable({ providedIn: 'root' })
export class AppStatusService {
  private readonly device = inject(DeviceInfoService);
  private readonly gateway = inject(UnauthGatewayClient);
  private readonly notice = inject(UpdateNoticeService);
  private readonly router = inject(Router);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);

  checkAppStatus(): Observable<AppStatus> {
    return from(this.describeDevice()).pipe(
      switchMap((params) => this.gateway.get<AppStatus>('api/configuration', { params })),
      timeout(this.timeoutMs),
      tap((status) => this.actOn(status)),
    );
  }

  /** The bank asks for an update where this system needs one; the version of the app goes with every request. */
  private describeDevice(): Promise<Record<string, string>> {
    return this.device.getDeviceInfo().then(
      ({ platform, osVersion }) => ({ platform, osVersion }),
      () => ({}),
    );
  }

  private actOn({ open, appVersion, osVersion }: AppStatus): void {
    if (!Object.hasOwn(BankOpenStatus, open.status)) throw new Error('The bank says neither open nor closed');
    if (open.status === BankOpenStatus.CLOSED) this.block('closed-bank');
    else if (appVersion?.status === AppVersionStatus.BLOCKED) this.block('update-app');
    else if (osVersion?.status === OsVersionStatus.BLOCKED) this.block('update-os');
    else if (appVersion?.status === AppVersionStatus.SHOW_UPDATE_NOTICE) void this.notice.show('update-app');
    else if (osVersion?.status === OsVersionStatus.OS_UPDATE) void this.notice.show('update-os');
  }

  /** The address stays, so that loading the page again asks the bank again. */
  private block(page: 'closed-bank' | 'update-app' | 'update-os'): void {
    void this.router.navigateByUrl(`/login/${page}`, { skipLocationChange: true });
  }
}

import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { DeviceInfoService, maybe, oneOf, record, understand } from '@tx-q7700/corvelle-sdk';
import { filter, from, type Observable, shareReplay, switchMap, take, tap, timeout } from 'rxjs';
import { UnauthGatewayClient } from '../gateway/contract';
import { DEFAULT_TIMEOUT } from '../app-state/contract';
import { NewReleaseService } from '../errors/new-release.service';
import { type AppStatus, AppVersionStatus, BankOpenStatus, OsVersionStatus } from './contract';
import { UpdateNoticeService } from './update-notice.service';

/** Unknown values count as open, and as no need for an update. */
const appStatus = record<AppStatus>({
  open: record<AppStatus['open']>({ status: oneOf(Object.values(BankOpenStatus), BankOpenStatus.OPEN) }),
  appVersion: maybe(record({ status: oneOf(Object.values(AppVersionStatus), AppVersionStatus.OK) })),
  osVersion: maybe(record({ status: oneOf(Object.values(OsVersionStatus), OsVersionStatus.OK) })),
});

/** Asks the bank whether this app can be used. If not, opens the page that says why. */
@Injectable({ providedIn: 'root' })
export class AppStatusService {
  private readonly device = inject(DeviceInfoService);
  private readonly gateway = inject(UnauthGatewayClient);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly notice = inject(UpdateNoticeService);
  private readonly releases = inject(NewReleaseService);
  private readonly router = inject(Router);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);

  /** The answer to a request that was sent early, for the current navigation. */
  private prefetched?: Observable<AppStatus>;

  checkAppStatus(): Observable<AppStatus> {
    return (this.prefetched ?? this.ask()).pipe(tap((status) => this.actOn(status)));
  }

  /** Sends the request early, for a check later in the current navigation. */
  prefetch(): void {
    this.prefetched = this.ask().pipe(shareReplay(1));
    this.prefetched.subscribe({ error: () => undefined });
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() => (this.prefetched = undefined));
  }

  private ask(): Observable<AppStatus> {
    return from(this.describeDevice()).pipe(
      switchMap((params) => this.gateway.get('api/configuration', { params })),
      understand(appStatus),
      timeout(this.timeoutMs),
    );
  }

  /** The bank decides about updates by this data and by the app's version, which every request has. */
  private describeDevice(): Promise<Record<string, string>> {
    return this.device.getDeviceInfo().then(
      ({ platform, osVersion }) => ({ platform, osVersion }),
      () => ({}),
    );
  }

  private actOn({ open, appVersion, osVersion }: AppStatus): void {
    if (open.status === BankOpenStatus.CLOSED) this.block('closed-bank');
    else if (appVersion?.status === AppVersionStatus.BLOCKED) void this.requireUpdate();
    else if (osVersion?.status === OsVersionStatus.BLOCKED) this.block('update-os');
    else if (appVersion?.status === AppVersionStatus.SHOW_UPDATE_NOTICE) void this.notice.show('update-app');
    else if (osVersion?.status === OsVersionStatus.OS_UPDATE) void this.notice.show('update-os');
  }

  /** In a browser, a reload updates the app if the server has a new release. */
  private async requireUpdate(): Promise<void> {
    if (this.isPhone || !(await this.releases.load())) this.block('update-app');
  }

  /** The address stays the same, so that a reload asks the bank again. */
  private block(page: 'closed-bank' | 'update-app' | 'update-os'): void {
    void this.router.navigateByUrl(`/login/${page}`, { skipLocationChange: true });
  }
}

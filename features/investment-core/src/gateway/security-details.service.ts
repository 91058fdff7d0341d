import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type RefreshEvent } from '@tx-q7700/kit';
import { BehaviorSubject, finalize, type Subscription, take } from 'rxjs';
import type { SecurityDetailsService as SecurityDetailsServiceContract } from '../contract';
import { dataAfterMessage } from '../shell';
import { SecuritiesService } from './data/securities.service';
import type { SecurityDetails } from './model';

/**
 * Caches the security that was viewed last, and the custody account that was selected for it. After a failed load this
 * is still the previous security, so pages compare its id with the one in their address.
 */
@Injectable({ providedIn: 'root' })
export class SecurityDetailsService implements SecurityDetailsServiceContract {
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlays = inject(Overlays);
  private readonly securities = inject(SecuritiesService);
  private readonly translate = inject(TranslateService);

  private readonly security = new BehaviorSubject<SecurityDetails | null>(null);
  private readonly isLoading = new BehaviorSubject(false);
  private readonly isReloading = new BehaviorSubject(false);
  private readonly failed = new BehaviorSubject<string | undefined>(undefined);
  private readonly custodyAccount = new BehaviorSubject<string | undefined>(undefined);
  private request?: Subscription;

  readonly loadedSecurity = this.security.asObservable();
  readonly isLoadingSecurity = this.isLoading.asObservable();
  readonly isReloadingSecurity = this.isReloading.asObservable();
  /** The id of the security whose latest load failed. */
  readonly failedSecurity = this.failed.asObservable();
  readonly selectedCustodyAccount$ = this.custodyAccount.asObservable();

  setSelectedCustodyAccount(publicId: string | undefined): void {
    this.custodyAccount.next(publicId);
  }

  loadSecurityDetails(securityId: string): void {
    this.fetch(securityId, this.isLoading, this.security.value?.id !== securityId);
  }

  /** Without an id, loads the current security again. */
  reloadSecurityDetails(refresher?: RefreshEvent | null, securityId = this.security.value?.id): void {
    // If the first load is still running, its spinner stays.
    const loading = this.isLoading.value ? this.isLoading : this.isReloading;
    if (securityId) this.fetch(securityId, loading, true, refresher);
    else refresher?.complete();
  }

  private fetch(
    securityId: string,
    loading: BehaviorSubject<boolean>,
    isShown: boolean,
    refresher?: RefreshEvent | null,
  ): void {
    this.request?.unsubscribe(); // only the latest request counts
    loading.next(isShown);
    this.request = this.securities
      .getSecurity(securityId)
      .pipe(
        take(1),
        dataAfterMessage(this.translate, this.overlays, securityId),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => {
          loading.next(false);
          refresher?.complete();
        }),
      )
      .subscribe({
        next: (security) => {
          this.security.next(security);
          this.failed.next(undefined);
        },
        error: () => this.failed.next(securityId),
      });
  }
}

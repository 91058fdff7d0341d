import { type DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type RefreshEvent } from '@tx-q7700/kit';
import { finalize, type Observable, type Subscription, take } from 'rxjs';
import { dataAfterMessage } from '../../shell';
import type { CustodyAccountReturn, LoadedData, SecurityPageQueryParams, SecurityPageState } from '../model';
import { CustodyAccountsService } from './custody-accounts.service';

/** Loads the data of a security's page into its state, until `lifetime` ends. If a reload fails, the old data stays. */
@Injectable({ providedIn: 'root' })
export class SecurityDetailsDataService {
  private readonly custodyAccounts = inject(CustodyAccountsService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly answers = new WeakMap<object, unknown>();
  private readonly requests = new WeakMap<object, Subscription>();

  fetchSecurityDetails(
    securityId: string,
    { security }: SecurityPageState,
    lifetime: DestroyRef,
    refresher?: RefreshEvent | null,
  ): void {
    const answer = this.custodyAccounts
      .getSecurityDetails(securityId)
      .pipe(take(1), dataAfterMessage(this.translate, this.overlays, securityId));
    this.follow(security, answer, lifetime, !security.data() && (!refresher || security.loading()), refresher);
  }

  /**
   * Loads the returns in the account `publicId`, or else in the accounts that the customer has selected. If there are
   * none, the bank chooses them.
   */
  fetchSecurityHolding(
    securityId: string,
    { holding }: SecurityPageState,
    lifetime: DestroyRef,
    { publicId, fromOverview }: SecurityPageQueryParams = {},
  ): void {
    const publicIds = publicId ? [publicId] : this.getSelectedCustodyAccountPublicIds(holding.data()?.custodyAccounts);
    const answer = this.custodyAccounts.getSecurityDetailsReturnInfo(securityId, publicIds, fromOverview).pipe(take(1));
    // Shows the spinner for the first load, and if the page has already set `loading` to true.
    this.follow(holding, answer, lifetime, !holding.data() || holding.loading());
  }

  getSelectedCustodyAccountPublicIds(
    custodyAccounts: readonly Pick<CustodyAccountReturn, 'selected' | 'accountNumber'>[] | null | undefined,
  ): string[] {
    return (custodyAccounts ?? [])
      .filter(({ selected }) => selected)
      .map(({ accountNumber }) => accountNumber.publicId);
  }

  private follow<T>(
    { data, loading, hasFailed }: LoadedData<T>,
    answer: Observable<T>,
    lifetime: DestroyRef,
    isShown: boolean,
    refresher?: RefreshEvent | null,
  ): void {
    this.requests.get(loading)?.unsubscribe(); // only the latest request counts
    if (!data()) this.answers.delete(data);
    loading.set(isShown);
    const request = answer
      .pipe(
        takeUntilDestroyed(lifetime),
        finalize(() => {
          loading.set(false);
          refresher?.complete();
        }),
      )
      .subscribe({
        next: (answer) => {
          this.answers.set(data, answer);
          data.set(answer);
          hasFailed.set(false);
        },
        error: () => {
          // Restores the last answer: if the page has changed the selection, it no longer matches the figures.
          data.set((this.answers.get(data) as T) ?? null);
          hasFailed.set(true);
        },
      });
    this.requests.set(loading, request);
  }
}

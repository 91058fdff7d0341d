/*
 * Loads the details and the holding of a security into the signals of the page that asks. Both
 * loaders build a request whose failure becomes null and pass it to follow, which cancels the
 * previous request for the same signals, switches loading and stores the answer.
 */
import { type DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type RefreshEvent } from '@tx-q7700/kit';
import { catchError, finalize, type Observable, of, type Subscription, take } from 'rxjs';
import { alertOnMessage } from '../../core';
import type {
  CustodyAccountReturn,
  DataAnswer,
  SecurityDetails,
  SecurityPageQueryParams,
  SecurityPageState,
} from '../model';
import { CustodyAccountsService } from './custody-accounts.service';

/** Fills the state of a security's page; `lifetime` is the page's. A failed load leaves null. */
@Injectable({ providedIn: 'root' })
export class SecurityDetailsDataService {
  private readonly custodyAccounts = inject(CustodyAccountsService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /**
   * Keyed by the loading signal, so pages with their own state don't cancel each other, and
   * entries vanish with the state.
   */
  private readonly requests = new WeakMap<object, Subscription>();

  /** What is shown stays while it is loaded again. */
  fetchSecurityDetails(
    securityId: string,
    { security }: SecurityPageState,
    lifetime: DestroyRef,
    refresher?: RefreshEvent | null,
  ): void {
    const answer = this.custodyAccounts.getSecurityDetails(securityId).pipe(
      take(1),
      alertOnMessage<DataAnswer<SecurityDetails>>(this.translate, this.overlays, ({ message }) => message),
      catchError(() => of(null)),
    );
    // Evaluated before follow cancels the old request, which resets loading. A pull to refresh
    // thus shows no second indicator, unless one was already visible.
    this.follow(
      security,
      answer,
      lifetime,
      !security.data() && (!refresher || security.loading()),
      (details) => {
        security.data.set(details?.data ?? null);
      },
      refresher,
    );
  }

  /** The account that the customer comes from, else those that he has ticked; without any the bank chooses them. */
  fetchSecurityHolding(
    securityId: string,
    { holding }: SecurityPageState,
    lifetime: DestroyRef,
    { publicId, fromOverview }: SecurityPageQueryParams = {},
  ): void {
    // After a failed load the data is null, so the list is empty.
    const publicIds = publicId ? [publicId] : this.getSelectedCustodyAccountPublicIds(holding.data()?.custodyAccounts);
    const answer = this.custodyAccounts.getSecurityDetailsReturnInfo(securityId, publicIds, fromOverview).pipe(
      take(1),
      catchError(() => of(null)),
    );
    this.follow(holding, answer, lifetime, true, (returns) => holding.data.set(returns));
  }

  getSelectedCustodyAccountPublicIds(
    custodyAccounts: readonly Pick<CustodyAccountReturn, 'selected' | 'accountNumber'>[] | null | undefined,
  ): string[] {
    return (custodyAccounts ?? [])
      .filter(({ selected }) => selected)
      .map(({ accountNumber }) => accountNumber.publicId);
  }

  private follow<T>(
    { loading }: SecurityPageState['security' | 'holding'],
    answer: Observable<T>,
    lifetime: DestroyRef,
    isShown: boolean,
    store: (answer: T) => void,
    refresher?: RefreshEvent | null,
  ): void {
    // Must precede loading.set: unsubscribing runs the old finalize at once, which sets loading to
    // false and completes the old refresher.
    this.requests.get(loading)?.unsubscribe(); // the latest request wins
    loading.set(isShown);
    const request = answer
      .pipe(
        takeUntilDestroyed(lifetime),
        finalize(() => {
          // Runs on completion, error and cancellation alike, so neither the indicator nor the
          // refresher gets stuck when the page is destroyed.
          loading.set(false);
          refresher?.complete();
        }),
      )
      .subscribe(store);
    this.requests.set(loading, request);
  }
}

import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { RefreshEvent } from '@tx-q7700/kit';
import { BehaviorSubject, finalize, type Observable, type Subscription, take } from 'rxjs';
import type { AccountIdentifier } from '../../contract';

export interface IdentifiedAccount {
  accountNumber: AccountIdentifier;
}

/**
 * Caches the account that was viewed last. If the customer returns to it, he sees it at once while it is loaded again.
 */
export abstract class LastViewedAccount<T extends IdentifiedAccount> {
  private readonly lifetime = inject(DestroyRef);
  private readonly cachedAccount = new BehaviorSubject<T | undefined>(undefined);
  private readonly isLoading = new BehaviorSubject(false);
  private request?: Subscription;

  /** After a failed load this is still the previous account, so pages compare its id with the one in their address. */
  readonly account$ = this.cachedAccount.asObservable();
  readonly loading$ = this.isLoading.asObservable();
  /** True if the cached account could not be loaded again. */
  readonly isStale = signal(false);
  /** Counts the loads. Pages reload their other data, such as the chart, when it changes. */
  readonly loads = signal(0);

  protected get account(): T | undefined {
    return this.cachedAccount.value;
  }

  protected load(publicId: string, answer: Observable<T>, refresher?: RefreshEvent): void {
    const isAnother = this.account?.accountNumber.publicId !== publicId;
    const isShown = isAnother && (!refresher || this.isLoading.value);
    this.request?.unsubscribe(); // only the latest request counts
    if (isAnother) this.isStale.set(false);
    this.isLoading.next(isShown);
    this.loads.update((loads) => loads + 1);
    this.request = answer
      .pipe(
        take(1),
        takeUntilDestroyed(this.lifetime),
        finalize(() => {
          this.isLoading.next(false);
          refresher?.complete();
        }),
      )
      .subscribe({
        next: (account) => {
          this.cachedAccount.next(account);
          this.isStale.set(false);
        },
        error: () => this.isStale.set(true),
      });
  }
}

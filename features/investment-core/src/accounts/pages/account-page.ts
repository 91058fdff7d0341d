/*
 * Connects the id in the address to a cache with the last viewed account. A new id starts a load,
 * the load is expected to fill the cache, and the page shows the cached account only while its id
 * matches the address.
 */
import { computed, inject, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { loadInView, type RefreshEvent } from '@tx-q7700/kit';
import type { LastViewedAccount, IdentifiedAccount } from './last-viewed-account';

type Load = (publicId: string, refresher?: RefreshEvent) => void;

/** The base of pages about one account. Shows only the account whose id is in the address, never the previous one. */
export abstract class AccountPage<T extends IdentifiedAccount> {
  /** Empty until the id in the address is known. */
  protected readonly publicId = signal('');
  protected readonly loading: Signal<boolean>;
  protected readonly account: Signal<T | undefined>;
  protected readonly isStale: Signal<boolean>;

  constructor(
    accounts: LastViewedAccount<T>,
    private readonly load: Load,
  ) {
    // `requireSync` throws an error unless the stream emits at once when subscribed to.
    const cachedAccount = toSignal(accounts.account$, { requireSync: true });
    // If the cache has "first" and the address changes to "second", this is undefined until
    // "second" is cached.
    this.account = computed(() =>
      cachedAccount()?.accountNumber.publicId === this.publicId() ? cachedAccount() : undefined,
    );
    this.isStale = computed(() => !!this.account() && accounts.isStale());
    this.loading = toSignal(accounts.loading$, { requireSync: true });
    // Parameters without an id leave the last known id in place.
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => this.publicId.update((publicId) => params.get('id') || publicId));
    loadInView(this.publicId, (publicId) => publicId && load(publicId));
  }

  /**
   * Without an id no load starts, so the refresher is completed here. Otherwise it would keep
   * spinning.
   */
  protected reloadData(refresher: RefreshEvent): void {
    if (this.publicId()) this.load(this.publicId(), refresher);
    else refresher.complete();
  }

  protected retry(): void {
    this.load(this.publicId());
  }
}

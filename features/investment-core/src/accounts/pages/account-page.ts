import { computed, inject, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { RefreshEvent } from '@tx-q7700/kit';
import type { HeldAccount, IdentifiedAccount } from './held-account';

type Load = (publicId: string, refresher?: RefreshEvent) => void;

/** A page about the account that its address names; it never shows another one. */
export abstract class AccountPage<T extends IdentifiedAccount> {
  protected readonly publicId = signal('');
  protected readonly loading: Signal<boolean>;
  protected readonly account: Signal<T | undefined>;
  private hasLeft = false;

  constructor(
    accounts: HeldAccount<T>,
    private readonly load: Load,
  ) {
    const held = toSignal(accounts.account$, { requireSync: true });
    this.account = computed(() => (held()?.accountNumber.publicId === this.publicId() ? held() : undefined));
    this.loading = toSignal(accounts.loading$, { requireSync: true });
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        const publicId = params.get('id');
        if (!publicId) return;
        this.publicId.set(publicId);
        load(publicId);
      });
  }

  protected reloadData(refresher: RefreshEvent): void {
    if (this.publicId()) this.load(this.publicId(), refresher);
    else refresher.complete();
  }

  protected retry(): void {
    this.load(this.publicId());
  }

  /** What was ordered on another page shows here, and another account may have taken the place of this one. */
  protected onEnter(): void {
    if (this.hasLeft) this.retry();
    this.hasLeft = false;
  }

  protected onLeave(): void {
    this.hasLeft = true;
  }
}

/*
 * Fetches market depth on request and publishes the latest answer together with a loading flag. A
 * new request cancels the one before it. After a failure a toast appears and the last answer for
 * the same security stays available.
 */
import { inject, Injectable } from '@angular/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { BehaviorSubject, finalize, type Subscription, take } from 'rxjs';
import type { MarketDepth } from '../contract';
import { ToastHelperService } from '../shell';
import { TradeSetupService } from '../gateway';

interface SecurityMarketDepth extends MarketDepth {
  securityId: Given;
}

/** Loads and caches the market depth of one security. */
@Injectable({ providedIn: 'root' })
export class MarketDepthService {
  private readonly toasts = inject(ToastHelperService);
  private readonly tradeSetup = inject(TradeSetupService);
  private readonly depth = new BehaviorSubject<SecurityMarketDepth | null>(null);
  private readonly isLoading = new BehaviorSubject(false);
  private request?: Subscription;

  /** Null as soon as another security is requested. */
  readonly marketDepth$ = this.depth.asObservable();
  readonly isLoadingMarketDepth$ = this.isLoading.asObservable();

  fetchMarketDepth(securityId: Given): void {
    this.request?.unsubscribe(); // only the latest request counts
    // A refresh of the same security keeps the old value, so there is something to show while
    // loading and if the request fails.
    if (this.depth.value && this.depth.value.securityId !== securityId) this.depth.next(null);
    // Must come after `unsubscribe`, which runs the `finalize` of the cancelled request and sets
    // the flag to false.
    this.isLoading.next(true);
    this.request = this.tradeSetup
      .getMarketDepth(securityId)
      .pipe(
        take(1),
        finalize(() => this.isLoading.next(false)),
      )
      .subscribe({
        // The id is added so that subscribers can tell which security the answer belongs to.
        next: (depth) => this.depth.next({ ...depth, securityId }),
        error: () => this.toasts.showToast(),
      });
  }
}

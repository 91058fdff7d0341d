/*
 * Loads a custody account in its first version and leaves the caching, the cancelling of older
 * requests and the loading state to LastViewedAccount.
 */
import { inject, Injectable } from '@angular/core';
import type { RefreshEvent } from '@tx-q7700/kit';
import { type CustodyAccountDetailsV1, CustodyAccountsService } from '../../gateway';
import { LastViewedAccount } from './last-viewed-account';

@Injectable({ providedIn: 'root' })
export class CustodyAccountDetailsV1Service extends LastViewedAccount<CustodyAccountDetailsV1> {
  private readonly accounts = inject(CustodyAccountsService);

  /**
   * Another name for the inherited stream, not a second cache.
   */
  readonly custodyAccount$ = this.account$;

  loadCustodyAccountDetails(publicId: string, refresher?: RefreshEvent): void {
    this.load(publicId, this.accounts.getCustodyAccountV1(publicId), refresher);
  }
}

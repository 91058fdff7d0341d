/*
 * Loads a pool account and keeps the last one in LastViewedAccount. Being provided in root, it
 * outlives the page, so a return to the same account can start from the cached data.
 */
import { inject, Injectable } from '@angular/core';
import type { RefreshEvent } from '@tx-q7700/kit';
import { CustodyAccountsService, type PoolAccountDetails } from '../../gateway';
import { LastViewedAccount } from './last-viewed-account';

@Injectable({ providedIn: 'root' })
export class PoolAccountDetailsService extends LastViewedAccount<PoolAccountDetails> {
  private readonly accounts = inject(CustodyAccountsService);

  readonly poolAccount$ = this.account$;

  loadPoolAccountDetails(publicId: string, refresher?: RefreshEvent): void {
    this.load(publicId, this.accounts.getPoolAccount(publicId), refresher);
  }
}

/*
 * Loads a custody account for its page and keeps it in the cache of LastViewedAccount. The answer
 * runs through dataAfterMessage before the base class subscribes to it, so the cache receives what
 * that step lets through.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type RefreshEvent } from '@tx-q7700/kit';
import { dataAfterMessage } from '../../shell';
import { type CustodyAccountDetails, CustodyAccountsService } from '../../gateway';
import { LastViewedAccount } from './last-viewed-account';

@Injectable({ providedIn: 'root' })
export class CustodyAccountDetailsService extends LastViewedAccount<CustodyAccountDetails> {
  private readonly accounts = inject(CustodyAccountsService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly custodyAccount$ = this.account$;

  loadCustodyAccountDetails(publicId: string, refresher?: RefreshEvent): void {
    const answer = this.accounts
      .getCustodyAccount(publicId)
      .pipe(dataAfterMessage(this.translate, this.overlays, publicId));
    // load() drops the previous request first, so a late answer for another account can't replace
    // this one.
    this.load(publicId, answer, refresher);
  }
}

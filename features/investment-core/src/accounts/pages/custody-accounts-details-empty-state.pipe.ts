import { Pipe, type PipeTransform } from '@angular/core';
import type { CustodyAccountDetailsV1 } from '../../gateway';

/** The key of what an empty account says; who may trade needs no title. */
@Pipe({ name: 'custodyAccountsDetailsEmptyState' })
export class CustodyAccountsDetailsEmptyStatePipe implements PipeTransform {
  transform(
    { tradesAllowed }: Pick<CustodyAccountDetailsV1, 'tradesAllowed'>,
    part: 'title' | 'subtitle' | 'button-text',
  ): string {
    if (tradesAllowed && part === 'title') return '';
    return `investment.investment-accounts.custody-account-details.empty-state.${tradesAllowed ? 'trades-allowed' : 'trades-not-allowed'}.${part}`;
  }
}

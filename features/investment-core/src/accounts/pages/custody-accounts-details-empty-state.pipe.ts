/*
 * Picks the translation key for one part of the empty state of a custody account, depending on
 * whether trades are allowed. It returns the key and not the translated text.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import type { CustodyAccountDetailsV1 } from '../../gateway';

const ALLOWED = {
  title: '',
  subtitle: 'investment.investment-accounts.custody-account-details.empty-state.trades-allowed.subtitle',
  'button-text': 'investment.investment-accounts.custody-account-details.empty-state.trades-allowed.button-text',
};
/**
 * Both tables need the same three keys, because transform() indexes either of them with the part
 * it is given.
 */
const NOT_ALLOWED = {
  title: 'investment.investment-accounts.custody-account-details.empty-state.trades-not-allowed.title',
  subtitle: 'investment.investment-accounts.custody-account-details.empty-state.trades-not-allowed.subtitle',
  'button-text': 'investment.investment-accounts.custody-account-details.empty-state.trades-not-allowed.button-text',
};

/** The text keys for an empty account. There is no title if the customer may trade. */
@Pipe({ name: 'custodyAccountsDetailsEmptyState' })
export class CustodyAccountsDetailsEmptyStatePipe implements PipeTransform {
  transform(
    { tradesAllowed }: Pick<CustodyAccountDetailsV1, 'tradesAllowed'>,
    part: 'title' | 'subtitle' | 'button-text',
  ): string {
    // With tradesAllowed undefined, 'subtitle' gives the trades-allowed key; only false selects
    // the other table.
    return (tradesAllowed === false ? NOT_ALLOWED : ALLOWED)[part];
  }
}

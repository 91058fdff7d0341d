/*
 * Puts custody accounts and holdings in the order that the customer's preferences ask for. Both
 * functions pick a comparison by the sort order in the preferences and return a new array, so the
 * input stays as it was. With no known sort order they return a copy in the given order.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { InvestmentPreferences } from '../contract';
import {
  CustodyAccountsSortOrder,
  InvestmentPreferenceKey as Key,
  SecuritiesAndPoolsSortOrder,
} from '../contract/preferences';
import type { CustodyAccount } from '../gateway/model';

interface Holding {
  name: string;
  /** The value, if this is a pool account. */
  value?: Amount;
  unsettledReturnPercentage?: number | null;
  /** The value, if this is a security. */
  marketValue?: Amount | null;
  returnThisYearPercentage?: number | null;
}

/**
 * Danish collation puts æ, ø and å after z, whatever the language of the browser.
 */
const byName = (a: Holding, b: Holding) => a.name.localeCompare(b.name, 'da');

/** Sorts the accounts as the customer has chosen in the settings of the overview. */
export function toSortedAccounts(
  accounts: readonly CustodyAccount[],
  preferences: InvestmentPreferences,
): CustodyAccount[] {
  // The preference may be missing, a single id or a list. Wrapping and flattening gives a plain
  // list each time: 'a' becomes ['a'], and ['a', 'b'] stays as it is.
  const ids = [preferences[Key.overviewCustodyAccountsCustomOrder] ?? []].flat();
  const placeOf = ({ accountNumber }: CustodyAccount) => ids.indexOf(accountNumber.publicId);
  switch (preferences[Key.overviewCustodyAccountsSortOrder]) {
    case CustodyAccountsSortOrder.Value:
      return accounts.toSorted((a, b) => b.value.amount - a.value.amount);
    case CustodyAccountsSortOrder.Name:
      return accounts.toSorted(byName);
    case CustodyAccountsSortOrder.Custom:
      return accounts.toSorted((a, b) => placeOf(a) - placeOf(b));
    default:
      return [...accounts];
  }
}

export function toSortedSecurities<T extends Holding>(holdings: readonly T[], preferences: InvestmentPreferences): T[] {
  // A null market value falls through to the pool value. A holding with neither counts as 0.
  const valueOf = ({ marketValue, value }: Holding) => (marketValue ?? value)?.amount ?? 0;
  // An unknown return counts as 0, so it sorts between gains and losses: 4, unknown, -2.
  const returnOf = ({ returnThisYearPercentage, unsettledReturnPercentage }: Holding) =>
    returnThisYearPercentage ?? unsettledReturnPercentage ?? 0;
  switch (preferences[Key.overviewSecuritiesSortOrder]) {
    case SecuritiesAndPoolsSortOrder.Value:
      return holdings.toSorted((a, b) => valueOf(b) - valueOf(a));
    case SecuritiesAndPoolsSortOrder.Name:
      return holdings.toSorted(byName);
    case SecuritiesAndPoolsSortOrder.ReturnThisYear:
      return holdings.toSorted((a, b) => returnOf(b) - returnOf(a));
    default:
      return [...holdings];
  }
}

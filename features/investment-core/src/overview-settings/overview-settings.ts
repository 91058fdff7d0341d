import {
  CustodyAccountsSortOrder,
  type InvestmentPreferences,
  InvestmentPreferenceKey as Key,
  type PreferenceValue,
  SecuritiesAndPoolsSortOrder,
} from '../contract';
import type { CustodyAccount, Overview, PoolAccount } from '../gateway';

/** A section of the overview, which the customer can move and sometimes hide. */
export interface OverviewOrderItem {
  id: string;
  translateKey: string;
  /** Undefined if the section can't be hidden. */
  enabled?: boolean;
  /** The key of the setting that stores `enabled`. */
  preference?: Key;
  items?: OverviewOrderItem[];
}

export interface SortingSettings {
  custodyAccounts: CustodyAccountsSortOrder;
  /** The custody accounts in the order that the customer has chosen. */
  customSorting: CustodyAccount[];
  securitiesAndPools: SecuritiesAndPoolsSortOrder;
}

/** Accounts of other people that the customer has a power of attorney for. */
export interface PowerOfAttorneySettings {
  custodyAccounts: CustodyAccount[];
  poolAccounts: PoolAccount[];
}

const sections: readonly OverviewOrderItem[] = [
  { id: 'HOLDING', translateKey: 'investment.settings.overview-order.holding' },
  {
    id: 'YOUR_ORDERS',
    translateKey: 'investment.settings.overview-order.your-orders',
    preference: Key.overviewYourOrders,
  },
];
const holdingSections: readonly OverviewOrderItem[] = [
  {
    id: 'PORTAL_INVESTMENT',
    translateKey: 'investment.settings.overview-order.portal-investment',
    preference: Key.holdingPortalInvestment,
  },
  {
    id: 'SECURITIES',
    translateKey: 'investment.settings.overview-order.securities',
    preference: Key.holdingSecurities,
  },
  { id: 'CUSTODY_ACCOUNTS', translateKey: 'investment.settings.overview-order.custody-accounts' },
  { id: 'POOL_ACCOUNTS', translateKey: 'investment.settings.overview-order.pool-accounts' },
];

/** The sections in the customer's order. Sections that are missing in his settings come first. */
export function overviewOrderOf(preferences: InvestmentPreferences): OverviewOrderItem[] {
  const arrange = (items: readonly OverviewOrderItem[], order: PreferenceValue | undefined) =>
    inOrder(items, ({ id }) => id, order).map((item) => ({
      ...item,
      ...(item.preference && { enabled: preferences[item.preference] === true }),
    }));
  return arrange(sections, preferences[Key.overviewSortOrder]).map((item) =>
    item.id === 'HOLDING' ? { ...item, items: arrange(holdingSections, preferences[Key.holdingSortOrder]) } : item,
  );
}

export function sortingOf(
  preferences: InvestmentPreferences,
  custodyAccounts: readonly CustodyAccount[],
): SortingSettings {
  return {
    custodyAccounts: valueOf(CustodyAccountsSortOrder, preferences[Key.overviewCustodyAccountsSortOrder]),
    customSorting: inOrder(
      custodyAccounts,
      ({ accountNumber }) => accountNumber.publicId,
      preferences[Key.overviewCustodyAccountsCustomOrder],
    ),
    securitiesAndPools: valueOf(SecuritiesAndPoolsSortOrder, preferences[Key.overviewSecuritiesSortOrder]),
  };
}

/** The customer's own accounts, without duplicates: an account can be in several classifications. */
export function ownAccountsOf({ holdings }: Overview): CustodyAccount[] {
  const all = Object.values(holdings.custodyAccounts).flat();
  const own = all.filter(({ owner }) => owner);
  return [...new Map(own.map((account) => [account.accountNumber.publicId, account])).values()];
}

export function powerOfAttorneyOf(
  preferences: InvestmentPreferences,
  { custodyAccounts, poolAccounts }: PowerOfAttorneySettings,
): PowerOfAttorneySettings {
  const mark = <T extends CustodyAccount | PoolAccount>(accounts: readonly T[], key: Key) =>
    accounts.map((account) => ({
      ...account,
      showAsOwn: listOf(preferences[key]).includes(account.accountNumber.publicId),
    }));
  return {
    custodyAccounts: mark(custodyAccounts, Key.powerOfAttorneyCustodyAccountsShowAsOwn),
    poolAccounts: mark(poolAccounts, Key.powerOfAttorneyPoolAccountsShowAsOwn),
  };
}

/** Returns a copy of the list in which one item has been moved. */
export function moveItem<T>(items: readonly T[], { from, to }: { from: number; to: number }): T[] {
  const others = items.filter((_, index) => index !== from);
  return [...others.slice(0, to), items[from]!, ...others.slice(to)];
}

const listOf = (value: PreferenceValue | undefined): readonly string[] => (Array.isArray(value) ? value : []);

function inOrder<T>(items: readonly T[], idOf: (item: T) => string, order: PreferenceValue | undefined): T[] {
  const ids = listOf(order);
  return items.toSorted((a, b) => ids.indexOf(idOf(a)) - ids.indexOf(idOf(b)));
}

/** Returns the customer's choice, or the first value if he has chosen none or one that no longer exists. */
function valueOf<T extends string>(values: Record<string, T>, chosen: PreferenceValue | undefined): T {
  const all = Object.values(values);
  return all.find((value) => value === chosen) ?? all[0]!;
}

export const CUSTODY_ACCOUNT_ORDERS: Readonly<Record<CustodyAccountsSortOrder, string>> = {
  STANDARD: 'investment.settings.sorting.order.custody-accounts.STANDARD',
  NAME: 'investment.settings.sorting.order.custody-accounts.NAME',
  VALUE: 'investment.settings.sorting.order.custody-accounts.VALUE',
  CUSTOM: 'investment.settings.sorting.order.custody-accounts.CUSTOM',
};
export const SECURITY_ORDERS: Readonly<Record<SecuritiesAndPoolsSortOrder, string>> = {
  STANDARD: 'investment.settings.sorting.order.securities-and-pools.STANDARD',
  NAME: 'investment.settings.sorting.order.securities-and-pools.NAME',
  VALUE: 'investment.settings.sorting.order.securities-and-pools.VALUE',
  RETURN_THIS_YEAR: 'investment.settings.sorting.order.securities-and-pools.RETURN_THIS_YEAR',
};

/*
 * Builds trading and custody accounts as test data, in two ways. The functions with overrides
 * start from one shared account, so repeated calls agree with each other, while the numbered ones
 * draw new identifiers and amounts on each call. Custody accounts are trading accounts with extra
 * fields and a list of accounts inside.
 */
import type { TradingAccount, TradingCustodyAccount } from '../contract';
import { createAccountIdentifier, randomAmount, randomInteger } from './random';

/**
 * Makes fields optional at every depth, but a list must be given complete, because `merge`
 * replaces lists and doesn't combine them.
 */
type DeepPartial<T> = T extends readonly unknown[] ? T : T extends object ? { [K in keyof T]?: DeepPartial<T[K]> } : T;

const OWNER = 'Karla Vestermark';

/**
 * Created once when the module loads. The random identifier and balances therefore stay the same
 * until it is loaded again.
 */
const base: TradingAccount = {
  accountIdentifier: createAccountIdentifier(),
  accountName: 'Investering',
  accountOwnerName: OWNER,
  accountOwnerRef: 1_239_712,
  accountBalance: randomAmount(),
  exchangeRate: 1,
  defaultSelected: true,
  accountAvailableBalance: randomAmount(),
};

/** Returns the same account each time, except for the caller's values. */
export const mockTradingAccount = (overrides: DeepPartial<TradingAccount> = {}): TradingAccount =>
  merge<TradingAccount>(base, overrides);

/**
 * Not selected by default, unlike `base`, so a list of these has no preselected account.
 */
export const mockNumberedTradingAccount = (no: number): TradingAccount => ({
  ...base,
  accountIdentifier: createAccountIdentifier(),
  accountName: `#${no} Investering`,
  accountOwnerName: `#${no} ${OWNER}`,
  accountBalance: randomAmount(),
  accountAvailableBalance: randomAmount(),
  defaultSelected: false,
});

/**
 * Settles on its own identifier and contains the shared trading account, so the identifiers and
 * the balance match across both levels.
 */
export const mockCustodyAccount = (overrides: DeepPartial<TradingCustodyAccount> = {}): TradingCustodyAccount =>
  merge<TradingCustodyAccount>(
    {
      ...base,
      settlementAccountIdentifier: base.accountIdentifier,
      portfolioInCustomerChosenCurrency: base.accountBalance,
      accounts: [mockTradingAccount()],
      disposableQuantity: 19,
    },
    overrides,
  );

export const createMockCustodyAccounts = (count: number, accountsEach: number): TradingCustodyAccount[] =>
  Array.from({ length: count }, (_, place) => {
    // Names count from 1 but the fixed ids from 0, so "#2 Investering" has the id
    // `custody-account-public-id-1`.
    const account = mockNumberedTradingAccount(place + 1);
    return {
      ...account,
      // The second and the third account have fixed ids, so that tests can find them.
      ...((place === 1 || place === 2) && {
        accountIdentifier: { ...account.accountIdentifier, publicId: `custody-account-public-id-${place}` },
      }),
      settlementAccountIdentifier: createAccountIdentifier(),
      portfolioInCustomerChosenCurrency: randomAmount(),
      disposableQuantity: randomInteger(1, 20),
      accounts: Array.from({ length: accountsEach }, (_each, no) => ({
        ...mockNumberedTradingAccount(no + 1),
        accountOwnerName: `#${no + 1} Return account owner name`,
        accountName: `#${no + 1} Available return account name`,
      })),
    };
  });

/** Merges records field by field. Lists are replaced as a whole. */
function merge<T extends object>(record: T, overrides: DeepPartial<T>): T {
  // A shallow copy keeps `base` unchanged, though nested records without overrides are still
  // shared with it.
  const merged = { ...record } as Record<string, unknown>;
  // Overriding only `amount` in `accountBalance` keeps the other fields of the balance. A key that
  // is present with the value undefined does replace the old value.
  for (const [key, value] of Object.entries(overrides))
    merged[key] = isRecord(value) && isRecord(merged[key]) ? merge(merged[key], value) : value;
  return merged as T;
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

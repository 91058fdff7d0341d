import type { MockAccount, MockShadowAccount, MockExternalAccount } from './facts/accounts';
import { exchangeRateOf } from './facts/market';
import { customerOf, sharedState } from './visit';

export interface MockPayment {
  readonly id: string;
  /** The id of an account or shadow account. */
  readonly publicId: string;
  readonly text: string;
  /** In the account's currency. Negative if the money leaves the account. */
  readonly amount: number;
  readonly currencyCode: string;
  readonly date: Date;
  /** The account's balance afterwards. Missing for future payments. */
  readonly balance?: number;
  readonly order?: string;
}
interface MockOrder {
  readonly text: string;
  readonly kroner: number;
  /** The default is today. */
  readonly date?: Date;
  readonly order?: string;
}

const books = sharedState('accounts', ({ accounts, externalAccounts }) => ({
  accounts: structuredClone([...accounts, ...externalAccounts]) as (MockAccount | MockExternalAccount)[],
  payments: [] as MockPayment[],
  /** Includes payments that were deleted later. */
  paymentsMade: 0,
}));

export const isExternal = (account: MockAccount | MockExternalAccount): account is MockExternalAccount =>
  'bankName' in account;
const hasId = (id: string) => (each: { publicId: string }) => each.publicId === id;

/** All accounts, also those in other banks, in the customer's own order, with the changes by him and his payments. */
export const allAccountsOf = (asked?: object): (MockAccount | MockExternalAccount)[] => books(asked).accounts;
export const arrangeAccounts = (asked: object, accounts: (MockAccount | MockExternalAccount)[]): void => {
  books(asked).accounts = accounts;
};
export const accountsOf = (asked?: object): MockAccount[] =>
  allAccountsOf(asked).filter((each): each is MockAccount => !isExternal(each));

/** Returns the ids of accounts. `names` are their original names. */
export const accountIdsOf = (asked: object | undefined, ...names: string[]): string[] =>
  customerOf(asked)
    .accounts.filter(({ name }) => names.includes(name))
    .map(({ publicId }) => publicId);

/** Finds an account by its own id, or by the id of a shadow account, which is then returned, too. */
export function findAccount(
  asked: object | undefined,
  publicId: string,
): { main?: MockAccount; part?: MockShadowAccount } {
  const main = accountsOf(asked).find((each) => hasId(publicId)(each) || each.shadowAccounts.some(hasId(publicId)));
  return { main, part: main?.shadowAccounts.find(hasId(publicId)) };
}

const add = (balance: number, amount: number) => Math.round((balance + amount) * 100) / 100;

/**
 * Changes the balance of the customer's account, if it is his. `kroner` is negative if the money leaves the account.
 * Future payments with the same `order` can be deleted together.
 */
export function pay(
  asked: object | undefined,
  { publicId, text, kroner, date = new Date(), order }: MockOrder & { readonly publicId: string },
): void {
  const { main, part } = findAccount(asked, publicId);
  const state = books(asked);
  const id = `payment-${++state.paymentsMade}`;
  for (const account of [main, part]) {
    if (!main || !account) continue;
    const { currencyCode } = main;
    const amount = add(0, kroner / exchangeRateOf(currencyCode));
    const isDue = date.getTime() <= Date.now();
    if (isDue) account.balance = add(account.balance, amount);
    const balance = isDue ? account.balance : undefined;
    state.payments.push({ id, publicId: account.publicId, text, amount, currencyCode, date, balance, order });
  }
}
export const paymentsOf = (asked: object | undefined, publicId: string): MockPayment[] =>
  books(asked).payments.filter(hasId(publicId));

/** Payments that wait for a check by the bank, by their ids in the account's list. */
export const heldPayments = sharedState(
  'held payments',
  () =>
    new Map([
      ['held-by-bank', 'AwaitingBank'],
      ['held-for-sms', 'AwaitingSms'],
    ]),
);

export function takeBack(asked: object | undefined, order: string): void {
  const state = books(asked);
  state.payments = state.payments.filter((payment) => payment.order !== order || payment.balance !== undefined);
}

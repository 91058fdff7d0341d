import type { MockAccount, MockAccountPart, MockExternalAccount } from './facts/accounts';
import { exchangeRateOf } from './facts/market';
import { customerOf, sharedState } from './visit';

export interface MockPayment {
  readonly id: string;
  /** Id of an account, or of a part of one. */
  readonly publicId: string;
  readonly text: string;
  /** In the account's currency, negative when it leaves the account. */
  readonly amount: number;
  readonly currencyCode: string;
  readonly date: Date;
  /** What the account holds afterwards; missing for a payment that is still to come. */
  readonly balance?: number;
  readonly order?: string;
}
interface MockOrder {
  readonly text: string;
  readonly kroner: number;
  /** Today unless given. */
  readonly date?: Date;
  readonly order?: string;
}

const books = sharedState('accounts', ({ accounts, externalAccounts }) => ({
  accounts: structuredClone([...accounts, ...externalAccounts]) as (MockAccount | MockExternalAccount)[],
  payments: [] as MockPayment[],
  /** Counts also those that were taken back. */
  paymentsMade: 0,
}));

export const isExternal = (account: MockAccount | MockExternalAccount): account is MockExternalAccount =>
  'bankName' in account;
const hasId = (id: string) => (each: { publicId: string }) => each.publicId === id;

/** All accounts, those in other banks too, in the customer's own order, as he and his payments have changed them. */
export const allAccountsOf = (asked?: object): (MockAccount | MockExternalAccount)[] => books(asked).accounts;
export const arrangeAccounts = (asked: object, accounts: (MockAccount | MockExternalAccount)[]): void => {
  books(asked).accounts = accounts;
};
export const accountsOf = (asked?: object): MockAccount[] =>
  allAccountsOf(asked).filter((each): each is MockAccount => !isExternal(each));

/** The ids of accounts, by the names that these had at first. */
export const accountIdsOf = (asked: object | undefined, ...names: string[]): string[] =>
  customerOf(asked)
    .accounts.filter(({ name }) => names.includes(name))
    .map(({ publicId }) => publicId);

/** An account by its own id or by that of a part, which then comes along. */
export function findAccount(
  asked: object | undefined,
  publicId: string,
): { main?: MockAccount; part?: MockAccountPart } {
  const main = accountsOf(asked).find((each) => hasId(publicId)(each) || each.shadowAccounts.some(hasId(publicId)));
  return { main, part: main?.shadowAccounts.find(hasId(publicId)) };
}

const add = (balance: number, amount: number) => Math.round((balance + amount) * 100) / 100;

/**
 * Makes a payment of the customer show in his account, if it is his; `kroner` are negative when they leave it. Payments of
 * one `order` can be taken back together while they are still to come.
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

/** Payments that go out only once somebody has looked at them, by the ids under which accounts list them. */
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

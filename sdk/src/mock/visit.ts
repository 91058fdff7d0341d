import { type MockCustomer, mockCustomers } from './facts/customers';
import { isPension } from './facts/holdings';
import { currentMockUser } from './settings';

/** Mock users who lack something on every page, and what they lack. */
const lacks: Readonly<Record<string, ((customer: MockCustomer) => Partial<MockCustomer>) | undefined>> = {
  'No investments': () => ({ custodyAccounts: [], attorneyAccounts: [], poolAccounts: [] }),
  'Living site - no homes': () => ({ homes: [] }),
  'Living site - homes without loans': withoutLoans,
  'Mortgage overview - no loans': withoutLoans,
  'Pension - no schemes': ({ custodyAccounts, poolAccounts }) => ({
    pensions: [],
    custodyAccounts: custodyAccounts.filter((account) => !isPension(account)),
    poolAccounts: poolAccounts.filter((account) => !isPension(account)),
  }),
};
function withoutLoans({ homes }: MockCustomer): Partial<MockCustomer> {
  return { homes: homes.map((home) => ({ ...home, loans: [] })) };
}

interface Visit {
  /** The customer's name. */
  readonly customer?: string;
}

/** In mock mode there is one visit, which ends with the page. The simulated bank has one for each session. */
const visitOf = (asked: object = {}): Visit =>
  (asked as { readonly session?: Visit }).session ?? (globalThis as object);

/** The customer who sends the request. `asked` is the record that mock handlers get. */
export function customerOf(asked?: object): MockCustomer {
  const { customer } = visitOf(asked);
  const found = mockCustomers.find(({ name }) => name === customer) ?? mockCustomers[0];
  return { ...found, ...lacks[currentMockUser()]?.(found) };
}

/**
 * Makes state that the bank keeps during a visit. Each application has its own copy of this code, but all of them find
 * the same state by its name.
 */
export function sharedState<State>(name: string, create: (customer: MockCustomer) => State): (asked?: object) => State {
  const key = Symbol.for(`mock bank: ${name}`);
  return (asked) => {
    const states = visitOf(asked) as Record<symbol, State>;
    return (states[key] ??= create(customerOf(asked)));
  };
}

/** The beginning of the visit. Values that change every minute are shown as of this time, so that all pages agree. */
export const visitedAt: (asked?: object) => number = sharedState('visited at', () => Date.now());

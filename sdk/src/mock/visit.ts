import { type MockCustomer, mockCustomers } from './facts/customers';
import { isPension } from './facts/holdings';
import { currentMockUser } from './settings';

/** Mock users who lack something, on every page, and what that is. */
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

/** Mock mode has one visit, which ends with the page; the simulated bank names one for each session. */
const visitOf = (asked: object = {}): Visit =>
  (asked as { readonly session?: Visit }).session ?? (globalThis as object);

/**
 * The customer who asks. `asked` is what a mock answer is told of its request, or what a feature application's answers are
 * made for.
 */
export function customerOf(asked?: object): MockCustomer {
  const { customer } = visitOf(asked);
  const found = mockCustomers.find(({ name }) => name === customer) ?? mockCustomers[0];
  return { ...found, ...lacks[currentMockUser()]?.(found) };
}

/**
 * What the bank remembers during a visit. Each application brings its own copy of this code along, but all find the same
 * state by its name.
 */
export function sharedState<State>(name: string, create: (customer: MockCustomer) => State): (asked?: object) => State {
  const key = Symbol.for(`mock bank: ${name}`);
  return (asked) => {
    const states = visitOf(asked) as Record<symbol, State>;
    return (states[key] ??= create(customerOf(asked)));
  };
}

/** When the visit began: what is worth more or less with each minute is shown as it was then, on every page. */
export const visitedAt: (asked?: object) => number = sharedState('visited at', () => Date.now());

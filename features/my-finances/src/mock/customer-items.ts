/*
 * Builds the list of wealth items for the bank customer behind a visit, and can later refresh the
 * account items in such a list. createItems binds itemOf to that customer, so its items start from
 * the defaults for data supplied by the bank, and typedBy is spread over them for what the
 * customer entered. Debts become negative values. The item id ties the two steps together:
 * withAccountsOfToday recognises an account item by the id that createItems gave it.
 */
import {
  accountsOf,
  addressOf,
  customerOf,
  custodyAccountsAt,
  dayFromToday,
  endOfQuarter,
  exchangeRateOf,
  isPension,
  kroner,
  marketValueOf,
  type MockAccount,
  pensionsOf,
  toIsoDay,
  visitedAt,
} from '@tx-q7700/corvelle-sdk/mock';
import type { WealthItem } from '../contract/wealth-items';

/**
 * When bankNumber equals this, home loans that are not the bank's own get a different creditor
 * name.
 */
const KELVORA = 51;

type Differences = Partial<WealthItem> & Pick<WealthItem, 'classType' | 'category'>;

/**
 * Converts with the exchange rate and rounds to two decimals: 1,000.01 at a rate of 7.46 is
 * 7,460.0746 and becomes 7,460.07. Creating and refreshing share this, so equal balances give
 * equal figures.
 */
const toAccountFigures = ({ name, balance, currencyCode }: MockAccount) => ({
  description: name,
  value: kroner(Math.round(balance * exchangeRateOf(currencyCode) * 100) / 100),
});

/**
 * The differences are spread last, so they can replace any default, as typedBy does with
 * externalSource, changedBy and updatedAt. The customer is sole owner unless ownership is passed
 * too.
 */
export const itemOf =
  (customerId: string) =>
  (id: string, differences: Differences): WealthItem => ({
    id,
    defaultCategory: differences.category,
    externalSource: true,
    ownership: { shares: [{ customerId, share: 1 }] },
    updatedAt: dayFromToday(-1).toISOString(),
    changedBy: 'BANKEN',
    ...differences,
  });
/** The common properties of items that the customer entered himself 40 days ago. */
export const typedBy = (customerId: string) => ({
  externalSource: false,
  changedBy: customerId,
  updatedAt: dayFromToday(-40).toISOString(),
});

/** Everything that the bank knows of a customer's values and debts, with the same amounts as on the other pages. */
export function createItems(visit: object, bankNumber: number): WealthItem[] {
  const customer = customerOf(visit);
  const { customerId, homes, poolAccounts, studentLoan, carLoan } = customer;
  const item = itemOf(customerId);
  const typed = typedBy(customerId);
  const investment = (
    { regNo, accountNo, publicId }: { regNo: string; accountNo: string; publicId: string },
    description: string,
    value: number,
  ) =>
    item(publicId, {
      classType: 'InvestmentWealthItem',
      category: 'INVESTMENT',
      description,
      custodyAccountNumber: regNo + accountNo,
      publicId,
      value: kroner(value),
    });

  // A student or car loan of 0 is dropped by the truthiness filter, and one of 95,000 becomes an
  // item worth -95,000. A home carries its value in an appraisal instead of in value, and its
  // loans follow it directly. A pension whose saved is undefined gets no value, whereas saved = 0
  // still counts as savings.
  return [
    ...accountsOf(visit)
      .filter(({ isVisible, ownerName }) => isVisible && !ownerName)
      .map((account) =>
        item(accountItemId(account), {
          classType: 'AccountWealthItem',
          category: 'ACCOUNT',
          accountNumber: account.regNo + account.accountNo,
          publicId: account.publicId,
          ...toAccountFigures(account),
        }),
      ),
    ...[
      { id: 'student-loan', description: 'Studielån', category: 'ACCOUNT' as const, debt: studentLoan },
      { id: 'car-loan', description: 'Billån', category: 'VEHICLE' as const, debt: carLoan },
    ]
      .filter(({ debt }) => debt)
      .map(({ id, debt, ...loan }) =>
        item(id, { ...typed, ...loan, classType: 'AccountWealthItem', value: kroner(-debt) }),
      ),
    ...custodyAccountsAt(customer, bankNumber)
      .filter((account) => !isPension(account))
      .map(({ accountNumber, name, lots }) => investment(accountNumber, name, marketValueOf(lots, visitedAt(visit)))),
    ...poolAccounts
      .filter((account) => !account.ownerName && !isPension(account))
      .map(({ accountNumber, name, value }) => investment(accountNumber, name, value)),
    ...homes.flatMap((home) => [
      item(home.propertyNo, {
        ...typed,
        classType: 'RealEstateWealthItem',
        category: 'REAL_ESTATE',
        address: addressOf(home),
        appraisals: [{ value: kroner(home.value), appraisalType: 'MANUAL', appraisalDate: typed.updatedAt }],
      }),
      ...home.loans.map(({ id, name, debt, isOfBank }) =>
        item(`loan-${id}`, {
          classType: 'MortgageWealthItem',
          category: 'REAL_ESTATE',
          name,
          creditor: isOfBank ? 'Banken' : bankNumber === KELVORA ? 'Kelvora Realkredit' : 'Brolanta',
          value: kroner(-debt),
          nextInstallmentDate: toIsoDay(endOfQuarter(0)),
          showNextInstallmentDateInfo: true,
        }),
      ),
    ]),
    ...pensionsOf(customer, visitedAt(visit)).map(({ id, provider, product, saved }) =>
      item(id, {
        classType: 'PensionWealthItem',
        category: 'PENSION',
        provider,
        description: product,
        calculatedAsSavings: saved !== undefined,
        value: saved === undefined ? undefined : kroner(saved),
      }),
    ),
  ];
}

const accountItemId = ({ accountNo }: MockAccount) => `account-${accountNo}`;

/** Updates the names and balances of the accounts to their current ones. */
export const withAccountsOfToday = (items: readonly WealthItem[], visit: object): WealthItem[] =>
  items.map((item) => {
    // An item without a matching account is returned as it is. Accounts missing from the items are
    // not added, and an item whose account is gone keeps its old figures.
    const account = accountsOf(visit).find((each) => accountItemId(each) === item.id);
    return account ? { ...item, ...toAccountFigures(account) } : item;
  });

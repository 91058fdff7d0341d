import { accountsOf, dayFromToday, disposalOf, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { DebtorAccount, TransferFee } from '../contract/operations';
import { ibanFormatOf } from '../iban-formats';
import { type Asked, emptyWorld, INTERNATIONAL_PAYMENT, type InternationalPaymentWorld } from './state';
import { MockWorldService } from './world';

/**
 * `symbol` is the flag, `rate` the price of one unit in Danish kroner, and `countryCodes` the countries that use the
 * currency.
 */
const currencies: Readonly<Record<string, { symbol: string; rate: number; countryCodes: readonly string[] }>> = {
  AUD: { symbol: 'au', rate: 4.45, countryCodes: ['AU'] },
  GBP: { symbol: 'gb', rate: 8.72, countryCodes: ['GB'] },
  CAD: { symbol: 'ca', rate: 4.7, countryCodes: ['CA'] },
  DKK: { symbol: 'dk', rate: 1, countryCodes: [] },
  EUR: {
    symbol: 'eu',
    rate: 7.46,
    countryCodes: [
      'BE',
      'BG',
      'CY',
      'EE',
      'FI',
      'FR',
      'GR',
      'IE',
      'IT',
      'HR',
      'LV',
      'LT',
      'LU',
      'MT',
      'NL',
      'PT',
      'SK',
      'SI',
      'ES',
      'DE',
      'AT',
    ],
  },
  INR: { symbol: 'in', rate: 0.076, countryCodes: ['IN'] },
  ISK: { symbol: 'is', rate: 0.052, countryCodes: ['IS'] },
  JPY: { symbol: 'jp', rate: 0.044, countryCodes: ['JP'] },
  NZD: { symbol: 'nz', rate: 3.9, countryCodes: ['NZ'] },
  NOK: { symbol: 'no', rate: 0.63, countryCodes: ['NO'] },
  PLN: { symbol: 'pl', rate: 1.75, countryCodes: ['PL'] },
  RON: { symbol: 'ro', rate: 1.48, countryCodes: ['RO'] },
  CHF: { symbol: 'ch', rate: 7.95, countryCodes: ['CH'] },
  SEK: { symbol: 'se', rate: 0.66, countryCodes: ['SE'] },
  THB: { symbol: 'th', rate: 0.2, countryCodes: ['TH'] },
  CZK: { symbol: 'cz', rate: 0.3, countryCodes: ['CZ'] },
  TRY: { symbol: 'tr', rate: 0.16, countryCodes: ['TR'] },
  HUF: { symbol: 'hu', rate: 0.019, countryCodes: ['HU'] },
  USD: { symbol: 'us', rate: 6.87, countryCodes: ['US'] },
};

const countries = Object.entries(currencies).flatMap(([currencyCode, { countryCodes }]) =>
  countryCodes.map((code) => ({ code, currencyCode })),
);
const countriesWithIbans = countries.filter(({ code }) => ibanFormatOf(code));

/** Adds the names in the customer's language, and sorts by them. */
function withNames<T extends { code: string }>(
  type: 'currency' | 'region',
  language: string | undefined = 'da',
  all: readonly T[],
) {
  const names = new Intl.DisplayNames(language, { type });
  return all
    .map((each) => ({ ...each, name: names.of(each.code)! }))
    .sort((one, other) => one.name.localeCompare(other.name, language));
}

/** The accounts from which the customer can make international payments, with their current balances. */
export const debtorAccountsOf = (visit?: object): DebtorAccount[] =>
  accountsOf(visit)
    .filter(({ isVisible, ownerName }) => isVisible && !ownerName)
    .map((account) => ({
      name: account.name,
      accountNumber: { regNo: account.regNo, accountNo: account.accountNo, publicId: account.publicId },
      balance: { availableBalance: account.balance, disposalAmount: disposalOf(account) },
      currency: account.currencyCode,
    }));

const fee = (costDistribution: TransferFee['costDistribution'], value: string): TransferFee => ({
  costDistribution,
  fee: { value, currencyCode: 'DKK' },
});

const weekdays = (count: number): string[] =>
  Array.from({ length: count }, (_, index) => dayFromToday(index))
    .filter((date) => date.getUTCDay() % 6 !== 0)
    .map(toIsoDay);

const HELD_FOR_CODE = 'DE62370400440532013001';

/** The customer can pay to most European countries here. For all others he needs the old web bank. */
const createWorldState = (visit: Asked): InternationalPaymentWorld => ({
  ...emptyWorld,
  visit,
  countries: withNames('region', visit.locale, countries),
  frequentCountryCodes: ['DE', 'SE', 'NO', 'GB'],
  currencies: withNames(
    'currency',
    visit.locale,
    Object.entries(currencies).map(([code, { symbol, rate }]) => ({ code, symbol, rate })),
  ),
  frequentCurrencyCodes: ['EUR', 'SEK', 'NOK', 'GBP'],
  accounts: debtorAccountsOf(visit),
  ibanLengths: Object.fromEntries(countriesWithIbans.map(({ code }) => [code.toLowerCase(), ibanFormatOf(code)!])),
  foreignBanks: {
    DE35370400440532013002: { validInput: true, foreignBank: null },
    // A bank of which only the name and the city are known.
    [HELD_FOR_CODE]: { validInput: true, foreignBank: { name: 'EUROPA KREDITBANK', address: { city: 'BERLIN' } } },
  },
  defaultForeignBank: {
    validInput: true,
    foreignBank: {
      name: 'EUROPA KREDITBANK',
      bic: 'EUKBLULLXXX',
      address: { street1: '12 RUE DU MARCHÉ', zip: '1728', city: 'LUXEMBOURG', countryCode: 'LU' },
    },
  },
  defaultTransferFee: [fee('SHARED', '50'), fee('DEBTOR', '150'), fee('CREDITOR', '0')],
  transferTypes: Object.fromEntries(
    countriesWithIbans.map(({ code }) => [code, [{ id: 'STANDARD', schemaId: 'IBAN' }]]),
  ),
  suspiciousIbans: { [HELD_FOR_CODE]: { code: '0412' }, DE08370400440532013003: { code: null } },
  bankDays: weekdays(365),
});

export function createWorld(visit: Asked = {}): MockWorldService {
  const world = new MockWorldService();
  world.setState(INTERNATIONAL_PAYMENT, createWorldState(visit));
  return world;
}

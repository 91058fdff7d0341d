import { accountsOf } from '@tx-q7700/corvelle-sdk/mock';
import type { Country, DebtorAccount, IbanFormat, TransferFee } from '../contract/operations';
import { toDay } from './dates';
import { emptyWorld, type InternationalPaymentWorld } from './state';

/** Code, name, currency, and an IBAN where the country has them. */
const countries: readonly (readonly [code: string, name: string, currencyCode: string, iban?: string])[] = [
  ['AU', 'Australien', 'AUD'],
  ['BE', 'Belgien', 'EUR', 'BE68 5390 0754 7034'],
  ['BG', 'Bulgarien', 'EUR', 'BG75 BANK 9661 1020 3456 78'],
  ['CA', 'Canada', 'CAD'],
  ['CY', 'Cypern', 'EUR', 'CY17 0020 0128 0000 0012 0052 7600'],
  ['EE', 'Estland', 'EUR', 'EE38 2200 2210 2014 5685'],
  ['FI', 'Finland', 'EUR', 'FI21 1234 5600 0007 85'],
  ['FR', 'Frankrig', 'EUR', 'FR14 2004 1010 0505 0001 3M02 606'],
  ['GR', 'Grækenland', 'EUR', 'GR16 0110 1250 0000 0001 2300 695'],
  ['IN', 'Indien', 'INR'],
  ['IE', 'Irland', 'EUR', 'IE07 BANK 9311 5212 3456 78'],
  ['IS', 'Island', 'ISK', 'IS14 0159 2600 7654 5510 7303 39'],
  ['IT', 'Italien', 'EUR', 'IT60 X054 2811 1010 0000 0123 456'],
  ['JP', 'Japan', 'JPY'],
  ['HR', 'Kroatien', 'EUR', 'HR12 1001 0051 8630 0016 0'],
  ['LV', 'Letland', 'EUR', 'LV80 BANK 0000 4351 9500 1'],
  ['LT', 'Litauen', 'EUR', 'LT12 1000 0111 0100 1000'],
  ['LU', 'Luxembourg', 'EUR', 'LU28 0019 4006 4475 0000'],
  ['MT', 'Malta', 'EUR', 'MT75 BANK 0110 0001 2345 6789 0123 456'],
  ['NL', 'Nederlandene', 'EUR', 'NL04 BANK 0417 1643 00'],
  ['NZ', 'New Zealand', 'NZD'],
  ['NO', 'Norge', 'NOK', 'NO93 8601 1117 947'],
  ['PL', 'Polen', 'PLN', 'PL61 1090 1014 0000 0712 1981 2874'],
  ['PT', 'Portugal', 'EUR', 'PT50 0002 0123 1234 5678 9015 4'],
  ['RO', 'Rumænien', 'RON', 'RO61 BANK 1B31 0075 9384 0000'],
  ['CH', 'Schweiz', 'CHF', 'CH93 0076 2011 6238 5295 7'],
  ['SK', 'Slovakiet', 'EUR', 'SK31 1200 0000 1987 4263 7541'],
  ['SI', 'Slovenien', 'EUR', 'SI56 2633 0001 2039 086'],
  ['ES', 'Spanien', 'EUR', 'ES91 2100 0418 4502 0005 1332'],
  ['GB', 'Storbritannien', 'GBP', 'GB05 BANK 6016 1331 9268 19'],
  ['SE', 'Sverige', 'SEK', 'SE45 5000 0000 0583 9825 7466'],
  ['TH', 'Thailand', 'THB'],
  ['CZ', 'Tjekkiet', 'CZK', 'CZ65 0800 0000 1920 0014 5399'],
  ['TR', 'Tyrkiet', 'TRY', 'TR33 0006 1005 1978 6457 8413 26'],
  ['DE', 'Tyskland', 'EUR', 'DE89 3704 0044 0532 0130 00'],
  ['HU', 'Ungarn', 'HUF', 'HU42 1177 3016 1111 1018 0000 0000'],
  ['US', 'USA', 'USD'],
  ['AT', 'Østrig', 'EUR', 'AT61 1904 3002 3457 3201'],
];

const ibanFormats = countries.flatMap(([countryCode, countryName, , example]): IbanFormat[] =>
  example
    ? [{ countryCode, countryName, prefix: countryCode, length: example.replaceAll(' ', '').length, example }]
    : [],
);
const ibanTable = <T>(valueOf: (format: IbanFormat) => T) =>
  Object.fromEntries(ibanFormats.map((format) => [format.countryCode, valueOf(format)]));

/** Code, name, flag, and kroner for one unit. */
const currencies: readonly (readonly [code: string, name: string, symbol: string, rate: number])[] = [
  ['AUD', 'Australske dollar', 'au', 4.45],
  ['GBP', 'Britiske pund', 'gb', 8.6],
  ['CAD', 'Canadiske dollar', 'ca', 4.7],
  ['DKK', 'Danske kroner', 'dk', 1],
  ['EUR', 'Euro', 'eu', 7.46],
  ['INR', 'Indiske rupees', 'in', 0.076],
  ['ISK', 'Islandske kroner', 'is', 0.052],
  ['JPY', 'Japanske yen', 'jp', 0.044],
  ['NZD', 'Newzealandske dollar', 'nz', 3.9],
  ['NOK', 'Norske kroner', 'no', 0.64],
  ['PLN', 'Polske zloty', 'pl', 1.75],
  ['RON', 'Rumænske lei', 'ro', 1.48],
  ['CHF', 'Schweiziske franc', 'ch', 7.95],
  ['SEK', 'Svenske kroner', 'se', 0.67],
  ['THB', 'Thailandske baht', 'th', 0.2],
  ['CZK', 'Tjekkiske koruna', 'cz', 0.3],
  ['TRY', 'Tyrkiske lira', 'tr', 0.16],
  ['HUF', 'Ungarske forint', 'hu', 0.019],
  ['USD', 'US dollar', 'us', 6.5],
];

/** The accounts that the customer can pay abroad from, with what there is on them now. */
export const debtorAccountsOf = (visit?: object): DebtorAccount[] =>
  accountsOf(visit)
    .filter(({ isVisible, ownerName }) => isVisible && !ownerName)
    .map(({ name, regNo, accountNo, publicId, balance, credit = 0, currencyCode }) => ({
      name,
      accountNumber: { regNo, accountNo, publicId },
      balance: { availableBalance: balance, disposalAmount: Math.round((balance + credit) * 100) / 100 },
      currency: currencyCode,
    }));

const fee = (costDistribution: TransferFee['costDistribution'], value: string): TransferFee => ({
  costDistribution,
  fee: { value, currencyCode: 'DKK' },
});

function weekdaysFrom(start: Date, days: number): string[] {
  const dates = Array.from(
    { length: days },
    (_, index) => new Date(start.getFullYear(), start.getMonth(), start.getDate() + index),
  );
  return dates.filter((date) => date.getDay() % 6 !== 0).map(toDay);
}

/** A customer who can pay to most of Europe; further away only his old web bank pays. */
export const createWorldState = (visit?: object): InternationalPaymentWorld => ({
  ...emptyWorld,
  visit,
  countries: countries.map(([code, name, currencyCode]): Country => ({ code, name, currencyCode })),
  frequentCountryCodes: ['DE', 'SE', 'NO', 'GB'],
  currencies: currencies.map(([code, name, symbol, rate]) => ({ code, name, symbol, rate })),
  frequentCurrencyCodes: ['EUR', 'SEK', 'NOK', 'GBP'],
  accounts: debtorAccountsOf(visit),
  ibanLengths: Object.fromEntries(ibanFormats.map((format) => [format.prefix.toLowerCase(), format])),
  foreignBanks: { DE35370400440532013002: { validInput: true, foreignBank: null } },
  defaultForeignBank: {
    validInput: true,
    foreignBank: {
      name: 'EUROPA KREDITBANK',
      bic: 'EUKBLULLXXX',
      address: { street1: '12 RUE DU MARCHÉ', zip: '1728', city: 'LUXEMBOURG', countryCode: 'LU' },
    },
  },
  defaultTransferFee: [fee('SHARED', '50'), fee('DEBTOR', '150'), fee('CREDITOR', '0')],
  transferTypes: ibanTable(() => [{ id: 'STANDARD', schemaId: 'IBAN' }]),
  suspiciousIbans: { DE62370400440532013001: { code: '123456' }, DE08370400440532013003: { code: null } },
  bankDays: weekdaysFrom(new Date(), 365),
});

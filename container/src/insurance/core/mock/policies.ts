/*
 * Builds sample pages of insurance policies and the details of one car policy. The policies are
 * spread copies of `contents`, and `page` wraps a list with its counts and yearly total. The
 * coverages in the details are put together from shared blocks in the same way. The details have
 * the same id as the car policy in `insurancesMock`, so the two belong together. Spreading is
 * shallow, so copies share nested objects such as `end` unless they set their own. The
 * `startOfQuarter` dates are worked out once, when the module is loaded.
 */
import { startOfQuarter, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { InsuranceDetails, InsurancePolicy, InsurancePolicyPage } from '../contract';

/**
 * Describes a single page with the whole list, so `size` and `totalElements` are both the length
 * of the list, 0 if it's empty. The total is passed in, not summed, so it must be changed along
 * with the prices. In `insurancesMock`, 15944 is 5500 for the contents, 12 × 412 = 4944 for the
 * house and 5500 for the car. The pending, quoted and cancelled policies don't count.
 */
const page = (insurances: InsurancePolicy[], totalYearlyPagePrice: number): InsurancePolicyPage => ({
  number: 1,
  totalPages: 1,
  size: insurances.length,
  hasMore: false,
  totalElements: insurances.length,
  data: { totalYearlyPagePrice, insurances },
});

/**
 * Base of the other policies: a field that a copy doesn't override keeps the value from here, so a
 * change reaches the copies too. Copies without their own `start` also get the escaped character
 * in its label.
 */
const contents: InsurancePolicy = {
  id: '111111111',
  productName: 'Indboforsikring',
  description: 'Lindeallé 14, 8000 Aarhus C',
  price: 5500,
  productGroup: 'BUILDING',
  productType: 'CONTENTS',
  paymentFrequency: 'YEARLY',
  status: 'ACTIVE',
  statusLabel: 'I Kraft',
  start: { label: 'Gyldig fra &gt;', date: '2021-01-01' },
  end: { label: 'Forfaldsdato', date: '2022-01-01' },
  url: null,
};
/**
 * The total equals the only price, because that policy is paid yearly.
 */
export const insurancePageMock = page([contents], 5500);
export const noInsurancesMock = page([], 0);

/** At least one policy of each category, payment period and status. */
export const insurancesMock = page(
  [
    contents,
    {
      ...contents,
      id: '222222222',
      productName: 'Husforsikring',
      price: 412,
      productType: 'HOUSE',
      paymentFrequency: 'MONTHLY',
    },
    {
      ...contents,
      id: '444444444',
      productName: 'Bilforsikring',
      description: 'EK41207',
      price: 5500,
      productGroup: 'VEHICLES',
      productType: 'CAR',
    },
    {
      ...contents,
      id: '555555555',
      productName: 'Ulykkesforsikring',
      description: 'Hele familien',
      price: 1890,
      productGroup: 'HEALTH',
      productType: 'INCIDENT',
      status: 'PENDING',
      statusLabel: 'Træder i kraft',
      start: { label: 'Gyldig fra', date: toIsoDay(startOfQuarter(1)) },
      end: { label: 'Forfaldsdato', date: toIsoDay(startOfQuarter(5)) },
    },
    {
      ...contents,
      id: '666666666',
      productName: 'Hundeforsikring',
      description: 'Bølle, 4 år',
      price: 1240,
      productGroup: 'FAMILY',
      productType: 'DOG',
      status: 'QUOTE',
      statusLabel: 'Tilbud',
      start: null,
    },
    {
      ...contents,
      id: '777777777',
      productName: 'Ejerskifteforsikring',
      price: 14800,
      productGroup: 'OTHER',
      productType: 'CHANGE_OF_OWNERSHIP',
      paymentFrequency: 'ONE_TIME',
      status: 'CANCELLED',
      statusLabel: 'Opsagt',
    },
  ],
  15944,
);

/**
 * Has neither a price nor a start date, but keeps the yearly frequency and the active status of
 * `contents`.
 */
const cardInsurance: InsurancePolicy = {
  ...contents,
  id: '888888888',
  productName: 'Rejseforsikring, Mastercard Guld',
  description: 'Følger med dit kort',
  price: null,
  productGroup: 'OTHER',
  productType: 'TRAVEL',
  start: null,
  end: { label: 'Gælder til', date: '2028-05-31' },
  url: 'https://rejseforsikring.example/guld',
};
/**
 * The total is 0 because neither policy has a price. The second differs from the first only in id
 * and name.
 */
export const cardInsurancesMock = page(
  [cardInsurance, { ...cardInsurance, id: '999999999', productName: 'Afbestillingsforsikring, Mastercard Guld' }],
  0,
);

/**
 * `as const` keeps `format` as the literal 'NUMBER' instead of widening it to `string`.
 */
const subCoverage = {
  title: 'SubCoverage title',
  description: 'Description',
  details: [{ label: 'SubCoverageDetail label', format: 'NUMBER', prefix: 'prefix', value: '1', suffix: 'suffix' }],
} as const;
/**
 * Lacks `title` and `details`, which each coverage adds after spreading it.
 */
const covered = {
  covered: true,
  description:
    'Forsikringen dækker, hvis føreren af bilen kommer til skade ved et uheld.\n\nDen gælder for alle, der kører bilen med din tilladelse, i Danmark og på ferie i Europa.',
  subCoverages: [subCoverage],
};
/**
 * The format is TEXT because the value is a word, not digits.
 */
const noDeductible = { label: 'Selvrisiko', format: 'TEXT', prefix: '', value: 'Ingen', suffix: '' } as const;
/**
 * Lacks `title` and `subCoverages`, which the coverages add. `details` is an empty list, not left
 * out.
 */
const notCovered = {
  covered: false,
  description: 'Du har ikke valgt denne dækning. Kontakt os, hvis du vil høre, hvad den koster.',
  details: [],
};
/**
 * Spread into a subcoverage, which adds the title. The amount is a string, like the other detail
 * values.
 */
const deductible = {
  description: 'Hjælp til at betale for sagen, hvis du bliver uenig med andre om en skade.',
  details: [{ label: 'Selvrisiko', format: 'NUMBER', prefix: '', value: '2000', suffix: '' }],
} as const;

/** Some prefixes contain escaped HTML, which must be shown as characters. */
export const insuranceDetailsMock: InsuranceDetails = {
  id: '444444444',
  policyNumber: '111111111',
  externalCustomerId: '1234567890',
  type: 'CAR',
  title: 'Bilforsikring',
  header: 'Norvik Fjeld 2,0',
  subHeader: 'EK41207',
  status: 'ACTIVE',
  statusLabel: 'I Kraft',
  start: { label: 'Gyldig fra', date: '2021-01-01' },
  end: { label: 'Forfaldsdato', date: '2025-01-01' },
  price: {
    label: 'Pris pr. måned',
    amount: { amount: 5500, currencyCode: 'DKK' },
    paymentFrequency: 'YEARLY',
  },
  reportClaimUrl: 'https://skade.sorvana.example/anmeld',
  details: [
    { label: 'Selvrisiko, ansvar', format: 'NUMBER', prefix: '', value: '1000', suffix: 'kr.' },
    { label: 'Selvrisiko, kasko', format: 'NUMBER', prefix: '&lt; (html test)', value: '3000', suffix: 'kr.' },
    { label: 'Kørsel årligt', format: 'NUMBER', prefix: 'op til (&lt;)', value: '25000', suffix: 'km.' },
  ],
  coverages: [
    {
      ...covered,
      title: 'Udvidet førerulykke',
      details: [
        { label: 'Forsikringssum', format: 'NUMBER', prefix: '', value: '1000000', suffix: 'kr.' },
        noDeductible,
      ],
    },
    {
      ...covered,
      title: 'Dækning',
      details: [
        { label: 'Dækningsdetaljer', format: 'NUMBER', prefix: '', value: '1000000', suffix: 'kr.' },
        noDeductible,
      ],
    },
    { ...notCovered, title: 'Kasko', subCoverages: [{ ...deductible, title: 'Retshjælp' }] },
    { ...notCovered, title: 'Dækker ikke', subCoverages: [{ ...deductible, title: 'Deldækning' }] },
  ],
  documents: [
    {
      title: 'Police',
      description: 'Policen er din kontrakt, som bekræfter og kort',
      link: 'https://www.sorvana.example/login',
    },
  ],
};

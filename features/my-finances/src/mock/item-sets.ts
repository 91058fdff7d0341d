/*
 * Provides ready-made sets of wealth items and messages, one function per theme, for the owners
 * passed in. The items come from the factory functions, and bankAccount adds common defaults for
 * accounts. Sets mix assets with debts, given as negative amounts, and place bank accounts in
 * other categories too, so a category can hold several kinds of items. Each call builds its set
 * anew, and items without a fixed date get the current time.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { WealthItem, WealthMessage } from '../contract/wealth-items';
import {
  account,
  addPartialPension,
  business,
  investment,
  mortgage,
  other,
  ownedBy,
  pension,
  realEstate,
  vehicle,
} from './mock-wealth-item-factory';

export interface MockItemSet {
  wealthItems: WealthItem[];
  messages: WealthMessage[];
}

/**
 * The same marker that itemOf writes to changedBy for items from the bank.
 */
const BANK = 'BANKEN';
/**
 * This id is not in mockCustomers, so findMockCustomer would answer with the first customer for
 * it.
 */
const SOMEBODY_ELSE = '2016-05-20-11.06.12.550731';

/** An account of the bank. */
const bankAccount = (owner: string, amount: number, details: Parameters<typeof account>[0]) =>
  account({
    amount,
    accountNumber: '50110001556209',
    originalCurrencyValue: kroner(amount),
    ownership: ownedBy(owner),
    updatedAt: new Date(),
    ...details,
  });

/**
 * Details override the defaults of bankAccount even when they are undefined, which is how the loan
 * loses its account number. The other accounts share the default number, so it can't tell them
 * apart. The currency account states 27,000 in kroner beside its original 3,620 euros, because the
 * default would repeat the kroner amount.
 */
export const mockAccounts = (owner: string): MockItemSet => ({
  wealthItems: [
    bankAccount(owner, -15_000, {
      description: 'Lån i en anden bank',
      accountNumber: undefined,
      externalSource: false,
      ownership: ownedBy(owner, undefined),
    }),
    bankAccount(owner, 26_000, { description: 'Lønkonto', publicId: 'account-1' }),
    bankAccount(owner, 16_000, { description: 'Boligopsparing', category: 'REAL_ESTATE' }),
    bankAccount(owner, 27_000, {
      description: 'Valutakonto',
      originalCurrencyValue: { amount: 3_620, currencyCode: 'EUR' },
    }),
  ],
  messages: [],
});

export const mockBusiness = (owner: string): MockItemSet => {
  // Both items carry the same company name and differ only in description and amount. Together
  // they come to 10,123 - 100,000 = -89,877.
  const company = {
    name: 'Havnens Bageri',
    externalSource: true,
    ownership: ownedBy(owner),
    updatedAt: new Date(),
  };
  return {
    wealthItems: [
      business({ ...company, description: 'Driftskonto', amount: 10_123 }),
      business({ ...company, description: 'Kassekredit', amount: -100_000 }),
    ],
    messages: [],
  };
};

/**
 * The first investment is not from an external source and has no custody account number, unlike
 * the second. The third is a bank account placed in the same category.
 */
export const mockInvestments = (owner: string): MockItemSet => {
  const common = { ownership: ownedBy(owner), updatedAt: new Date() };
  return {
    wealthItems: [
      investment({ ...common, description: 'Aktier i en anden bank', externalSource: false, amount: 277_056 }),
      investment({
        ...common,
        description: 'Frie midler',
        amount: 177_056,
        custodyAccountNumber: '50110009126604',
        publicId: 'custody-account-1',
      }),
      bankAccount(owner, 15_000, { description: 'Afkastkonto', category: 'INVESTMENT' }),
    ],
    messages: [],
  };
};

export const mockOtherItems = (owner: string): MockItemSet => {
  const common = { ownership: ownedBy(owner), updatedAt: new Date() };
  return {
    wealthItems: [
      other({ ...common, description: 'Malerier', amount: 136_000 }),
      bankAccount(owner, 15_000, { description: 'Rejsekonto', category: 'OTHER' }),
      other({ ...common, description: 'Kontant beholdning', name: '', externalSource: true, amount: 250_000 }),
    ],
    messages: [],
  };
};

/** The second pension of `secondOwner` is only partly known. */
export const mockPensions = (owner: string, secondOwner: string): MockItemSet => {
  // A fixed date, so the age of these pensions grows as time passes, unlike items stamped with the
  // current time.
  const common = { description: 'Livrente', updatedAt: new Date('2021-12-05T06:00:00Z') };
  const set: MockItemSet = {
    wealthItems: [
      pension({ ...common, provider: 'Norrefjord Pension', amount: 1_640_000, ownership: ownedBy(owner) }),
      pension({ ...common, provider: 'Ulvsund Liv', amount: 982_000, ownership: ownedBy(secondOwner) }),
    ],
    messages: [],
  };
  // The return value is not used, so whatever this contributes must end up in the set passed in.
  // That is why the set is built first and returned afterwards.
  addPartialPension(set, {
    ...common,
    id: 'mock-partial-pension',
    provider: 'Norrefjord Pension',
    amount: 214_500,
    ownership: ownedBy(secondOwner),
  });
  return set;
};

/**
 * The home is given both owners, but the loans and accounts only the first. Assets are 350,000 +
 * 2,800,000 = 3,150,000 and debts 3,880,000, so the set as a whole is 730,000 below zero. The
 * warning comes along although the items are present.
 */
export const mockRealEstate = (owner: string, secondOwner: string): MockItemSet => {
  // Spread into the three mortgages, each of which sets its own fixed id. The home repeats
  // hasFreshId for the same reason, as it has a fixed id too.
  const loan = { hasFreshId: false, ownership: ownedBy(owner), updatedAt: new Date('2023-03-14T09:20:00Z') };
  return {
    wealthItems: [
      bankAccount(owner, 350_000, { description: 'Til nyt tag', category: 'REAL_ESTATE' }),
      bankAccount(owner, -150_000, { description: 'Boligkredit', category: 'REAL_ESTATE' }),
      mortgage({
        ...loan,
        id: 'mock-partner-mortgage',
        name: 'Fast rente, 30 år',
        creditor: 'Brolanta',
        amount: -1_800_000,
      }),
      mortgage({
        ...loan,
        id: 'mock-other-mortgage',
        name: 'Rentetilpasning',
        creditor: 'Sundby Kredit',
        mortgageType: 'OTHER',
        amount: -1_850_000,
      }),
      mortgage({
        ...loan,
        id: 'mock-typed-mortgage',
        name: 'Lån af familien',
        creditor: 'Familien',
        mortgageType: 'UNKNOWN',
        externalSource: false,
        amount: -80_000,
      }),
      realEstate({
        id: 'mock-real-estate',
        hasFreshId: false,
        address: 'Fyrvej 8, 8500 Grenaa',
        amount: 2_800_000,
        ownership: ownedBy(owner, secondOwner),
        updatedAt: new Date('2021-10-05T12:00:00Z'),
      }),
    ],
    messages: [{ category: 'REAL_ESTATE', messageCode: 'UNKNOWN_ERROR', type: 'WARNING', message: '', reference: '' }],
  };
};

export const mockVehicles = (owner: string): MockItemSet => {
  // Spread first in each vehicle, so that the caravan can replace the ownership and the leased car
  // changedBy.
  const common = { ownership: ownedBy(owner), changedBy: owner, updatedAt: new Date() };
  // A vehicle can itself be a debt, as the leased car with -350,000 shows. The last car repeats
  // the plate, price, year and date of carValuationResponse by hand, so the two have to be changed
  // together.
  return {
    wealthItems: [
      vehicle({
        ...common,
        description: 'Campingvogn',
        registrationNumber: 'CV20418',
        amount: 135_000,
        ownership: ownedBy(owner, SOMEBODY_ELSE),
      }),
      bankAccount(owner, 350_000, { description: 'Til ny bil', category: 'VEHICLE' }),
      bankAccount(owner, -350_000, { description: 'Billån', category: 'VEHICLE' }),
      vehicle({
        ...common,
        description: 'Leasingbil',
        registrationNumber: 'DK77102',
        amount: -350_000,
        changedBy: BANK,
      }),
      vehicle({
        ...common,
        description: 'Norvik Fjeld 2,0',
        registrationNumber: 'EK41207',
        makeAndModel: 'Norvik Fjeld 2,0',
        year: 2006,
        amount: 356_000,
        includeExternalAppraisals: true,
        appraisalType: 'BILPRISER',
        appraisalDate: '2021-04-14T10:15:30',
      }),
    ],
    messages: [],
  };
};

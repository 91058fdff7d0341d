import { ClassTypeEnum, type Ownership, type WealthItem, type WealthMessage } from '../../contract/wealth-items';

export interface MockItemSet {
  wealthItems: WealthItem[];
  messages: WealthMessage[];
}

const { ACCOUNT_WEALTH_ITEM, MORTGAGE_WEALTH_ITEM, OTHER_WEALTH_ITEM, VEHICLE_WEALTH_ITEM } = ClassTypeEnum;
const BANK = 'BANKEN';

const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });
const owned = (...customerIds: (string | undefined)[]): Ownership => ({
  shares: customerIds.map((customerId) => ({ ...(customerId && { customerId }), share: 1 / customerIds.length })),
});

type Differences = Partial<WealthItem> & Pick<WealthItem, 'classType' | 'category' | 'ownership'>;
const item = (differences: Differences): WealthItem => ({
  id: crypto.randomUUID(),
  defaultCategory: differences.category,
  externalSource: true,
  updatedAt: new Date().toISOString(),
  ...differences,
});
const account = (owner: string, amount: number, differences: Partial<WealthItem> = {}) =>
  item({
    classType: ACCOUNT_WEALTH_ITEM,
    category: 'ACCOUNT',
    defaultCategory: 'ACCOUNT',
    ownership: owned(owner),
    value: kroner(amount),
    accountNumber: '50110001556209',
    ...differences,
  });

export const mockAccounts = (owner: string): MockItemSet => ({
  wealthItems: [
    account(owner, -15_000, {
      description: 'Lån i en anden bank',
      accountNumber: undefined,
      externalSource: false,
      ownership: owned(owner, undefined),
    }),
    account(owner, 26_000, { description: 'Lønkonto', publicId: 'account-1' }),
    account(owner, 16_000, { description: 'Boligopsparing', category: 'REAL_ESTATE' }),
    account(owner, 27_000, {
      description: 'Valutakonto',
      originalCurrencyValue: { amount: 78_000, currencyCode: 'EUR' },
    }),
  ],
  messages: [],
});

export const mockBusiness = (owner: string): MockItemSet => {
  const business = (amount: number, description: string) =>
    item({
      classType: 'BusinessWealthItem',
      category: 'BUSINESS',
      ownership: owned(owner),
      name: 'Havnens Bageri',
      description,
      value: kroner(amount),
    });
  return { wealthItems: [business(10_123, 'Driftskonto'), business(-100_000, 'Kassekredit')], messages: [] };
};

export const mockInvestments = (owner: string): MockItemSet => {
  const investment = { classType: 'InvestmentWealthItem', category: 'INVESTMENT', ownership: owned(owner) } as const;
  return {
    wealthItems: [
      item({ ...investment, description: 'Aktier i en anden bank', externalSource: false, value: kroner(277_056) }),
      item({
        ...investment,
        description: 'Frie midler',
        value: kroner(177_056),
        custodyAccountNumber: '50110009126604',
        publicId: 'custody-account-1',
      }),
      account(owner, 15_000, { description: 'Afkastkonto', category: 'INVESTMENT' }),
    ],
    messages: [],
  };
};

export const mockOtherItems = (owner: string): MockItemSet => {
  const other = { classType: OTHER_WEALTH_ITEM, category: 'OTHER', ownership: owned(owner) } as const;
  return {
    wealthItems: [
      item({ ...other, description: 'Malerier', externalSource: false, value: kroner(136_000) }),
      account(owner, 15_000, { description: 'Rejsekonto', category: 'OTHER' }),
      item({ ...other, description: 'Kontant beholdning', name: '', value: kroner(250_000) }),
    ],
    messages: [],
  };
};

export const mockRealEstate = (owner: string, secondOwner: string): MockItemSet => {
  const mortgage = (id: string, amount: number, differences: Partial<WealthItem>) =>
    item({
      id,
      classType: MORTGAGE_WEALTH_ITEM,
      category: 'REAL_ESTATE',
      ownership: owned(owner),
      value: kroner(amount),
      updatedAt: '2023-03-14T09:20:00Z',
      ...differences,
    });
  return {
    wealthItems: [
      account(owner, 350_000, { description: 'Til nyt tag', category: 'REAL_ESTATE' }),
      account(owner, -150_000, { description: 'Boligkredit', category: 'REAL_ESTATE' }),
      mortgage('mock-partner-mortgage', -1_800_000, {
        name: 'Fast rente, 30 år',
        creditor: 'Brolanta',
        mortgageType: 'BQ',
      }),
      mortgage('mock-other-mortgage', -1_850_000, { name: 'Rentetilpasning', creditor: 'Sundby Kredit' }),
      mortgage('mock-typed-mortgage', -80_000, {
        name: 'Lån af familien',
        creditor: 'Familien',
        mortgageType: 'UNKNOWN',
        externalSource: false,
      }),
      item({
        id: 'mock-real-estate',
        classType: 'RealEstateWealthItem',
        category: 'REAL_ESTATE',
        externalSource: false,
        ownership: owned(owner, secondOwner),
        address: 'Fyrvej 8, 8500 Grenaa',
        appraisals: [{ value: kroner(2_800_000), appraisalType: 'MANUAL' }],
        updatedAt: '2021-10-05T12:00:00Z',
      }),
    ],
    messages: [{ category: 'REAL_ESTATE', messageCode: 'UNKNOWN_ERROR', type: 'WARNING', message: '', reference: '' }],
  };
};

export const mockVehicles = (owner: string): MockItemSet => {
  const vehicle = (amount: number, differences: Partial<WealthItem>) =>
    item({
      classType: VEHICLE_WEALTH_ITEM,
      category: 'VEHICLE',
      externalSource: false,
      ownership: owned(owner),
      appraisals: [{ value: kroner(amount), appraisalType: 'MANUAL' }],
      includeExternalAppraisals: false,
      changedBy: owner,
      ...differences,
    });
  return {
    wealthItems: [
      vehicle(135_000, {
        description: 'Campingvogn',
        registrationNumber: 'CV20418',
        ownership: owned(owner, '2016-05-20-11.06.12.550731'),
      }),
      account(owner, 350_000, { description: 'Til ny bil', category: 'VEHICLE' }),
      account(owner, -350_000, { description: 'Billån', category: 'VEHICLE' }),
      vehicle(-350_000, { description: 'Leasingbil', registrationNumber: 'DK77102', changedBy: BANK }),
      vehicle(356_000, {
        description: 'Norvik Fjeld 2,0',
        registrationNumber: 'EK41207',
        makeAndModel: 'Norvik Fjeld 2,0',
        year: 2006,
        includeExternalAppraisals: true,
        appraisals: [{ value: kroner(356_000), appraisalType: 'BILPRISER', appraisalDate: '2021-04-14T10:15:30' }],
      }),
    ],
    messages: [],
  };
};

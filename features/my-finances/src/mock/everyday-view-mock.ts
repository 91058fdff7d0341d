import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { MockViewProvider } from './mock-view-provider';
import { WealthSumUtil } from '../base/wealth-sum.util';
import type { BffResponse, HistoricalDataPoint, HistoricalWealth } from '../contract/views';
import { WealthCategory, type WealthItem } from '../contract/wealth-items';
import { defaultDebtCategories, defaultValueCategories, mockCustomers } from './mock-customers';

const main = mockCustomers[3];
const DAY = 86_400_000;
const WEEKS = 150;

const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

/** The customer of the other mock answers, with his accounts, pensions, homes and loans as they stand there. */
export class EverydayViewMock extends MockViewProvider {
  protected readonly viewId: string = 'everyday-mock-view-id';
  private readonly items = createItems();

  override isSupportedViewId(viewId: string): boolean {
    return viewId === this.viewId;
  }

  override getMockedResponse(): BffResponse {
    return this.getDefaultResponse();
  }

  override getDefaultResponse(): BffResponse {
    const { viewId } = this;
    return {
      viewId,
      customerId: main.customerId,
      customerName: main.customerName,
      refNo: main.refNumber,
      customerAge: 41,
      allowedValueCategories: defaultValueCategories,
      allowedDebtCategories: defaultDebtCategories,
      hasActiveBankConsent: false,
      pendingBankConsentNotification: 'NONE',
      nudgeBankConsentOnCustomerAction: true,
      views: [{ id: viewId, type: 'PERSONAL', sharedWith: [], status: 'COMPLETED', hasActiveBankConsent: false }],
      viewSharing: { viewId, sharingStatus: 'CREATE_SHARING' },
      wealthItemResponse: {
        data: this.items,
        messages: [],
        pensionInfoReportDateList: [{ customerId: main.customerId, reportDate: daysAgo(12).slice(0, 10) }],
      },
    };
  }

  override getMainCustomer() {
    return main;
  }

  /** Three years, in which the customer has saved up, now faster and now slower. */
  override getHistoricalData(): HistoricalWealth {
    const dataPoints = Array.from({ length: WEEKS }, (_, index) => toDataPoint(this.items, index + 1));
    return { historicalWealth: [{ owners: [main.customerId], dataPoints }] };
  }
}

function toDataPoint(items: readonly WealthItem[], week: number): HistoricalDataPoint {
  const share = 1 - (0.35 * week) / WEEKS + 0.03 * Math.sin(week / 6);
  const values = Object.values(WealthCategory).map((wealthCategory) => {
    const amounts = items
      .filter(({ category }) => category === wealthCategory)
      .map((item) => WealthSumUtil.getValue(item).amount);
    const sum = (counts: (amount: number) => boolean) => amounts.filter(counts).reduce((all, one) => all + one, 0);
    return {
      wealthCategory,
      value: Math.round(sum((amount) => amount > 0) * share),
      // Was paid off meanwhile.
      debt: Math.round(sum((amount) => amount < 0) * (1 + (0.1 * week) / WEEKS)),
    };
  });
  return { groupId: `everyday-${week}`, date: daysAgo(7 * week).slice(0, 10), values };
}

type Differences = Partial<WealthItem> & Pick<WealthItem, 'classType' | 'category'>;

function createItems(): WealthItem[] {
  const item = (id: string, differences: Differences): WealthItem => ({
    id: `everyday-${id}`,
    defaultCategory: differences.category,
    externalSource: true,
    ownership: { shares: [{ customerId: main.customerId, share: 1 }] },
    updatedAt: daysAgo(1),
    changedBy: 'BANKEN',
    ...differences,
  });
  const typed = { externalSource: false, changedBy: main.customerId, updatedAt: daysAgo(40) };
  const account = { classType: 'AccountWealthItem', category: 'ACCOUNT' } as const;
  const pension = { classType: 'PensionWealthItem', category: 'PENSION', calculatedAsSavings: true } as const;
  const home = (id: string, address: string, value: number) =>
    item(id, {
      ...typed,
      classType: 'RealEstateWealthItem',
      category: 'REAL_ESTATE',
      address,
      appraisals: [{ value: kroner(value), appraisalType: 'MANUAL', appraisalDate: daysAgo(40) }],
    });
  const mortgage = (id: string, name: string, creditor: string, debt: number) =>
    item(id, {
      classType: 'MortgageWealthItem',
      category: 'REAL_ESTATE',
      name,
      creditor,
      value: kroner(debt),
      nextInstallmentDate: daysAgo(-31).slice(0, 10),
      showNextInstallmentDateInfo: true,
    });

  return [
    item('salary', {
      ...account,
      description: 'Lønkonto',
      accountNumber: '70650001035364',
      publicId: 'q3V+Lkd81wZrTn0a/Ye5Pg==',
      value: kroner(24_318.65),
    }),
    item('budget', {
      ...account,
      description: 'Budgetkonto',
      accountNumber: '70650001035372',
      publicId: 'Zb7MsX20+hRuQ9Kc4dWvEA==',
      value: kroner(18_942.1),
    }),
    item('savings', {
      ...account,
      description: 'Opsparingskonto',
      accountNumber: '70650002210487',
      publicId: 'Lm2VbQ8xJf6Ud/ZpR0sTnA==',
      value: kroner(186_400),
    }),
    item('student-loan', { ...account, ...typed, description: 'Studielån', value: kroner(-84_000) }),
    item('custody', {
      classType: 'InvestmentWealthItem',
      category: 'INVESTMENT',
      description: 'Frie midler',
      custodyAccountNumber: '42171002003037',
      publicId: 'custody-1',
      value: kroner(412_870.35),
    }),
    home('town', 'Lindeallé 14, 8000 Aarhus C', 5_450_000),
    mortgage('town-short', 'F5 2,41 % med afdrag', 'Kelvora Realkredit', -2_318_400),
    mortgage('town-long', 'Fast rente 4,00 % 2053', 'Kelvora Realkredit', -1_201_600),
    home('country', 'Fjordvej 3, 4300 Holbæk', 5_900_000),
    mortgage('country-short', 'F3 2,68 % uden afdrag', 'Kelvora Realkredit', -4_110_000),
    mortgage('country-bank', 'Boliglån', 'Kelvora Bank', -650_000),
    item('company-pension', { ...pension, provider: 'Quillmar', description: 'Ratepension', value: kroner(1_284_650) }),
    item('own-pension', {
      ...pension,
      provider: 'Quillmar Erhverv',
      description: 'Aldersopsparing',
      value: kroner(218_300),
    }),
    item('old-pension', { ...pension, provider: 'Halmora Pension', description: 'Livrente', value: kroner(402_900) }),
    item('civil-servant', {
      ...pension,
      provider: 'Tjenestemandspension',
      description: 'Livsvarig pension',
      calculatedAsSavings: false,
    }),
    item('car', {
      ...typed,
      classType: 'VehicleWealthItem',
      category: 'VEHICLE',
      description: 'Familiens bil',
      registrationNumber: 'EK41207',
      makeAndModel: 'Norvik Fjeld 2,0',
      year: 2019,
      includeExternalAppraisals: true,
      appraisals: [{ value: kroner(168_000), appraisalType: 'BILPRISER', appraisalDate: daysAgo(12) }],
    }),
    item('boat', {
      ...typed,
      classType: 'OtherWealthItem',
      category: 'OTHER',
      description: 'Jolle',
      value: kroner(45_000),
    }),
    item('business', {
      ...typed,
      classType: 'BusinessWealthItem',
      category: 'BUSINESS',
      name: 'Vestermark Keramik',
      description: '',
      value: kroner(220_000),
    }),
  ];
}

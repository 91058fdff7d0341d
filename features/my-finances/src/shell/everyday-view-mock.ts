/*
 * Supplies a demo overview and a demo history for one customer. The items are built once for each
 * instance, and both the overview and the history are derived from that list, so their figures fit
 * together. Dates are counted back from the current time, so the data doesn't grow old. No series
 * is stored: `toDataPoint` computes each past week from today's amounts.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { MockViewProvider } from '../adviser/mock-views/mock-view-provider';
import { WealthSumUtil } from '../base/wealth-sum.util';
import type { BffResponse, HistoricalDataPoint, HistoricalWealth } from '../contract/views';
import { WealthCategory, type WealthItem } from '../contract/wealth-items';
import { defaultDebtCategories, defaultValueCategories, mockCustomers } from './mock-customers';

/**
 * Needs at least four mock customers, since the items read `main.customerId` when they are built.
 */
const main = mockCustomers[3];
const DAY = 86_400_000;
/**
 * 150 weeks are 1,050 days, a little less than three years.
 */
const WEEKS = 150;

/**
 * A negative number gives a day in the future: -31 is 31 days from now. Callers that need a plain
 * date keep the first 10 characters, the day in UTC.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

/** A customer who has something of everything, alone. */
export class EverydayViewMock extends MockViewProvider {
  /**
   * Typed as `string` and not as the literal, so that a subclass can use another id. The check and
   * the response both read it from the instance.
   */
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
      customerAge: 42,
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
        pensionInfoReportDateList: [{ customerId: main.customerId, reportDate: daysAgo(24).slice(0, 10) }],
      },
    };
  }

  override getMainCustomer() {
    return main;
  }

  /** Three years, in which the customer has saved up, now faster and now slower. */
  override getHistoricalData(): HistoricalWealth {
    // Starts with week 1, seven days ago, and goes back to week 150. Today is not among the
    // points.
    const dataPoints = Array.from({ length: WEEKS }, (_, index) => toDataPoint(this.items, index + 1));
    return { historicalWealth: [{ owners: [main.customerId], dataPoints }] };
  }
}

function toDataPoint(items: readonly WealthItem[], week: number): HistoricalDataPoint {
  // Values shrink towards the past by up to 35 %, and a wave of 3 points up or down, about 38
  // weeks long, makes the growth uneven. In week 150 the share is 1 - 0.35 - 0.004, about 0.646.
  const share = 1 - (0.35 * week) / WEEKS + 0.03 * Math.sin(week / 6);
  const values = Object.values(WealthCategory).map((wealthCategory) => {
    const amounts = items
      .filter(({ category }) => category === wealthCategory)
      .map((item) => WealthSumUtil.getValue(item).amount);
    // Values and debts are summed apart, so that the house and the mortgage, both in
    // 'REAL_ESTATE', don't cancel each other out. A category without items gives 0.
    const sum = (counts: (amount: number) => boolean) => amounts.filter(counts).reduce((all, one) => all + one, 0);
    // Debts stay negative and grow towards the past, by 10 % in week 150: -84,000 today was
    // -92,400 then.
    return {
      wealthCategory,
      value: Math.round(sum((amount) => amount > 0) * share),
      // Was paid off meanwhile.
      debt: Math.round(sum((amount) => amount < 0) * (1 + (0.1 * week) / WEEKS)),
    };
  });
  return { groupId: `everyday-${week}`, date: daysAgo(7 * week).slice(0, 10), values };
}

/**
 * An entry states just what differs from the defaults, but the compiler still demands its class
 * and category.
 */
type Differences = Partial<WealthItem> & Pick<WealthItem, 'classType' | 'category'>;

function createItems(): WealthItem[] {
  // `differences` comes last and so wins over the defaults, which describe an item delivered by
  // the bank and owned by the customer alone.
  const item = (id: string, differences: Differences): WealthItem => ({
    id: `everyday-${id}`,
    defaultCategory: differences.category,
    externalSource: true,
    ownership: { shares: [{ customerId: main.customerId, share: 1 }] },
    updatedAt: daysAgo(1),
    changedBy: 'BANKEN',
    ...differences,
  });
  // For items that the customer has entered himself, which replaces the defaults for the source,
  // the author and the time of the change.
  const typed = { externalSource: false, changedBy: main.customerId, updatedAt: daysAgo(40) };
  // The second owner has no customer id, so half of the house belongs to somebody outside this
  // view. The shares still add up to 1.
  const half = { shares: [{ customerId: main.customerId, share: 0.5 }, { share: 0.5 }] };
  // `as const` keeps the literal types when these objects are spread into an item.
  const account = { classType: 'AccountWealthItem', category: 'ACCOUNT' } as const;
  const pension = { classType: 'PensionWealthItem', category: 'PENSION', calculatedAsSavings: true } as const;
  const mortgage = { classType: 'MortgageWealthItem', category: 'REAL_ESTATE' } as const;

  // Debts are negative amounts, here the student loan and the mortgage. `toDataPoint` relies on
  // the sign to tell them from values.
  return [
    item('salary', {
      ...account,
      description: 'Lønkonto',
      accountNumber: '50110001840627',
      publicId: 'account-1',
      value: kroner(38_412.6),
    }),
    item('budget', {
      ...account,
      description: 'Budgetkonto',
      accountNumber: '50110001840635',
      publicId: 'account-2',
      value: kroner(12_950),
    }),
    item('savings', {
      ...account,
      description: 'Opsparing',
      accountNumber: '50110001840643',
      publicId: 'account-3',
      value: kroner(146_300),
    }),
    item('student-loan', { ...account, ...typed, description: 'Studielån', value: kroner(-84_000) }),
    item('custody', {
      classType: 'InvestmentWealthItem',
      category: 'INVESTMENT',
      description: 'Frie midler',
      custodyAccountNumber: '50110009034412',
      publicId: 'custody-account-1',
      value: kroner(412_870.35),
    }),
    item('house', {
      ...typed,
      classType: 'RealEstateWealthItem',
      category: 'REAL_ESTATE',
      address: 'Egebakken 14, 4000 Roskilde',
      appraisals: [{ value: kroner(3_950_000), appraisalType: 'MANUAL', appraisalDate: daysAgo(40) }],
      ownership: half,
    }),
    item('mortgage', {
      ...mortgage,
      name: 'Fast rente, 30 år',
      creditor: 'Brolanta',
      mortgageType: 'BQ',
      loanId: '4471-220',
      value: kroner(-2_180_000),
      nextInstallmentDate: daysAgo(-31).slice(0, 10),
      showNextInstallmentDateInfo: true,
    }),
    item('company-pension', {
      ...pension,
      provider: 'Norrefjord Pension',
      description: 'Firmapension',
      value: kroner(1_236_500),
    }),
    item('old-pension', { ...pension, provider: 'Ulvsund Liv', description: 'Ratepension', value: kroner(287_900) }),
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
      name: 'Lindskov Keramik',
      description: '',
      value: kroner(220_000),
    }),
  ];
}

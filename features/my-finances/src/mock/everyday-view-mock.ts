/*
 * Serves one personal view with the bank's items plus a car, a boat and a business entered by
 * hand. The constructor builds the items once, and both the answers and the invented history are
 * derived from that same list. The history is computed by formula, without random numbers, so the
 * same items give the same curve on the same day. A subclass can vary the view by overriding
 * viewId and getDefaultResponse.
 */
import { dayFromToday, kroner, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import { createItems, itemOf, typedBy } from './customer-items';
import { carValuationResponse } from './mock-answers';
import { MockViewProvider } from './mock-view-provider';
import { WealthSumUtil } from '../base/wealth-sum.util';
import type { BffResponse, HistoricalDataPoint, HistoricalWealth } from '../contract/views';
import { WealthCategory, type WealthItem } from '../contract/wealth-items';
import { defaultDebtCategories, defaultValueCategories, mockCustomers } from './mock-customers';

/**
 * Picked by position, so reordering mockCustomers changes whose view this is.
 */
const main = mockCustomers[3];
const WEEKS = 150;

/** The default customer of mock mode, who has also entered a few items himself. */
export class EverydayViewMock extends MockViewProvider {
  /**
   * A subclass replaces this only after the constructor here has run, so the constructor must not
   * read it.
   */
  protected readonly viewId: string = 'everyday-mock-view-id';
  private readonly items: WealthItem[];

  constructor(visit: object, bankNumber: number) {
    super();
    this.items = [...createItems(visit, bankNumber), ...createTypedItems()];
  }

  override isSupportedViewId(viewId: string): boolean {
    return viewId === this.viewId;
  }

  /**
   * Ignores the requested id. An override of getDefaultResponse takes effect here as well.
   */
  override getMockedResponse(): BffResponse {
    return this.getDefaultResponse();
  }

  override getDefaultResponse(): BffResponse {
    const { viewId } = this;
    // The answer holds the provider's own item array, not a copy. Whoever changes the data must
    // copy it first, or later answers and the history change too.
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
        pensionInfoReportDateList: [{ customerId: main.customerId, reportDate: toIsoDay(dayFromToday(-12)) }],
      },
    };
  }

  override getMainCustomer() {
    return main;
  }

  /** Three years in which the customer's wealth has grown, sometimes faster and sometimes slower. */
  override getHistoricalData(): HistoricalWealth {
    // Starts at week 1, so today is not among the points, and runs from the newest week to the
    // oldest.
    const dataPoints = Array.from({ length: WEEKS }, (_, index) => toDataPoint(this.items, index + 1));
    return { historicalWealth: [{ owners: [main.customerId], dataPoints }] };
  }
}

function toDataPoint(items: readonly WealthItem[], week: number): HistoricalDataPoint {
  // The linear part lowers values by 35% over the whole period, and the sine adds a wave of at
  // most 3 percentage points. Week 75 gives about 0.82 and week 150 about 0.65, while week 1 lies
  // just above 1.
  const share = 1 - (0.35 * week) / WEEKS + 0.03 * Math.sin(week / 6);
  // Each category gets an entry, with zeros if it has no items.
  const values = Object.values(WealthCategory).map((wealthCategory) => {
    const amounts = items
      .filter(({ category }) => category === wealthCategory)
      .map((item) => WealthSumUtil.getValue(item).amount);
    const sum = (counts: (amount: number) => boolean) => amounts.filter(counts).reduce((all, one) => all + one, 0);
    // Positive and negative amounts are summed apart, so a debt doesn't reduce the value. Debts
    // stay negative: -100,000 today is -110,000 in week 150.
    return {
      wealthCategory,
      value: Math.round(sum((amount) => amount > 0) * share),
      // Debts were larger in the past, because the customer pays them off.
      debt: Math.round(sum((amount) => amount < 0) * (1 + (0.1 * week) / WEEKS)),
    };
  });
  return { groupId: `everyday-${week}`, date: toIsoDay(dayFromToday(-7 * week)), values };
}

function createTypedItems(): WealthItem[] {
  const item = itemOf(main.customerId);
  const typed = typedBy(main.customerId);
  // Taken from the valuation answer, so that the car item and a lookup of its number plate show
  // the same car and price.
  const { licensePlateNumber: registrationNumber, makeAndModel, year, valuation, valuationDate } = carValuationResponse;
  return [
    item('car', {
      ...typed,
      classType: 'VehicleWealthItem',
      category: 'VEHICLE',
      description: 'Familiens bil',
      registrationNumber,
      makeAndModel,
      year,
      includeExternalAppraisals: true,
      appraisals: [{ value: valuation, appraisalType: 'BILPRISER', appraisalDate: valuationDate }],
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

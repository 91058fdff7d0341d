/*
 * Supplies a demo overview of two customers whose sharing is already in place. The item sets are
 * built once for each instance; pensions and real estate get the ids of both customers, the other
 * sets just that of the main customer. A set carries its items together with the messages about
 * them, and the response flattens both into separate lists, so a message finds its item by id
 * alone.
 */
import {
  mockAccounts,
  mockBusiness,
  mockInvestments,
  type MockItemSet,
  mockOtherItems,
  mockRealEstate,
  mockVehicles,
} from '../adviser/mock-views/item-sets';
import { MockViewProvider } from '../adviser/mock-views/mock-view-provider';
import type { BffResponse } from '../contract/views';
import type { WealthItem } from '../contract/wealth-items';
import { defaultDebtCategories, defaultValueCategories, mockCustomers, toSharedWith } from './mock-customers';

const SHARED = 'shared-mock-view-id';
const REPORT_DATE = '2021-12-05 ';
/**
 * The first two mock customers: the view is told from the side of `main`, and `other` appears in
 * `sharedWith`.
 */
const [main, other] = mockCustomers;

/** Two customers who have something of everything, some of it together. */
export class SharedViewMock extends MockViewProvider {
  /**
   * `createSets` is a constant further down. That works because this runs when an instance is
   * created, after the whole module has been evaluated.
   */
  private readonly sets = createSets();

  override isSupportedViewId(viewId: string): boolean {
    return viewId === SHARED;
  }

  override getMockedResponse(): BffResponse {
    return this.getDefaultResponse();
  }

  override getDefaultResponse(): BffResponse {
    return {
      viewId: SHARED,
      customerId: main.customerId,
      customerName: main.customerName,
      refNo: main.refNumber,
      allowedValueCategories: defaultValueCategories,
      allowedDebtCategories: defaultDebtCategories,
      hasActiveBankConsent: false,
      pendingBankConsentNotification: 'NONE',
      nudgeBankConsentOnCustomerAction: false,
      views: [
        {
          id: SHARED,
          type: 'SHARED',
          sharedWith: [toSharedWith(other)],
          status: 'COMPLETED',
          hasActiveBankConsent: false,
        },
      ],
      viewSharing: { viewId: SHARED, sharingStatus: 'SHARING_CREATED' },
      wealthItemResponse: {
        data: this.sets.flatMap(({ wealthItems }) => wealthItems),
        messages: this.sets.flatMap(({ messages }) => messages),
        pensionInfoReportDateList: [other, main].map(({ customerId }) => ({ customerId, reportDate: REPORT_DATE })),
      },
    };
  }

  override getMainCustomer() {
    return main;
  }
}

const createSets = (): MockItemSet[] => [
  createPensions(),
  mockInvestments(main.customerId),
  mockAccounts(main.customerId),
  mockRealEstate(main.customerId, other.customerId),
  mockBusiness(main.customerId),
  mockVehicles(main.customerId),
  mockOtherItems(main.customerId),
];

function createPensions(): MockItemSet {
  // Each pension belongs to one customer with the full share, so what is common to the two here is
  // the view, not the pension.
  const pension = (id: string, customerId: string, provider: string, amount: number): WealthItem => ({
    id,
    classType: 'PensionWealthItem',
    category: 'PENSION',
    defaultCategory: 'PENSION',
    externalSource: true,
    ownership: { shares: [{ customerId, share: 1 }] },
    updatedAt: '2021-12-05T06:00:00Z',
    provider,
    description: 'Livrente',
    calculatedAsSavings: true,
    value: { amount, currencyCode: 'DKK' },
  });
  // The message's `reference` has to match an id in this list. 'shared-pension-3' is the pension
  // of 214,500, so if that id changes, the reference must change too.
  return {
    wealthItems: [
      pension('shared-pension-1', main.customerId, 'Norrefjord Pension', 1_640_000),
      pension('shared-pension-2', other.customerId, 'Ulvsund Liv', 982_000),
      pension('shared-pension-3', other.customerId, 'Norrefjord Pension', 214_500),
    ],
    // Only part of the last one is known.
    messages: [
      {
        category: 'PENSION',
        messageCode: 'PENSION_PARTIAL_CONTENT',
        type: 'WARNING',
        message: '',
        reference: 'shared-pension-3',
      },
    ],
  };
}

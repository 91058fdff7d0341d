/*
 * Answers with one shared view that holds the item sets of two customers. The sets are created
 * once for each instance, and each answer flattens them into new lists of items and messages. The
 * items themselves are the same objects in each answer, so their ids stay the same, but a change
 * to one also shows in later answers.
 */
import {
  mockAccounts,
  mockBusiness,
  mockInvestments,
  type MockItemSet,
  mockOtherItems,
  mockPensions,
  mockRealEstate,
  mockVehicles,
} from './item-sets';
import { MockViewProvider } from './mock-view-provider';
import type { BffResponse } from '../contract/views';
import { defaultDebtCategories, defaultValueCategories, mockCustomers, toSharedWith } from './mock-customers';

const SHARED = 'shared-mock-view-id';
const REPORT_DATE = '2021-12-05 ';
/**
 * The first two customers by position, so the order of `mockCustomers` matters.
 */
const [main, other] = mockCustomers;

/** Two customers with items in every category. Some items belong to both. */
export class SharedViewMock extends MockViewProvider {
  /**
   * `createSets` is a constant below the class. This works because the field is only filled when
   * an instance is created, after the module has loaded.
   */
  private readonly sets = createSets();

  override isSupportedViewId(viewId: string): boolean {
    return viewId === SHARED;
  }

  /**
   * Ignores the requested id, as only one is supported.
   */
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

/**
 * Only pensions and real estate receive both customers.
 */
const createSets = (): MockItemSet[] => [
  mockPensions(main.customerId, other.customerId),
  mockInvestments(main.customerId),
  mockAccounts(main.customerId),
  mockRealEstate(main.customerId, other.customerId),
  mockBusiness(main.customerId),
  mockVehicles(main.customerId),
  mockOtherItems(main.customerId),
];

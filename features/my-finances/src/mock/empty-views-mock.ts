/*
 * Answers requests for two fixed views without wealth items, one personal and one shared with a
 * second customer. Both are built by answer, which derives the view type and the sharing status
 * from the list of partners, so these can't contradict each other.
 */
import { MockViewProvider } from './mock-view-provider';
import type { BffResponse, SharedWith } from '../contract/views';
import { emptyWealthItemResponse } from './mock-answers';
import { defaultDebtCategories, defaultValueCategories, mockCustomers, toSharedWith } from './mock-customers';

/**
 * viewsOfMockUsers repeats both ids as plain strings, so they have to change together.
 */
const EMPTY = 'empty-mock-view-id';
const SHARED_EMPTY = 'shared-empty-mock-view-id';
const [main, other] = mockCustomers;

/** Customers who have no items yet. */
export class EmptyViewsMock extends MockViewProvider {
  override isSupportedViewId(viewId: string): boolean {
    return [EMPTY, SHARED_EMPTY].includes(viewId);
  }

  /**
   * An id other than the shared one, even an unsupported one, gets the personal view.
   */
  override getMockedResponse(viewId: string): BffResponse {
    return viewId === SHARED_EMPTY ? answer(SHARED_EMPTY, [toSharedWith(other)]) : this.getDefaultResponse();
  }

  override getDefaultResponse(): BffResponse {
    return answer(EMPTY, []);
  }

  override getMainCustomer() {
    return main;
  }
}

/**
 * The pension report list gets one entry per owner, without a report date: one for the personal
 * view, two for the shared one.
 */
function answer(viewId: string, sharedWith: SharedWith[]): BffResponse {
  const isShared = sharedWith.length > 0;
  return {
    viewId,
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
        id: viewId,
        type: isShared ? 'SHARED' : 'PERSONAL',
        sharedWith,
        status: 'COMPLETED',
        hasActiveBankConsent: true,
      },
    ],
    viewSharing: { viewId, sharingStatus: isShared ? 'SHARING_CREATED' : 'CREATE_SHARING' },
    wealthItemResponse: emptyWealthItemResponse(main.customerId, ...sharedWith.map(({ customerId }) => customerId)),
  };
}

import { SharingMockViewProvider } from './sharing-mock-view-provider';
import type { BffResponse, SharingStatus } from '../contract/views';
import { mockCustomers, toSharedWith } from './mock-customers';

const sharedWith = [toSharedWith(mockCustomers[4])];
const ended = (viewId: string, sharingStatus: SharingStatus) => ({
  from: 'single-mock-view-id',
  changes: { viewSharing: { viewId, sharingStatus, sharedWith } },
});
const bankConsentNews = (pendingBankConsentNotification: string) => ({
  from: 'sharing-mock-view-id',
  changes: { pendingBankConsentNotification },
});

/** By view id: the view that the answer is copied from, and the fields that differ. */
const NEWS: Readonly<Record<string, { from: string; changes: Partial<BffResponse> }>> = {
  'invitation-declined-mock-view-id': ended('declined', 'OTHER_PERMISSION_REJECTED'),
  'sharing-ended-mock-view-id': ended('ended', 'DELETE_PERMISSION'),
  'bank-refused-mock-view-id': bankConsentNews('PARTNER_HAS_REJECTED'),
  'bank-allowed-mock-view-id': bankConsentNews('PARTNER_HAS_GIVEN'),
};

/** Views with news about the other customer, who has for example declined an invitation. */
export class SharingNewsMock extends SharingMockViewProvider {
  override isSupportedViewId(viewId: string): boolean {
    return viewId in NEWS;
  }

  override getMockedResponse(viewId: string): BffResponse {
    const { from, changes } = NEWS[viewId];
    const answer = super.getMockedResponse(from);
    return { ...answer, viewId, views: answer.views.map((view) => ({ ...view, id: viewId })), ...changes };
  }
}

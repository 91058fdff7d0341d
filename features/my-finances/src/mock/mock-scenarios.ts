import type { MockViewProvider } from './mock-view-provider';
import { SharingMockViewProvider } from './sharing-mock-view-provider';
import { SharingNewsMock } from './news-mock';
import { EmptyViewsMock } from './empty-views-mock';
import { EverydayViewMock } from './everyday-view-mock';
import { IncompleteViewMock } from './incomplete-view-mock';
import { SharedViewMock } from './shared-view-mock';

/**
 * The providers are asked in this order whether they know a view. The first one also answers requests without a view.
 */
export const createMockViewProviders = (visit: object, bankNumber: number): MockViewProvider[] => [
  new EverydayViewMock(visit, bankNumber),
  new EmptyViewsMock(),
  new SharedViewMock(),
  new SharingMockViewProvider(),
  new IncompleteViewMock(visit, bankNumber),
  new SharingNewsMock(),
];

/** Mock users who get another view than the default one, with the id of that view. */
export const viewsOfMockUsers: Readonly<Record<string, string>> = {
  'My finances - empty': 'empty-mock-view-id',
  'My finances - something missing': 'incomplete-mock-view-id',
  'My finances - shared': 'shared-mock-view-id',
  'My finances - shared and empty': 'shared-empty-mock-view-id',
  'My finances - shared with the bank': 'bank-mock-view-id',
  'My finances - invitation sent': 'invitation-sent-mock-view-id',
  'My finances - invitation received': 'invitation-received-mock-view-id',
  'My finances - invitation declined': 'invitation-declined-mock-view-id',
  'My finances - sharing ended': 'sharing-ended-mock-view-id',
  'My finances - partner keeps the bank out': 'bank-refused-mock-view-id',
  'My finances - partner lets the bank in': 'bank-allowed-mock-view-id',
};

/** Mock users whose overview can't be loaded, with the gateway's answer. */
export const failuresOfMockUsers: Readonly<Record<string, { status: number; text: string }>> = {
  'My finances - fails': { status: 500, text: '' },
  'My finances - several agreements': { status: 400, text: '[MORE_THAN_ONE_HOB_AGREEMENT]' },
  'My finances - no agreement': { status: 400, text: '[NO_HOB_AGREEMENTS]' },
  'My finances - business customer': { status: 400, text: '[CPR_CVR_NOT_PRIVATE_CUSTOMER]' },
  'My finances - no access': { status: 403, text: '[NoSysMenu]' },
};

/** The mock user who has been offered a draft by an adviser. */
export const MOCK_USER_WITH_OFFER = 'My finances - draft from the adviser';

/*
 * Answers for one pair of customers in five views, from a single person to a couple that also
 * shares with the bank. Each instance creates one list of items, and `answer` picks those of the
 * owners of a view, so an item keeps its id and contents from view to view. The history is
 * invented from the same list.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { BffResponse, HistoricalWealth, ViewInfo, ViewSharing } from '../contract/views';
import type { WealthItem } from '../contract/wealth-items';
import {
  defaultDebtCategories,
  defaultValueCategories,
  type MockCustomer,
  mockCustomers,
  toSharedWith,
} from './mock-customers';
import { inventHistory } from './mock-history';
import { MockViewProvider } from './mock-view-provider';
import {
  account,
  business,
  investment,
  mortgage,
  other,
  ownedBy,
  pension,
  realEstate,
  vehicle,
} from './mock-wealth-item-factory';

const SHARED = 'sharing-mock-view-id';
const SINGLE = 'single-mock-view-id';
const INVITATION_SENT = 'invitation-sent-mock-view-id';
const INVITATION_RECEIVED = 'invitation-received-mock-view-id';
const BANK = 'bank-mock-view-id';

const weeksBack = 150;
/**
 * Gives 75 of the 150 weeks. In older weeks the history has no value for OTHER.
 */
const weeksWithoutGap = Math.round(weeksBack / 2);

/** Two customers at each step of sharing with each other, and once also with the bank. */
export class SharingMockViewProvider extends MockViewProvider {
  /**
   * Found by reference number, so the order of the list does not matter. The assertion hides a
   * missing customer from the compiler, and `items` below would then fail on `customerId`.
   */
  private readonly main = mockCustomers.find(({ refNumber }) => refNumber === 7777)!;
  private readonly partner = mockCustomers.find(({ refNumber }) => refNumber === 777)!;
  /**
   * Fields are filled from top to bottom, so this must stay below `main` and `partner`. The items
   * get random ids, and creating them once keeps the ids equal in all answers of this instance.
   */
  private readonly items = createItems(this.main.customerId, this.partner.customerId);
  private readonly reportDates = [
    { customerId: this.main.customerId, reportDate: '2023-11-02' },
    { customerId: this.partner.customerId, reportDate: '2023-09-18' },
  ];

  override isSupportedViewId(viewId: string): boolean {
    return [SHARED, SINGLE, INVITATION_SENT, INVITATION_RECEIVED, BANK].includes(viewId);
  }

  override getMockedResponse(viewId: string): BffResponse {
    const { main, partner } = this;
    switch (viewId) {
      case SHARED:
      case BANK:
        return this.sharedResponse(viewId);
      case INVITATION_SENT:
        // The personal view comes first and is therefore the current one. The shared view is only
        // listed as waiting, and its id is the one in `viewSharing`. The items are still those of
        // `main` alone.
        return this.answer(main, [personal(viewId), invitationOf(partner)], {
          viewId: SHARED,
          sharingStatus: 'AWAITS_PERMISSION',
        });
      case INVITATION_RECEIVED:
        // The same invitation from the other side: the partner is now the customer, and the
        // invitation names `main`.
        return this.answer(partner, [personal(viewId), invitationOf(main)], {
          viewId: SHARED,
          sharingStatus: 'ADD_PERMISSION_TO_OTHER_CREATED',
        });
      // Serves SINGLE, but also ids that `isSupportedViewId` refuses. The answer then carries the
      // id SINGLE and not the requested one.
      default:
        return this.answer(main, [personal(SINGLE)], { viewId: SINGLE, sharingStatus: 'CREATE_SHARING' });
    }
  }

  override getDefaultResponse(): BffResponse {
    return this.sharedResponse(SHARED);
  }

  override getMainCustomer(): MockCustomer {
    return this.main;
  }

  override getHistoricalData(): HistoricalWealth {
    const main = this.main.customerId;
    const partner = this.partner.customerId;
    // `inventHistory` gets the whole list each time and selects by owners itself, unlike `answer`,
    // which filters first.
    return {
      historicalWealth: [[main], [main, partner], [partner]].map((owners) =>
        inventHistory(this.items, owners, { weeksBack, weeksWithoutGap }),
      ),
    };
  }

  /**
   * Serves SHARED and BANK, which differ only in their id and the consent to the bank.
   */
  private sharedResponse(viewId: string): BffResponse {
    const sharedWith = [toSharedWith(this.partner)];
    const hasActiveBankConsent = viewId === BANK;
    // The identifiers for notifications are random in each call, so two answers for the same view
    // are not equal.
    return {
      ...this.answer(
        this.main,
        [{ id: viewId, type: 'SHARED', sharedWith, status: 'COMPLETED', hasActiveBankConsent }],
        { viewId, sharingStatus: 'SHARING_CREATED', sharedWith },
        [this.main, this.partner],
      ),
      clientNotification: {
        url: 'wss://notifications.example/',
        currentUserIdentifier: crypto.randomUUID(),
        groups: [crypto.randomUUID()],
      },
    };
  }

  /** The first view is the current one. */
  private answer(
    customer: MockCustomer,
    views: ViewInfo[],
    viewSharing: ViewSharing,
    owners = [customer],
  ): BffResponse {
    // One matching share is enough. Of the 13 items, `main` gets 9 and the partner 8, because 4
    // belong to both. A share outside the view has no `customerId` and matches nobody, so the boat
    // appears for the partner but not for `main` alone. `excludeFromSharedView` is not considered
    // here, so the jewellery is still in the data of a shared view, with its flag.
    const isOwner = (id?: string) => owners.some(({ customerId }) => customerId === id);
    // The id and the consent are read from the first view, so they cannot contradict the list of
    // views.
    return {
      viewId: views[0].id,
      customerId: customer.customerId,
      customerName: customer.customerName,
      refNo: customer.refNumber,
      allowedValueCategories: defaultValueCategories,
      allowedDebtCategories: defaultDebtCategories,
      hasActiveBankConsent: views[0].hasActiveBankConsent,
      pendingBankConsentNotification: 'NONE',
      nudgeBankConsentOnCustomerAction: false,
      views,
      viewSharing,
      wealthItemResponse: {
        data: this.items.filter(({ ownership }) => ownership.shares.some(({ customerId }) => isOwner(customerId))),
        messages: [],
        pensionInfoReportDateList: this.reportDates.filter(({ customerId }) => isOwner(customerId)),
      },
    };
  }
}

const personal = (id: string): ViewInfo => ({
  id,
  type: 'PERSONAL',
  sharedWith: [],
  status: 'COMPLETED',
  hasActiveBankConsent: false,
});

/**
 * `other` is the opposite party: the partner for a sent invitation, and `main` for a received one.
 */
const invitationOf = (other: MockCustomer): ViewInfo => ({
  id: SHARED,
  type: 'SHARED',
  sharedWith: [toSharedWith(other)],
  status: 'WAITING',
  hasActiveBankConsent: false,
});

function createItems(main: string, partner: string): WealthItem[] {
  const updatedAt = new Date();
  // Items that spread the same group also share one `ownership` object, so changing it in place
  // would affect all of them.
  const own = { ownership: ownedBy(main), updatedAt };
  const partners = { ownership: ownedBy(partner), updatedAt };
  const common = { ownership: ownedBy(main, partner), updatedAt };
  // Sets both values, because `account` would otherwise leave the original value at 1 krone.
  const bankAccount = (amount: number) => ({ amount, originalCurrencyValue: kroner(amount) });
  // Items from an external source have no `changedBy`, while those entered by a customer name who
  // did it. The car and its loan have the same registration number, but the car belongs to both
  // and the loan only to the partner. The specs look up the boat and the jewellery by their
  // descriptions.
  return [
    account({ ...own, ...bankAccount(31_480), description: 'Lønkonto', accountNumber: '50110001840627' }),
    account({ ...common, ...bankAccount(18_200), description: 'Fælles budget', accountNumber: '50110001840651' }),
    account({ ...partners, ...bankAccount(64_900), description: 'Opsparing', accountNumber: '50110002217004' }),
    realEstate({ ...common, changedBy: main, address: 'Lærkestien 3, 4700 Næstved', amount: 3_150_000 }),
    mortgage({ ...common, name: 'Fast rente, 30 år', creditor: 'Brolanta', loanId: '4471-385', amount: -1_920_000 }),
    investment({ ...own, description: 'Frie midler', custodyAccountNumber: '50110009034412', amount: 287_300 }),
    pension({ ...own, provider: 'Norrefjord Pension', description: 'Firmapension', amount: 918_000 }),
    pension({ ...partners, provider: 'Ulvsund Liv', description: 'Ratepension', amount: 1_104_500 }),
    vehicle({
      ...common,
      changedBy: partner,
      description: 'Familiens bil',
      registrationNumber: 'EK41207',
      amount: 189_000,
    }),
    vehicle({ ...partners, changedBy: partner, description: 'Billån', registrationNumber: 'EK41207', amount: -74_000 }),
    business({ ...own, changedBy: main, name: 'Vestermark Keramik', amount: 220_000 }),
    other({
      ownership: ownedBy(partner, undefined),
      updatedAt,
      changedBy: partner,
      description: 'Sejlbåd',
      amount: 160_000,
    }),
    other({ ...own, changedBy: main, description: 'Smykker', amount: 42_000, excludeFromSharedView: true }),
  ];
}

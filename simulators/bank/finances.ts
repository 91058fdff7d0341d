/*
 * Keeps the wealth items of the mock customers, one sharing between two of them and their consents
 * to the bank in memory, and answers the app's requests from that state. A request is first
 * matched by its path, then handed to a method for the overview, the history, an item or the
 * sharing. What a customer gets to see depends on whether the sharing is accepted, which partnerOf
 * decides for the other methods. A change to an item is stored first and then announced to the
 * partner, in the group named after the shared view.
 */
import { bank } from '@tx-q7700/config/bank';
import { dayFromToday, type MockCustomer, mockCustomers, pensionReportOf, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import { permissionsMock } from '../../container/src/consents/mock/permissions';
import { WealthSumUtil } from '../../features/my-finances/src/base/wealth-sum.util';
import type {
  BffResponse,
  HistoricalDataPoint,
  HistoricalWealth,
  ViewInfo,
} from '../../features/my-finances/src/contract/views';
import {
  type UnsavedWealthItem,
  WealthCategory,
  type WealthItem,
} from '../../features/my-finances/src/contract/wealth-items';
import { createItems, withAccountsOfToday } from '../../features/my-finances/src/mock/customer-items';
import type { Announcements } from './announcements';
import { empty, json } from './answers';
import type { Session } from './sessions';

/** An invitation from one customer to the other. `viewId` names the view that both see after it was accepted. */
interface Sharing {
  readonly viewId: string;
  readonly from: MockCustomer;
  readonly to: MockCustomer;
  /**
   * ENDED is kept apart from having no sharing at all, because the customer who didn't end it
   * still has to see that it ended.
   */
  status: 'INVITED' | 'ACCEPTED' | 'REJECTED' | 'ENDED';
  endedBy?: MockCustomer;
}

/** The body of a request; each request has only some of these fields. */
interface Body {
  readonly item?: Partial<WealthItem>;
  readonly cprNumber?: string;
}
type Consent = 'customer-customer-sharing' | 'customer-bank-sharing';
type Consents = readonly { answer?: { answer?: boolean } }[];

/**
 * The simulated "My finances". Two customers can share theirs: each then sees his own items and those of the other that
 * are not hidden.
 */
export class Finances {
  /**
   * Holds the items of all customers together; ownership and visibility are worked out for each
   * request. Changes replace the array and the item instead of modifying them, so the old item can
   * still be compared with the new one.
   */
  private items = mockCustomers.flatMap(({ name }) => createItems({ session: { customer: name } }, bank.bankNumber));
  /**
   * There is one sharing at a time for the whole simulator, and both customers look at the same
   * object.
   */
  private sharing?: Sharing;
  private readonly openToBank = new Set<MockCustomer>();

  constructor(
    private readonly announcements: Announcements,
    /** Address of the WebSocket. */
    private readonly url: string,
  ) {}

  /** Answers a request, or returns undefined if the mock answers of the application are enough. */
  async answer(request: Request, path: string, session: Session): Promise<Response | undefined> {
    const person = mockCustomers.find((one) => one.name === session.customer);
    // "wea/my-finances/v1/items/abc" gives the subject "items" and the id "abc"; without a last
    // part, the id is an empty string.
    const [, subject, id] = /^wea\/my-finances\/v1\/([^/]+)\/?(.*)$/.exec(path) ?? [];
    const [, validate, consent] = /^cvx\/general\/permissions\/(validate\/)?(customer-\w+-sharing)$/.exec(path) ?? [];
    // A session whose customer isn't among the mock customers, or a path of another application,
    // is left to the other mock answers.
    if (!person || !(subject || consent)) return undefined;
    if (consent && request.method === 'GET') return json(this.getConsent(person, consent as Consent, !!validate));
    // Reads a copy, because after an undefined result the caller passes the same request on, and
    // its body must still be readable then.
    const text = await request.clone().text();
    const body = (text ? JSON.parse(text) : {}) as Body & Consents;
    // The method is checked first because only a POST is expected to bring a list of answers;
    // without a body, there is no "every" to call. Any other method that gets here counts as
    // withdrawing the consent, and so does a POST in which one answer isn't true.
    if (consent)
      return this.takeConsent(
        person,
        consent as Consent,
        request.method === 'POST' && body.every(({ answer }) => answer?.answer),
      );
    switch (`${request.method} ${subject}`) {
      case 'GET overview':
        return json(this.getOverview(person, session));
      case 'GET history':
        return json(this.getHistory(person));
      case 'POST items':
        return json(this.add(person, body.item as UnsavedWealthItem));
      case 'GET items':
      case 'PUT items':
      case 'PATCH items':
      case 'DELETE items':
        return this.answerForItem(request.method, person, id, body.item);
      case 'POST sharing':
        return this.answerForSharing(id, person, body.cprNumber);
      case 'DELETE sharing':
        this.endSharing(person);
        return empty(204);
      case 'DELETE bank-consent':
        this.openToBank.delete(person);
        return empty(204);
      default:
        return undefined;
    }
  }

  /** The consent to share counts only as long as the customers share: the next invitation needs a new consent. */
  private getConsent(person: MockCustomer, group: Consent, validate: boolean): unknown {
    // The consent between customers has no flag of its own: it is read from the accepted sharing.
    // The consent to the bank is independent of it.
    const isGiven = group === 'customer-bank-sharing' ? this.openToBank.has(person) : !!this.partnerOf(person);
    if (validate) return { valid: isGiven };
    const answer = isGiven ? { number: 1, answer: true } : undefined;
    return permissionsMock.records[group]?.map((permission) => ({ ...permission, answer }));
  }

  /**
   * For the sharing between customers, only the invited one's consent changes the status. The
   * inviter's consent leaves the invitation waiting, while a refusal or withdrawal by either of
   * them goes to endSharing.
   */
  private takeConsent(person: MockCustomer, group: Consent, isGiven: boolean): Response {
    if (group === 'customer-bank-sharing') this.openToBank[isGiven ? 'add' : 'delete'](person);
    else if (!isGiven) this.endSharing(person);
    else if (this.sharing?.to === person) this.sharing.status = 'ACCEPTED';
    return json({});
  }

  private getOverview(person: MockCustomer, session: Session): BffResponse {
    const partner = this.partnerOf(person);
    const hasActiveBankConsent = this.openToBank.has(person);
    const personal: ViewInfo = {
      id: `personal-${person.refNo}`,
      type: 'PERSONAL',
      sharedWith: [],
      status: 'COMPLETED',
      hasActiveBankConsent,
    };
    const { sharing } = this;
    // The other customer is also known after a rejection or an ending, so viewSharing can still
    // name him although the shared view is gone.
    const other = sharing && asSharedWith(sharing.from === person ? sharing.to : sharing.from);
    const shared: ViewInfo[] =
      sharing && other && (partner || sharing.status === 'INVITED')
        ? [
            {
              id: sharing.viewId,
              type: 'SHARED',
              sharedWith: [other],
              status: partner ? 'COMPLETED' : 'WAITING',
              hasActiveBankConsent,
            },
          ]
        : [];
    // A partner implies an accepted sharing, so the shared view exists here. This id is also the
    // group that the app is told to join below, and tellPartner announces to the same id; if the
    // two differed, changes wouldn't arrive.
    const viewId = partner ? shared[0].id : personal.id;
    return {
      viewId,
      customerId: person.customerId,
      customerName: person.name,
      refNo: person.refNo,
      allowedValueCategories: Object.values(WealthCategory),
      allowedDebtCategories: Object.values(WealthCategory).filter((category) => category !== 'PENSION'),
      hasActiveBankConsent,
      pendingBankConsentNotification: 'NONE',
      nudgeBankConsentOnCustomerAction: false,
      views: partner ? shared : [personal, ...shared],
      viewSharing: {
        viewId: sharing?.viewId ?? viewId,
        sharingStatus: this.getSharingStatus(person),
        ...(other && { sharedWith: [other] }),
      },
      wealthItemResponse: {
        data: withAccountsOfToday(
          this.items.filter((item) => this.isVisibleTo(person, item)),
          { session },
        ),
        messages: [],
        pensionInfoReportDateList: [person, partner ?? []].flat().map((one) => ({
          customerId: one.customerId,
          reportDate: (one === person && pensionReportOf({ session })) || toIsoDay(dayFromToday(-12)),
        })),
      },
      clientNotification: { url: this.url, currentUserIdentifier: person.customerId, groups: [viewId] },
    };
  }

  /**
   * The same status reads differently for each side. After an invitation, the inviter waits for
   * permission while the other is asked for it; after an ending, the one who ended it can start
   * anew while the other is told of the deleted permission.
   */
  private getSharingStatus(person: MockCustomer): NonNullable<BffResponse['viewSharing']>['sharingStatus'] {
    const isInviter = this.sharing?.from === person;
    switch (this.sharing?.status) {
      case 'INVITED':
        return isInviter ? 'AWAITS_PERMISSION' : 'ADD_PERMISSION_TO_OTHER_CREATED';
      case 'ACCEPTED':
        return 'SHARING_CREATED';
      case 'REJECTED':
        return isInviter ? 'OTHER_PERMISSION_REJECTED' : 'CREATE_SHARING';
      case 'ENDED':
        return this.sharing.endedBy === person ? 'CREATE_SHARING' : 'DELETE_PERMISSION';
      default:
        return 'CREATE_SHARING';
    }
  }

  /** Values for 52 weeks, which grow a little every week. */
  private getHistory(person: MockCustomer): HistoricalWealth {
    const partner = this.partnerOf(person);
    // While two customers share, there are three series: his own, both together, and the
    // partner's. Otherwise there is just his own.
    const groups = partner ? [[person], [person, partner], [partner]] : [[person]];
    return {
      historicalWealth: groups.map((owners) => {
        // A hidden item still counts in its owner's own series, but not in the joint one. An item
        // that both own is counted once in the joint series, because one matching owner is enough.
        const items = this.items.filter(
          (item) =>
            this.isVisibleTo(person, item) &&
            owners.some((owner) => isOwnedBy(owner, item)) &&
            !(owners.length > 1 && item.excludeFromSharedView),
        );
        // The points run from one week ago to 52 weeks ago, so today's value isn't among them.
        return {
          owners: owners.map(({ customerId }) => customerId),
          dataPoints: Array.from({ length: 52 }, (_, index) => toDataPoint(items, index + 1)),
        };
      }),
    };
  }

  private add(person: MockCustomer, item: UnsavedWealthItem): WealthItem {
    // The new id and the change data come after the item, so they win over fields of the same name
    // in the request.
    const added = { ...item, id: crypto.randomUUID(), ...changedNow(person) };
    this.items = [...this.items, added];
    this.tellPartner(person, added);
    return added;
  }

  private answerForItem(method: string, person: MockCustomer, id: string, change?: Partial<WealthItem>): Response {
    const item = this.items.find((one) => one.id === id);
    // An item that the customer may not see gets the same answer as one that doesn't exist.
    if (!item || !this.isVisibleTo(person, item)) return empty(404);
    if (method === 'GET') return json(item);
    // PUT and PATCH both merge the change into the stored item. The id from the path comes after
    // the change, so a body can't rename the item.
    const changed = method === 'DELETE' ? undefined : { ...item, ...change, id, ...changedNow(person) };
    // For a DELETE, the empty list makes flatMap drop the item; other items keep their place.
    this.items = this.items.flatMap((one) => (one === item ? (changed ?? []) : one));
    this.tellPartner(person, changed, item);
    return changed ? json(changed) : empty(204);
  }

  /**
   * "check" changes nothing, and "reject" needs no CPR number, which is why both come before the
   * 404 for an unknown customer. Any other step creates an invitation with a new view id in place
   * of the earlier sharing.
   */
  private answerForSharing(step: string | undefined, person: MockCustomer, cprNumber?: string): Response {
    const to = mockCustomers.find((one) => one !== person && one.cprNumber === cprNumber);
    if (step === 'check') return json({ canShare: !!to && !this.partnerOf(to) });
    if (step === 'reject') {
      if (this.sharing?.to === person) this.sharing.status = 'REJECTED';
      return empty(204);
    }
    if (!to) return empty(404);
    this.sharing = { viewId: `shared-${crypto.randomUUID()}`, from: person, to, status: 'INVITED' };
    return empty(204);
  }

  /**
   * Tells the other customer about a change. If an item was hidden, it is deleted for him; if it is shown again, it is
   * new for him.
   */
  private tellPartner(person: MockCustomer, item?: WealthItem, before?: WealthItem): void {
    const partner = this.partnerOf(person);
    const subject = item ?? before;
    if (!partner || !this.sharing || !subject) return;
    // A missing item counts as not visible, so adding and deleting need no case of their own.
    // Hiding an item gives false now and true before, which becomes DELETE.
    const [isThere, wasThere] = [item, before].map((one) => !!one && this.isVisibleTo(partner, one));
    if (!isThere && !wasThere) return;
    const event = !wasThere ? 'CREATE' : isThere ? 'UPDATE' : 'DELETE';
    const values = { event, wealthItemId: subject.id };
    this.announcements.announce(this.sharing.viewId, 'WEALTH_ITEM', values, person.customerId);
  }

  private endSharing(person: MockCustomer): void {
    // An accepted sharing is kept as ENDED, with the one who ended it. Without a partner, as with
    // an open invitation, the sharing is removed entirely.
    if (this.sharing) this.sharing = this.partnerOf(person) && { ...this.sharing, status: 'ENDED', endedBy: person };
  }

  /**
   * Returns the other customer only while the sharing is accepted; invited, rejected and ended
   * sharings count as no partner.
   */
  private partnerOf(person: MockCustomer): MockCustomer | undefined {
    const { from, to, status } = this.sharing ?? {};
    if (status !== 'ACCEPTED') return undefined;
    return person === from ? to : person === to ? from : undefined;
  }

  /**
   * The owner sees his item even if it is hidden; hiding affects just the partner.
   */
  private isVisibleTo(person: MockCustomer, item: WealthItem): boolean {
    const partner = this.partnerOf(person);
    return isOwnedBy(person, item) || (!!partner && isOwnedBy(partner, item) && !item.excludeFromSharedView);
  }
}

const asSharedWith = ({ customerId, name }: MockCustomer) => ({ customerId, identifier: name });
const isOwnedBy = ({ customerId }: MockCustomer, { ownership }: WealthItem) =>
  ownership.shares.some((share) => share.customerId === customerId);
const changedNow = ({ customerId }: MockCustomer) => ({ updatedAt: new Date().toISOString(), changedBy: customerId });

function toDataPoint(items: readonly WealthItem[], weeksAgo: number): HistoricalDataPoint {
  // Each week back lowers the value by 0.2 percent: 100,000 today becomes 99,800 one week ago and
  // 99,600 two weeks ago.
  const factor = 0.998 ** weeksAgo;
  return {
    groupId: `week-${weeksAgo}`,
    date: toIsoDay(dayFromToday(-7 * weeksAgo)),
    values: Object.values(WealthCategory).flatMap((wealthCategory) => {
      const inCategory = items.filter(({ category }) => category === wealthCategory);
      const amounts = inCategory.map((item) => WealthSumUtil.getValue(item).amount * factor);
      // Adds up first and rounds once at the end. Debts keep their negative sign, and a category
      // without items is left out rather than reported as zero.
      const sum = (isCounted: (amount: number) => boolean) =>
        Math.round(amounts.filter(isCounted).reduce((total, amount) => total + amount, 0));
      return inCategory.length
        ? { wealthCategory, value: sum((amount) => amount >= 0), debt: sum((amount) => amount < 0) }
        : [];
    }),
  };
}

/*
 * Answers the application's requests in mock mode from data in memory. `mockHandlers` creates the
 * view providers, remembers in `open` which view is in use, and returns the request handlers. They
 * read through `current`, which includes the changes so far, and store new changes in the
 * enrichment of a provider. Loading the overview selects the view that later requests work on, and
 * is also the moment when new consents take effect. The functions at the end build a changed
 * answer from an old one without modifying it.
 */
import { answerInEnglish, currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { MockViewProvider } from './mock/mock-view-provider';
import type { BffResponse, SharedWith, ViewInfo } from './contract/views';
import type { WealthItem } from './contract/wealth-items';
import {
  canShareResponse,
  cannotShareResponse,
  carValuationResponse,
  carWithoutValuationResponse,
} from './mock/mock-answers';
import { withAccountsOfToday } from './mock/customer-items';
import { findMockCustomerByCpr, type MockCustomer, toSharedWith } from './mock/mock-customers';
import {
  createMockViewProviders,
  failuresOfMockUsers,
  MOCK_USER_WITH_OFFER,
  viewsOfMockUsers,
} from './mock/mock-scenarios';

type Consent = 'customer-bank-sharing' | 'customer-customer-sharing';
/**
 * A permission without an answer or without a time does not count as given.
 */
interface Permission {
  answer?: { answer?: boolean; latestUpdate?: number };
}

const done = () => new Response(null, { status: 204 });
const notFound = () => new Response(null, { status: 404 });

/**
 * The application's answers in mock mode: a customer's finances, with the changes that he and his adviser make. Called
 * once for each session; the changes are stored inside the call.
 */
export const mockHandlers: MockHandlers = (props) => {
  const { bankNumber, baseUrl, locale, role, fetchStrategy, mockApi } = props;
  const { rest } = mockApi;
  const providers = createMockViewProviders(props, bankNumber);
  const path = `${baseUrl}wea/my-finances/v1`;
  const reader = { role };
  /** Only consents that were given after these times count. */
  const since: Record<Consent, number> = {
    'customer-bank-sharing': Date.now(),
    'customer-customer-sharing': Date.now(),
  };
  // Starts with the first provider, so that requests work even before the overview is loaded.
  // Provider and view id are replaced together, because an id has a meaning only for its own
  // provider.
  let open: { provider: MockViewProvider; viewId?: string } = { provider: providers[0] };

  // Used for the overview and for single items; the other answers are sent as they are.
  const inLanguage = (answer: object) => Response.json(locale === 'en' ? answerInEnglish(answer) : answer);

  // A view is either one that the provider supports itself or one that was added during the
  // session, such as a draft. The first provider that knows the id wins.
  const find = (viewId: string) =>
    providers.find((provider) => provider.isSupportedViewId(viewId) || provider.enrichment.hasViewWithId(viewId));
  /** The view that was loaded last. All changes are made in it. */
  const current = (): BffResponse => {
    // Built anew on each call, so a call after a change already contains that change.
    const { wealthItemResponse, ...answer } = open.provider.getEnrichedResponse(open.viewId, reader);
    const data = withAccountsOfToday(wealthItemResponse.data, props);
    return { ...answer, wealthItemResponse: { ...wealthItemResponse, data } };
  };
  // Also switches the open view if the request names a known one. Without an id, or with an
  // unknown one, the open view stays.
  const currentOf = (request: Request): BffResponse => {
    const viewId = new URL(request.url).searchParams.get('viewId');
    const provider = viewId && find(viewId);
    if (provider) open = { provider, viewId };
    return current();
  };
  const { enrichment: firstChanges } = providers[0];
  // Gives this user a waiting draft from the start. It has to come after `open` is set, because
  // `current` reads it.
  if (currentMockUser() === MOCK_USER_WITH_OFFER)
    firstChanges.setDraftStatus(firstChanges.addDraft(current(), []).id, 'WAITING');

  /**
   * Reads a consent or, with "DELETE", withdraws it. The container stores the consents, because its own dialog asks for
   * them.
   */
  async function askForConsent(consent: Consent, method = 'GET'): Promise<readonly Permission[]> {
    // A failed request, or an answer without JSON, gives an empty list, which means that there is
    // no consent. After a "DELETE" the result is not used.
    try {
      const answer = await fetchStrategy(`${baseUrl}cvx/general/permissions/${consent}`, { method });
      return (await answer.json()) as Permission[];
    } catch {
      return [];
    }
  }
  const isGiven = async (consent: Consent) =>
    (await askForConsent(consent)).some(({ answer }) => answer?.answer && (answer.latestUpdate ?? 0) > since[consent]);
  /** Afterwards the container asks the customer again. */
  async function withdraw(consent: Consent): Promise<void> {
    // Set before the request, so the old consent no longer counts even if deleting it fails.
    since[consent] = Date.now();
    await askForConsent(consent, 'DELETE');
  }

  // Applies consents that were given in the container since the last check. The sharing between
  // customers comes first, because it can change the answer in which the bank consent is then
  // stored.
  async function takeConsents(): Promise<void> {
    const { enrichment } = open.provider;
    const { sharingStatus } = current().viewSharing!;
    // Only these two statuses wait for this customer's answer. In other cases the sharing consent
    // is not requested and `customer` is false.
    const asks = ['ADD_PERMISSION_TO_OTHER_CREATED', 'ADD_PERMISSION_TO_ADVISOR_DRAFT'].includes(sharingStatus ?? '');
    const [bank, customer] = await Promise.all([
      isGiven('customer-bank-sharing'),
      asks && isGiven('customer-customer-sharing'),
    ]);
    if (customer) {
      // Uses up the consent. Otherwise the same answer would also accept the next invitation.
      since['customer-customer-sharing'] = Date.now();
      if (sharingStatus === 'ADD_PERMISSION_TO_ADVISOR_DRAFT') enrichment.acceptDraft(current());
      else enrichment.replace(current(), withAcceptedInvitation(current(), open.provider));
    }
    // Reads the answer again, because the step above may have changed it. Nothing is stored if the
    // consent is already active.
    if (bank && !current().hasActiveBankConsent) enrichment.keep(withBankConsent(current(), true));
  }

  // The time and the author come after the spread, so they replace values that the request may
  // have sent for them.
  const changed = (item: WealthItem): WealthItem => ({
    ...item,
    updatedAt: new Date().toISOString(),
    changedBy: role === 'advisor' ? 'BANKEN' : current().customerId,
  });
  const keepItems = (answer: BffResponse, change: (items: WealthItem[]) => WealthItem[]) =>
    open.provider.enrichment.keepItems(answer, change);

  // The number of owners includes the customer himself: 2 with another customer, 1 without.
  const draft = (other?: MockCustomer) => {
    const { enrichment } = open.provider;
    const { id, sharedWith } = enrichment.addDraft(customersOwnView(), other ? [toSharedWith(other)] : []);
    return Response.json({ viewId: id, numOfViewOwners: (sharedWith?.length ?? 0) + 1 });
  };
  // A draft is based on the customer's own view, because the open view may itself be a draft. The
  // view configured for the user is used only if it belongs to the open provider; otherwise that
  // provider chooses.
  const customersOwnView = () => {
    const viewId = viewsOfMockUsers[currentMockUser()];
    const { provider } = open;
    return provider.getEnrichedResponse(viewId && find(viewId) === provider ? viewId : undefined, reader);
  };
  // Undefined for an unknown id. The handlers that set a status then change nothing and still
  // answer 204, while deleting a view answers 404.
  const owner = (draftId: string) => find(draftId)?.enrichment;

  return [
    rest.get(`${path}/overview`, async ({ request }) => {
      const user = currentMockUser();
      const failure = failuresOfMockUsers[user];
      // Some mock users get a failure instead of an overview. It is returned before `open`
      // changes.
      if (failure) return new Response(failure.text, { status: failure.status });
      // A view in the request goes before the one configured for the user. With neither, the first
      // provider is used without a view id; an unknown id gives 404 and leaves the open view as it
      // was.
      const viewId = new URL(request.url).searchParams.get('viewId') ?? viewsOfMockUsers[user];
      const provider = viewId ? find(viewId) : providers[0];
      if (!provider) return notFound();
      // Has to come before `takeConsents`, which stores the consents in the open provider.
      open = { provider, viewId };
      await takeConsents();
      return inLanguage(current());
    }),
    rest.get(`${path}/history`, () => {
      // If the open view has no history, use that of the first provider.
      const source = [open.provider, providers[0]].find(hasHistory);
      // If neither provider has a history, the answer is an empty list rather than an error.
      return Response.json(source?.getHistoricalData() ?? { historicalWealth: [] });
    }),

    rest.get(`${path}/items/:id`, ({ params }) => {
      const item = current().wealthItemResponse.data.find(({ id }) => id === params['id']);
      return item ? inLanguage(item) : notFound();
    }),
    rest.post(`${path}/items`, async ({ request }) => {
      const { item } = (await request.json()) as { item: WealthItem };
      // The new id comes last, so it replaces an id in the request.
      const added = changed({ ...item, id: crypto.randomUUID() });
      keepItems(currentOf(request), (items) => [...items, added]);
      return Response.json(added);
    }),
    ...(['put', 'patch'] as const).map((method) =>
      rest[method](`${path}/items/:id`, async ({ request, params }) => {
        const { item } = (await request.json()) as { item: Partial<WealthItem> };
        const answer = currentOf(request);
        const before = answer.wealthItemResponse.data.find(({ id }) => id === params['id']);
        if (!before) return notFound();
        // PUT and PATCH both merge: a field that the request leaves out keeps its old value. The
        // id is set last, so the request cannot change it and the replacement below finds the
        // item.
        const after = changed({ ...before, ...item, id: before.id });
        keepItems(answer, (items) => items.map((one) => (one.id === after.id ? after : one)));
        return Response.json(after);
      }),
    ),
    rest.delete(`${path}/items/:id`, ({ request, params }) => {
      // An unknown id removes nothing and is still answered with 204.
      keepItems(currentOf(request), (items) => items.filter(({ id }) => id !== params['id']));
      return done();
    }),

    rest.delete(`${path}/bank-consent`, async () => {
      // Comes first, so that the next load of the overview does not find the old consent and
      // activate it again.
      await withdraw('customer-bank-sharing');
      open.provider.enrichment.keep(withBankConsent(current(), false));
      return done();
    }),
    rest.post(`${path}/sharing/check`, async ({ request }) => {
      const other = await otherCustomer(request, current());
      return Response.json(other ? canShareResponse : cannotShareResponse);
    }),
    rest.post(`${path}/sharing/reject`, () => {
      open.provider.enrichment.keep(withoutSharing(current()));
      return done();
    }),
    rest.post(`${path}/sharing`, async ({ request }) => {
      const other = await otherCustomer(request, current());
      if (!other) return notFound();
      open.provider.enrichment.keep(withInvitation(current(), toSharedWith(other)));
      return done();
    }),
    rest.delete(`${path}/sharing`, async () => {
      await withdraw('customer-customer-sharing');
      open.provider.enrichment.replace(current(), withoutSharing(current()));
      return done();
    }),

    rest.post(`${path}/drafts`, async ({ request }) => {
      // A request body can be read only once. This reads a copy and leaves the original for
      // `otherCustomer`.
      const { cprNumber } = (await request.clone().json()) as { cprNumber?: string };
      const other = await otherCustomer(request, current());
      // A number that leads to no other customer gives 404. Without a number the draft is for the
      // customer alone.
      return cprNumber && !other ? notFound() : draft(other);
    }),
    rest.post(`${path}/drafts/copy`, () => {
      // Takes the first person with whom the customer's first view other than a draft is shared.
      // If there is none, `other` is undefined and the draft has one owner.
      const [other] = customersOwnView().views.find(({ type }) => type !== 'ADVISOR')?.sharedWith ?? [];
      return draft(other && { ...other, customerName: other.identifier, refNumber: 0, cprNumber: '' });
    }),
    rest.post(`${path}/drafts/:id/reject`, ({ params }) => {
      owner(params['id'])?.setDraftStatus(params['id'], 'REJECTED');
      return done();
    }),
    rest.post(`${path}/drafts/:id/current`, ({ params }) => {
      owner(params['id'])?.setDraftStatus(params['id'], 'WAITING');
      return done();
    }),
    rest.delete(`${path}/drafts/:id/current`, ({ params }) => {
      owner(params['id'])?.setDraftStatus(params['id'], 'COMPLETED');
      return done();
    }),
    rest.delete(`${path}/views/:id`, ({ params }) => {
      // Looked up before the removal, because `find` recognises a draft by its stored view.
      const enrichment = owner(params['id']);
      enrichment?.removeDraft(params['id']);
      // Drops the view id, because it may be that of the deleted draft. The provider then chooses
      // the view.
      open = { provider: open.provider };
      return enrichment ? done() : notFound();
    }),

    // Any car has a value, except ZZ10000, which is too old. Numbers that begin with XX are unknown.
    rest.get(`${path}/cars/:registrationNumber`, ({ params }) => {
      // Removes all spaces, so "AB 12 345" becomes "AB12345" before it is compared and returned.
      const licensePlateNumber = params['registrationNumber'].replaceAll(' ', '');
      if (licensePlateNumber.startsWith('XX')) return notFound();
      if (licensePlateNumber === carWithoutValuationResponse.licensePlateNumber)
        return Response.json(carWithoutValuationResponse);
      return Response.json({ ...carValuationResponse, licensePlateNumber });
    }),
  ];
};

/**
 * Undefined if the number is missing, unknown or the customer's own, so nobody can share with
 * himself. It consumes the body of the request.
 */
async function otherCustomer(request: Request, { customerId }: BffResponse): Promise<MockCustomer | undefined> {
  const { cprNumber } = (await request.json()) as { cprNumber?: string };
  const other = cprNumber ? findMockCustomerByCpr(cprNumber) : undefined;
  return other?.customerId === customerId ? undefined : other;
}

/**
 * A provider may throw an error when it is asked for its history; that counts as having none.
 */
function hasHistory(provider: MockViewProvider): boolean {
  try {
    return !!provider.getHistoricalData();
  } catch {
    return false;
  }
}

/**
 * The consent is kept both in the answer and in each view, and the two have to agree. Drafts of an
 * adviser keep their own value. The reminder is switched off both when the consent is given and
 * when it is withdrawn.
 */
const withBankConsent = (answer: BffResponse, hasActiveBankConsent: boolean): BffResponse => ({
  ...answer,
  hasActiveBankConsent,
  nudgeBankConsentOnCustomerAction: false,
  views: answer.views.map((view) => (view.type === 'ADVISOR' ? view : { ...view, hasActiveBankConsent })),
});

/**
 * Replaces a view that is still waiting, so at most one is waiting afterwards. The sharing
 * information points to the invitation, but the `viewId` of the answer stays, so the customer
 * remains in his present view.
 */
const withInvitation = (answer: BffResponse, other: SharedWith): BffResponse => {
  const invitation: ViewInfo = {
    id: `shared-${crypto.randomUUID()}`,
    type: 'SHARED',
    sharedWith: [other],
    status: 'WAITING',
    hasActiveBankConsent: false,
  };
  return {
    ...answer,
    views: [...answer.views.filter(({ status }) => status !== 'WAITING'), invitation],
    viewSharing: { viewId: invitation.id, sharingStatus: 'AWAITS_PERMISSION', sharedWith: [other] },
  };
};

/** Ends the sharing: returns a view with only the customer's own items. */
function withoutSharing(answer: BffResponse): BffResponse {
  // An item stays if the customer has at least one share in it, so jointly owned items are kept
  // and items without shares are dropped. The result has no `clientNotification`, which makes the
  // live service disconnect.
  const { customerId, wealthItemResponse } = answer;
  const wasShared = answer.views.find(({ id }) => id === answer.viewId)?.type === 'SHARED';
  // A shared view with the id "v1" becomes "personal-v1"; a view that was not shared keeps its id.
  const viewId = wasShared ? `personal-${answer.viewId}` : answer.viewId;
  // Carried over to the new view, because ending the sharing with another customer does not
  // withdraw the consent for the bank.
  const bankConsent = answer.hasActiveBankConsent;
  return {
    ...answer,
    viewId,
    views: [{ id: viewId, type: 'PERSONAL', sharedWith: [], status: 'COMPLETED', hasActiveBankConsent: bankConsent }],
    viewSharing: { viewId, sharingStatus: 'CREATE_SHARING' },
    clientNotification: undefined,
    wealthItemResponse: {
      ...wealthItemResponse,
      data: wealthItemResponse.data.filter(({ ownership }) =>
        ownership.shares.some((share) => share.customerId === customerId),
      ),
      pensionInfoReportDateList: wealthItemResponse.pensionInfoReportDateList?.filter(
        (entry) => entry.customerId === customerId,
      ),
    },
  };
}

/** Returns the view that the other customer has offered to share, with the items of both. */
function withAcceptedInvitation(answer: BffResponse, provider: MockViewProvider): BffResponse {
  // The offered view, which is not necessarily the open one. The caller has already read
  // `viewSharing`, so it exists here.
  const { viewId, sharedWith } = answer.viewSharing!;
  const shared = answer.views.find(({ id }) => id === viewId);
  // Without a view that matches the offer, the answer stays as it was.
  if (!shared) return answer;
  // The accepted view becomes the only one. Its items are those that the provider has for this
  // view id, not a merge with the items of `answer`.
  return {
    ...answer,
    viewId,
    views: [{ ...shared, status: 'COMPLETED' }],
    viewSharing: { viewId, sharingStatus: 'SHARING_CREATED', sharedWith: sharedWith ?? shared.sharedWith },
    wealthItemResponse: provider.getMockedResponse(viewId).wealthItemResponse,
  };
}

import type { BffResponse, SharedWith, ViewInfo, ViewSharing } from '../contract/views';
import type { WealthItem } from '../contract/wealth-items';

/** The user who sends the request. */
export interface MockReader {
  role: 'customer' | 'advisor';
}

/** Holds the changes that customer and adviser make in mock mode, and applies them to the answers of one provider. */
export class MockViewEnrichment {
  /** The complete answers for views that were added or changed. */
  private readonly views = new Map<string, BffResponse>();
  /** Maps the id of an ended view to the id of the view that has replaced it. */
  private readonly successors = new Map<string, string>();
  private drafts: ViewInfo[] = [];
  /** The draft that is waiting for the customer's permission. */
  private offer?: ViewSharing;

  hasViewWithId(viewId: string): boolean {
    return this.views.has(viewId);
  }

  /** A customer can't open an adviser's draft; he gets his default view instead. */
  getBffResponse(viewId: string, provider: { getDefaultResponse(): BffResponse }, { role }: MockReader): BffResponse {
    const isDraft = this.drafts.some(({ id }) => id === viewId);
    return isDraft && role === 'customer' ? provider.getDefaultResponse() : this.views.get(viewId)!;
  }

  enrich(answer: BffResponse): BffResponse {
    let { viewId } = answer;
    for (let next = this.successors.get(viewId); next; next = this.successors.get(viewId)) viewId = next;
    const changed = this.views.get(viewId) ?? answer;
    return {
      ...changed,
      views: [...withoutDrafts(changed.views), ...this.drafts],
      viewSharing: this.offer ?? changed.viewSharing,
    };
  }

  /** Uses this answer from now on when its view is requested. */
  keep(answer: BffResponse): void {
    this.views.set(answer.viewId, answer);
  }

  keepItems(answer: BffResponse, change: (items: WealthItem[]) => WealthItem[]): void {
    const { wealthItemResponse } = answer;
    this.keep({ ...answer, wealthItemResponse: { ...wealthItemResponse, data: change(wealthItemResponse.data) } });
  }

  /** `next` takes the place of the view that was open. */
  replace({ viewId }: BffResponse, next: BffResponse): void {
    this.keep(next);
    this.successors.delete(next.viewId);
    if (next.viewId !== viewId) this.successors.set(viewId, next.viewId);
  }

  addDraft(answer: BffResponse, sharedWith: SharedWith[]): ViewInfo {
    const draft: ViewInfo = {
      id: `draft-${crypto.randomUUID()}`,
      type: 'ADVISOR',
      sharedWith,
      status: 'COMPLETED',
      hasActiveBankConsent: true,
    };
    this.drafts = [...this.drafts, draft];
    const owners = [answer.customerId, ...sharedWith.map(({ customerId }) => customerId)];
    const isOwner = ({ customerId }: { customerId?: string }) => !!customerId && owners.includes(customerId);
    const { data, pensionInfoReportDateList, messages } = answer.wealthItemResponse;
    this.keep({
      ...answer,
      viewId: draft.id,
      wealthItemResponse: {
        data: data.filter(({ ownership }) => ownership.shares.some(isOwner)),
        messages,
        pensionInfoReportDateList: pensionInfoReportDateList?.filter(isOwner),
      },
    });
    return draft;
  }

  setDraftStatus(id: string, status: ViewInfo['status']): void {
    if (status === 'WAITING' && this.offer && this.offer.viewId !== id)
      this.setDraftStatus(this.offer.viewId, 'COMPLETED'); // there can be only one offer at a time
    this.drafts = this.drafts.map((draft) => (draft.id === id ? { ...draft, status } : draft));
    const draft = this.drafts.find((one) => one.id === id);
    if (status === 'WAITING' && draft)
      this.offer = { viewId: id, sharingStatus: 'ADD_PERMISSION_TO_ADVISOR_DRAFT', sharedWith: draft.sharedWith };
    else if (this.offer?.viewId === id) this.offer = undefined;
  }

  /** Makes the offered draft the customer's own view. */
  acceptDraft(answer: BffResponse): void {
    const draft = this.drafts.find(({ id }) => id === this.offer?.viewId);
    const accepted = draft && this.views.get(draft.id);
    if (!accepted) return;
    this.removeDraft(draft.id);
    const viewId = `accepted-${draft.id}`;
    const isShared = !!draft.sharedWith?.length;
    this.replace(answer, {
      ...accepted,
      viewId,
      views: [{ ...draft, id: viewId, type: isShared ? 'SHARED' : 'PERSONAL', status: 'COMPLETED' }],
      viewSharing: {
        viewId,
        sharingStatus: isShared ? 'SHARING_CREATED' : 'CREATE_SHARING',
        sharedWith: draft.sharedWith,
      },
    });
  }

  removeDraft(id: string): void {
    this.drafts = this.drafts.filter((draft) => draft.id !== id);
    this.views.delete(id);
    if (this.offer?.viewId === id) this.offer = undefined;
  }
}

const withoutDrafts = (views: readonly ViewInfo[]) => views.filter(({ type }) => type !== 'ADVISOR');

import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, type Given, isNotLoaded, isRefused, Orders } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import {
  BehaviorSubject,
  catchError,
  distinctUntilChanged,
  EMPTY,
  map,
  type Observable,
  Subject,
  switchMap,
} from 'rxjs';
import { InboxDocumentsService } from '../documents/inbox-documents.service';
import { OpenDocumentService } from '../documents/open-document.service';
import { BeaconService } from '../inbox/beacon.service';
import {
  type Correspondence,
  type DocumentRecord,
  type InboxItem,
  InboxItemTypes,
  type MessageInputValue,
} from '../shared/contract';
import { CorrespondencesService } from './correspondences.service';
import { InboxItemAdapter } from './inbox-item.adapter';

type InboxRecord = Correspondence | DocumentRecord;

interface CorrespondencesViewModel {
  readonly correspondences: readonly InboxItem[];
  readonly loading: boolean;
  readonly error: unknown;
}

interface CorrespondencesState {
  readonly records: readonly InboxRecord[];
  readonly loading: boolean;
  readonly error: unknown;
  readonly isSavingCorrespondence: boolean;
  readonly errorSavingCorrespondence: unknown;
}

/**
 * The clocks of the bank and the device may differ by up to this. Older messages with the same text were sent before.
 */
const NOW_MS = 60_000;

/** Returns a function that checks whether a record of the bank contains the message that is being sent now. */
function isWrittenNow(text: string): (record: InboxRecord) => boolean {
  const since = Date.now() - NOW_MS;
  return (record) =>
    record.type === InboxItemTypes.Correspondence &&
    record.messages.some(
      ({ content, poster, dateTime }) =>
        poster?.customer && content.trim() === text.trim() && (dateTime?.epochMilli ?? 0) > since,
    );
}

/** State and actions of the customer's correspondences, including new messages. */
@Injectable({ providedIn: 'root' })
export class CorrespondencesAdapter {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly beacon = inject(BeaconService);
  private readonly documents = inject(InboxDocumentsService);
  private readonly items = inject(InboxItemAdapter);
  private readonly opener = inject(OpenDocumentService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(CorrespondencesService);
  private readonly translate = inject(TranslateService);

  private readonly state$ = new BehaviorSubject<CorrespondencesState>({
    records: [],
    loading: false,
    error: undefined,
    isSavingCorrespondence: false,
    errorSavingCorrespondence: undefined,
  });
  private readonly fetches$ = new Subject<void>();
  /** Answers that are not sent yet, by correspondence. They are kept when the customer leaves the page. */
  private readonly unsentAnswers = new Map<string, MessageInputValue>();

  readonly vm$: Observable<CorrespondencesViewModel> = this.state$.pipe(
    distinctUntilChanged((a, b) => a.records === b.records && a.loading === b.loading && a.error === b.error),
    map(({ records, loading, error }) => ({ correspondences: this.itemsOf(records), loading, error })),
  );
  readonly isSavingCorrespondence$ = this.state$.pipe(
    map(({ isSavingCorrespondence }) => isSavingCorrespondence),
    distinctUntilChanged(),
  );
  readonly errorSavingCorrespondence$ = this.state$.pipe(
    map(({ errorSavingCorrespondence }) => errorSavingCorrespondence),
    distinctUntilChanged(),
  );

  private known?: { records: readonly InboxRecord[]; items: readonly InboxItem[] };

  constructor() {
    this.fetches$
      .pipe(
        switchMap(() => {
          this.patch({ loading: true });
          return this.service.getCorrespondences().pipe(
            catchError((error: unknown) => {
              this.patch({ loading: false, error });
              return EMPTY;
            }),
          );
        }),
      )
      .subscribe((records) => this.patch({ records, loading: false, error: undefined }));
  }

  /** Loads the list. The old list stays visible meanwhile, and after a failure. */
  fetchCorrespondences(): void {
    this.fetches$.next();
  }

  /** Opens a document. Does nothing for a correspondence, whose row is a link to its page. */
  async openCorrespondenceAsDocument({ type, subject, documentId, url, isRead }: InboxItem): Promise<void> {
    if (type === InboxItemTypes.Correspondence || !url) return;
    const isShown = await this.opener.open(documentId ?? url, subject, this.documents.getDocument(url));
    if (!isShown || isRead) return;
    this.change((record) =>
      record.type !== InboxItemTypes.Correspondence && record.documentId === documentId
        ? { ...record, read: true }
        : record,
    );
    this.beacon.refresh();
  }

  async openCreateCorrespondenceModal(): Promise<void> {
    try {
      const api = await this.apis.getApi(CORRESPONDENCE_MODAL_API);
      await api.openCorrespondenceModal();
    } catch (error) {
      if (isNotLoaded(error)) throw error;
      this.overlays.showToast({ message: this.errorText(), messageType: 'warning' });
    }
  }

  /** Returns whether the bank has received the message. */
  async createCorrespondence(
    subject: string,
    message: string,
    recipientId: Given | undefined,
    files: ReadonlyMap<string, string>,
  ): Promise<boolean> {
    this.patch({ isSavingCorrespondence: true, errorSavingCorrespondence: undefined });
    const isNew = isWrittenNow(message);
    const { outcome, error, wasShownElsewhere } = await this.orders.place(
      {
        name: this.orderName(),
        about: 'new message',
        change: [subject, message, recipientId, ...files.keys()],
        checkIfDone: () => this.service.getCorrespondences().pipe(map((records) => records.some(isNew))),
      },
      ({ send }) => send(this.service.createCorrespondence({ subject, message, recipientId, files })),
    );
    const isDone = outcome === 'done';
    this.patch({
      isSavingCorrespondence: false,
      errorSavingCorrespondence: isDone || wasShownElsewhere ? undefined : error,
    });
    // Reload the list after a failure, too: if the bank has received the message, the customer sees it there and
    // doesn't send it again.
    this.fetchCorrespondences();
    return isDone;
  }

  /** Clears the error of the last message before a new one is written. */
  forgetSavingError(): void {
    this.patch({ errorSavingCorrespondence: undefined });
  }

  /** Returns a correspondence of the loaded list; undefined if it isn't there, or if its messages could not be read. */
  listedCorrespondence(id: string): Correspondence | undefined {
    return this.state$.value.records.find(
      (record): record is Correspondence =>
        record.type === InboxItemTypes.Correspondence && record.id === id && record.messages.length > 0,
    );
  }

  /** Replaces the older version in the list. */
  replace(correspondence: Correspondence): void {
    this.change((record) =>
      record.type === InboxItemTypes.Correspondence && record.id === correspondence.id ? correspondence : record,
    );
  }

  /**
   * Returns the updated correspondence if the bank sends it back. After a failure the answer is kept as unsent, but the
   * bank may have received it, so the caller should reload the correspondence.
   */
  async addMessage(correspondenceId: string, message: MessageInputValue): Promise<Correspondence | undefined> {
    this.unsentAnswers.delete(correspondenceId);
    const { message: text, files = [] } = message;
    const isNew = isWrittenNow(text);
    const { outcome, answer, error } = await this.orders.place(
      {
        name: this.orderName(),
        about: `correspondence ${correspondenceId}`,
        change: [text, ...files.map(([name]) => name)],
        showsOwnOutcome: true,
        checkIfDone: () =>
          this.service.getCorrespondence(correspondenceId).pipe(map((record) => !!record && isNew(record))),
      },
      ({ send }) => send(this.service.addMessage(correspondenceId, message)),
    );
    if (outcome !== 'done') {
      this.unsentAnswers.set(correspondenceId, message);
      this.overlays.showToast({ message: this.savingErrorText(error), messageType: 'warning' });
      this.fetchCorrespondences();
      return undefined;
    }
    const sent = this.translate.instant('inbox.correspondences.sent') as string;
    this.overlays.showToast({ message: sent, messageType: 'success' });
    if (answer?.id !== correspondenceId) return undefined;
    this.replace(answer);
    return answer;
  }

  /** Keeps an answer while the customer writes it, without files that are still being read. */
  keepAnswer(correspondenceId: string, { message, files = [] }: MessageInputValue): void {
    const read = files.filter(([, content]) => content);
    if (message || read.length) this.unsentAnswers.set(correspondenceId, { message, files: read });
    else this.unsentAnswers.delete(correspondenceId);
  }

  unsentAnswer(correspondenceId: string): MessageInputValue | undefined {
    return this.unsentAnswers.get(correspondenceId);
  }

  /** If the request fails, the correspondence stays unread. */
  markAsRead(correspondenceId: string): void {
    this.service.markAsRead(correspondenceId).subscribe({
      next: () => {
        this.change((record) =>
          record.type === InboxItemTypes.Correspondence && record.id === correspondenceId
            ? { ...record, read: true }
            : record,
        );
        this.beacon.refresh();
      },
      error: () => undefined,
    });
  }

  /** The message for the customer: his text was not sent, or it is unknown whether it was. */
  savingErrorText(error: unknown): string {
    return isRefused(error)
      ? this.errorText()
      : (this.translate.instant('inbox.correspondences.error.unknown') as string);
  }

  private orderName(): string {
    return this.translate.instant('inbox.shared.order') as string;
  }

  private errorText(): string {
    return this.translate.instant('inbox.correspondences.error.toast') as string;
  }

  private change(change: (record: InboxRecord) => InboxRecord): void {
    this.patch({ records: this.state$.value.records.map(change) });
  }

  private itemsOf(records: readonly InboxRecord[]): readonly InboxItem[] {
    if (this.known?.records !== records) {
      const youLabel = this.translate.instant('inbox.correspondences.dig') as string;
      this.known = { records, items: records.map((record) => this.items.adapt(record, youLabel)) };
    }
    return this.known.items;
  }

  private patch(change: Partial<CorrespondencesState>): void {
    this.state$.next({ ...this.state$.value, ...change });
  }
}

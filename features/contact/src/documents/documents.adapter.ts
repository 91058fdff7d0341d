import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ApiAcquisitionService, PdfViewerService } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import {
  BehaviorSubject,
  catchError,
  concatAll,
  defer,
  EMPTY,
  map,
  type Observable,
  startWith,
  Subject,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { BeaconService } from '../inbox/beacon.service';
import { FeatureHintStore } from '../inbox/feature-hint.store';
import { MarkAllAsReadHintComponent } from '../inbox/mark-all-as-read-hint.component';
import { InboxDocumentsService } from './inbox-documents.service';
import { OpenDocumentService } from './open-document.service';
import type { DocumentsPage, InboxDocument } from './records';

/** Limits the update of the first page, because requests for further pages wait for it. */
const UPDATE_TIMEOUT_MS = 5000;

interface DocumentsState {
  readonly documents: readonly InboxDocument[];
  readonly loading: boolean;
  /** The last fetch failed, and none has succeeded since. */
  readonly error: boolean;
  /** True if the bank has more documents. */
  readonly hasMore: boolean;
}

/** The documents in the inbox. They are kept while the customer looks at his messages. */
@Injectable()
export class DocumentsAdapter {
  private readonly beacon = inject(BeaconService);
  private readonly documents = inject(InboxDocumentsService);
  private readonly hints = inject(FeatureHintStore);
  private readonly opener = inject(OpenDocumentService);
  private readonly overlays = inject(Overlays);

  private readonly state$ = new BehaviorSubject<DocumentsState>({
    documents: [],
    loading: false,
    error: false,
    hasMore: true,
  });
  /** The path of the next page; undefined for the first page. */
  private next?: string;
  private readonly loads$ = new Subject<Observable<unknown>>();
  private readonly cancel$ = new Subject<void>();

  readonly vm$ = this.state$.asObservable();
  readonly isPdfShown$: Observable<boolean> = inject(PdfViewerService).isPdfShown();
  readonly isPdfLoading$ = toObservable(this.opener.isLoading);
  /** The id of the document that is being loaded. */
  readonly openingId = this.opener.opening;
  readonly showFeatureHint$: Observable<boolean> = inject(ApiAcquisitionService)
    .getApiSync(INBOX_STATE_API)
    .getInboxState()
    .pipe(map(({ showFeatureHint }) => showFeatureHint));

  private readonly isHintDue = toSignal(this.showFeatureHint$, { initialValue: false });
  private readonly isHintShown = signal(false);
  private readonly hintState = computed(() => this.isHintDue() && !this.isHintShown());

  /** Set by the inbox page; false while another page covers it. */
  readonly isPageShown = signal(true);

  constructor() {
    // Sends one request after the other, because each answer contains the path of the next page.
    const requests$ = this.loads$.pipe(concatAll());
    this.cancel$
      .pipe(
        startWith(undefined),
        switchMap(() => requests$),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Loads the first page, and the next one at each further call. Does nothing after the last page. */
  fetchDocuments(): void {
    const { loading, hasMore } = this.state$.value;
    if (loading || !hasMore) return;
    this.patch({ loading: true });
    const page$ = defer(() => this.documents.getDocuments(this.next));
    this.loads$.next(
      page$.pipe(
        tap((page) => this.append(page)),
        catchError(() => {
          this.patch({ loading: false, error: true });
          return EMPTY;
        }),
      ),
    );
  }

  retryFetchDocuments(): void {
    this.fetchDocuments();
  }

  /**
   * Adds new documents, and marks those that were read elsewhere. If the request fails, the list stays as it is. Sends
   * pending requests again, because their answers may be lost.
   */
  updateDocuments(): void {
    const { documents, hasMore, loading } = this.state$.value;
    this.cancel$.next();
    this.patch({ loading: false });
    if (documents.length || !hasMore)
      this.loads$.next(
        this.documents.getDocuments().pipe(
          timeout(UPDATE_TIMEOUT_MS),
          tap((page) => this.update(page)),
          catchError(() => EMPTY),
        ),
      );
    if (loading || !documents.length) this.fetchDocuments();
  }

  async openDocument(url: string, documentType: string, documentId: string, read: boolean): Promise<void> {
    const isShown = await this.opener.open(documentId, documentType, this.documents.getDocument(url));
    if (!isShown || read) return;
    this.markAsRead((document) => document.documentId === documentId);
    this.beacon.refresh();
  }

  /** Marks the loaded documents for which `isRead` returns true; by default all of them. */
  markAsRead(isRead: (document: InboxDocument) => boolean = () => true): void {
    const documents = this.state$.value.documents.map((document) =>
      !document.read && isRead(document) ? { ...document, read: true } : document,
    );
    this.patch({ documents });
  }

  /** Whether the hint on how to mark all documents as read is still to be shown. */
  get shouldShowFeatureHint(): boolean {
    return this.hintState();
  }

  showFeatureHint(): void {
    if (!this.shouldShowFeatureHint) return;
    this.isHintShown.set(true);
    this.overlays.showModal({ component: MarkAllAsReadHintComponent, flavor: 'compact' });
    this.hints.pushFeatureHintStatus({ shown: true });
  }

  private append({ documentList, next }: DocumentsPage): void {
    this.next = next;
    const { documents } = this.state$.value;
    const known = new Set(documents.map(({ documentId }) => documentId));
    const added = documentList.filter(({ documentId }) => !known.has(documentId));
    this.patch({ documents: [...documents, ...added], loading: false, error: false, hasMore: !!next });
    // If new documents have arrived, this page may contain only known ones. Then load the next page.
    if (!added.length) this.fetchDocuments();
  }

  private update(page: DocumentsPage): void {
    const { documents } = this.state$.value;
    const newest = new Map(page.documentList.map((document) => [document.documentId, document]));
    const known = new Set(documents.map(({ documentId }) => documentId));
    // If the first page contains none of the known documents, there may be more new ones between them. Then the list
    // starts again.
    if (!page.documentList.some(({ documentId }) => known.has(documentId))) {
      this.patch({ documents: [] });
      return this.append(page);
    }
    this.patch({
      error: false,
      documents: [
        ...page.documentList.filter(({ documentId }) => !known.has(documentId)),
        ...documents.map((document) => {
          const now = newest.get(document.documentId);
          return now ? { ...now, read: now.read || document.read } : document;
        }),
      ],
    });
  }

  private patch(change: Partial<DocumentsState>): void {
    this.state$.next({ ...this.state$.value, ...change });
  }
}

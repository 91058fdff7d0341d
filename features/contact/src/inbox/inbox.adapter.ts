/*
 * Combines the selected tab and the unread numbers into one view model for the inbox page, and
 * passes the page's actions on to documents, messages and badges. State flows out through vm$,
 * while actions come in as method calls. Marking all documents as read goes through marks$, so
 * that one subscription handles the request, its failure and the refresh of the badges.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type SegmentItem } from '@tx-q7700/kit';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  EMPTY,
  exhaustMap,
  finalize,
  map,
  type Observable,
  Subject,
  tap,
} from 'rxjs';
import { DocumentsAdapter } from '../documents/documents.adapter';
import { InboxDocumentsService } from '../documents/inbox-documents.service';
import { CorrespondencesAdapter } from '../messages/correspondences.adapter';
import { BeaconService } from './beacon.service';
import { BeaconStore } from './beacon.store';

interface InboxViewModel {
  readonly segmentItems: readonly SegmentItem[];
  readonly selectedIndex: number;
  readonly showCorrespondences: boolean;
}

/**
 * The order counts: vm$ pairs the number of unread documents with index 0 and that of messages
 * with index 1.
 */
const SEGMENTS = [
  { id: 'documents', text: 'inbox.tabs.documents' },
  { id: 'correspondences', text: 'inbox.tabs.correspondences' },
];

/** State and actions of the inbox page. */
@Injectable()
export class InboxAdapter {
  private readonly beacon = inject(BeaconService);
  private readonly correspondences = inject(CorrespondencesAdapter);
  private readonly documents = inject(DocumentsAdapter);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly selected$ = new BehaviorSubject(0);
  private readonly marks$ = new Subject<void>();

  /** A tab with unread items has a dot. */
  readonly vm$: Observable<InboxViewModel> = combineLatest([this.selected$, inject(BeaconStore).getBeacon()]).pipe(
    map(([selectedIndex, { numberOfUnreadDocuments, numberOfUnreadMessages }]) => ({
      segmentItems: [numberOfUnreadDocuments, numberOfUnreadMessages].map((unread, index) => ({
        id: SEGMENTS[index]!.id,
        text: this.text(SEGMENTS[index]!.text),
        ...(unread > 0 && { badge: '' }),
      })),
      selectedIndex,
      showCorrespondences: SEGMENTS[selectedIndex]?.id === 'correspondences',
    })),
  );

  /**
   * exhaustMap ignores further clicks while a request is running. catchError sits in the inner
   * pipe, because an error that reached the outer one would end the subscription, and later clicks
   * would do nothing. The badges are refreshed after success and failure alike.
   */
  constructor() {
    const documents = inject(InboxDocumentsService);
    this.marks$
      .pipe(
        exhaustMap(() =>
          documents.markDocumentsAsRead().pipe(
            tap(() => this.documents.markAsRead()),
            catchError(() => {
              this.showError();
              // The documents may have been marked although the request failed.
              this.documents.updateDocuments();
              return EMPTY;
            }),
            finalize(() => this.beacon.refresh()),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Called at each visit, because something new may have arrived. The lists reload themselves. */
  enterPage(): void {
    this.documents.isPageShown.set(true);
    this.beacon.refresh();
  }

  leavePage(): void {
    this.documents.isPageShown.set(false);
  }

  /**
   * An id that is not in SEGMENTS gives index -1, and vm$ then shows the documents.
   */
  segmentClick({ id }: SegmentItem): void {
    this.selected$.next(SEGMENTS.findIndex((segment) => segment.id === id));
  }

  markAllDocumentsAsRead(): void {
    this.marks$.next();
  }

  openCreateCorrespondenceModal(): void {
    void this.correspondences.openCreateCorrespondenceModal();
  }

  private showError(): void {
    this.overlays.showToast({ message: this.text('inbox.documents.error.toast'), messageType: 'warning' });
  }

  /**
   * Gives the text in the language of the moment; vm$ looks its texts up again at each emission.
   */
  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitFailed, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { filter, merge } from 'rxjs';
import { InboxListComponent } from '../shared/inbox-list.component';
import { DocumentListItemComponent } from './document-list-item.component';
import { DocumentsAdapter } from './documents.adapter';
import type { InboxDocument } from './records';

const HINT_AFTER_MS = 3000;

/** Lists the documents that the bank has sent. Loads more when the customer scrolls. */
@Component({
  selector: 'contact-documents',
  imports: [
    DocumentListItemComponent,
    InboxListComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    TranslatePipe,
  ],
  template: `
    @if (vm(); as vm) {
      @if (vm.documents.length) {
        <contact-list
          [items]="vm.documents"
          [idOf]="idOf"
          [hasMore]="vm.hasMore && !vm.error"
          [loading]="vm.loading"
          (more)="adapter.fetchDocuments()"
        >
          <ng-template let-document>
            <contact-document-list-item
              [document]="document"
              [opening]="adapter.openingId() === document.documentId"
              (documentClick)="
                adapter.openDocument(document.url, document.documentType, document.documentId, document.read)
              "
            />
          </ng-template>
        </contact-list>
      } @else if (vm.loading && !vm.error) {
        <kit-card><kit-placeholder avatar [count]="6" /></kit-card>
      } @else if (!vm.error) {
        <kit-empty-state
          size="page"
          iconName="document"
          [title]="'inbox.documents.empty.title' | translate"
          [subtitle]="'inbox.documents.empty.subtitle' | translate"
        />
      }
      @if (vm.error) {
        <kit-failed
          [size]="vm.documents.length ? 'part' : 'page'"
          [title]="'inbox.documents.error.title' | translate"
          [retryText]="'inbox.documents.error.button' | translate"
          [busy]="vm.loading"
          (retry)="adapter.retryFetchDocuments()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsComponent {
  protected readonly adapter = inject(DocumentsAdapter);
  protected readonly vm = toSignal(this.adapter.vm$);
  protected readonly idOf = ({ documentId }: InboxDocument) => documentId;

  constructor() {
    loadInView(() => this.adapter.updateDocuments());
    this.timeFeatureHint();
  }

  /** Shows the hint after a few seconds, but not while a document is open or another page covers the list. */
  private timeFeatureHint(): void {
    const { adapter } = this;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = () => {
      clearTimeout(timer);
      timer = undefined;
    };
    const start = () => {
      stop();
      if (!adapter.isPageShown()) return;
      timer = setTimeout(() => {
        timer = undefined;
        adapter.showFeatureHint();
      }, HINT_AFTER_MS);
    };
    const resume = () => {
      if (adapter.shouldShowFeatureHint && timer === undefined) start();
    };

    adapter.showFeatureHint$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(start);
    merge(adapter.isPdfShown$, adapter.isPdfLoading$)
      .pipe(
        filter((isBusy) => isBusy && adapter.shouldShowFeatureHint),
        takeUntilDestroyed(),
      )
      .subscribe(stop);
    adapter.isPdfShown$
      .pipe(
        filter((isShown) => !isShown),
        takeUntilDestroyed(),
      )
      .subscribe(resume);
    toObservable(adapter.isPageShown)
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => (isShown ? resume() : stop()));
    inject(DestroyRef).onDestroy(stop);
  }
}

import { afterRenderEffect, ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitFailed, KitPlaceholder, KitSpinner } from '@tx-q7700/kit';
import { filter, merge } from 'rxjs';
import { InfiniteScrollComponent } from '../shared/infinite-scroll.component';
import { DocumentListItemComponent } from './document-list-item.component';
import { DocumentsAdapter } from './documents.adapter';

const HINT_AFTER_MS = 3000;

/** What the bank has sent; more comes as the customer scrolls. */
@Component({
  selector: 'contact-documents',
  imports: [
    DocumentListItemComponent,
    InfiniteScrollComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    KitSpinner,
    TranslatePipe,
  ],
  template: `
    @if (vm(); as vm) {
      <contact-infinite-scroll [loading]="vm.loading" (scrolled)="adapter.fetchDocuments()">
        @if (vm.error) {
          <kit-failed
            [title]="'inbox.documents.error.title' | translate"
            [retryText]="'inbox.documents.error.button' | translate"
            [busy]="vm.loading"
            (retry)="adapter.retryFetchDocuments()"
          />
        } @else {
          @if (vm.documents.length) {
            <kit-card>
              @for (document of vm.documents; track document.documentId) {
                <contact-document-list-item
                  [document]="document"
                  [opening]="adapter.openingId() === document.documentId"
                  (documentClick)="
                    adapter.openDocument(document.url, document.documentType, document.documentId, document.read)
                  "
                />
              }
            </kit-card>
          }
          @if (vm.loading) {
            @if (vm.documents.length) {
              <kit-spinner />
            } @else {
              <kit-card><kit-placeholder avatar [count]="6" /></kit-card>
            }
          } @else if (!vm.documents.length) {
            <kit-empty-state
              size="page"
              iconName="document"
              [title]="'inbox.documents.empty.title' | translate"
              [subtitle]="'inbox.documents.empty.subtitle' | translate"
            />
          }
        }
      </contact-infinite-scroll>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsComponent {
  protected readonly adapter = inject(DocumentsAdapter);
  protected readonly vm = toSignal(this.adapter.vm$);

  constructor() {
    this.adapter.fetchDocuments();
    this.fillScreen();
    this.timeFeatureHint();
  }

  /** While the end of the list never leaves the screen, nothing tells that it comes into view. */
  private fillScreen(): void {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const window = inject(WINDOW_TOKEN);
    afterRenderEffect({
      read: () => {
        const { loading, error, hasMore } = this.vm()!;
        if (loading || error || !hasMore || !this.adapter.isPageShown()) return;
        const { height, bottom } = host.getBoundingClientRect();
        if (height && bottom <= window.innerHeight) this.adapter.fetchDocuments();
      },
    });
  }

  /** The hint waits until the customer looks at the list, not at a document. */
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

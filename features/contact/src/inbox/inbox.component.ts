/*
 * Renders the inbox page from a single view model: the tabs, the action that fits the selected
 * tab, and either the documents or the messages. Clicks go to InboxAdapter, whose vm$ then emits a
 * new model where the tab has changed, so the component keeps no state of its own. Both adapters
 * are provided here, so each inbox page has its own instances, which end with it.
 */
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitIcon,
  KitItem,
  KitMenu,
  KitPage,
  KitSegments,
  loadInView,
  type SegmentItem,
} from '@tx-q7700/kit';
import { DocumentsAdapter } from '../documents/documents.adapter';
import { DocumentsComponent } from '../documents/documents.component';
import { CorrespondencesComponent } from '../messages/correspondences.component';
import { InboxAdapter } from './inbox.adapter';

/** The page with the customer's documents and messages. */
@Component({
  selector: 'contact-inbox',
  imports: [
    CorrespondencesComponent,
    DocumentsComponent,
    KitButton,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitSegments,
    TranslatePipe,
  ],
  providers: [DocumentsAdapter, InboxAdapter],
  template: `
    @if (vm(); as vm) {
      <kit-page [title]="'inbox.title' | translate" (leave)="adapter.leavePage()">
        @if (vm.showCorrespondences === true) {
          <div slot="actions">
            <button
              kitButton
              attentionLevel="1"
              size="sm"
              data-testid="new-message"
              [title]="'inbox.correspondences.create-correspondence' | translate"
              (click)="onOpenCreateCorrespondenceModal()"
            >
              <kit-icon name="write-message" />{{ 'inbox.correspondences.button' | translate }}
            </button>
          </div>
        } @else if (vm.showCorrespondences === false) {
          <kit-menu slot="actions" alignment="end">
            <button
              slot="trigger"
              kitButton
              iconOnly
              attentionLevel="4"
              class="plain"
              data-testid="more"
              [attr.aria-label]="'inbox.documents.more' | translate"
            >
              <kit-icon name="more" />
            </button>
            <kit-item selectable size="sm" data-testid="mark-all-as-read" (click)="onMarkAllDocumentsAsRead()">
              <h3>{{ 'inbox.documents.markAllAsRead' | translate }}</h3>
            </kit-item>
          </kit-menu>
        }
        <kit-segments
          slot="sticky"
          look="tabs"
          [attr.aria-label]="'inbox.title' | translate"
          [items]="vm.segmentItems"
          [selectedIndex]="vm.selectedIndex"
          (segmentSelect)="onSegmentClick($event)"
        />
        @if (vm.showCorrespondences) {
          <contact-correspondences />
        } @else {
          <contact-documents />
        }
      </kit-page>
    }
  `,
  // The toolbar and the tabs belong to the kit, so these styles need `ViewEncapsulation.None`.
  styles: `
    contact-inbox .kit-segments .kit-badge:empty {
      &::after {
        content: '';
        width: 4px;
        height: 4px;
        border-radius: 50%;
        background: var(--kit-white);
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxComponent {
  /**
   * Protected rather than private, because the template calls leavePage on it directly.
   */
  protected readonly adapter = inject(InboxAdapter);
  /**
   * The type includes undefined until vm$ emits, hence the condition around the page. Both sources
   * of vm$ emit at subscription, so the model is there at the first rendering.
   */
  protected readonly vm = toSignal(this.adapter.vm$);

  constructor() {
    // Runs each time the page comes into view, not just at creation. Its counterpart is the leave
    // event of kit-page, which calls leavePage.
    loadInView(() => this.adapter.enterPage());
  }

  /**
   * The new index comes back through vm$, which switches the tab, the content and the action
   * together.
   */
  protected onSegmentClick(segment: SegmentItem): void {
    this.adapter.segmentClick(segment);
  }

  /**
   * A click while an earlier request is still running has no effect, because the adapter drops it.
   */
  protected onMarkAllDocumentsAsRead(): void {
    this.adapter.markAllDocumentsAsRead();
  }

  protected onOpenCreateCorrespondenceModal(): void {
    this.adapter.openCreateCorrespondenceModal();
  }
}

import { CdkFixedSizeVirtualScroll, CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  output,
  TemplateRef,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { KitSpinner, loadInView, mediaQuery } from '@tx-q7700/kit';
import { InfiniteScrollComponent } from './infinite-scroll.component';

/** In px at normal text size, like the next two. A row has three lines of text. */
const ROW_HEIGHT = 84;
/** Below this width (a small phone, or large text), the date of a row is shown below its text. */
const NARROW = 340;
const NARROW_ROW_HEIGHT = 100;

/**
 * A list for thousands of documents or messages; only the rows near the visible part are drawn. Its content is the
 * template of a row.
 */
@Component({
  selector: 'contact-list',
  imports: [
    CdkFixedSizeVirtualScroll,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    InfiniteScrollComponent,
    KitSpinner,
    NgTemplateOutlet,
  ],
  template: `
    <!-- Draws only one or two rows in advance: drawing more at once would disturb scrolling on a slow phone. -->
    <cdk-virtual-scroll-viewport
      role="list"
      class="contact-rows"
      [class.is-narrow]="isNarrow()"
      [style.--contact-row-height.px]="rowHeight()"
      [itemSize]="rowHeight()"
      [minBufferPx]="2 * rowHeight()"
      [maxBufferPx]="3 * rowHeight()"
    >
      <div
        *cdkVirtualFor="
          let item of rows();
          let index = index;
          let first = first;
          let last = last;
          trackBy: identify;
          templateCacheSize: 100
        "
        role="listitem"
        class="contact-row"
        [class.is-first]="first"
        [class.is-last]="last"
        [attr.aria-posinset]="index + 1"
        [attr.aria-setsize]="hasMore() ? -1 : items().length"
      >
        @if (item) {
          <ng-container [ngTemplateOutlet]="row()" [ngTemplateOutletContext]="{ $implicit: item }" />
        } @else {
          <!-- When the list grows, this element is created again, so that it can request the next page. -->
          @for (end of [index]; track end) {
            <contact-infinite-scroll [loading]="loading()" (scrolled)="more.emit()">
              <kit-spinner />
            </contact-infinite-scroll>
          }
        }
      </div>
    </cdk-virtual-scroll-viewport>
  `,
  styleUrl: './inbox-list.component.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxListComponent<T extends object> {
  readonly items = input.required<readonly T[]>();
  /** Returns an id that is unique among the items. */
  readonly idOf = input.required<(item: T) => unknown>();
  /** True if the bank has more items. */
  readonly hasMore = input(false);
  readonly loading = input(false);
  readonly more = output();

  protected readonly row = contentChild.required<TemplateRef<{ $implicit: T }>>(TemplateRef);
  protected readonly rows = computed(() => (this.hasMore() ? [...this.items(), undefined] : this.items()));
  private readonly textScale = (parseFloat(getComputedStyle(document.documentElement).fontSize) || 16) / 16;
  protected readonly isNarrow = mediaQuery(`(max-width: ${NARROW * this.textScale}px)`);
  protected readonly rowHeight = computed(() => (this.isNarrow() ? NARROW_ROW_HEIGHT : ROW_HEIGHT) * this.textScale);
  private readonly viewport = viewChild(CdkVirtualScrollViewport);

  constructor() {
    // Rows may have arrived while another page covered this one. Without a new measurement they would not be drawn.
    loadInView(() => this.viewport()?.checkViewportSize());
  }

  protected readonly identify = (index: number, item: T | undefined) => (item ? this.idOf()(item) : index);
}

import {
  type CdkVirtualScrollViewport,
  VIRTUAL_SCROLL_STRATEGY,
  type VirtualScrollStrategy,
} from '@angular/cdk/scrolling';
import {
  afterNextRender,
  DestroyRef,
  Directive,
  ElementRef,
  EventEmitter,
  inject,
  input,
  NgZone,
  type OnChanges,
  Output,
} from '@angular/core';
import { of } from 'rxjs';

const NOMINAL_ROW_HEIGHT = 56;
const BUFFER_FACTOR = 3;
const IDLE_ROWS_AFTER = 2;
const ROWS_AT_A_TIME = 6;
/** Share of a buffer that may be empty before more rows are rendered. */
const SLACK = 0.15;
/** Asks for the next page when more than this share of the rows is above the visible area. */
const LOAD_THRESHOLD = 0.7;

type ScrollDirection = 'NONE' | 'DOWN' | 'UP';

interface Range {
  start: number;
  end: number;
}

/**
 * Renders only the rows in and near the visible area. It positions them by their given heights and never measures a
 * row.
 */
export class TransactionListVirtualScrollStrategy implements VirtualScrollStrategy {
  readonly scrolledIndexChange = of(0);

  private viewport: CdkVirtualScrollViewport | undefined;
  private numberOfItems = 0;
  private bufferSize = 0;
  private scrollDirection: ScrollDirection = 'NONE';
  private lastRenderedStartIndex = 0;
  private hasRendered = false;
  private isLoadOnDemandFired = false;
  private isMeasuring = false;

  constructor(
    private itemHeights: readonly number[],
    private readonly loadOnDemand: EventEmitter<number>,
    private readonly zone: NgZone,
  ) {}

  setItemHeights(itemHeights: readonly number[]): void {
    if (itemHeights.length === 0) return;
    const isSameLength = itemHeights.length === this.numberOfItems;
    this.itemHeights = itemHeights;
    this.numberOfItems = itemHeights.length;
    // The viewport calls `onDataLengthChanged` only if the number of rows has changed.
    if (isSameLength) {
      this.viewport?.setTotalContentSize(this.offsetOf(this.numberOfItems));
      this.updateRenderedRange(true);
    }
  }

  attach(viewport: CdkVirtualScrollViewport): void {
    this.viewport = viewport;
    viewport.setTotalContentSize(this.offsetOf(this.numberOfItems));
  }

  detach(): void {
    this.loadOnDemand.complete();
    this.viewport = undefined;
  }

  onContentScrolled(): void {
    this.updateRenderedRange();
    if (!this.isLoadOnDemandFired && this.lastRenderedStartIndex / this.numberOfItems > LOAD_THRESHOLD) {
      this.isLoadOnDemandFired = true;
      this.zone.run(() => this.loadOnDemand.emit(this.lastRenderedStartIndex));
    }
  }

  onDataLengthChanged(): void {
    this.bufferSize = this.calculateBufferSize();
    this.viewport?.setTotalContentSize(this.offsetOf(this.numberOfItems));
    this.isLoadOnDemandFired = false;
    if (this.viewport?.getViewportSize()) this.updateRenderedRange(true);
    // `checkViewportSize` calls this method again. If the viewport still has no size, that must not start another
    // measurement.
    else if (!this.isMeasuring) setTimeout(() => this.measure());
  }

  onContentRendered(): void {
    // Not needed: the row heights are given.
  }

  onRenderedOffsetChanged(): void {
    // Not needed: the row heights are given.
  }

  scrollToIndex(index: number, behavior: ScrollBehavior): void {
    this.viewport?.scrollToOffset(this.offsetOf(index), behavior);
  }

  /** If the window was resized while the page was covered, the viewport has the size 0 and has to be measured again. */
  onResized(): void {
    if (this.viewport?.getViewportSize() === 0) this.measure();
  }

  /**
   * Renders a few more rows below the visible area, and returns whether more are needed. New rows are slow to render,
   * so this happens while the browser is idle and the first scroll stays smooth.
   */
  renderAhead(): boolean {
    const viewport = this.viewport;
    if (!viewport || !this.hasRendered || this.scrollDirection !== 'NONE' || !this.isReady(viewport)) return false;
    const { start, end } = viewport.getRenderedRange();
    const visible = this.visibleRange(viewport.measureScrollOffset(), viewport.getViewportSize());
    const wantedEnd = Math.min(this.numberOfItems, visible.end + this.buffersFor('DOWN').after);
    if (end >= wantedEnd) return false;
    viewport.setRenderedRange({ start, end: Math.min(end + ROWS_AT_A_TIME, wantedEnd) });
    return true;
  }

  private measure(): void {
    this.isMeasuring = true;
    this.viewport?.checkViewportSize();
    this.isMeasuring = false;
    this.updateRenderedRange(true);
  }

  private updateRenderedRange(isForced = false): void {
    const viewport = this.viewport;
    if (!viewport || !this.isReady(viewport)) return;

    const rendered = viewport.getRenderedRange();
    const visible = this.visibleRange(viewport.measureScrollOffset(), viewport.getViewportSize());
    const direction = this.directionTo(visible.start);
    const buffer = this.buffersFor(direction);
    const wanted = {
      start: Math.max(0, visible.start - buffer.before),
      end: Math.min(this.numberOfItems, visible.end + buffer.after),
    };
    const reachesAnEnd =
      wanted.start !== rendered.start &&
      wanted.end !== rendered.end &&
      (wanted.start === 0 || wanted.end === this.numberOfItems);
    if (
      isForced ||
      rendered.start - wanted.start > buffer.before * (1 - SLACK) ||
      wanted.end - rendered.end > buffer.after * (1 - SLACK) ||
      reachesAnEnd
    ) {
      viewport.setRenderedRange(wanted);
      viewport.setRenderedContentOffset(this.offsetOf(wanted.start));
      this.hasRendered = true;
    }
    this.lastRenderedStartIndex = visible.start;
    this.scrollDirection = direction;
  }

  /** False on a covered page: the viewport has no size there, so its measurements can't be used. */
  private isReady(viewport: CdkVirtualScrollViewport): boolean {
    return viewport.getViewportSize() !== 0 && !(this.hasRendered && viewport.measureRenderedContentSize() === 0);
  }

  private visibleRange(scrollOffset: number, viewportHeight: number): Range {
    let top = 0;
    let start: number | undefined;
    for (let index = 0; index <= this.numberOfItems; index++) {
      const bottom = top + (this.itemHeights[index] ?? 0);
      const isVisible = index < this.numberOfItems && bottom > scrollOffset && top < scrollOffset + viewportHeight;
      if (isVisible) start ??= index;
      else if (start !== undefined) return { start, end: index };
      top = bottom;
    }
    return { start: 0, end: 0 };
  }

  private directionTo(firstVisible: number): ScrollDirection {
    if (firstVisible === this.lastRenderedStartIndex) return this.scrollDirection;
    return firstVisible > this.lastRenderedStartIndex ? 'DOWN' : 'UP';
  }

  private buffersFor(direction: ScrollDirection): { before: number; after: number } {
    this.bufferSize ||= this.calculateBufferSize();
    if (direction === 'DOWN') return { before: 0, after: this.bufferSize };
    if (direction === 'UP') return { before: this.bufferSize, after: 0 };
    return { before: 0, after: IDLE_ROWS_AFTER };
  }

  private calculateBufferSize(): number {
    return BUFFER_FACTOR * Math.ceil((this.viewport?.getViewportSize() ?? 0) / NOMINAL_ROW_HEIGHT);
  }

  private offsetOf(index: number): number {
    let offset = 0;
    for (let row = 0; row < index; row++) offset += this.itemHeights[row] ?? 0;
    return offset;
  }
}

/** Virtual scrolling for rows of different, known heights. Emits `loadOnDemand` near the end of the list. */
@Directive({
  selector: '[tmqTransactionListVirtualScrollStrategy]',
  providers: [
    {
      provide: VIRTUAL_SCROLL_STRATEGY,
      useFactory: () => inject(TransactionListVirtualScrollStrategyDirective).strategy,
    },
  ],
})
export class TransactionListVirtualScrollStrategyDirective implements OnChanges {
  /** Heights in px, one for each row. */
  readonly itemHeights = input<readonly number[] | null | undefined>([]);
  @Output() readonly loadOnDemand = new EventEmitter<number>();
  @Output() readonly showToolbar = new EventEmitter<boolean>();
  @Output() readonly fastScrolling = new EventEmitter<boolean>();

  private readonly zone = inject(NgZone);
  readonly strategy = new TransactionListVirtualScrollStrategy([], this.loadOnDemand, this.zone);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!('ResizeObserver' in window)) return; // unit tests have no layout
      const resizing = new ResizeObserver(() => this.strategy.onResized());
      resizing.observe(host);
      destroyRef.onDestroy(() => resizing.disconnect());
    });
  }

  ngOnChanges(): void {
    this.strategy.setItemHeights(this.itemHeights() ?? []);
    this.renderAhead();
  }

  private renderAhead(): void {
    const whenIdle = window.requestIdleCallback ?? ((callback: () => void) => setTimeout(callback, 50));
    this.zone.runOutsideAngular(() => whenIdle(() => this.strategy.renderAhead() && this.renderAhead()));
  }
}

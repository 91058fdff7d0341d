/*
 * Tests the scroll strategy without a browser layout: a fake viewport supplies height and scroll
 * offset, and records the range and sizes that the strategy sets. `beforeEach` connects a new pair
 * and collects the emitted indexes in `asked`. `show` passes in a list, `scrollTo` moves the
 * viewport, and the expectations read the fake. A range includes `start` but not `end`.
 */
import { type CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { EventEmitter, NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { TransactionListVirtualScrollStrategy } from './virtual-scroll';

class FakeViewport {
  height = 100;
  offset = 0;
  range = { start: 0, end: 0 };
  renderedOffset = 0;
  total = 0;
  strategy!: TransactionListVirtualScrollStrategy;
  /** The height that `checkViewportSize` will find. */
  realHeight = 100;

  getViewportSize = () => this.height;
  measureScrollOffset = () => this.offset;
  getRenderedRange = () => this.range;
  setRenderedRange = (range: { start: number; end: number }) => (this.range = range);
  setRenderedContentOffset = (offset: number) => (this.renderedOffset = offset);
  setTotalContentSize = (total: number) => (this.total = total);
  /**
   * Holds only for rows of 56 px, the default height in `rows`.
   */
  measureRenderedContentSize = () => (this.range.end - this.range.start) * 56;
  scrollToOffset = (offset: number) => (this.offset = offset);
  /**
   * Calls back into the strategy, so a strategy that measured again at each zero height would
   * never finish.
   */
  checkViewportSize = vi.fn(() => {
    this.height = this.realHeight;
    this.strategy.onDataLengthChanged();
  });
}

const rows = (count: number, height = 56) => Array.from({ length: count }, () => height);

describe('TransactionListVirtualScrollStrategy', () => {
  let viewport: FakeViewport;
  let strategy: TransactionListVirtualScrollStrategy;
  let asked: number[];

  beforeEach(() => {
    const loadOnDemand = new EventEmitter<number>();
    asked = [];
    loadOnDemand.subscribe((index) => asked.push(index));
    strategy = new TransactionListVirtualScrollStrategy([], loadOnDemand, TestBed.inject(NgZone));
    viewport = new FakeViewport();
    viewport.strategy = strategy;
    strategy.attach(viewport as unknown as CdkVirtualScrollViewport);
  });

  const show = (heights: number[], viewportHeight = 100) => {
    viewport.height = viewport.realHeight = viewportHeight;
    strategy.setItemHeights(heights);
    strategy.onDataLengthChanged();
  };
  const scrollTo = (offset: number) => {
    viewport.offset = offset;
    strategy.onContentScrolled();
  };

  it('renders the visible rows and two more before the first scroll', () => {
    // 100 px show parts of two rows of 56 px; two more make 4.
    show(rows(4));
    expect(viewport.range).toEqual({ start: 0, end: 4 });
    expect(viewport.total).toBe(224);
    show(rows(10));
    expect(viewport.range).toEqual({ start: 0, end: 4 });
  });

  it('renders more rows in small steps while idle, so that they are ready for the first scroll', () => {
    show(rows(1000), 700);
    const ends = [viewport.range.end];
    while (strategy.renderAhead()) ends.push(viewport.range.end);
    // 700 px show 13 rows, so it starts at 13 + 2 = 15. Steps of 6 follow until 13 visible rows
    // and a buffer of 39 are rendered, which cuts the last step to 1.
    expect(ends).toEqual([15, 21, 27, 33, 39, 45, 51, 52]);
    scrollTo(56 * 30);
    expect(viewport.range).toEqual({ start: 0, end: 52 });
    expect(strategy.renderAhead()).toBe(false);
  });

  it('positions rows by the heights of all rows above them', () => {
    show([120, 0, 40, 56, 56, ...rows(200)], 112);
    // The offset 216 is the height of the first four rows, one of which has no height, so row 4 is
    // the first visible one.
    scrollTo(120 + 40 + 56);
    expect(viewport.range).toEqual({ start: 4, end: 6 + 6 });
    expect(viewport.renderedOffset).toBe(120 + 40 + 56);
  });

  it('renders a buffer in the direction of the scroll, and a new one only when most of it is used', () => {
    show(rows(1000), 700);
    const buffer = 39;
    scrollTo(56 * 100);
    expect(viewport.range).toEqual({ start: 100, end: 113 + buffer });

    // 85 % of 39 is 33.15, so 33 rows keep the range and 34 replace it.
    scrollTo(56 * 133); // 33 rows further: less than 85 % of a buffer
    expect(viewport.range).toEqual({ start: 100, end: 113 + buffer });
    scrollTo(56 * 134);
    expect(viewport.range).toEqual({ start: 134, end: 147 + buffer });

    scrollTo(56 * 130); // up: the buffer is above the visible rows
    expect(viewport.range).toEqual({ start: 130 - buffer, end: 143 });
    scrollTo(56 * 20); // reaches the first row
    expect(viewport.range).toEqual({ start: 0, end: 33 });
  });

  it('asks for more when the first visible row is past 70 % of the rows, once for each length of the list', () => {
    show(rows(100));
    scrollTo(56 * 70);
    expect(asked).toEqual([]);
    scrollTo(56 * 71);
    scrollTo(56 * 75);
    expect(asked).toEqual([71]);
    // The viewport still stands at row 75, past 70 % of 101, but the new length alone asks for
    // nothing: the next index is 76, from the scroll.
    show(rows(101));
    scrollTo(56 * 76);
    expect(asked).toEqual([71, 76]);
    strategy.detach();
    strategy.onDataLengthChanged();
    strategy.onContentScrolled();
    expect(asked).toEqual([71, 76]);
  });

  it('keeps the previous heights if it gets an empty list', () => {
    show(rows(4));
    strategy.setItemHeights([]);
    strategy.onDataLengthChanged();
    expect(viewport.total).toBe(224);
  });

  it('uses new heights even if the number of rows is the same', () => {
    show(rows(4));
    // `onDataLengthChanged` isn't called here, so the new heights must take effect by themselves.
    // 100 px now show one row, and two more make 3.
    strategy.setItemHeights(rows(4, 100));
    expect(viewport.total).toBe(400);
    expect(viewport.range).toEqual({ start: 0, end: 3 });
  });

  it('measures a viewport without height once, in the next task', () => {
    vi.useFakeTimers();
    show(rows(10), 0);
    // Set after `show`, so the height is found only when the timer runs `checkViewportSize`.
    viewport.realHeight = 100;
    expect(viewport.range).toEqual({ start: 0, end: 0 });
    vi.runAllTimers();
    expect(viewport.range).toEqual({ start: 0, end: 4 });

    viewport.checkViewportSize.mockClear();
    // `show` sets `realHeight` to 0 as well, so the measurement finds no height and must not
    // schedule another.
    show(rows(11), 0); // and it stays hidden
    vi.runAllTimers();
    expect(viewport.checkViewportSize).toHaveBeenCalledTimes(1);
  });
});

import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { provideInvestmentTesting } from '../../testing';
import {
  BlurOnDirective,
  ClickOnChildDirective,
  ColorizeValueDirective,
  InputAutofocusDirective,
  ThrottleClicksDirective,
  VisibleDirective,
} from '../index';

@Component({
  imports: [
    BlurOnDirective,
    ClickOnChildDirective,
    ColorizeValueDirective,
    InputAutofocusDirective,
    ThrottleClicksDirective,
    VisibleDirective,
  ],
  template: `
    <b [cx3ColorizeValue]="value()">1</b>
    <button cx3ThrottleClicks (click)="heard('click')" (throttledClick)="heard('throttled')">Press</button>
    <p cx3ClickOnChild (childClicked)="heard($event)">
      Kurs <a href="/x" rel="y"><i>køb</i></a>
    </p>
    <input cx3BlurOn cx3InputAutofocus />
    <span *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else wide">narrow</span>
    <ng-template #wide><span>wide</span></ng-template>
    <em *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }">narrow</em>
    <div>
      <u *cx3NgVisible="{ minWidth: 600 }; else small">large</u><ng-template #small><u>small</u></ng-template>
    </div>
  `,
})
class Page {
  readonly value = signal<number | null>(null);
  readonly heard = vi.fn();
}

/**
 * Is assigned when an observer is constructed, so it can be called only after `open`.
 */
let resize!: (width: number) => void;
const disconnect = vi.fn();

/**
 * The global observer must be replaced before the page is created, because the directive
 * constructs its observer during the first change detection.
 */
function open(width = 1280) {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(report: (entries: object[]) => void) {
        resize = (width) => report([{ contentRect: { width } }]);
      }
      observe() {}
      disconnect = disconnect;
    },
  );
  TestBed.configureTestingModule({ providers: provideInvestmentTesting({ width }) });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  return { fixture, page: fixture.componentInstance, get: (tag: string) => element.querySelector<HTMLElement>(tag) };
}

// The fake clock must be in place before a page is opened, or the delays would run on real time.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.unstubAllGlobals());

test('the colour of a figure depends on its rounded value', () => {
  const { fixture, page, get } = open();
  // With two decimals, 0.004 is rounded to 0 and gets no class, while 0.005 becomes 0.01 and
  // counts as a gain. The directive rounds the absolute value, so -0.005 is a loss in the same
  // way. Null is treated as 0.
  const colors = [2, 0.004, 0.005, -0.005, -3, 0, 12345.67, null].map((value) => {
    page.value.set(value);
    fixture.detectChanges();
    return get('b')!.className;
  });
  expect(colors).toEqual(['kit-gain', '', 'kit-gain', 'kit-loss', 'kit-loss', '', 'kit-gain', '']);
});

test('emits the first click, and ignores further clicks for some time', () => {
  const { page, get } = open();
  // The waits add up to clicks at 0, 100, 400 and 600 ms. The first one opens a pause of 500 ms
  // that swallows the next two, and the last one is emitted again. The plain `click` handler of
  // the page hears none of them.
  for (const wait of [0, 100, 300, 200]) {
    vi.advanceTimersByTime(wait);
    get('button')!.click();
  }
  expect(page.heard.mock.calls).toEqual([['throttled'], ['throttled']]);
});

test('a click on a link in HTML content is emitted, but the link is not followed', () => {
  const { page, get } = open();
  // `dispatchEvent` returns false if a listener has cancelled the event, so false here means that
  // the browser would do nothing. The event has to bubble to reach the directive on the paragraph.
  const click = (tag: string) => get(tag)!.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  expect([click('p'), click('i')]).toEqual([false, false]);
  // The click on the paragraph is cancelled but not emitted. The click on `i` finds the link
  // around it.
  expect(page.heard.mock.calls).toEqual([
    [{ tagName: 'A', content: '<i>køb</i>', attributes: { href: '/x', rel: 'y' } }],
  ]);
});

test('a field is focused after its page has opened, and loses the focus on Enter', () => {
  const { get } = open();
  // Stops 1 ms before the delay of 500 ms ends, to show that the focus does not come early.
  vi.advanceTimersByTime(499);
  expect(document.activeElement).toBe(document.body);
  vi.advanceTimersByTime(1);
  expect(document.activeElement).toBe(get('input'));
  get('input')!.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }));
  expect(document.activeElement).toBe(document.body);
});

// The `em` has no template for the other case, so nothing takes its place in a wide window.
test.each([
  [1024, 'narrow', 'narrow'],
  [1025, 'wide', undefined],
])('a window of %s px shows the %s view', (width, shown, alone) => {
  const { get } = open(width);
  expect([get('span')?.textContent, get('em')?.textContent]).toEqual([shown, alone]);
});

test('a view depends on the available width, and is created again only if the condition changes', () => {
  const { fixture, get } = open();
  // Neither view exists until the first width has been reported.
  expect(get('u')).toBeNull();
  const views = [599, 600, 900, 300].map((width) => {
    resize(width);
    fixture.detectChanges();
    return get('u');
  });
  expect(views.map((view) => view?.textContent)).toEqual(['small', 'large', 'large', 'small']);
  // Both 600 and 900 fulfil the condition, so the very same element must still be there.
  expect(views[1]).toBe(views[2]);
  fixture.destroy();
  expect(disconnect).toHaveBeenCalled();
});

/*
 * Checks the gesture directives together on one screen, whose handlers push what they hear into a
 * shared list. The tests send DOM events to elements found by id and compare that list. Time is
 * faked, so taps, pauses and the life of a ghost click can be measured exactly.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ActiveZoneDirective } from './active-element';
import { type ClickedChild, ClickOnChildDirective } from './click-on-child.directive';
import { OnTapsDirective } from './on-taps.directive';
import { PreventGhostClicksDirective } from './prevent-ghost-clicks.directive';

@Component({
  imports: [ActiveZoneDirective, ClickOnChildDirective, OnTapsDirective, PreventGhostClicksDirective],
  template: `
    <p id="text" tmqClickOnChild (childClicked)="heard.push($event)">
      Read <a href="/terms" class="x"><b id="link">the terms</b></a> <i id="plain">first</i>
    </p>
    <p id="taps" [tmqOnTaps]="4" (tapsReached)="heard.push('taps')"></p>
    <p id="ghosts" tmqPreventGhostClicks><button id="button" (click)="heard.push('click')">Pay</button></p>
    <div (activeZoneChange)="heard.push($event)"><input id="inside" /></div>
    <input id="outside" />
  `,
})
class Screen {
  heard: (ClickedChild | string | boolean)[] = [];
}

let heard: Screen['heard'];
let get: (id: string) => HTMLElement;
beforeEach(() => {
  // Must come before the events, because the directives read the clock and set timers when these
  // arrive.
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Screen);
  // Focus, `getElementById` and the listeners on the window need the elements to be in the
  // document.
  document.body.append(fixture.nativeElement as HTMLElement);
  fixture.detectChanges();
  // This is the component's own array, not a copy, so later events show up in it.
  ({ heard } = fixture.componentInstance);
  get = (id) => document.getElementById(id) as HTMLElement;
});

it("reports which link was pressed, and doesn't open it", () => {
  const press = (id: string) => get(id).dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  // `dispatchEvent` returns false if a listener prevented the default action. That happens for
  // both presses, though the one on plain text is not reported. The press on `b` is reported for
  // the `a` around it.
  expect([press('plain'), press('link')]).toEqual([false, false]);
  expect(heard).toEqual([
    { tagName: 'A', content: '<b id="link">the terms</b>', attributes: { href: '/terms', class: 'x' } },
  ]);
});

describe('quick taps', () => {
  const send = (type: string, init = {}) => get('taps').dispatchEvent(new MouseEvent(type, init));
  /** Taps, and sends the click that a browser adds. */
  const tap = (pause: number, detail = 1) => {
    // The touch itself lasts 50 ms, so the ends of two taps lie `pause` + 50 ms apart. With a
    // pause of 100 that is 150 ms, below the limit of 400.
    vi.advanceTimersByTime(pause);
    send('touchstart');
    vi.advanceTimersByTime(50);
    send('touchend');
    send('click', { detail });
  };

  it("are reported once at the fourth tap, and their clicks don't count", () => {
    // The event comes at the fourth `touchend`. The click with `detail` 4 follows at once and is
    // ignored as part of a tap, and the fifth tap raises the count past the threshold.
    for (const count of [1, 2, 3, 4, 5]) tap(100, count);
    expect(heard).toEqual(['taps']);
  });

  it('are counted from the start after a pause', () => {
    // The pause of 400 puts 450 ms between two taps, so the count runs 1, 2, 3, 1, 2, 3. One more
    // tap makes four.
    for (const pause of [100, 100, 100, 400, 100, 100]) tap(pause);
    expect(heard).toEqual([]);
    tap(100);
    expect(heard).toEqual(['taps']);
  });

  it('also count if they are clicks of a mouse', () => {
    // No touch came before, so these count as mouse clicks. `detail` is the browser's own click
    // count, and just the 4 matches the threshold.
    for (const detail of [1, 2, 3, 4, 5]) send('click', { detail });
    expect(heard).toEqual(['taps']);
  });
});

it('stops only the click that follows a long press at the same position', () => {
  const click = (clientX: number) =>
    get('button').dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, clientY: 10 }));
  const release = () =>
    get('ghosts').dispatchEvent(Object.assign(new Event('pressup'), { pointers: [{ clientX: 100, clientY: 10 }] }));
  release();
  // The press ended at 100. A click at 124 is 24 pixels away and is stopped; one at 125 is 25 away
  // and passes. After 50 ms the position is forgotten, so even a click at 100 passes.
  click(124);
  expect(heard).toEqual([]);
  click(125);
  vi.advanceTimersByTime(50);
  click(100);
  expect(heard).toEqual(['click', 'click']);
});

it('reports whether the customer uses something inside the element', () => {
  get('inside').focus();
  expect(heard).toEqual([true]);
  get('outside').focus();
  expect(heard.at(-1)).toBe(false);
  get('outside').blur();
  expect(heard.at(-1)).toBe(true); // losing the focus doesn't count as leaving
  // Nothing has the focus after the blur, so the press itself counts as the active element.
  get('plain').dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
  expect(heard.at(-1)).toBe(false);
});

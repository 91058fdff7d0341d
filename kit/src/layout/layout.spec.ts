/*
 * Checks the layout components through small host components, used as a page would use them, and
 * `sections` by a direct call. `show` creates a host and waits until it is stable. The tests then
 * change signals or send DOM events, and read the resulting DOM or the events that the host has
 * recorded.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { KitExpandable, KitPress, KitSort, sections } from '.';

const show = async <T>(host: new () => T): Promise<ComponentFixture<T>> => {
  const fixture = TestBed.createComponent(host);
  await fixture.whenStable();
  return fixture;
};

describe('kitPress', () => {
  @Component({
    imports: [KitPress],
    template: `<button (kitPress)="events.push('held')" (click)="events.push('click')">x</button>`,
  })
  class Host {
    readonly events: string[] = [];
  }
  // The fields that the directive reads from a pointer event, which a plain `Event` lacks. Without
  // `pointerType` the branch for touch isn't taken.
  const at = (clientX: number) => ({ clientX, clientY: 0, button: 0, isPrimary: true });

  // A number advances the clock by that many ms, a pair sends an event at that x position. In the
  // first case a move of 4 px is within the tolerance of 10, and 499 + 1 ms reach the 500 that a
  // hold takes. In the last, 30 px end the hold.
  it.each([
    ['held for half a second', [['pointerdown', 0], 499, ['pointermove', 4], 1], ['held']],
    ['let go before', [['pointerdown', 0], 400, ['pointerup', 0], 200], []],
    ['moved away, as when scrolling', [['pointerdown', 0], 100, ['pointermove', 30], 500], []],
  ] as const)('%s', async (_, steps, events) => {
    const fixture = await show(Host);
    const button = fixture.nativeElement.querySelector('button') as HTMLElement;
    // The timer of a hold starts at `pointerdown`, so the clock must be faked before the steps
    // run.
    vi.useFakeTimers();
    for (const step of steps) {
      if (typeof step === 'number') vi.advanceTimersByTime(step);
      else button.dispatchEvent(Object.assign(new Event(step[0], { bubbles: true }), at(step[1])));
    }
    expect(fixture.componentInstance.events).toEqual(events);
  });
});

it("an accordion item emits `expandedChange` for the customer's presses, not for changes by the page", async () => {
  @Component({
    imports: [KitExpandable],
    template: `<kit-expandable title="Mere" [(expanded)]="isOpen" (expandedChange)="events.push($event)"
      >x</kit-expandable
    >`,
  })
  class Host {
    readonly isOpen = signal(false);
    readonly events: boolean[] = [];
  }
  const fixture = await show(Host);
  const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
  const area = fixture.nativeElement.querySelector('.kit-expandable-area') as HTMLElement;
  // The page opens the section here. The last expectation finds only the `false` of the later
  // press, so this change emitted nothing.
  fixture.componentInstance.isOpen.set(true);
  await fixture.whenStable();
  expect([button.getAttribute('aria-expanded'), area.hasAttribute('inert')]).toEqual(['true', false]);
  button.click();
  await fixture.whenStable();
  expect(fixture.componentInstance.isOpen()).toBe(false);
  expect([button.getAttribute('aria-expanded'), area.hasAttribute('inert')]).toEqual(['false', true]);
  expect(fixture.componentInstance.events).toEqual([false]);
});

it('an accordion item shows its title unless the page adds its own header', async () => {
  @Component({
    imports: [KitExpandable],
    template: `<kit-expandable title="Mere">
      @if (hasOwn()) {
        <b slot="header">Mere om lånet</b>
      }
      x
    </kit-expandable>`,
  })
  class Host {
    readonly hasOwn = signal(false);
  }
  const fixture = await show(Host);
  const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
  expect(button.textContent.trim()).toBe('Mere');
  // The header arrives after the first render, so the component has to look for it again at a
  // later check.
  fixture.componentInstance.hasOwn.set(true);
  await fixture.whenStable();
  expect(button.textContent.trim()).toBe('Mere om lånet');
});

it('a column heading says how its column is sorted', async () => {
  @Component({
    imports: [KitSort],
    template: `
      <table>
        <tr>
          <th kitSort active sortDirection="DESCENDING">A</th>
          <th kitSort>B</th>
          <th kitSort active [sortable]="false">C</th>
        </tr>
      </table>
    `,
  })
  class Host {}
  const cells = [...(await show(Host)).nativeElement.querySelectorAll('th')] as HTMLElement[];
  // B isn't active, and C is active but not sortable, so neither gets `aria-sort`.
  expect(cells.map((cell) => cell.getAttribute('aria-sort'))).toEqual(['descending', null, null]);
  expect(cells.map((cell) => cell.textContent!.trim())).toEqual(['A', 'B', 'C']);
  expect(cells.map((cell) => cell.querySelector('button') !== null)).toEqual([true, true, false]);
});

it('`sections` keeps the order in which the keys first appear', () => {
  // 'b2' joins the group of 'b1' although 'a1' stands between them.
  expect(sections(['b1', 'a1', 'b2'], (item) => item[0])).toEqual([
    { key: 'b', items: ['b1', 'b2'] },
    { key: 'a', items: ['a1'] },
  ]);
});

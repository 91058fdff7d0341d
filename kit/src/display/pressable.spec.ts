/*
 * Checks how cards and rows act as one button or link for clicks, keys and screen readers. One
 * host template holds the cases: a card with an inner button, a plain selectable row, a row with
 * text only, a router link, and a row with a button at its end. The click handlers write ids to
 * the shared array `clicks`, which tests compare with the expected presses. Each test starts with
 * `setUp`, which empties the array and renders the host.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterLink } from '@angular/router';
import { expect, it } from 'vitest';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitItem } from './item';

const clicks: string[] = [];

@Component({
  imports: [KitButton, KitCard, KitItem, RouterLink],
  template: `
    <kit-card id="card" pressable (click)="record('card')">
      <button id="inner" kitButton (click)="$event.stopPropagation(); record('inner')">Skjul</button>
    </kit-card>
    <kit-item id="row" selectable [disabled]="disabled()" (click)="record('row')">Lønkonto</kit-item>
    <kit-item id="still" role="group" (click)="record('still')">Kun tekst</kit-item>
    <kit-item id="link" routerLink="/accounts">Konti</kit-item>
    <kit-item id="saved" selectable (click)="record('saved')">
      <h3>Rosa</h3>
      <button slot="end" (click)="$event.stopPropagation(); record('deleted')">Slet</button>
    </kit-item>
  `,
})
class Host {
  readonly disabled = signal(false);
  readonly record = (id: string) => clicks.push(id);
}

async function setUp() {
  // Emptied in place, because `record` pushes to this same array and the ids of the previous test
  // would remain in it.
  clicks.length = 0;
  // The wildcard route accepts any path and needs no component, so the link to `/accounts` can be
  // opened.
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  const fixture = TestBed.createComponent(Host);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const get = (id: string) => fixture.nativeElement.querySelector(`#${id}`) as HTMLElement;
  return {
    fixture,
    get,
    // Sends a whole key press, because Enter clicks on `keydown` but Space only on `keyup`. A
    // repeat stands for a key that is still held, so no `keyup` follows it.
    press: (id: string, key: string, repeat = false) => {
      get(id).dispatchEvent(new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }));
      if (!repeat) get(id).dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true, cancelable: true }));
    },
  };
}

it.each(['Enter', ' '])('can be pressed by the key "%s", once, unless it is not pressable', async (key) => {
  const { press, get } = await setUp();
  press('card', key);
  press('row', key);
  press('row', key, true);
  press('still', key);
  // Four presses give two ids: the repeated one and the one on the row with text only add nothing.
  expect(clicks).toEqual(['card', 'row']);
  expect([get('row').tabIndex, get('still').tabIndex]).toEqual([0, -1]);
});

it('does not react to a press on an inner button', async () => {
  const { press, get } = await setUp();
  get('inner').click();
  // The browser clicks a native button on Enter by itself; the card must not add a second click.
  press('inner', 'Enter');
  // A dispatched key event does not make the browser click the button, so a second id could come
  // only from the card.
  expect(clicks).toEqual(['inner']);
  // Screen readers don't reach controls inside a button, so the card with a button is a link.
  expect([get('card').role, get('row').role, get('still').role]).toEqual(['link', 'button', 'group']);
});

it('gives the role "button" to the text of a row that contains other buttons', async () => {
  const { get } = await setUp();
  const name = get('saved').querySelector<HTMLElement>('[role=button]')!;
  // The row itself has no role and no tab stop, otherwise its delete button would be a control
  // inside a button.
  expect([name.textContent.trim(), name.tabIndex, get('saved').role, get('saved').tabIndex]).toEqual([
    'Rosa',
    0,
    null,
    -1,
  ]);
  // The event starts at the text, but the row's key handler clicks the whole row, so the listener
  // on `kit-item` is called.
  name.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  expect(clicks).toEqual(['saved']);
});

it('does not fire clicks while it is disabled', async () => {
  const { fixture, press, get } = await setUp();
  fixture.componentInstance.disabled.set(true);
  await fixture.whenStable();
  // The key handler does not look at `disabled`. It also ends in a click on the row, which a
  // capturing listener stops, so both ways are tested here.
  get('row').click();
  press('row', 'Enter');
  expect(clicks).toEqual([]);
  expect(get('row').ariaDisabled).toBe('true');
  fixture.componentInstance.disabled.set(false);
  await fixture.whenStable();
  get('row').click();
  expect(clicks).toEqual(['row']);
});

it('opens a router link by key', async () => {
  const { fixture, press } = await setUp();
  press('link', 'Enter');
  // The key becomes a click that `routerLink` handles. Navigation is asynchronous, so the URL is
  // read only after this wait.
  await fixture.whenStable();
  expect(TestBed.inject(Router).url).toBe('/accounts');
});

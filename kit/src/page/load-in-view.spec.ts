/*
 * Checks when `loadInView` calls its callback, by sending Ionic's page events and changes of tab
 * visibility to a small component. Each load is recorded in `loads`, which is emptied at every
 * check.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { loadInView } from './load-in-view';

const loads: string[] = [];
const account = signal('Lønkonto');

@Component({ template: '' })
class Page {
  constructor() {
    loadInView(account, (name) => {
      loads.push(name);
      other(); // other signals that `load` reads must not trigger a new load
    });
  }
}
/**
 * Declared after the class that reads it, which works because the constructor runs only inside the
 * test.
 */
const other = signal(0);

afterEach(() => vi.restoreAllMocks());

it('loads at first, for another subject, after "back", and when the browser tab is visible again, once each time', async () => {
  const fixture = TestBed.createComponent(Page);
  const page = fixture.nativeElement as HTMLElement;
  const fire = (name: string) => page.dispatchEvent(new CustomEvent(name));
  const showTab = (isShown: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isShown);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const loaded = async () => {
    await fixture.whenStable();
    // Returns the recorded loads and removes them, so the next check sees only new ones.
    return loads.splice(0);
  };

  fire('ionViewDidEnter');
  expect(await loaded()).toEqual(['Lønkonto']);
  account.set('Budget');
  other.set(1);
  expect(await loaded()).toEqual(['Budget']);
  fire('ionViewWillLeave');
  // While the page is left, hiding and showing the tab must not load anything.
  showTab(false);
  showTab(true);
  expect(await loaded()).toEqual([]);
  fire('ionViewDidEnter');
  expect(await loaded()).toEqual(['Budget']);
  showTab(false);
  expect(await loaded()).toEqual([]);
  showTab(true);
  expect(await loaded()).toEqual(['Budget']);
  fixture.destroy();
  // After destruction the same events must have no effect.
  fire('ionViewWillLeave');
  fire('ionViewDidEnter');
  expect(await loaded()).toEqual([]);
});

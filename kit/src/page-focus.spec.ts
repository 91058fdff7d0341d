/*
 * Checks in a small form how `keepLostFocus` gives the focus back after the focused element was
 * disabled or removed. `open` renders the form and focuses its button, then `work` switches the
 * disabled state and waits for the rendering, after which the focus is checked.
 */
import { ChangeDetectionStrategy, Component, Injector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { keepLostFocus } from './page-focus';

@Component({
  template: '<main><p><button [disabled]="isWorking()">Gem</button></p><a href="#">Andet</a></main>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Form {
  readonly isWorking = signal(false);
}

async function open() {
  // Has to come before the button gets the focus, because the last focused element is known only
  // from `focusin` events.
  keepLostFocus(document, TestBed.inject(Injector));
  const fixture = TestBed.createComponent(Form);
  const page: HTMLElement = fixture.nativeElement;
  document.body.append(page);
  await fixture.whenStable();
  page.querySelector('button')!.focus();
  return {
    page,
    work: async (isWorking: boolean) => {
      fixture.componentInstance.isWorking.set(isWorking);
      await fixture.whenStable();
    },
  };
}

test('a button that is disabled while it works gets the focus back', async () => {
  const { page, work } = await open();
  await work(true);
  // While the button is disabled, the focus waits on the paragraph around it.
  expect(document.activeElement).toBe(page.querySelector('p'));
  await work(false);
  expect(document.activeElement).toBe(page.querySelector('button'));
});

test('the focus stays where the customer has moved it meanwhile', async () => {
  const { page, work } = await open();
  await work(true);
  page.querySelector('a')!.focus();
  await work(false);
  expect(document.activeElement).toBe(page.querySelector('a'));
});

test('a new element with the same id gets the focus back, even if it appears later', async () => {
  const { page, work } = await open();
  const former = page.querySelector('a')!;
  former.id = 'account';
  // The link replaces the button as the last focused element, so its removal is what counts here.
  former.focus();
  former.remove();
  await work(true);
  expect(document.activeElement).toBe(page.querySelector('main'));
  // Appending the copy triggers no check by itself. The next `work` call renders again, and the
  // copy is then found by its id within `main`, which holds the focus.
  page.querySelector('main')!.append(former.cloneNode(true));
  await work(false);
  expect(document.activeElement).toBe(page.querySelector('#account'));
});

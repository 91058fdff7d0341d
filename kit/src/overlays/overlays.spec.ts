/*
 * Checks the overlays from outside, by what is in the document and how the returned promises
 * settle. Each test opens overlays through the service or the loading functions, acts as the
 * customer by clicks or `dismissTop`, and then looks at elements, `inert` and results. The small
 * components at the top each have one trait that a test needs. The document is shared by all
 * tests, while the service and the router are set up anew for each.
 */
import { Component, inject, input, NgZone, provideZoneChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { hideLoading, showLoading } from './loading';
import { ModalRef } from './modal-ref';
import { Overlays } from './overlays';
import { dismissTop, OverlayHold } from './stack';

/**
 * Has one input and one control that can get the focus.
 */
@Component({ template: `<button>{{ account() }}</button>` })
class Picker {
  readonly account = input('');
  readonly modal = inject(ModalRef);
}

/**
 * Fails while it is being created, after the modal was already requested.
 */
@Component({ template: '' })
class Broken {
  constructor() {
    throw new Error('no account');
  }
}

/**
 * Only text, so the keyboard has nothing to focus inside it.
 */
@Component({ template: '{{ text() }}' })
class Terms {
  readonly text = input('');
}

/**
 * Brings an `h2` but no `kit-title`, which is the case where a compact modal takes its name from
 * the content.
 */
@Component({ template: '<h2>Giv samtykke</h2>' })
class Question {}

@Component({ template: '' })
class Page {}

let overlays: Overlays;
/**
 * Compares the whole trimmed text, so "Slet" doesn't match "Slet?". Throws if there is no such
 * button, which makes the test fail at that point.
 */
const press = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent.trim() === text)!.click();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideZoneChangeDetection(),
      provideRouter([
        { path: 'contact', component: Page },
        { path: 'accounts', component: Page },
        { path: 'book/:step', outlet: 'modal', component: Page },
      ]),
    ],
  });
  // Represents the page behind the overlays; tests read from its `inert` attribute whether it is
  // blocked.
  document.body.append(document.createElement('main'));
  // Must come after the module is configured, because the first `inject` fixes the providers.
  overlays = TestBed.inject(Overlays);
});

it('sets the inputs of the content, and offers all `componentProps` by `ModalRef`', async () => {
  // `Picker` has no input `limit`. It must be kept from the component but still be found in
  // `modal.componentProps`.
  const modal = overlays.showModal({ component: Picker, componentProps: { account: 'Lønkonto', limit: 3 } });
  await modal.presented;
  expect(document.querySelector('[role=dialog] button + button, .kit-overlay-body button')?.textContent).toBe(
    'Lønkonto',
  );
  expect(modal.componentProps).toEqual({ account: 'Lønkonto', limit: 3 });
});

it('makes a long text without controls focusable, so that the arrow keys scroll it', async () => {
  // Every element now claims 900 pixels of content, so the two modals differ only in whether they
  // contain a control.
  vi.spyOn(Element.prototype, 'scrollHeight', 'get').mockReturnValue(900);
  await overlays.showModal({ component: Terms, componentProps: { text: 'Vilkår' } }).presented;
  await overlays.showModal({ component: Picker }).presented;
  const [terms, picker] = document.querySelectorAll<HTMLElement>('.kit-overlay-body');
  await vi.waitFor(() => expect(terms!.tabIndex).toBe(0));
  expect(picker!.tabIndex).toBe(-1);
});

it('names a compact modal by the heading of its content', async () => {
  await overlays.showModal({ component: Question, flavor: 'compact' }).presented;
  const name = document.querySelector('[role=dialog]')!.getAttribute('aria-labelledby')!;
  // Looks the name up by its id, so this fails if the id was set on the dialog but not on the
  // heading.
  expect(document.getElementById(name)?.textContent).toBe('Giv samtykke');
});

it('closes a modal only after it was shown, and ignores a second call', async () => {
  const modal = overlays.showModal<string>({ component: Picker });
  const events: string[] = [];
  void modal.presented.then(() => events.push('presented'));
  void modal.willClose.then((result) => events.push(`will close ${result}`));
  void modal.closed.then((result) => events.push(`closed ${result}`));
  // Both calls come before the modal is visible. `close` waits for `presented`, and the second
  // call gets the promise of the first, so its result "second" is dropped.
  await Promise.all([modal.close('first'), modal.close('second')]);
  expect(events).toEqual(['presented', 'will close first', 'closed first']);
  expect(document.querySelector('.kit-overlay')).toBeNull();
});

it("rejects `presented` if the modal can't be created, and removes its elements", async () => {
  const modal = overlays.showModal({ component: Broken });
  await expect(modal.presented).rejects.toThrow('no account');
  // Both must settle although nothing was ever shown, or callers that wait for the result would
  // hang.
  expect(await Promise.all([modal.willClose, modal.closed])).toEqual([undefined, undefined]);
  // Looks for `inert` as well, since a failed modal must not leave the page blocked.
  expect(document.querySelector('.kit-overlay, [inert]')).toBeNull();

  // An error that is not caught reaches the application's error handler through the zone.
  const unhandled = firstValueFrom(TestBed.inject(NgZone).onError);
  // Nobody handles this `presented`. The listener above has to exist first, because `onError`
  // doesn't repeat earlier errors.
  overlays.showModal({ component: Broken });
  expect(await unhandled).toMatchObject({ message: expect.stringContaining('no account') });
});

it('updates the message of an alert, and closes it only by its buttons', async () => {
  const message = new Subject<string>();
  const answer = overlays.showAlert({ message, okBtn: 'Bliv', cancelBtn: 'Log af' });
  for (const text of ['60 sekunder', '59 sekunder']) {
    // A `Subject` keeps no value for late subscribers, so the alert must already be listening when
    // `showAlert` returns.
    message.next(text);
    await vi.waitFor(() => expect(document.querySelector('[role=alertdialog] p')?.textContent).toBe(text));
  }
  // Must have no effect: `press` still has to find the button afterwards.
  document.querySelector<HTMLElement>('.kit-backdrop')!.click();
  press('Log af');
  expect(await answer).toBe(false);
  const second = overlays.showAlert({ title: 'Slet?', okBtn: { text: 'Slet', isDestructive: true } });
  press('Slet');
  expect(await second).toBe(true);
});

it('closes an alert when `closeOn` emits', async () => {
  const closeOn = new Subject<void>();
  const answer = overlays.showAlert({ title: 'Er du der stadig?', okBtn: 'Bliv', closeOn });
  // Counts as "no", the same as the cancel button.
  closeOn.next();
  expect(await answer).toBe(false);
  // The answer may arrive before the element is gone, hence the wait.
  await vi.waitFor(() => expect(document.querySelector('[role=alertdialog]')).toBeNull());
});

it('closes the question whether to leave a modal when the modal gets locked or closes', async () => {
  const modal = overlays.showModal({ component: Picker });
  await modal.presented;
  modal.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér' });
  // Queried anew each time, because the question appears and disappears twice.
  const question = () => document.querySelector('[role=alertdialog]');
  dismissTop(document);
  await vi.waitFor(() => expect(question()).not.toBeNull());
  const hold = new OverlayHold(document);
  // Locking the modal makes it emit on the `closeOn` of its question. The question ends with
  // false, so the modal itself stays.
  hold.hold();
  await vi.waitFor(() => expect(question()).toBeNull());
  expect(document.querySelector('[role=dialog]')).not.toBeNull();
  // Without this the modal would remain locked, and the next attempt to close it would be ignored.
  hold.release();

  dismissTop(document);
  await vi.waitFor(() => expect(question()).not.toBeNull());
  // Closing by code ends an open question, too, and doesn't wait for an answer.
  await modal.close();
  expect(question()).toBeNull();
  // The customer never confirmed, so the close by code must not count as leaving.
  expect(hold.isLeft).toBe(false);
});

it("doesn't ask whether to leave a modal that closed while `canDismiss` was working", async () => {
  const modal = overlays.showModal({ component: Picker });
  await modal.presented;
  const hold = new OverlayHold(document);
  let answer!: (question: { okBtn: string }) => void;
  // Keeps the resolver, so that the test decides when the guard answers: here only after the modal
  // has closed.
  modal.canDismiss = () => new Promise((resolve) => (answer = resolve));
  dismissTop(document);
  await modal.close();
  // The modal checks again after the guard's answer whether it can still be dismissed, and stops
  // before it shows this question.
  answer({ okBtn: 'Kassér' });
  // Lets all pending promise callbacks run first; otherwise the check below could pass simply
  // because it came too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect(document.querySelector('[role=alertdialog]')).toBeNull();
  expect(hold.isLeft).toBe(false);
});

it('returns the chosen action, or undefined', async () => {
  const items = [
    { id: 'pin', text: 'Vis pinkode' },
    { id: 'block', text: 'Spær kortet' },
  ];
  const chosen = overlays.showActionSheet({ items, cancelBtn: 'Fortryd' });
  press('Spær kortet');
  // `toBe` demands the very object from `items`, not a copy.
  expect(await chosen).toBe(items[1]);
  const none = overlays.showActionSheet({ items, cancelBtn: 'Fortryd' });
  // The last backdrop belongs to the sheet opened last, even if elements of the first were still
  // in the document.
  [...document.querySelectorAll<HTMLElement>('.kit-backdrop')].at(-1)!.click();
  expect(await none).toBeUndefined();
});

it('shows the loading overlay above open overlays and below later ones', async () => {
  const page = document.querySelector('main')!;
  // Uses one of the overlay's class names within the page. It must be neither reused as the
  // loading overlay nor removed with it.
  page.innerHTML = '<div class="kit-loading">A part of the page</div>';
  const lower = overlays.showModal({ component: Picker });
  await lower.presented;
  await overlays.showLoadingOverlay();
  // The second call has to reuse the overlay, so that there are two overlays in total and not
  // three.
  await overlays.showLoadingOverlay(true);
  const [modal, loading] = document.querySelectorAll('.kit-overlay');
  expect(document.querySelectorAll('.kit-overlay')).toHaveLength(2);
  // Only the topmost layer stays usable; the page and the modal below it are blocked.
  expect([page, modal, loading].map((element) => element.hasAttribute('inert'))).toEqual([true, true, false]);

  const answer = overlays.showAlert({ title: 'Prøv igen?', okBtn: 'Ja' });
  expect(loading.hasAttribute('inert')).toBe(true);
  // Closes the alert and the modal but leaves the loading overlay, which is the one element
  // counted below.
  await overlays.closeAll();
  expect(await answer).toBe(false);
  expect(document.querySelectorAll('.kit-overlay')).toHaveLength(1);
  await overlays.hideLoadingOverlay();
  // Has nothing left to hide and must still resolve.
  await overlays.hideLoadingOverlay();
  expect(page.hasAttribute('inert')).toBe(false);
  expect(page.textContent).toBe('A part of the page');
});

it('hides a loading overlay that was shown before `ion-app` existed', async () => {
  showLoading(document, 'Henter', true);
  const app = document.createElement('ion-app');
  document.body.append(app);
  await hideLoading(document);
  // Removed before the check, so that a failing check doesn't leave it behind for other tests.
  app.remove();
  expect(document.querySelector('.kit-loading')).toBeNull();
});

it('stays open after a double click on the button that opened it', async () => {
  const modal = overlays.showModal({ component: Picker, flavor: 'drawer' });
  await modal.presented;
  const pressBackdropAfter = (ms: number) => {
    const event = new MouseEvent('click', { bubbles: true, detail: 1 });
    // An event's own time is read-only, so a property on the object covers it. An offset of 0 acts
    // as the second half of a double click, 1000 as a deliberate press one second later.
    Object.defineProperty(event, 'timeStamp', { value: performance.now() + ms });
    document.querySelector('.kit-backdrop')!.dispatchEvent(event);
  };
  let isLeft = false;
  void modal.willClose.then(() => (isLeft = true));
  pressBackdropAfter(0);
  // A modal that had started to close would have set `isLeft` by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(isLeft).toBe(false);
  pressBackdropAfter(1000);
  // Never resolves if the later press is ignored as well, and the test then times out.
  await modal.closed;
});

it('keeps the page usable behind a modal with `interactWithBackground`', async () => {
  await overlays.showModal({ component: Picker, flavor: 'drawer', interactWithBackground: true }).presented;
  expect(document.querySelector('[inert]')).toBeNull();
});

it('removes the loading overlay without waiting for the endless animation of its spinner', async () => {
  // An animation that never ends: its `finished` stays pending, so waiting for it would hang.
  const turning = { effect: { getComputedTiming: () => ({ endTime: Infinity }) }, finished: new Promise(() => {}) };
  Element.prototype.getAnimations = () => [turning as unknown as Animation];
  // The faked clock is never moved forward. Hiding therefore can't succeed through a timeout
  // either, only by not waiting at all.
  vi.useFakeTimers();
  try {
    showLoading(document, 'Henter', true);
    await hideLoading(document);
    expect(document.querySelector('.kit-loading')).toBeNull();
  } finally {
    vi.useRealTimers();
    // Takes the fake off the prototype again, so that it doesn't reach other tests.
    Reflect.deleteProperty(Element.prototype, 'getAnimations');
  }
});

describe('the address of a modal route', () => {
  // Each row has the current page, the path to open, extra query parameters and the expected
  // address. In the second row the new path replaces the open modal, the page's "tab=2" stays and
  // "day=1" is added. A path that consists only of a modal part keeps the page, as in the third
  // row; one that also names a page leads there, as in the fourth.
  it.each([
    ['/contact?tab=2', '/book/intro', { from: 'home' }, '/contact(modal:book/intro)?tab=2&from=home'],
    ['/contact(modal:book/intro)?tab=2', '/book/time?day=1', undefined, '/contact(modal:book/time)?tab=2&day=1'],
    ['/contact', '/(modal:book/intro)', undefined, '/contact(modal:book/intro)'],
    ['/contact', '/accounts(modal:book/intro)', undefined, '/accounts(modal:book/intro)'],
    ['/', 'book/intro', undefined, '/(modal:book/intro)'],
  ])('%s, %s', async (page, path, queryParams, expected) => {
    const router = TestBed.inject(Router);
    // The page must be reached first, since the modal's address is built from the router's current
    // one.
    await router.navigateByUrl(page);
    await overlays.navigateToModal(path, { queryParams });
    expect(router.url).toBe(expected);
  });
});

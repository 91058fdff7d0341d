import { afterEveryRender, type Injector } from '@angular/core';
import { elementsAround, holdFocus, isFocusHeldAround } from './display/keep-focus';
import { focusedElement } from './overlays/stack';

/** The element that had the focus on each page that was left, and the last of these pages. */
const kept = new WeakMap<EventTarget, HTMLElement>();
let leftPage: Element | undefined;
/** The element that has lost the focus and may come back; another application may be the first to see that. */
let awaited: HTMLElement | undefined;

/** Who works by key and comes back to a page goes on from where he left it. */
export function returnFocusToPages(document: Document): void {
  document.addEventListener('ionViewWillLeave', keepFocus, { capture: true });
  document.addEventListener('ionViewDidEnter', returnFocus, { capture: true });
}

function keepFocus({ target }: Event): void {
  leftPage = target as Element;
  const { activeElement } = leftPage.ownerDocument;
  kept.delete(leftPage);
  if (leftPage.contains(activeElement) && activeElement?.matches(':focus-visible'))
    kept.set(leftPage, focusedElement(leftPage.ownerDocument)!);
}

function returnFocus({ target }: Event): void {
  const { activeElement, body } = (target as Element).ownerDocument;
  // A field of the page itself, a dialog or a menu keeps the focus that it has taken.
  if (activeElement === body || leftPage?.contains(activeElement)) kept.get(target!)?.focus({ preventScroll: true });
}

/**
 * Where what had the focus goes, as a search that is closed or a row that is deleted, keys go on from its place. What comes
 * back gets the focus back: a button that is disabled while it works, or what is drawn anew under its old id.
 */
export function keepLostFocus(document: Document, injector: Injector): void {
  let last: HTMLElement | undefined;
  let around: HTMLElement[] = [];
  document.addEventListener('focusin', ({ target }) => {
    last = target as HTMLElement;
    around = elementsAround(last);
  });
  const look = () => {
    const isDisabled = last?.matches(':disabled');
    // A browser takes the focus from a disabled element only when it draws the page.
    const isLost = document.activeElement === document.body || (isDisabled && document.activeElement === last);
    if (last && isLost && (isDisabled || !last.isConnected)) {
      awaited = last;
      last = undefined;
      holdFocus(around);
    }
    const back = awaited && findAgain(awaited);
    if (!back || back.matches(':disabled')) return;
    if (isFocusHeldAround(back)) back.focus({ preventScroll: true });
    awaited = undefined;
  };
  afterEveryRender({ read: look }, { injector });
}

/** Looks only around where the focus was, since pages below the one in view may have the same ids. */
function findAgain(element: HTMLElement): HTMLElement | undefined {
  if (element.isConnected) return element;
  const candidates = element.ownerDocument.activeElement?.querySelectorAll<HTMLElement>('[id]') ?? [];
  return [...candidates].find(({ id }) => id && id === element.id);
}

const STOPS = 'a[href], button:enabled, input:enabled, [tabindex="0"]';
/** Longer than new rows take to unfold. */
const UNFOLD_MS = 1000;

/** A press by key on "show all" pushes its own button out of sight: the focus goes to the first of the new rows. */
export function goToRevealed(document: Document): void {
  if (!('IntersectionObserver' in window)) return; // in a unit test nothing goes out of sight
  const stopsOf = (page: Element) => [...page.querySelectorAll<HTMLElement>(STOPS)];
  const watch = ({ detail }: MouseEvent) => {
    const button = document.activeElement as HTMLElement | null;
    const page = button?.closest('.ion-page, [role=dialog]');
    if (detail !== 0 || !button?.matches('button:focus-visible') || !page) return;
    const former = new Set(stopsOf(page));
    const sight = new IntersectionObserver(([{ isIntersecting }]) => {
      if (isIntersecting) return;
      sight.disconnect();
      if (document.activeElement !== button) return;
      const stops = stopsOf(page);
      const revealed = stops.slice(0, stops.indexOf(button)).find((stop) => !former.has(stop));
      revealed?.focus();
    });
    sight.observe(button);
    setTimeout(() => sight.disconnect(), UNFOLD_MS);
  };
  document.addEventListener('click', watch, { capture: true });
}

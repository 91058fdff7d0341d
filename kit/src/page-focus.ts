import { afterEveryRender, type Injector } from '@angular/core';
import { elementsAround, holdFocus, isFocusHeldAround } from './display/keep-focus';
import { focusedElement } from './overlays/stack';

/** The element that had the focus on each page when the customer left it, and the page that he left last. */
const focusOfPage = new WeakMap<EventTarget, HTMLElement>();
let leftPage: Element | undefined;
/**
 * The element that has lost the focus and may be rendered again. Shared, because another application may notice its
 * return first.
 */
let lostElement: HTMLElement | undefined;

/** Restores the keyboard focus when the customer comes back to a page. */
export function returnFocusToPages(document: Document): void {
  document.addEventListener('ionViewWillLeave', keepFocus, { capture: true });
  document.addEventListener('ionViewDidEnter', returnFocus, { capture: true });
}

function keepFocus({ target }: Event): void {
  leftPage = target as Element;
  const { activeElement } = leftPage.ownerDocument;
  focusOfPage.delete(leftPage);
  if (leftPage.contains(activeElement) && activeElement?.matches(':focus-visible'))
    focusOfPage.set(leftPage, focusedElement(leftPage.ownerDocument)!);
}

function returnFocus({ target }: Event): void {
  const { activeElement, body } = (target as Element).ownerDocument;
  // Doesn't take the focus from a field of this page, a dialog or a menu.
  if (activeElement === body || leftPage?.contains(activeElement))
    focusOfPage.get(target!)?.focus({ preventScroll: true });
}

/**
 * If the focused element is removed, such as a deleted row, the Tab key continues from its position. The element gets
 * the focus back if it returns: a button that was disabled while it worked, or a new element with the same id.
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
    // Browsers remove the focus from a disabled element only at the next repaint.
    const isLost = document.activeElement === document.body || (isDisabled && document.activeElement === last);
    if (last && isLost && (isDisabled || !last.isConnected)) {
      lostElement = last;
      last = undefined;
      holdFocus(around);
    }
    const back = lostElement && findAgain(lostElement);
    if (!back || back.matches(':disabled')) return;
    if (isFocusHeldAround(back)) back.focus({ preventScroll: true });
    lostElement = undefined;
  };
  afterEveryRender({ read: look }, { injector });
}

/** Searches only near the last focus, because covered pages may contain the same ids. */
function findAgain(element: HTMLElement): HTMLElement | undefined {
  if (element.isConnected) return element;
  const candidates = element.ownerDocument.activeElement?.querySelectorAll<HTMLElement>('[id]') ?? [];
  return [...candidates].find(({ id }) => id && id === element.id);
}

const STOPS = 'a[href], button:enabled, input:enabled, [tabindex="0"]';
/** In ms; longer than the animation of new rows takes. */
const UNFOLD_MS = 1000;

/**
 * If the customer presses "Show all" by key and the new rows push the button out of the window, moves the focus to the
 * first new row.
 */
export function focusNewRows(document: Document): void {
  if (!('IntersectionObserver' in window)) return; // not available in unit tests
  const stopsOf = (page: Element) => [...page.querySelectorAll<HTMLElement>(STOPS)];
  const watch = ({ detail }: MouseEvent) => {
    const button = document.activeElement as HTMLElement | null;
    const page = button?.closest('.ion-page, [role=dialog]');
    if (detail !== 0 || !button?.matches('button:focus-visible') || !page) return;
    const previousStops = new Set(stopsOf(page));
    const visibility = new IntersectionObserver(([{ isIntersecting }]) => {
      if (isIntersecting) return;
      visibility.disconnect();
      if (document.activeElement !== button) return;
      const stops = stopsOf(page);
      const revealed = stops.slice(0, stops.indexOf(button)).find((stop) => !previousStops.has(stop));
      revealed?.focus();
    });
    visibility.observe(button);
    setTimeout(() => visibility.disconnect(), UNFOLD_MS);
  };
  document.addEventListener('click', watch, { capture: true });
}

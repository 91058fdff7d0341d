import { focusedElement } from '../overlays/stack';

const WAITING = 'kit-holds-focus';

/** The parents of an element, up to its page or dialog. */
export function elementsAround(element: Element): HTMLElement[] {
  const around: HTMLElement[] = [];
  let parent = element.parentElement;
  for (; parent && !parent.matches('.ion-page, [role=dialog]'); parent = parent.parentElement) around.push(parent);
  return parent ? [...around, parent] : around;
}

/**
 * If the focused element was removed or disabled, focuses the first of these elements that accepts it. The Tab key then
 * continues from there, not from the top of the page.
 */
export function holdFocus(places: readonly HTMLElement[]): void {
  const focused = focusedElement(document);
  if (focused && !document.activeElement!.closest('[inert], :disabled')) return;
  for (const place of places) {
    if (!place.isConnected || place.closest('[inert]')) continue;
    if (!place.hasAttribute('tabindex')) {
      place.tabIndex = -1;
      place.classList.add(WAITING);
      place.addEventListener('blur', () => removeHold(place), { once: true });
    }
    place.focus({ preventScroll: true });
    if (document.activeElement === place) return;
    removeHold(place);
  }
}

/** Whether `holdFocus` has put the focus on a parent of this element. */
export function isFocusHeldAround(element: Element): boolean {
  const { activeElement } = document;
  return !!activeElement?.classList.contains(WAITING) && activeElement.contains(element);
}

function removeHold(place: HTMLElement): void {
  if (!place.classList.contains(WAITING)) return;
  place.removeAttribute('tabindex');
  place.classList.remove(WAITING);
}

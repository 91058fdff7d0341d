/**
 * Finds the element for a title or a footer in the page or modal that contains `element`. Each page and modal marks its
 * footer with `data-kit-footer`, and modals mark their title with `data-kit-title`.
 */
export function framePlace(element: HTMLElement, place: 'title' | 'footer'): HTMLElement | null {
  let frame = element.parentElement;
  while (frame && !frame.querySelector('[data-kit-footer]')) frame = frame.parentElement;
  return frame?.querySelector<HTMLElement>(`[data-kit-${place}]`) ?? null;
}

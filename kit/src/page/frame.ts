/**
 * The place for a heading or a footer in the frame (page or modal) around an element. Every frame marks its footer
 * with `data-kit-footer`; a frame whose heading stands outside its content marks that with `data-kit-title`.
 */
export function framePlace(element: HTMLElement, place: 'title' | 'footer'): HTMLElement | null {
  let frame = element.parentElement;
  while (frame && !frame.querySelector('[data-kit-footer]')) frame = frame.parentElement;
  return frame?.querySelector<HTMLElement>(`[data-kit-${place}]`) ?? null;
}

import { dismissTop, pressBack } from './overlays/stack';

/** Higher than Ionic's own handlers, so this one runs first: page stacks use 0, overlays 100. */
const PRIORITY = 150;

interface BackButtonEvent extends Event {
  detail: { register(priority: number, handler: (passOn: () => void) => void): void };
}

const handled = new WeakSet<Document>();

/**
 * Handles the phone's back key and Escape, once for the whole page, however many applications call this. The back key
 * goes back in the top overlay or closes it, if it may be closed. Without an overlay it presses the page's back button.
 */
export function handleBackKey(document: Document): void {
  if (handled.has(document)) return;
  handled.add(document);
  document.addEventListener('ionBackButton', (event) => {
    const { detail } = event as BackButtonEvent;
    detail.register(PRIORITY, (passOn) => {
      if (!dismissTop(document, { back: true }) && !pressBack(document)) passOn();
    });
    // Runs before the page stacks' own handlers and stops them from going back, too.
    detail.register(0.5, () => undefined);
  });
  document.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) dismissTop(document);
  });
}

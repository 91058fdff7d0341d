import { dismissTop, pressBack } from './overlays/stack';

/** Comes before Ionic's own handlers: each application's page stack has one at 0, overlays at 100. */
const PRIORITY = 150;

interface BackButtonEvent extends Event {
  detail: { register(priority: number, handler: (passOn: () => void) => void): void };
}

const handled = new WeakSet<Document>();

/**
 * One handler of the phone's back key and of Escape for the whole page, however many applications ask for it: the key
 * goes back in the top overlay or closes it if that may close, else presses the back button of the page in view.
 */
export function handleBackKey(document: Document): void {
  if (handled.has(document)) return;
  handled.add(document);
  document.addEventListener('ionBackButton', (event) => {
    const { detail } = event as BackButtonEvent;
    detail.register(PRIORITY, (passOn) => {
      if (!dismissTop(document, { back: true }) && !pressBack(document)) passOn();
    });
    // Keeps the page stacks, whose handlers come next, from going back by themselves.
    detail.register(0.5, () => undefined);
  });
  document.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) dismissTop(document);
  });
}

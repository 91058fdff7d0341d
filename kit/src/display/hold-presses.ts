/** Longer than customers take between the two presses of a double one. */
const HOLD_MS = 400;

/**
 * Makes what has just come to stand where the customer pressed take no press for a moment: the second press of a double
 * one was meant for what stood there before. Phones don't count the clicks, so the time has to tell.
 */
export function holdPresses(element: HTMLElement): void {
  element.style.pointerEvents = 'none';
  setTimeout(() => (element.style.pointerEvents = ''), HOLD_MS);
}

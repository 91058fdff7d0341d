const DOUBLE_PRESS_IN_MS = 500;

/**
 * Call it when an overlay opens. The returned function says whether a press should close the overlay: the press must
 * hit the backdrop, and must not be the second click of the double click that opened the overlay.
 */
export function backdropPress(): (event: Event) => boolean {
  const openedAt = performance.now();
  return (event) => {
    if ((event.target as Element).className !== 'kit-backdrop') return false;
    // A click without a pointer, for example by a screen reader, is never a double click.
    return (event as MouseEvent).detail === 0 || event.timeStamp - openedAt > DOUBLE_PRESS_IN_MS;
  };
}

const DOUBLE_PRESS_IN_MS = 500;

/**
 * For an overlay that opens now: whether a press on it means to leave it. The second half of a double press on what has
 * opened it does not, though it may hit the backdrop.
 */
export function backdropPress(): (event: Event) => boolean {
  const openedAt = performance.now();
  return (event) => {
    if ((event.target as Element).className !== 'kit-backdrop') return false;
    // A press without a pointer, by a screen reader say, has no second half.
    return (event as MouseEvent).detail === 0 || event.timeStamp - openedAt > DOUBLE_PRESS_IN_MS;
  };
}

/** Controls that use dragging themselves: touching them doesn't move the panel. */
const BUSY = 'input, textarea, ion-range, ion-reorder, kit-reorder-handle, kit-slide-button, ion-item-sliding, canvas';

/** Lets the customer drag a panel down to close it. */
export function swipeDown(panel: HTMLElement, onSwipe: () => void): void {
  // Undefined while no drag is possible. `distance` stays 0 until the first move has shown that
  // the finger goes down.
  let start: { x: number; y: number; time: number } | undefined;
  let distance = 0;

  const begin = ({ target, touches: [touch], touches }: TouchEvent) => {
    const pulled = target as HTMLElement;
    start = undefined;
    distance = 0;
    if (touches.length > 1 || pulled.closest(BUSY) || isScrolled(pulled, panel)) return;
    start = { x: touch.clientX, y: touch.clientY, time: performance.now() };
  };
  const move = (event: TouchEvent) => {
    if (!start) return;
    const [touch] = event.touches;
    const down = touch.clientY - start.y;
    // Decided only until the drag begins: 8 px down and 3 px sideways starts it, 3 px down and 8
    // px sideways gives the touch up.
    if (distance === 0 && down <= Math.abs(touch.clientX - start.x)) {
      // A move sideways or up belongs to the content.
      if (down !== 0) start = undefined;
      return;
    }
    event.preventDefault();
    // At least 1, because 0 means that the drag hasn't begun. Moving back above the starting point
    // therefore keeps the panel at 1 px.
    distance = Math.max(1, down);
    panel.style.transition = 'none';
    panel.style.translate = `0 ${distance}px`;
  };
  const end = () => {
    if (!start || distance === 0) return;
    const speed = distance / (performance.now() - start.time);
    panel.style.transition = panel.style.translate = '';
    start = undefined;
    // With a panel 600 px high, more than 200 px closes it at any speed. A drag of 60 px closes it
    // if it took 100 ms (0.6 px/ms), but not if it took 200 ms (0.3 px/ms).
    if (distance > panel.clientHeight / 3 || (speed > 0.5 && distance > 40)) onSwipe();
  };

  panel.addEventListener('touchstart', begin, { passive: true });
  // Not passive, because `preventDefault` has no effect in a passive listener.
  panel.addEventListener('touchmove', move, { passive: false });
  panel.addEventListener('touchend', end);
  panel.addEventListener('touchcancel', end);
}

function isScrolled(element: HTMLElement, panel: HTMLElement): boolean {
  // Goes up from the touched element to the panel itself. If one of them is scrolled, dragging
  // down has to scroll it back first.
  for (let part = element; panel.contains(part); part = part.parentElement!) if (part.scrollTop > 0) return true;
  return false;
}

/** Longest time between the two presses of a double click or double tap, in ms. */
const DOUBLE_MS = 500;
/** Longest distance between the two taps of a double tap, in px. */
const DOUBLE_PX = 30;

const CONTROLS = 'a, button, input, select, textarea, label, summary, [role], [tabindex], .is-pressable';

const guarded = new WeakSet<Document>();
let lastPress: { control: Element | null; time: number; x: number; y: number } | undefined;

/**
 * Ignores the second press of a double click if another control has appeared under the pointer meanwhile: the customer
 * meant the first control. Works once for the whole page, however many applications call this.
 */
export function guardDoublePresses(document: Document): void {
  if (guarded.has(document)) return;
  guarded.add(document);
  let pointer = '';
  document.addEventListener('pointerdown', ({ pointerType }) => (pointer = pointerType), { capture: true });
  document.addEventListener(
    'click',
    (event) => {
      const { clientX: x, clientY: y, detail: count, target, timeStamp: time } = event;
      if (count === 0) return; // pressed by key or by code
      const control = (target as Element).closest(CONTROLS);
      // Browsers count the clicks of a mouse (`detail`), but not the taps of a finger.
      const isSecond =
        pointer === 'touch'
          ? !!lastPress && time - lastPress.time < DOUBLE_MS && Math.hypot(x - lastPress.x, y - lastPress.y) < DOUBLE_PX
          : count > 1;
      if (isSecond && control && lastPress?.control && control !== lastPress.control) {
        event.preventDefault();
        event.stopImmediatePropagation();
      } else {
        lastPress = { control, time, x, y };
      }
    },
    { capture: true },
  );
}

/**
 * Call it when a new screen reuses the buttons of the previous one: they ignore the second press of a double click,
 * too.
 */
export function holdSecondPress(): void {
  if (lastPress) lastPress.control = document.documentElement;
}

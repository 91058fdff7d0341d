/** Longer than customers take between the two presses of a double one. */
const DOUBLE_MS = 500;
/** A finger strays so far between two taps. */
const DOUBLE_PX = 30;

const CONTROLS = 'a, button, input, select, textarea, label, summary, [role], [tabindex], .is-pressable';

const guarded = new WeakSet<Document>();
let former: { control: Element | null; time: number; x: number; y: number } | undefined;

/**
 * The second press of a double one was meant for what stood there before: a control that has taken the place of another one
 * does not hear it. Once for the whole page, however many applications ask for it.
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
      if (count === 0) return; // by key, or by code
      const control = (target as Element).closest(CONTROLS);
      // Browsers count the presses of a mouse, but not those of a finger.
      const isSecond =
        pointer === 'touch'
          ? !!former && time - former.time < DOUBLE_MS && Math.hypot(x - former.x, y - former.y) < DOUBLE_PX
          : count > 1;
      if (isSecond && control && former?.control && control !== former.control) {
        event.preventDefault();
        event.stopImmediatePropagation();
      } else {
        former = { control, time, x, y };
      }
    },
    { capture: true },
  );
}

/** Call it when a new screen goes on with the buttons of the former one: they don't hear the second press either. */
export function holdSecondPress(): void {
  if (former) former.control = document.documentElement;
}

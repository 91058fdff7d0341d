/** How long after a long press no tap counts. */
const SHORT_PRESS_PAUSE = 500;

/** Tells a tap from the end of a long press, on which browsers send a click as well. */
export class LongPress {
  private isLongPressing = false;
  private isShortPressReady = true;

  begin(): void {
    this.isLongPressing = true;
  }

  release(): void {
    if (!this.isLongPressing) return;
    this.isLongPressing = false;
    this.isShortPressReady = false;
    setTimeout(() => (this.isShortPressReady = true), SHORT_PRESS_PAUSE);
  }

  /** Whether the click that has come belongs to the long press; the next one is a tap. */
  takesClick(): boolean {
    const isTaken = this.isLongPressing || !this.isShortPressReady;
    this.isLongPressing = false;
    this.isShortPressReady = true;
    return isTaken;
  }
}

/** A checkbox turns over by itself when it is clicked: it shall show what its row says. */
export function showAsChecked({ target }: Event, isChecked: boolean): void {
  (target as HTMLIonCheckboxElement).checked = isChecked;
}

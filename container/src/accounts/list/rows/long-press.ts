/** For how many milliseconds after a long press taps are ignored. */
const SHORT_PRESS_PAUSE = 500;

/** Distinguishes a tap from the end of a long press, because browsers send a click for both. */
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

  /** Returns whether the click belongs to the long press. The next click counts as a tap. */
  takesClick(): boolean {
    const isTaken = this.isLongPressing || !this.isShortPressReady;
    this.isLongPressing = false;
    this.isShortPressReady = true;
    return isTaken;
  }
}

/** A checkbox toggles itself when clicked, so set it back to the state of its row. */
export function showAsChecked({ target }: Event, isChecked: boolean): void {
  (target as HTMLIonCheckboxElement).checked = isChecked;
}

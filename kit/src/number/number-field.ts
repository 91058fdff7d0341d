import { refusalTexts, refuse } from '../forms/refusal';
import {
  mayBecomeNumber,
  mayBeThousands,
  MINUS,
  numberOf,
  type NumberSigns,
  type NumberText,
  plainNumber,
  readNumberText,
  writeNumberText,
} from './number-text';

export interface NumberRules {
  readonly decimals: number;
  /** If false, a pasted number loses its minus: an amount copied from an expense is an amount to pay. */
  readonly allowsNegative: boolean;
  readonly max?: number;
}

/** JavaScript numbers are exact only up to 15 digits. */
const MAX_DIGITS = 15;

interface Edit {
  readonly typed: string;
  readonly isPasted: boolean;
  /** One character was typed at the end of the text. */
  readonly isAtEnd?: boolean;
  /** Deleting is always allowed, even if the number breaks the rules: the page may have set such a value. */
  readonly isDeletion?: boolean;
}

/**
 * Lets the customer type, paste and delete only what is a number in his language. Input that isn't a number or breaks
 * the rules is undone, and the field shows why. Create it in an injection context.
 */
export class NumberField {
  private before?: { text: string; start: number; end: number };
  /**
   * The text as typed, without the separators that the field adds. "1.24" is a decimal number, but with one more digit
   * "1.248" is a whole number with a thousands separator.
   */
  private typed = '';
  private shown = '';
  /**
   * Why the last keys were refused. Shown only when the customer leaves the field, because the next keys may make the
   * number valid.
   */
  private pendingReason = '';
  private readonly refusals = refusalTexts();

  constructor(
    private readonly field: HTMLInputElement,
    private readonly signs: NumberSigns,
    private readonly rules: () => NumberRules,
  ) {}

  /** Call it on "beforeinput". */
  remember(): void {
    const { value, selectionStart, selectionEnd } = this.field;
    this.before = { text: value, start: selectionStart ?? value.length, end: selectionEnd ?? value.length };
  }

  /** Call it on "input". Returns false if the input was undone: other listeners don't need the event then. */
  take({ inputType = '' }: { inputType?: string }): boolean {
    const { before, field } = this;
    this.before = undefined;
    this.pendingReason = '';
    const text = field.value;
    const edit = this.readEdit(text, before, inputType);
    const read = readNumberText(edit.typed, this.signs);
    const number = read ? this.fit(read, edit) : this.refusals.noNumber;
    if (typeof number === 'string') {
      field.value = before?.text ?? this.shown;
      if (before) field.setSelectionRange(before.start, before.end);
      // "1.2" may become "1.248", and in Danish "1,248" may become "1,248.50".
      const mayBecomeValid = !!edit.isAtEnd && mayBecomeNumber(edit.typed, this.signs);
      // The refused digit came after a decimal separator. Keep that separator, so that the next digits don't count as
      // part of the whole number.
      const isInFraction = edit.isAtEnd && read?.fraction && !this.shown.includes(this.signs.decimal);
      this.typed = mayBecomeValid ? edit.typed : this.plain(this.shown) + (isInFraction ? this.signs.decimal : '');
      if (mayBecomeValid) this.pendingReason = number;
      else refuse(field, number);
      return false;
    }
    this.typed = edit.typed;
    this.shown = writeNumberText(number, this.signs);
    if (this.shown === text) return true;
    const afterCaret = this.plain(text.slice(field.selectionEnd ?? text.length)).length;
    field.value = this.shown;
    const caret = this.caretBefore(afterCaret, inputType === 'deleteContentBackward');
    field.setSelectionRange(caret, caret);
    return true;
  }

  /** Call it on "blur". */
  leave(): void {
    const { pendingReason } = this;
    this.pendingReason = '';
    // Waits until the field has lost the focus: `kit-form-field` would otherwise turn the error into a hint at once.
    if (pendingReason) setTimeout(() => refuse(this.field, pendingReason));
  }

  private readEdit(text: string, before: typeof this.before, inputType: string): Edit {
    // Without "beforeinput" the browser has filled in the field.
    if (!before) return { typed: plainNumber(text, this.signs), isPasted: true };
    const count = text.length - before.text.length + before.end - before.start;
    // The customer deleted text: the separators that are left were added by this field.
    if (count <= 0 || inputType.startsWith('history'))
      return { typed: this.plain(text), isPasted: false, isDeletion: true };
    const head = before.text.slice(0, before.start);
    const tail = before.text.slice(before.end);
    const added = text.slice(before.start, before.start + count);
    if (withOneMinus(head + added + tail) !== withOneMinus(text))
      return { typed: plainNumber(text, this.signs), isPasted: true };
    const isPasted = count > 1;
    const isAtEnd = !tail && withOneMinus(head) === this.shown && !isPasted;
    const typed = (isAtEnd ? this.typed : this.plain(head)) + (isPasted ? plainNumber(added, this.signs) : added);
    return { typed: typed + this.plain(tail), isPasted, isAtEnd };
  }

  /** Returns the number to show, or the reason why it is refused. */
  private fit(read: NumberText, { typed, isPasted, isDeletion }: Edit): NumberText | string {
    if (isDeletion) return read;
    const { decimals, allowsNegative, max = Infinity } = this.rules();
    let { fraction } = read;
    if (isPasted && !mayBeThousands(typed))
      while (fraction && fraction.length > decimals && fraction.endsWith('0')) fraction = fraction.slice(0, -1);
    if (fraction && fraction.length > decimals) return this.refusals.decimals(decimals);
    if (read.isNegative && !allowsNegative && !isPasted) return this.refusals.minus;
    const isNegative = read.isNegative && allowsNegative;
    const number = { isNegative, whole: read.whole, fraction: decimals ? fraction : null };
    if (number.whole.length + (fraction?.length ?? 0) > MAX_DIGITS) return this.refusals.long;
    if (numberOf(number) <= max) return number;
    return this.refusals.most(writeNumberText({ isNegative: max < 0, ...digitsOf(max) }, this.signs));
  }

  private plain(text: string): string {
    return text.replaceAll(this.signs.grouping, '');
  }

  /** Returns the caret position with this many digits after it. Next to a separator there are two such positions. */
  private caretBefore(count: number, isLeftmost: boolean): number {
    const places = Array.from({ length: this.shown.length + 1 }, (_, place) => place).filter(
      (place) => this.plain(this.shown.slice(place)).length === count,
    );
    return (isLeftmost ? places[0] : places.at(-1)) ?? this.shown.length;
  }
}

const digitsOf = (number: number) => {
  const [whole = '', fraction = null] = `${Math.abs(number)}`.split('.');
  return { whole, fraction };
};
const withOneMinus = (text: string) => text.replace(/^-/, MINUS);

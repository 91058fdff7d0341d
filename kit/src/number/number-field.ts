import { refusalTexts, refuse } from '../forms/refusal';
import {
  mayBecomeNumber,
  mayPartThousands,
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
  /** Without it a pasted number loses its minus: what is copied from an expense is an amount to pay. */
  readonly allowsNegative: boolean;
  readonly max?: number;
}

/** JavaScript cannot tell numbers with more digits apart. */
const MOST_DIGITS = 15;

interface Edit {
  readonly typed: string;
  readonly isPasted: boolean;
  /** One more character after all that was typed before. */
  readonly isAtEnd?: boolean;
  /** Deleting is allowed also while the number breaks the rules, for the page may have set such a one. */
  readonly isDeletion?: boolean;
}

/**
 * Keeps a text field to numbers as the customer's language writes them, while he types, pastes and deletes. What fits no
 * number, or breaks the rules, leaves the field as it was, and is told why. Made where Angular can inject.
 */
export class NumberField {
  private before?: { text: string; start: number; end: number };
  /** What the customer typed for the text that the field shows: "1.24" is a decimal until the next digit, "1.248" is not. */
  private typed = '';
  private shown = '';
  /** Why the last keys are not in the field, while they may still turn out to part thousands. */
  private doubt = '';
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

  /** Call it on "input". False when the field stays as it was, so that nobody else needs to hear of the event. */
  take({ inputType = '' }: { inputType?: string }): boolean {
    const { before, field } = this;
    this.before = undefined;
    this.doubt = '';
    const text = field.value;
    const edit = this.readEdit(text, before, inputType);
    const read = readNumberText(edit.typed, this.signs);
    const number = read ? this.fit(read, edit) : this.refusals.noNumber;
    if (typeof number === 'string') {
      field.value = before?.text ?? this.shown;
      if (before) field.setSelectionRange(before.start, before.end);
      // "1.2" may become "1.248", and "1,248" in Danish "1,248.50".
      const isInDoubt = !!edit.isAtEnd && mayBecomeNumber(edit.typed, this.signs);
      // Once the decimal sign was typed, further digits must not count as part of the whole number.
      const isInFraction = edit.isAtEnd && read?.fraction && !this.shown.includes(this.signs.decimal);
      this.typed = isInDoubt ? edit.typed : this.plain(this.shown) + (isInFraction ? this.signs.decimal : '');
      if (isInDoubt) this.doubt = number;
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
    const { doubt } = this;
    this.doubt = '';
    // While the field loses the focus, the reason would show as a hint, not as a mistake.
    if (doubt) setTimeout(() => refuse(this.field, doubt));
  }

  private readEdit(text: string, before: typeof this.before, inputType: string): Edit {
    // The browser has filled the field in, without telling beforehand.
    if (!before) return { typed: plainNumber(text, this.signs), isPasted: true };
    const count = text.length - before.text.length + before.end - before.start;
    // After a deletion all separators that are left were written by the field itself.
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

  /** The number as it is shown, or why there can be none. */
  private fit(read: NumberText, { typed, isPasted, isDeletion }: Edit): NumberText | string {
    if (isDeletion) return read;
    const { decimals, allowsNegative, max = Infinity } = this.rules();
    let { fraction } = read;
    if (isPasted && !mayPartThousands(typed))
      while (fraction && fraction.length > decimals && fraction.endsWith('0')) fraction = fraction.slice(0, -1);
    if (fraction && fraction.length > decimals) return this.refusals.decimals(decimals);
    if (read.isNegative && !allowsNegative && !isPasted) return this.refusals.minus;
    const isNegative = read.isNegative && allowsNegative;
    const number = { isNegative, whole: read.whole, fraction: decimals ? fraction : null };
    if (number.whole.length + (fraction?.length ?? 0) > MOST_DIGITS) return this.refusals.long;
    if (numberOf(number) <= max) return number;
    return this.refusals.most(writeNumberText({ isNegative: max < 0, ...digitsOf(max) }, this.signs));
  }

  private plain(text: string): string {
    return text.replaceAll(this.signs.grouping, '');
  }

  /** The place with so many digits after it; beside a separator there are two. */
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

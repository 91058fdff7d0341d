import {
  mayBecomeNumber,
  MINUS,
  numberOf,
  type NumberSigns,
  type NumberText,
  readNumberText,
  withoutCurrency,
  writeNumberText,
} from './number-text';

export interface NumberRules {
  readonly decimals: number;
  /** Else a sign is left out: what is copied from an expense is an amount to pay. */
  readonly allowsNegative: boolean;
  readonly max?: number;
}

/** More cannot be told apart by a number of the machine. */
const MOST_DIGITS = 15;
/** Øre that are typed into a field of whole kroner go nowhere; taken for further digits they would make it a hundredfold. */
const FEWEST_DECIMALS_READ = 2;

interface Edit {
  readonly typed: string;
  readonly isPasted: boolean;
  /** One more character after all that was typed before. */
  readonly isAtEnd?: boolean;
}

/**
 * Keeps a text field to numbers as the customer's language writes them, while he types, pastes and deletes. What fits no
 * number, or breaks the rules, leaves the field as it was.
 */
export class NumberField {
  private before?: { text: string; start: number; end: number };
  /** What the customer typed for the text that the field shows: "1.24" is a decimal until the next digit, "1.248" is not. */
  private typed = '';
  private shown = '';

  constructor(
    private readonly field: HTMLInputElement,
    private readonly signs: NumberSigns,
    private readonly rules: () => NumberRules,
  ) {}

  /** On "beforeinput". */
  remember(): void {
    const { value, selectionStart, selectionEnd } = this.field;
    this.before = { text: value, start: selectionStart ?? value.length, end: selectionEnd ?? value.length };
  }

  /** On "input". */
  take({ inputType = '' }: { inputType?: string }): void {
    const { before, field } = this;
    this.before = undefined;
    const text = field.value;
    const { typed, isPasted, isAtEnd } = this.readEdit(text, before, inputType);
    const read = readNumberText(typed, this.signs);
    const number = read && this.fit(read, isPasted);
    if (!number) {
      field.value = before?.text ?? this.shown;
      if (before) field.setSelectionRange(before.start, before.end);
      // "1,248.50" in Danish: only the point tells that these were thousands.
      this.typed = isAtEnd && mayBecomeNumber(typed, this.signs) ? typed : this.plain(this.shown);
      return;
    }
    this.typed = typed;
    this.shown = writeNumberText(number, this.signs);
    if (this.shown === text) return;
    const afterCaret = this.plain(text.slice(field.selectionEnd ?? text.length)).length;
    field.value = this.shown;
    const caret = this.caretBefore(afterCaret, inputType === 'deleteContentBackward');
    field.setSelectionRange(caret, caret);
  }

  private readEdit(text: string, before: typeof this.before, inputType: string): Edit {
    // Filled in by the browser.
    if (!before) return { typed: withoutCurrency(text), isPasted: true };
    const count = text.length - before.text.length + before.end - before.start;
    // All separators that are left are those of the field.
    if (count <= 0 || inputType.startsWith('history')) return { typed: this.plain(text), isPasted: false };
    const head = before.text.slice(0, before.start);
    const tail = before.text.slice(before.end);
    const added = text.slice(before.start, before.start + count);
    if (withOneMinus(head + added + tail) !== withOneMinus(text))
      return { typed: withoutCurrency(text), isPasted: true };
    const isPasted = count > 1;
    const isAtEnd = !tail && withOneMinus(head) === this.shown && !isPasted;
    const typed = (isAtEnd ? this.typed : this.plain(head)) + (isPasted ? withoutCurrency(added) : added);
    return { typed: typed + this.plain(tail), isPasted, isAtEnd };
  }

  private fit(read: NumberText, isPasted: boolean): NumberText | null {
    const { decimals, allowsNegative, max = Infinity } = this.rules();
    let { fraction } = read;
    if (fraction !== null) {
      if (isPasted) while (fraction.length > decimals && fraction.endsWith('0')) fraction = fraction.slice(0, -1);
      if (fraction.length > (isPasted ? decimals : Math.max(decimals, FEWEST_DECIMALS_READ))) return null;
      fraction = decimals > 0 ? fraction.slice(0, decimals) : null;
    }
    const number = { isNegative: read.isNegative && allowsNegative, whole: read.whole, fraction };
    const isTooLong = number.whole.length + (fraction?.length ?? 0) > MOST_DIGITS;
    return isTooLong || numberOf(number) > max ? null : number;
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

const withOneMinus = (text: string) => text.replace(/^-/, MINUS);

import { booleanAttribute, Directive, ElementRef, inject, input, numberAttribute, type OnInit } from '@angular/core';
import { LocaleNumberParser, NumberField } from '@tx-q7700/kit';
import { TypingFilter } from './typing-filter';

/** Accepts only input with which the whole text matches a pattern. */
@Directive({ selector: '[tmqRegexInput]', host: { '(paste)': 'paste($event)' } })
export class RegexInputDirective extends TypingFilter implements OnInit {
  readonly regex = input.required<string | RegExp>({ alias: 'tmqRegexInput' });
  readonly type = input('text');
  readonly inputMode = input('text');

  ngOnInit(): void {
    if (this.field instanceof HTMLInputElement) this.field.type = this.type();
    this.field.inputMode = this.inputMode();
  }

  /** If the page has set a text that doesn't match, the customer can still correct it. */
  protected accepts(text: string, before: string): boolean {
    return this.matches(text) || !this.matches(before);
  }

  protected refusal({ data, inputType }: InputEvent): string {
    if (data && this.matches(data)) return this.refusals.long;
    if (this.matches('0') && !this.matches('a')) return this.refusals.digits;
    return inputType === 'insertFromPaste' ? this.refusals.pasted : this.refusals.sign;
  }

  /**
   * Removes spaces, hyphens and invisible characters that the field doesn't accept. Copied account numbers often have
   * them, as in "12 34 567", and the browser would cut off the end of the text.
   */
  protected paste(event: ClipboardEvent): void {
    if (event.defaultPrevented) return;
    const { value, selectionStart, selectionEnd, maxLength } = this.field;
    const pasted = event.clipboardData?.getData('text') ?? '';
    const compact = pasted.replace(/[\s\p{Cf}-]/gu, (sign) => (this.matches(sign) ? sign : ''));
    if (compact === pasted || selectionStart === null || selectionEnd === null || this.matches(' ')) return;
    const text = value.slice(0, selectionStart) + compact + value.slice(selectionEnd);
    if (!this.matches(text) || (maxLength >= 0 && text.length > maxLength)) return;
    event.preventDefault();
    this.field.setRangeText(compact, selectionStart, selectionEnd, 'end');
    this.field.dispatchEvent(new InputEvent('input', { bubbles: true, inputType: 'insertFromPaste' }));
  }

  private matches(text: string): boolean {
    return text.search(new RegExp(this.regex())) >= 0;
  }
}

/** Accepts only a number in the customer's language, or the beginning of one. */
@Directive({
  selector: 'input[tmqNumberInput]',
  host: { '(beforeinput)': 'text.remember()', '(blur)': 'text.leave()' },
})
export class NumberInputDirective {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly decimalsEnabled = input(true, { transform: booleanAttribute });
  readonly maximumNumberOfDecimals = input(2, { transform: numberAttribute });
  readonly allowsNegative = input(true, { transform: booleanAttribute });

  protected readonly text = new NumberField(this.field, inject(LocaleNumberParser).signs, () => ({
    decimals: this.decimalsEnabled() ? this.maximumNumberOfDecimals() : 0,
    allowsNegative: this.allowsNegative(),
  }));

  constructor() {
    // Runs before the listeners of the form and of the field's limits.
    this.field.addEventListener(
      'input',
      (event) => {
        if (!this.text.take(event as InputEvent)) event.stopImmediatePropagation();
      },
      { capture: true },
    );
  }
}

/** Accepts only numbers up to a limit, or down to it if it is negative. With the limit 0 nothing can be typed. */
@Directive({ selector: '[tmqMaxValue]' })
export class MaxValueDirective extends TypingFilter {
  readonly tmqMaxValue = input(0, { transform: numberAttribute });
  private readonly parser = inject(LocaleNumberParser);

  constructor() {
    // Injected so that it is created first: it reformats a pasted amount before the limit checks it.
    inject(NumberInputDirective, { optional: true, self: true });
    super();
  }

  protected accepts(text: string): boolean {
    const limit = this.tmqMaxValue();
    const value = this.parser.parseFromString(text) || 0;
    if (limit === 0) return false;
    return limit < 0 ? value >= limit : value <= limit;
  }

  protected refusal(): string {
    return this.refusals.most(this.parser.formatAsString(this.tmqMaxValue(), { max: 2 }));
  }
}

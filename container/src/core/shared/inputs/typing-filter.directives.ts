import { booleanAttribute, Directive, inject, input, numberAttribute, type OnInit } from '@angular/core';
import { LocaleNumberParser } from '@tx-q7700/kit';
import { TypingFilter } from './typing-filter';

/** The text of the field always matches a pattern. */
@Directive({ selector: '[tmqRegexInput]' })
export class RegexInputDirective extends TypingFilter implements OnInit {
  readonly regex = input.required<string | RegExp>({ alias: 'tmqRegexInput' });
  readonly type = input('text');
  readonly inputMode = input('text');

  ngOnInit(): void {
    if (this.field instanceof HTMLInputElement) this.field.type = this.type();
    this.field.inputMode = this.inputMode();
  }

  /** A text that the page has set and that doesn't match can still be put right. */
  protected accepts(text: string, before: string): boolean {
    return this.matches(text) || !this.matches(before);
  }

  private matches(text: string): boolean {
    return text.search(new RegExp(this.regex())) >= 0;
  }
}

/** The field holds a number as the customer's language writes it, or the beginning of one. */
@Directive({ selector: '[tmqNumberInput]' })
export class NumberInputDirective extends TypingFilter {
  readonly decimalsEnabled = input(true, { transform: booleanAttribute });
  readonly maximumNumberOfDecimals = input(2, { transform: numberAttribute });
  private readonly parser = inject(LocaleNumberParser);

  protected accepts(text: string): boolean {
    const { decimalChar, groupingChar } = this.parser;
    const decimals = this.decimalsEnabled() ? `(${decimalChar}\\d{0,${this.maximumNumberOfDecimals()}})?` : '';
    return new RegExp(`^-?(\\d|${groupingChar})*${decimals}$`).test(text);
  }
}

/** The number in the field doesn't go beyond a limit, up or, when that is negative, down; at 0 nothing can be typed. */
@Directive({ selector: '[tmqMaxValue]' })
export class MaxValueDirective extends TypingFilter {
  readonly tmqMaxValue = input(0, { transform: numberAttribute });
  private readonly parser = inject(LocaleNumberParser);

  protected accepts(text: string): boolean {
    const limit = this.tmqMaxValue();
    const value = this.parser.parseFromString(text) || 0;
    if (limit === 0) return false;
    return limit < 0 ? value >= limit : value <= limit;
  }
}

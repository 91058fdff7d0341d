import { Directive, ElementRef, inject, input, untracked } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { currencyDecimals, LocaleNumberParser, refusalTexts, refuse } from '@tx-q7700/kit';

const WHOLE_DIGITS = 9;
const SMALLEST_SIZE = 8;

/**
 * Formats an amount of the currency converter: plain digits while the customer types, with separators when he leaves
 * the field. Invalid input is undone, and the field shows why. The form value is a number, or null if the field is
 * empty.
 */
@Directive({
  selector: 'input[tmqCurrencyFormat]',
  host: {
    inputmode: 'decimal',
    '(focus)': 'onFocus()',
    '(input)': 'onInput($event)',
    '(blur)': 'onBlur()',
  },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: CurrencyFormatDirective, multi: true }],
})
export class CurrencyFormatDirective implements ControlValueAccessor {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly numbers = inject(LocaleNumberParser);
  private readonly refusals = refusalTexts();

  /** The currency code, which determines the number of decimals. */
  readonly currency = input('', { alias: 'tmqCurrencyFormat' });

  private lastGoodText = '';
  private changed: (value: number | null) => void = () => {};
  private touched: () => void = () => {};

  writeValue(value: number | null | undefined): void {
    const text = this.format(value);
    this.lastGoodText = this.withoutGrouping(text);
    this.show(this.field.matches(':focus') ? this.lastGoodText : text);
  }

  registerOnChange(changed: (value: number | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.field.disabled = isDisabled;
  }

  protected onFocus(): void {
    this.show(this.withoutGrouping(this.field.value));
  }

  protected onInput(event: Event): void {
    const { value, selectionEnd } = this.field;
    const text = value.trim().replace(/[.,]/g, this.numbers.signs.decimal);
    const isGood = this.isAmount(text);
    if (isGood) this.lastGoodText = text;
    if (this.lastGoodText !== value) {
      const afterCaret = value.length - (selectionEnd ?? value.length);
      this.show(this.lastGoodText);
      const caret = Math.max(0, this.lastGoodText.length - afterCaret);
      this.field.setSelectionRange(caret, caret);
    }
    this.resize();
    if (isGood) return this.changed(this.parse(text));
    event.stopPropagation();
    const { decimals, long, noNumber } = this.refusals;
    const hasDecimals = /^\d+[.,]\d+$/.test(text) && this.wholeDigits(text) <= WHOLE_DIGITS;
    refuse(this.field, hasDecimals ? decimals(this.decimals()) : /^\d+$/.test(text) ? long : noNumber);
  }

  protected onBlur(): void {
    this.writeValue(this.parse(this.field.value));
    this.touched();
  }

  /** A calculated amount may have more than nine digits. The customer can delete digits of it, but not add any. */
  private isAmount(text: string): boolean {
    const digits = this.wholeDigits(text);
    const most = digits <= this.wholeDigits(this.lastGoodText) ? Math.max(WHOLE_DIGITS, digits) : WHOLE_DIGITS;
    const amount = `(0|[1-9]\\d{0,${most - 1}})(${this.numbers.decimalChar}\\d{0,${this.decimals()}})?`;
    return new RegExp(`^(${amount})?$`).test(text);
  }

  private decimals(): number {
    return currencyDecimals(untracked(this.currency));
  }

  private wholeDigits(text: string): number {
    return text.split(this.numbers.signs.decimal, 1)[0]!.length;
  }

  private parse(text: string): number | null {
    return text ? this.numbers.parseFromString(this.withoutGrouping(text), this.decimals()) : null;
  }

  private format(value: number | null | undefined): string {
    if (!value) return '';
    const decimals = this.decimals();
    const text = this.numbers.formatAsString(this.numbers.round(value, decimals), decimals);
    const noDecimals = `${this.numbers.signs.decimal}00`;
    return text.endsWith(noDecimals) ? text.slice(0, -noDecimals.length) : text;
  }

  private withoutGrouping(text: string): string {
    return text.replaceAll(this.numbers.signs.grouping, '');
  }

  private show(text: string): void {
    this.field.value = text;
    this.resize();
  }

  private resize(): void {
    this.field.size = Math.max(SMALLEST_SIZE, this.field.value.length);
  }
}

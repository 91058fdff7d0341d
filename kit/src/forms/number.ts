import { Directive, effect, ElementRef, inject, input, LOCALE_ID, numberAttribute, untracked } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { Maskito, type MaskitoOptions } from '@maskito/core';
import { maskitoNumber, type MaskitoNumberParams, maskitoParseNumber, maskitoStringifyNumber } from '@maskito/kit';

/** Makes a `kitInput` take a number in the customer's language; forms get a number or null. */
@Directive({
  selector: 'input[kitNumber]',
  host: {
    '[attr.inputmode]': 'min() < 0 ? "text" : "decimal"',
    autocomplete: 'off',
    '(input)': 'onInput()',
    '(blur)': 'touched()',
  },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: KitNumber, multi: true }],
})
export class KitNumber implements ControlValueAccessor {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly isDanish = inject(LOCALE_ID).startsWith('da');
  private changed: (value: number | null) => void = () => {};
  protected touched: () => void = () => {};

  readonly decimals = input(0, { transform: numberAttribute });
  /** Below 0 a minus sign may be typed; whether the number is high enough is the form's matter. */
  readonly min = input(0, { transform: numberAttribute });
  /** A key that would lead above it does nothing. */
  readonly max = input<number>();

  constructor() {
    effect((onCleanup) => {
      const mask = new Maskito(this.element, this.createMask());
      onCleanup(() => mask.destroy());
    });
  }

  writeValue(value: number | string | null | undefined): void {
    const number = value === '' || value == null ? NaN : Number(value);
    // What the form holds is shown whole; only typing is bound by decimals and sign.
    const format = { ...untracked(() => this.getFormat()), maximumFractionDigits: 20, min: undefined };
    this.element.value = Number.isFinite(number) ? maskitoStringifyNumber(number, format) : '';
  }

  registerOnChange(changed: (value: number | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.element.disabled = isDisabled;
  }

  protected onInput(): void {
    const value = this.parse(this.element.value);
    this.changed(Number.isNaN(value) ? null : value);
  }

  private parse(text: string): number {
    return maskitoParseNumber(text, this.getFormat());
  }

  private getFormat(): MaskitoNumberParams {
    return {
      decimalSeparator: this.isDanish ? ',' : '.',
      thousandSeparator: this.isDanish ? '.' : ',',
      maximumFractionDigits: this.decimals(),
      minusSign: '−',
      min: this.min() < 0 ? undefined : 0,
    };
  }

  private createMask(): MaskitoOptions {
    const mask = maskitoNumber(this.getFormat());
    const max = this.max() ?? Infinity;
    return {
      ...mask,
      postprocessors: [
        ...(mask.postprocessors ?? []),
        (state, former) => (this.parse(state.value) > max ? former : state),
      ],
    };
  }
}

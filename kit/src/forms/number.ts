import { Directive, ElementRef, inject, input, LOCALE_ID, numberAttribute } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { LocaleNumberParser } from '../number';

/** Makes a `kitInput` take a number in the customer's language; forms get a number or null. */
@Directive({
  selector: 'input[kitNumber]',
  host: { inputmode: 'decimal', autocomplete: 'off', '(input)': 'onInput()', '(blur)': 'touched()' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: KitNumber, multi: true }],
})
export class KitNumber implements ControlValueAccessor {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly parser = inject(LocaleNumberParser);
  private readonly locale = inject(LOCALE_ID);
  private changed: (value: number | null) => void = () => {};
  protected touched: () => void = () => {};

  readonly decimals = input(0, { transform: numberAttribute });
  readonly min = input(0, { transform: numberAttribute });
  readonly max = input<number>();

  writeValue(value: number | string | null | undefined): void {
    const number = typeof value === 'string' ? this.parser.parseFromString(value) : value;
    this.element.value =
      number?.toLocaleString(this.locale, { maximumFractionDigits: this.decimals(), useGrouping: true }) ?? '';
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
    const value = this.parser.parseFromString(this.element.value);
    this.changed(Number.isNaN(value) ? null : value);
  }
}

import { Directive, ElementRef, inject, input, numberAttribute, untracked } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { LocaleNumberParser, NumberField } from '../number';

/** Lets a `kitInput` accept only a number, written as in the customer's language. The form gets a number or null. */
@Directive({
  selector: 'input[kitNumber]',
  host: {
    '[attr.inputmode]': 'min() < 0 ? "text" : "decimal"',
    '(beforeinput)': 'text.remember()',
    '(input)': 'onInput($event)',
    '(blur)': 'onBlur()',
  },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: KitNumber, multi: true }],
})
export class KitNumber implements ControlValueAccessor {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly parser = inject(LocaleNumberParser);
  private changed: (value: number | null) => void = () => {};
  private touched: () => void = () => {};

  readonly decimals = input(0, { transform: numberAttribute });
  /** If it is below 0, the customer can type a minus sign. Doesn't check the minimum: use a validator of the form. */
  readonly min = input(0, { transform: numberAttribute });
  /** Input that would make the number larger is refused. */
  readonly max = input<number>();

  protected readonly text = new NumberField(this.element, this.parser.signs, () => ({
    decimals: this.decimals(),
    allowsNegative: this.min() < 0,
    max: this.max(),
  }));

  writeValue(value: number | string | null | undefined): void {
    const number = value === '' || value == null ? NaN : Number(value);
    this.element.value = Number.isFinite(number) ? this.format(number) : '';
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

  protected onInput(event: Event): void {
    if (this.text.take(event as InputEvent)) this.changed(this.read());
    else event.stopPropagation();
  }

  protected onBlur(): void {
    this.text.leave();
    const number = this.read();
    this.element.value = number === null ? '' : this.format(number);
    this.touched();
  }

  private read(): number | null {
    const number = this.parser.parseFromString(this.element.value);
    return Number.isNaN(number) ? null : number;
  }

  /** Shows all decimals of a value from the form; `decimals` limits only typing. Amounts with øre get two digits. */
  private format(number: number): string {
    const hasØre = untracked(this.decimals) === 2 && !Number.isInteger(number);
    return this.parser.formatAsString(number, { min: hasØre ? 2 : 0, max: 20 });
  }
}

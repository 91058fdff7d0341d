import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  numberAttribute,
  output,
  viewChild,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** The large amount of a transfer or a budget, typed digit by digit. */
@Component({
  selector: 'tmq-select-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: AmountInputComponent, multi: true }],
  template: `
    <input #field type="number" min="0" step="0.01" (input)="onInput()" (focus)="inputFocus.emit()" />
    {{ amountCurrency() }}
  `,
})
export class AmountInputComponent implements ControlValueAccessor {
  readonly maxValueLength = input(11, { transform: numberAttribute });
  readonly scaleStart = input(7, { transform: numberAttribute });
  readonly scaleStep = input(8.5, { transform: numberAttribute });
  readonly amountCurrency = input('');
  readonly inputFocus = output<void>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private changed: (value: number) => void = () => {};

  writeValue(value: number | null | undefined): void {
    this.field().nativeElement.value = value ? value.toFixed(2) : '';
  }

  registerOnChange(changed: (value: number) => void): void {
    this.changed = changed;
  }

  registerOnTouched(): void {}

  setFocus(): void {
    this.field().nativeElement.focus();
  }

  protected onInput(): void {
    this.changed(this.field().nativeElement.valueAsNumber || 0);
  }
}

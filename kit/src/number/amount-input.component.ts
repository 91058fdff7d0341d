import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  numberAttribute,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

const BACKSPACE = 'Backspace';

/** The large amount of a transfer or a budget, typed digit by digit; it shrinks as it grows longer. */
@Component({
  selector: 'tmq-select-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: AmountInputComponent, multi: true }],
  host: { class: 'kit-select-amount', '(click)': 'setFocus()' },
  template: `
    <ng-content />
    <span class="amount" [style.font-size]="fontSize()">{{ valueContent() }}</span>
    <input
      #field
      inputmode="decimal"
      autocomplete="off"
      [attr.aria-label]="valueContent() + ' ' + amountCurrency()"
      [disabled]="isDisabled()"
      (keydown)="onKeydown($event)"
      (beforeinput)="onBeforeInput($event)"
      (focus)="onFocus()"
      (blur)="onBlur()"
    />
    <span class="rest" [style.font-size]="fontSize()">{{ extraContent() }}</span>
    <span class="currency">{{ amountCurrency() }}</span>
    <span class="height" aria-hidden="true">0</span>
  `,
})
export class AmountInputComponent implements ControlValueAccessor {
  /** Most digits before the comma. */
  readonly maxValueLength = input(11, { transform: numberAttribute });
  /** From this many digits on the text shrinks, by so many percent for each. */
  readonly scaleStart = input(7, { transform: numberAttribute });
  readonly scaleStep = input(8.5, { transform: numberAttribute });
  readonly amountCurrency = input('');
  readonly inputFocus = output<void>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly valueWhole = signal('');
  private readonly inputComma = signal(false);
  private readonly valueFraction = signal('');
  protected readonly isDisabled = signal(false);

  /** As it is written in Danish, whatever the app's language. */
  protected readonly valueContent = computed(() => {
    const whole = this.valueWhole().replace(/\B(?=(\d{3})+$)/g, '.');
    return whole && `${whole}${this.inputComma() ? ',' : ''}${this.valueFraction()}`;
  });
  /** The decimals that are still to come. */
  protected readonly extraContent = computed(() => (this.inputComma() ? '00'.slice(this.valueFraction().length) : ''));
  protected readonly fontSize = computed(() => {
    const steps = this.valueWhole().length - this.scaleStart() + 1;
    return `${100 - Math.max(0, steps) * this.scaleStep()}%`;
  });

  private value = 0;
  private keydownValue = '';
  private changed: (value: number) => void = () => {};

  writeValue(value: number | null | undefined): void {
    if (value && typeof value !== 'number') throw new Error('Number Expected');
    const [whole, fraction] = value ? value.toFixed(2).split('.') : ['', ''];
    this.value = value || 0;
    this.valueWhole.set(whole);
    this.valueFraction.set(fraction);
    this.inputComma.set(!!value);
  }

  registerOnChange(changed: (value: number) => void): void {
    this.changed = changed;
  }

  registerOnTouched(): void {}

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  setFocus(): void {
    this.field().nativeElement.focus();
    this.inputFocus.emit();
  }

  /** Applies one key; gives what it accepted, or the empty text. */
  keyEntered(key: string): string {
    const accepted = this.inputComma() ? this.enterFraction(key) : this.enterWhole(key);
    if (accepted) this.report();
    return accepted;
  }

  private enterFraction(key: string): string {
    const fraction = this.valueFraction();
    if (key === BACKSPACE) {
      if (fraction) this.valueFraction.set(fraction.slice(0, -1));
      else this.inputComma.set(false);
      return key;
    }
    if (!/^\d$/.test(key) || fraction.length >= 2) return '';
    this.valueFraction.set(fraction + key);
    return key;
  }

  private enterWhole(key: string): string {
    const whole = this.valueWhole();
    if (key === BACKSPACE) {
      this.valueWhole.set(whole.slice(0, -1));
      return key;
    }
    if (key === ',' || key === '.') {
      this.inputComma.set(true);
      if (whole) return key;
      this.valueWhole.set('0');
      return '0,';
    }
    if (!/^\d$/.test(key) || (whole !== '0' && whole.length >= this.maxValueLength())) return '';
    this.valueWhole.set(whole === '0' ? key : whole + key);
    return key;
  }

  private report(): void {
    const value = Number(`${this.valueWhole() || 0}.${this.valueFraction() || 0}`);
    if (value === this.value) return;
    this.value = value;
    this.changed(value);
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (event.key === 'Unidentified') {
      // An on-screen keyboard that doesn't name its keys: the input event tells what was typed.
      this.keydownValue = '';
      setTimeout(() => this.prepareField());
      return;
    }
    if (event.key === 'F5' || event.key === 'Tab' || (event.key === 'r' && event.metaKey)) return;
    this.keydownValue = event.key;
    this.keyEntered(event.key);
    event.preventDefault();
  }

  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    const key = inputType === 'deleteContentBackward' ? BACKSPACE : (data ?? '');
    if (key && key !== this.keydownValue) this.keyEntered(key);
    event.preventDefault();
  }

  protected onFocus(): void {
    this.prepareField();
  }

  protected onBlur(): void {
    if (this.inputComma()) this.valueFraction.update((fraction) => fraction.padEnd(2, '0'));
  }

  /** Something to delete, or the keyboard reports no deletion. */
  private prepareField(): void {
    this.field().nativeElement.value = '0';
  }
}

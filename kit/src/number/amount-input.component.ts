import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  numberAttribute,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { refusalTexts } from '../forms/refusal';
import { wording } from '../page/wording';
import { LocaleNumberParser } from './locale-number-parser';
import {
  currencyDecimals,
  mayBecomeNumber,
  mayBeThousands,
  MINUS,
  numberOf,
  type NumberText,
  plainNumber,
  readNumberText,
  writeNumberText,
} from './number-text';

const BACKSPACE = 'Backspace';
const EMPTY: NumberText = { isNegative: false, whole: '', fraction: null };

/** The large amount field of a transfer or a budget. The font gets smaller as the amount gets longer. */
@Component({
  selector: 'tmq-select-amount, app-select-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: AmountInputComponent, multi: true }],
  host: { class: 'kit-select-amount', '(click)': 'setFocus()' },
  template: `
    <ng-content />
    @if (isNegativeAmount() && value()) {
      <span class="sign" [style.font-size]="fontSize()">−</span>
    }
    <span class="amount" [style.font-size]="fontSize()">{{ valueContent() }}</span>
    <input
      #field
      inputmode="decimal"
      autocomplete="off"
      [attr.aria-label]="spoken()"
      [disabled]="isDisabled()"
      (keydown)="onKeydown($event)"
      (beforeinput)="onBeforeInput($event)"
      (paste)="onPaste($event)"
      (copy)="onCopy($event)"
      (focus)="onFocus()"
      (blur)="onBlur()"
    />
    <span class="rest" [style.font-size]="fontSize()">{{ extraContent() }}</span>
    <span class="currency">{{ amountCurrency() }}</span>
    <span class="height" aria-hidden="true">0</span>
    <span class="problem" aria-live="polite">{{ problem() }}</span>
  `,
})
export class AmountInputComponent implements ControlValueAccessor {
  /** The maximum number of digits before the decimal separator. */
  readonly maxValueLength = input(11, { transform: numberAttribute });
  /** From this number of digits on, each digit makes the font smaller by `scaleStep` percent. */
  readonly scaleStart = input(7, { transform: numberAttribute });
  readonly scaleStep = input(8.5, { transform: numberAttribute });
  readonly amountCurrency = input('');
  /** Screen readers read it before the amount. */
  readonly label = input(wording('Beløb', 'Amount'));
  /** Shows a minus sign before the amount. The form's value stays positive. */
  readonly isNegativeAmount = input(false, { transform: booleanAttribute });
  readonly inputFocus = output<void>();

  private readonly signs = inject(LocaleNumberParser).signs;
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /** The text as typed. Kept because only the next digits show whether a separator separates thousands or decimals. */
  private readonly typed = signal('');
  private readonly decimals = computed(() => currencyDecimals(this.amountCurrency()));
  private readonly number = computed(() => {
    const number = readNumberText(this.typed(), this.signs) ?? EMPTY;
    return this.decimals() ? number : { ...number, fraction: number.fraction || null };
  });
  readonly value = computed(() => numberOf(this.number()));
  protected readonly isDisabled = signal(false);

  protected readonly valueContent = computed(() => writeNumberText(this.number(), this.signs));
  /** Zeros for the decimals that the customer hasn't typed yet. */
  protected readonly extraContent = computed(() =>
    '0'.repeat(Math.max(0, this.decimals() - (this.number().fraction?.length ?? this.decimals()))),
  );
  protected readonly fontSize = computed(() => {
    const steps = this.number().whole.length - this.scaleStart() + 1;
    return `${100 - Math.max(0, steps) * this.scaleStep()}%`;
  });
  protected readonly spoken = computed(() => {
    const sign = this.isNegativeAmount() && this.value() ? MINUS : '';
    return [this.label(), sign + this.valueContent(), this.amountCurrency()].filter(Boolean).join(' ');
  });

  private readonly refusals = refusalTexts();
  /** Why the last keys were refused; empty after the next valid key. */
  protected readonly problem = signal('');
  /** The text including the refused keys. In Danish, "1,248.50" becomes a valid number only with the point. */
  private refused = '';
  /** The customer has selected all by keyboard, so the next key replaces the amount. */
  private isAllSelected = false;
  private reported = 0;
  private keydownValue = '';
  private changed: (value: number) => void = () => {};

  writeValue(value: number | null | undefined): void {
    if (value && typeof value !== 'number') throw new Error('Number Expected');
    const digits = untracked(this.decimals) || (Number.isInteger(value) ? 0 : 2);
    this.typed.set(value ? value.toFixed(digits).replace('.', this.signs.decimal) : '');
    this.reported = value || 0;
    this.refused = '';
  }

  registerOnChange(changed: (value: number) => void): void {
    this.changed = changed;
  }

  registerOnTouched(): void {}

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  setFocus(): void {
    this.isAllSelected = false;
    this.field().nativeElement.focus();
    this.inputFocus.emit();
  }

  /** Applies one key. Returns the text that it added, or an empty text if the key was refused. */
  keyEntered(key: string): string {
    if (key === BACKSPACE) {
      this.refused = '';
      this.problem.set('');
      const plain = writeNumberText(this.number(), { ...this.signs, grouping: '' });
      this.typed.set(plain.slice(0, -1));
      this.report();
      return key;
    }
    if (!/^[\d.,]$/.test(key)) return '';
    const isFirst = !this.typed();
    const text = (this.refused || this.typed()) + key;
    if (!this.enter(text)) {
      this.refused = mayBecomeNumber(text, this.signs) ? text : '';
      if (!this.refused) this.problem.set(this.problemOf(text));
      return '';
    }
    return isFirst && !/\d/.test(key) ? `0${this.signs.decimal}` : key;
  }

  private enter(text: string): boolean {
    if (this.problemOf(text)) return false;
    this.refused = '';
    this.problem.set('');
    this.typed.set(text);
    this.report();
    return true;
  }

  private problemOf(text: string): string {
    const number = readNumberText(text, this.signs);
    if (!number || !text) return this.refusals.noNumber;
    if ((number.fraction?.length ?? 0) > this.decimals()) return this.refusals.decimals(this.decimals());
    return number.whole.length > this.maxValueLength() ? this.refusals.long : '';
  }

  /**
   * Handles a whole amount that was pasted or suggested. If it isn't valid, the field keeps its value and shows why.
   */
  private enterText(text: string): void {
    const plain = plainNumber(text, this.signs).replace(/^[-−+]/, '');
    const withoutZeros = mayBeThousands(plain) ? undefined : /^(.*[.,]\d\d)0+$/.exec(plain)?.[1];
    if (!this.enter(plain) && !(withoutZeros && this.enter(withoutZeros))) this.problem.set(this.problemOf(plain));
  }

  private clear(): void {
    this.refused = '';
    this.problem.set('');
    this.typed.set('');
    this.report();
  }

  private report(): void {
    const value = this.value();
    if (value === this.reported) return;
    this.reported = value;
    this.changed(value);
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (event.key === 'Unidentified') {
      // Some on-screen keyboards don't send the key. The event `beforeinput` has the typed text.
      this.keydownValue = '';
      setTimeout(() => this.prepareField());
      return;
    }
    const { key, metaKey, ctrlKey, altKey } = event;
    if ((metaKey || ctrlKey) && key.toLowerCase() === 'a') this.isAllSelected = true;
    // These keys belong to the page, a dialog or the clipboard.
    if (/^F\d+$/.test(key) || key === 'Tab' || key === 'Escape' || metaKey || ctrlKey || altKey) return;
    this.keydownValue = key;
    if (this.isAllSelected && /^([\d.,]|Backspace|Delete)$/.test(key)) this.clear();
    this.isAllSelected = false;
    this.keyEntered(key);
    event.preventDefault();
  }

  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    const key = inputType === 'deleteContentBackward' ? BACKSPACE : (data ?? '');
    if (key.length > 1 && key !== BACKSPACE) this.enterText(key);
    else if (key && key !== this.keydownValue) this.keyEntered(key);
    event.preventDefault();
  }

  protected onPaste(event: ClipboardEvent): void {
    this.isAllSelected = false;
    this.enterText(event.clipboardData?.getData('text') ?? '');
    event.preventDefault();
  }

  protected onCopy(event: ClipboardEvent): void {
    event.clipboardData?.setData('text', this.valueContent());
    event.preventDefault();
  }

  protected onFocus(): void {
    this.prepareField();
  }

  protected onBlur(): void {
    this.problem.set(this.refused && this.problemOf(this.refused));
    this.refused = '';
    this.isAllSelected = false;
    const { fraction } = this.number();
    if (fraction === null || fraction.length >= this.decimals()) return;
    const padded = { ...this.number(), fraction: fraction.padEnd(this.decimals(), '0') };
    this.typed.set(writeNumberText(padded, { ...this.signs, grouping: '' }));
  }

  /** On-screen keyboards report Backspace only if the field contains text, so it always contains a space. */
  private prepareField(): void {
    this.field().nativeElement.value = '\u00a0';
  }
}

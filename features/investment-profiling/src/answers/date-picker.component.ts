/*
 * Turns typed text into a date and keeps the text and the page's answer in step. Each keystroke
 * stores the text and emits the date read from it; when that date returns through `value`, the
 * text stays as typed. Leaving the field rewrites a readable date in the standard notation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitInput } from '@tx-q7700/kit';
import type { AnswerChange, Question } from '../contract';
import { FormFieldComponent } from './form-field.component';
import { parseDate, writeDate } from './typed-date';

/** A text field for a date. */
@Component({
  selector: 'tmq-oip-date-picker',
  imports: [FormFieldComponent, KitInput, TranslatePipe],
  template: `
    <tmq-oip-form-field
      [hasError]="!!errorMessage()"
      [message]="
        errorMessage() && isNoDate() ? ('investmentProfiling.date.invalid' | translate: { example }) : errorMessage()
      "
    >
      <input
        kitInput
        [attr.aria-label]="pageForm().text"
        [placeholder]="example"
        [value]="text()"
        (input)="type($any($event.target).value)"
        (blur)="tidy()"
      />
    </tmq-oip-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent {
  /**
   * Read once on creation. It decides how dates are both read and written, so the two can't
   * disagree.
   */
  private readonly isMonthFirst = inject(TranslateService).currentLang() === 'en';
  /**
   * December 31 of this year. As 31 can't be a month, the example shows the order of day and
   * month.
   */
  protected readonly example = writeDate(new Date(new Date().getFullYear(), 11, 31), this.isMonthFirst);

  readonly pageForm = input.required<Question>();
  /** The answer so far. */
  readonly value = input<Date | null>();
  /**
   * Also decides whether a message appears at all; for unreadable text, a more specific one
   * replaces it.
   */
  readonly errorMessage = input<string>();
  /** Emits an invalid date if the text isn't a date. */
  readonly updateForm = output<AnswerChange>();

  /** Keeps the text as typed. Only a different date in `value` replaces it. */
  protected readonly text = linkedSignal<Date | null | undefined, string>({
    source: this.value,
    // Object.is treats NaN as equal to NaN. An invalid date that comes back therefore keeps the
    // half-typed text, where === would replace it.
    computation: (date, previous) =>
      previous && date && Object.is(date.getTime(), this.read(previous.value)?.getTime())
        ? previous.value
        : date
          ? writeDate(date, this.isMonthFirst)
          : '',
  });
  /**
   * An empty field isn't an invalid date: `read` returns null, and Number.isNaN(undefined) is
   * false.
   */
  protected readonly isNoDate = computed(() => Number.isNaN(this.read(this.text())?.getTime()));

  protected type(text: string): void {
    this.text.set(text);
    this.updateForm.emit({ controlName: this.pageForm().controlName, value: this.read(text) });
  }

  /**
   * Emits nothing, as the date stays the same. Unreadable text is left for the customer to
   * correct.
   */
  protected tidy(): void {
    const date = this.read(this.text());
    if (date && !this.isNoDate()) this.text.set(writeDate(date, this.isMonthFirst));
  }

  /**
   * Returns null for blank text, and an invalid date for text that can't be read.
   */
  private read(text: string): Date | null {
    return text.trim() ? parseDate(text, this.isMonthFirst) : null;
  }
}

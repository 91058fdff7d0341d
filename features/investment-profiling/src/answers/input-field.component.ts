/*
 * Connects a form control to the page's answer in both directions, for numbers and texts alike. An
 * effect copies `value` into the control, and the control's changes are emitted as text. Comparing
 * both sides as text and writing silently keeps these two paths from triggering each other.
 */
import { ChangeDetectionStrategy, Component, effect, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';
import type { AnswerChange, Question } from '../contract';

/** A field for a whole number or a text. */
@Component({
  selector: 'tmq-oip-input-field',
  imports: [KitFormField, KitInput, KitNumber, ReactiveFormsModule],
  template: `
    @let question = this.question();
    @if (type() === 'NUMBER') {
      <kit-form-field [hasError]="!!error()" [message]="error()">
        <input
          kitInput
          kitNumber
          [attr.aria-label]="question.text"
          [formControl]="control"
          [min]="question.numberForm?.allowNegative ? -1 : 0"
          [placeholder]="question.numberForm?.placeholder ?? ''"
        />
      </kit-form-field>
    } @else {
      @let longest = question.validation?.maxValue?.value;
      <kit-form-field
        [counter]="!!question.textForm?.showCounter && !!longest"
        [hasError]="!!error()"
        [message]="error()"
      >
        <input
          kitInput
          [attr.aria-label]="question.text"
          [attr.maxlength]="longest || null"
          [attr.minlength]="question.validation?.minValue?.value || null"
          [formControl]="control"
          [placeholder]="question.textForm?.placeholder ?? ''"
        />
      </kit-form-field>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputFieldComponent {
  readonly question = input.required<Question>();
  /**
   * Selects the template branch. Both branches bind the same control, so the answer is handled
   * alike.
   */
  readonly type = input.required<'NUMBER' | 'TEXT'>();
  /** The answer so far. */
  readonly value = input<unknown>();
  /** Empty if there is no error. */
  readonly error = input('');
  /** Numbers are emitted as a text of digits. */
  readonly changeEvent = output<AnswerChange>();

  /**
   * Holds what is in the field. It isn't a signal, so the effect below runs again only when
   * `value` changes.
   */
  protected readonly control = new FormControl<unknown>(null);

  constructor() {
    // The typed value comes back as `value`. Don't write it into the field again: that would move the cursor.
    effect(() => {
      // The number 5 and the text '5' count as equal, and so do null and ''. With `emitEvent:
      // false`, a value set by the page isn't reported as if the customer had typed it.
      const value = this.value();
      if (toText(value) !== toText(this.control.value)) this.control.setValue(value, { emitEvent: false });
    });
    // `takeUntilDestroyed` without an argument needs an injection context, so this subscription
    // must be set up in the constructor or a field. A cleared field is emitted as ''.
    this.control.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((value) => this.changeEvent.emit({ controlName: this.question().controlName, value: toText(value) }));
  }
}

/**
 * Uses no truthiness test, so 0 becomes '0' and not an empty text.
 */
const toText = (value: unknown) => (value === null || value === undefined ? '' : String(value));

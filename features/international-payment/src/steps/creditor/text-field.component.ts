/*
 * Wraps a text control in a form field with a label, a counter and one message line. The parent
 * owns the `FormControl` and its validators; this component only binds it to a textarea or an
 * input. The message line shows the warning if there is one, otherwise the hint, otherwise a
 * blank.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { FocusDirective } from '../chrome';

/** The text field of a step that asks for a single text. */
@Component({
  selector: 'app-text-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusDirective, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-form-field
      [attr.data-testid]="testId() + '-form-field'"
      [counter]="counter()"
      [label]="label() | translate"
      [hasError]="!!warning()"
      [message]="warning() || (hint() ? (hint() | translate) : noText)"
    >
      @if (multiline()) {
        <textarea
          kitInput
          appFocus
          rows="3"
          [attr.data-testid]="testId()"
          [attr.maxlength]="maxLength()"
          [formControl]="control()"
        ></textarea>
      } @else {
        <input
          kitInput
          appFocus
          size="lg"
          [attr.data-testid]="testId()"
          [attr.maxlength]="maxLength()"
          [formControl]="control()"
        />
      }
    </kit-form-field>
  `,
})
export class TextFieldComponent {
  /** Keeps the height of the message line when it is empty. */
  protected readonly noText = '\u00a0';

  readonly testId = input.required<string>();
  /** `label` and `hint` are translation keys. */
  readonly label = input.required<string>();
  /**
   * Is hidden while there is a warning, because both use the same line.
   */
  readonly hint = input('');
  readonly control = input.required<FormControl<string>>();
  /**
   * Sets the native `maxlength`, which limits typing but not values set by code, so the parent's
   * control needs its own validator.
   */
  readonly maxLength = input.required<number>();
  /**
   * Is shown as it is, so the parent must pass a translated text.
   */
  readonly warning = input('');
  /**
   * `booleanAttribute` turns the bare attribute `counter`, which arrives as an empty string, into
   * true.
   */
  readonly counter = input(false, { transform: booleanAttribute });
  readonly multiline = input(false, { transform: booleanAttribute });
}

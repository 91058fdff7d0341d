/*
 * Binds a textarea of three rows to the instance's form control, with the label from the model. It
 * uses the same kind of instance as the single-line field, so validation, counter and events work
 * alike. The `maxlength` attribute is 1000000 if the instance has no limit.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AsyncPipe } from '@angular/common';
import { ReactiveFormsModule } from '@angular/forms';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import type { FieldModel } from './field-model';
import type { InputElementInstance } from './input-element-instance';

/** A text field with several lines. */
@Component({
  selector: 'cvx-textarea-field',
  imports: [AsyncPipe, KitFormField, KitInput, ReactiveFormsModule],
  template: `
    <kit-form-field [label]="model().label" [counter]="instance().showCounter$ | async">
      <textarea
        kitInput
        rows="3"
        [formControl]="instance().formControl"
        [attr.maxlength]="instance().maxLength ?? 1000000"
      ></textarea>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextareaFieldComponent {
  readonly model = input.required<FieldModel>();
  readonly instance = input.required<InputElementInstance>();
}

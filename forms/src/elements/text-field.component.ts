/*
 * Binds a single-line input to the instance's form control, with the label from the model. The
 * instance decides when the counter shows, and its `maxLength` becomes the `maxlength` attribute,
 * which makes the browser stop typing at the limit. Without a limit, the attribute is 1000000.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AsyncPipe } from '@angular/common';
import { ReactiveFormsModule } from '@angular/forms';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import type { FieldModel } from './field-model';
import type { InputElementInstance } from './input-element-instance';

/** A text field with one line. */
@Component({
  selector: 'cvx-text-field',
  imports: [AsyncPipe, KitFormField, KitInput, ReactiveFormsModule],
  template: `
    <kit-form-field [label]="model().label" [counter]="instance().showCounter$ | async">
      <input kitInput [formControl]="instance().formControl" [attr.maxlength]="instance().maxLength ?? 1000000" />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextFieldComponent {
  readonly model = input.required<FieldModel>();
  readonly instance = input.required<InputElementInstance>();
}

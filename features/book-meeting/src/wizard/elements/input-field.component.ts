/*
 * Renders one telephone input inside a labelled form field and puts the cursor in it after the
 * first render. The model supplies the label, while the instance supplies the form control, the
 * maximum length and the stream for the counter. The value therefore lives in the form's control
 * and this component keeps no copy of it.
 */
import { AsyncPipe } from '@angular/common';
import { afterNextRender, ChangeDetectionStrategy, Component, type ElementRef, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import type { InputElementInstance, PageElementModel } from '@tx-q7700/forms';
import { KitFormField, KitInput } from '@tx-q7700/kit';

interface InputFieldModel extends PageElementModel {
  label: string;
}

/** The field for a phone number. It gets the focus when it appears. */
@Component({
  selector: 'cx2-input-field',
  imports: [AsyncPipe, KitFormField, KitInput, ReactiveFormsModule],
  template: `
    <kit-form-field [label]="model().label" [counter]="instance().showCounter$ | async">
      <input
        #field
        kitInput
        type="tel"
        autocomplete="tel"
        [formControl]="instance().formControl"
        [attr.maxlength]="instance().maxLength ?? 1000000"
      />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputFieldComponent {
  readonly model = input.required<InputFieldModel>();
  readonly instance = input.required<InputElementInstance>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    // The input element doesn't exist yet while the constructor runs, and reading the required
    // view query then would throw.
    afterNextRender(() => this.field().nativeElement.focus());
  }
}

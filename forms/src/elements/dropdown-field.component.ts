/*
 * Shows the options in a select field that is bound to the form control of the instance. The
 * control holds the selected value, so the component has no state or event handlers of its own.
 * The placeholder of the model replaces the default text, even if it is empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { KitFormField } from '@tx-q7700/kit';
import type { ChoiceModel } from './choice';
import type { InputElementInstance } from './input-element-instance';

/** A select field with one answer. */
@Component({
  selector: 'cvx-dropdown-field',
  imports: [IonSelect, IonSelectOption, KitFormField, ReactiveFormsModule],
  template: `
    <kit-form-field [label]="model().label ?? ''">
      <ion-select
        interface="popover"
        [interfaceOptions]="{ size: 'cover' }"
        [placeholder]="model().placeholder ?? 'Vælg'"
        [formControl]="instance().formControl"
      >
        @for (option of model().options; track option.value) {
          <ion-select-option [value]="option.value">{{ option.label }}</ion-select-option>
        }
      </ion-select>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownFieldComponent {
  readonly model = input.required<ChoiceModel>();
  /**
   * Supplies `formControl`, whose value must equal the `value` of an option for that option to be
   * shown as selected.
   */
  readonly instance = input.required<InputElementInstance>();
}

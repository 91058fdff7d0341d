/*
 * Draws the model's options as a radio group bound to the instance's form control, so choosing an
 * option writes its `value`, not its label, to the control. The options are tracked by `value`,
 * which should therefore be unique within the model.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRadioGroup } from '@ionic/angular';
import { KitOption } from '@tx-q7700/kit';
import type { ChoiceModel } from './choice';
import { groupName } from './group-name';
import type { InputElementInstance } from './input-element-instance';

/** Radio buttons: the customer chooses one option. */
@Component({
  selector: 'cvx-radio-group',
  imports: [IonRadioGroup, KitOption, ReactiveFormsModule],
  host: { class: 'kit-field' },
  template: `
    @if (model().label; as label) {
      <span class="label">{{ label }}</span>
    }
    <ion-radio-group class="kit-options" [attr.aria-label]="name()" [formControl]="instance().formControl">
      @for (option of model().options; track option.value) {
        <kit-option [value]="option.value">
          <h3>{{ option.label }}</h3>
        </kit-option>
      }
    </ion-radio-group>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadioGroupComponent {
  readonly model = input.required<ChoiceModel>();
  readonly instance = input.required<InputElementInstance>();
  /**
   * Must stay a field initializer, because `groupName` calls `inject`. The label is passed as a
   * function, since a required input cannot be read yet during construction.
   */
  protected readonly name = groupName(() => this.model().label);
}

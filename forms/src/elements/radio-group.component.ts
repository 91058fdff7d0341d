import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { KitFormField } from '@tx-q7700/kit';
import type { ChoiceModel } from './choice';
import type { InputElementInstance } from './input-element-instance';

/** One choice of a few that all show. */
@Component({
  selector: 'cvx-radio-group',
  imports: [IonRadio, IonRadioGroup, KitFormField, ReactiveFormsModule],
  template: `
    <kit-form-field [label]="model().label ?? ''">
      <ion-radio-group [formControl]="instance().formControl">
        @for (option of model().options; track option.value) {
          <ion-radio labelPlacement="end" justify="start" [value]="option.value">{{ option.label }}</ion-radio>
        }
      </ion-radio-group>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadioGroupComponent {
  readonly model = input.required<ChoiceModel>();
  readonly instance = input.required<InputElementInstance>();
}
